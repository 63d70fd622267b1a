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
        for (var i = 0; i < Players.Count; i++) Players[i].Step(Clock.Delta);
        for (var i = 0; i < Clips.Count; i++) Clips[i].Step(Clock.Delta);
    }
}
