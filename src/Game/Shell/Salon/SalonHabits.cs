namespace Game;

/// <summary>Between two things that she does she stands by for a while, and she never does the same again at once. Whoever has a finger on her,
/// or on what she is to wear, isn't disturbed.</summary>
public class SalonHabits(string standing, int first, params VXAnimationData[] poses) : ISceneAnimationData
{
    int waits = first, last = -1;
    bool still;

    /// <summary>How many times she stands by between two things that she does.</summary>
    public int Between = 2;

    /// <summary>Off: she keeps still for whoever works on her.</summary>
    public void SetEnableSwitch(bool on) => still = !on;

    public bool Contains(VXAnimationData? pose) => pose != null && poses.Contains(pose);

    public VXAnimationData GetNextAnimData()
    {
        if (still || Input.Touches.Count > 0 || VimoSceneSwitchControl.UnderWay) return new(standing) { Crossing = 0.03f };
        if (waits-- > 0) return new(standing);
        waits = Between;
        var next = Chance.Index(last < 0 ? poses.Length : poses.Length - 1);
        return poses[last = last >= 0 && next >= last ? next + 1 : next];
    }
}
