namespace Game.Places;

/// <summary>Three steps before a curtain at night. The first place is in the middle, the second at +x, the third at -x. Warm light, rays
/// and the stars above are with one of the three.</summary>
public sealed class Podium : Component
{
    /// <summary>How high the middle step is; the stars hang as if she stood there.</summary>
    const float FirstStep = 0.591f;

    const float Chest = 0.85f, DegreesPerSecond = 5;

    SceneObject heart = null!, rays = null!;

    [Template("Places/Podium")]
    static SceneObject Steps()
    {
        var rays = Light("UI/rays", 7.2f, new Color(1, 0.80f, 0.94f, 0.16f));
        return Lit("podium", Light("Particles/soft", 4.2f, new Color(1, 0.50f, 0.66f, 0.46f)), rays).With<StageLight>(light =>
        {
            light.SunColor = new Vector3(1, 0.88f, 0.68f) * 0.92f;
            light.SkyColor = new Vector3(0.62f, 0.44f, 0.74f) * 0.50f;
            light.GroundColor = new Vector3(1, 0.58f, 0.66f) * 0.58f;
            light.BehindStrength = 1.6f;
            light.SpotStrength = 0;
        });
    }

    /// <summary>The podium on the beach: of planks, under an arch of blossoms. The sea is behind it, and the beach's own light falls on it.</summary>
    [Template("Places/BeachPodium")]
    static SceneObject OnTheBeach()
    {
        var rays = Light("UI/rays", 6.6f, new Color(1, 0.86f, 0.62f, 0.09f));
        return Lit("beach_podium", Light("Particles/soft", 3.6f, new Color(1, 0.62f, 0.40f, 0.26f)), rays);
    }

    static SceneObject Lit(string model, SceneObject glow, SceneObject rays) => (Resources.Load<Model>("Places/" + model)?.Build() ?? new(model)).With<Podium>(evening =>
    {
        evening.rays = rays;
        evening.Object.Add(new SceneObject("Heart", glow, rays).At(0, FirstStep + Chest, -2.1f).Is(out evening.heart), Dust());
    });

    static SceneObject Light(string picture, float size, Color color) => new SceneObject("Light").With<SpaceSprite>(light =>
    {
        light.Texture = Resources.Load<Picture>(picture);
        light.Height = size;
        light.Color = color;
        light.Glows = true;
        // Behind everybody, whatever else can be seen through.
        light.Queue = 2600;
    });

    static SceneObject Dust() => new SceneObject("Gold dust").At(0, 1.6f, -0.9f).With<Particles>(dust =>
    {
        dust.Texture = Resources.Load<Picture>("Particles/soft");
        dust.Area = new(2.4f, 1.5f, 0.8f);
        dust.Rate = 16;
        dust.Life = (3, 6);
        dust.Speed = (0.02f, 0.09f);
        dust.Spread = 180;
        dust.Size = (0.008f, 0.022f);
        dust.Colors = [Color.Hex("#FFE9B0"), Color.Hex("#FFD0EE"), Color.White];
        dust.ColorOverLife = [Color.Clear, Color.White.WithAlpha(0.7f), Color.White.WithAlpha(0.3f), Color.White.WithAlpha(0.7f), Color.Clear];
        dust.Glows = true;
    });

    /// <summary>Light, rays and stars go to the girl on this step.</summary>
    public void Shine(Vector3 step)
    {
        heart.LocalPosition = new(step.X, step.Y + Chest, -2.1f);
        foreach (var name in (ReadOnlySpan<string>)["stars", "star light"])
            if (Object.Find(name) is { } stars) stars.LocalPosition = new(step.X, step.Y - FirstStep, 0);
    }

    // Slips fall behind her; the rain goes on for a while. Gold gets most.
    static readonly (int Burst, float Rain)[] paper = [(200, 70), (130, 40), (110, 30)];

    /// <summary>Seconds from when her medal comes down over her head.</summary>
    public const float UntilSheJumps = 2.05f;

    public void Celebrate(int rank)
    {
        const float seconds = 4;
        var (burst, rain) = paper[rank - 1];
        Stage.After(UntilSheJumps, this, () => Object.Add(
            Slips.Build(new(0, 2.3f, -1.1f), new(2.9f, 1, 0.7f), burst),
            Slips.Build(new(0, 3.2f, -1.1f), new(2.9f, 0.1f, 0.7f), 0, rain, seconds)));
        if (rank == 1) StartRoutine(Fireworks(UntilSheJumps));
    }

    /// <summary>One with each of the first eight notes of the tune that is played for her, and the beats until the next.</summary>
    static readonly (float X, float Y, string Color, float Beats)[] rockets =
    [
        (-1.5f, 2.6f, "#FF8CC0", 0.5f), ( 1.6f, 2.9f, "#FFD35A", 0.5f), (-0.8f, 3.1f, "#7FD8FF", 1), ( 0.9f, 2.5f, "#D6A8FF", 1),
        (-2.1f, 2.2f, "#FFD35A", 0.5f), ( 2.2f, 2.3f, "#FF8CC0", 0.5f), ( 0.0f, 3.3f, "#FFFFFF", 1.5f), (-1.2f, 2.9f, "#D6A8FF", 0),
    ];

    const float Beat = 60 / 117f;

    /// <summary>Only gold has them: stars burst before the curtain, over everybody's heads.</summary>
    IEnumerator Fireworks(float wait)
    {
        yield return Wait.Seconds(wait);
        foreach (var (x, y, color, beats) in rockets)
        {
            VimoAudio.PlaySound("sound_effect/rocket", volume: 0.6f);
            Object.Add(Rocket(heart.LocalPosition.X + x, y, Color.Hex(color)));
            yield return Wait.Seconds(beats * Beat);
        }
    }

    static SceneObject Rocket(float x, float y, Color color) => new SceneObject("Firework").At(x, y, -1.9f).With<Particles>(stars =>
    {
        stars.Texture = Resources.Load<Picture>("Particles/sparkle");
        stars.Burst = 34;
        stars.Spread = 180;
        stars.Speed = (1.2f, 3.4f);
        stars.Drag = 4;
        stars.Pull = new(0, -0.8f, 0);
        stars.Life = (0.6f, 1.1f);
        stars.Size = (0.04f, 0.09f);
        stars.Spin = (-200, 200);
        stars.Colors = [color, color, Color.White];
        stars.ColorOverLife = [Color.White, Color.White, Color.Clear];
        stars.Glows = true;
    });

    protected override void OnUpdate() => rays.LocalAngles = new(0, 0, Clock.Time * DegreesPerSecond);

    // ------------------------------------------------------------------ what is hung round necks

    [Template("Prize/rank_1")] static SceneObject Gold() => Medal(1);
    [Template("Prize/rank_2")] static SceneObject Silver() => Medal(2);
    [Template("Prize/rank_3")] static SceneObject Bronze() => Medal(3);

    /// <summary>Hangs round the neck of whoever it is put under, as long as both play the clips of the same name.</summary>
    static SceneObject Medal(int rank)
    {
        var medal = Resources.Load<Model>($"Places/medal_{rank}")?.Build() ?? new SceneObject();
        medal.Name = $"rank_{rank}";
        return medal.With<ClipPlayer>(player =>
        {
            foreach (var name in (ReadOnlySpan<string>)["standby", "pose", "winning"])
                if (Resources.Load<Clip>("Motion/Prize/" + name) is { } clip) player.Add(clip);
            player.PlayOnWake = player.Clips.Count > 0 ? player.Clips[0].Name : null;
        });
    }
}
