namespace Game;

/// <summary>What lies behind the leaderboards: a meadow at the foot of the ladder, then clouds, the evening, and the stars for the best.</summary>
public sealed class LadderWorld : Component
{
    const float Seconds = 0.6f;

    static readonly string[] worlds = ["night", "evening", "heights", "meadow"];

    /// <summary>Where she stands, in the same world.</summary>
    public SceneObject Ground = null!;

    SceneObject sky = null!;
    PassingClouds clouds = null!;
    SceneObject? behind, below;
    int number = -1;

    public static SceneObject Build() => new SceneObject("World").With<Rectangle>(part => part.Fill()).With<Group>().With<LadderWorld>(world => world.Object.Add(
        new SceneObject("Behind").With<Rectangle>(part => part.Fill()).Is(out world.sky),
        PassingClouds.Build().Is(out world.clouds)));

    /// <summary>Shows the world that belongs to a place on the ladder: 0 is above all others, 1 the last place.</summary>
    public void Show(float place)
    {
        var wanted = Math.Clamp((int)(place * worlds.Length), 0, worlds.Length - 1);
        clouds.Pass(place, wanted);
        if (wanted == number) return;
        number = wanted;
        Change(ref behind, sky, Kit.Background($"Friends/world_{worlds[wanted]}"));
        Change(ref below, Ground, Kit.Picture($"Friends/ground_{worlds[wanted]}", 480, 150));
    }

    static void Change(ref SceneObject? shown, SceneObject place, SceneObject now)
    {
        var before = shown;
        place.Add(now);
        shown = now;
        if (before == null) return;
        now.Get<Image>()!.Alpha = 0;
        now.Get<Image>()!.FadeTo(1, Seconds).InRealTime().Then(() => before.Destroy());
    }
}
