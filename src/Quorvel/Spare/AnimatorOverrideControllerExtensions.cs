namespace Quorvel;

/// <summary>What the game has exchanged in a set of movements.</summary>
public static class AnimatorOverrideControllerExtensions
{
    /// <summary>A line for each movement: "stand => wave".</summary>
    public static string GetDump(this MotionSet controller)
    {
        static string Name(Clip? clip) => clip == null ? "null" : clip.Name;
        return string.Concat(controller.Pairs.Select(pair => $"{Name(pair.Original)} => {Name(pair.Chosen)}\n"));
    }

    public static IEnumerable<(Clip? Original, Clip? Chosen)> GetActivePairs(this MotionSet controller) =>
        controller.Pairs.Where(pair => pair.Chosen != null && pair.Chosen != pair.Original);
}
