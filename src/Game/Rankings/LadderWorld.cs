namespace Game;

/// What lies behind the leaderboards: a meadow at the foot of the ladder, then clouds, the evening, and the stars for the best.
public sealed class LadderWorld : Component
{
    const float Seconds = 0.6f;

    static readonly string[] worlds = ["night", "evening", "sky", "meadow"];

    SceneObject? shown;
    int number = -1;

    public static SceneObject Build() => new SceneObject("World").With<Rectangle>(part => part.Fill()).With<Group>().With<LadderWorld>();

    /// 0 is above all others, 1 the last place.
    public void Show(float place)
    {
        var wanted = Math.Clamp((int)(place * worlds.Length), 0, worlds.Length - 1);
        if (wanted == number) return;
        number = wanted;
        var (before, now) = (shown, Kit.Background($"Friends/world_{worlds[wanted]}"));
        Object.Add(now);
        shown = now;
        if (before == null) return;
        now.Get<Image>()!.Alpha = 0;
        now.Get<Image>()!.FadeTo(1, Seconds).InRealTime().Then(() => before.Destroy());
    }
}
