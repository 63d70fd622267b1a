using Studio.Motion;

namespace Tests.Studio;

/// Every movement of the game, made once for all tests.
static class Movements
{
    public static readonly Script Script = Script.ReadAll(MotionRoom.Texts);
    public static readonly Dictionary<string, Mover> All = Script.Clips.AsParallel().Select(plan => new Mover(plan)).ToDictionary(mover => mover.Plan.Name);
}
