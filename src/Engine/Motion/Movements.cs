/*
 * Steps the enabled players whenever the stage raises PoseAnimations. Players enter and leave the
 * lists themselves as they are switched on and off, and the first to do so sets up the
 * subscriptions.
 */
namespace Engine;

/// <summary>Moves everything that plays a clip, once a frame.</summary>
static class Movements
{
    public static readonly List<MotionPlayer> Players = [];
    public static readonly List<ClipPlayer> Clips = [];

    static Movements()
    {
        Stage.PoseAnimations += Step;
        Stage.Emptied += () => { Players.Clear(); Clips.Clear(); };
    }

    static void Step()
    {
        Stage.TryAll(Players, static player => player.Step(Clock.Delta), "while it moves");
        Stage.TryAll(Clips, static player => player.Step(Clock.Delta), "while it moves");
    }
}
