namespace Game;

/// Between two things that she does she stands by twice, and she never does the same again at once.
public class SalonHabits(string standing, int first, params VXAnimationData[] poses) : ISceneAnimationData
{
    int waits = first, last = -1;
    bool still;

    /// Off: she keeps still for whoever works on her.
    public void SetEnableSwitch(bool on) => still = !on;

    public VXAnimationData GetNextAnimData()
    {
        if (still) return new(standing);
        if (waits-- > 0) return new(standing);
        waits = 2;
        var next = Chance.Index(last < 0 ? poses.Length : poses.Length - 1);
        return poses[last = last >= 0 && next >= last ? next + 1 : next];
    }
}
