using Studio.Motion;

namespace Tests.Studio;

/// <summary>Every movement of the game, made once for all tests: when the first of them asks, for the list of tests only needs their names.</summary>
static class Movements
{
    public static readonly Script Script = Script.ReadAll(MotionRoom.Texts);
    static readonly Lazy<Dictionary<string, Mover>> all = new(() => Script.Clips.AsParallel().Select(plan => new Mover(plan)).ToDictionary(mover => mover.Plan.Name));
    public static Dictionary<string, Mover> All => all.Value;
}
