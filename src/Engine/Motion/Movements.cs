namespace Engine;

/// Moves everything that plays a clip, once a frame.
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
        for (var i = 0; i < Players.Count; i++) Stage.Try(Players[i], static player => player.Step(Clock.Delta), "while it moves");
        for (var i = 0; i < Clips.Count; i++) Stage.Try(Clips[i], static player => player.Step(Clock.Delta), "while it moves");
    }
}
