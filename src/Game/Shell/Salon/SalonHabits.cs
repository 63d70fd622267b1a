namespace Game;

/// Between two things that she does she stands by twice, and she never does the same again at once.
public sealed class SalonHabits(string standing, int first, params VXAnimationData[] poses) : ISceneAnimationData
{
    /// While all look at her face.
    public static SalonHabits BeforeTheMirror() => new("face_standby", first: 2,
        new("face_blink"),
        new("face_see"),
        new("face_hi", "voice/player@face_hi"),
        new("face_sing", "voice/player@face_sing"),
        new("face_happylook", "voice/player@face_happylook"),
        new("face_nod", "voice/player@face_nod"),
        new("face_no", "voice/player@face_no"),
        new("face_look", "voice/player@face_look"));

    int waits = first, last = -1;

    /// She keeps still for whoever works on her.
    public bool Still;

    public VXAnimationData GetNextAnimData()
    {
        if (Still) return new(standing);
        if (waits-- > 0) return new(standing);
        waits = 2;
        var next = Chance.Index(last < 0 ? poses.Length : poses.Length - 1);
        return poses[last = last >= 0 && next >= last ? next + 1 : next];
    }
}
