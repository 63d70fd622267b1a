namespace Game.Places;

/// <summary>The two lamps in the photographer's studio: they breathe, flare up for a picture, and take a moment to calm down.</summary>
public sealed class StudioLamps : Component
{
    const float Calms = 4, Brighter = 0.4f, Glow = 0.55f, Breath = 0.10f;

    readonly List<SpaceSprite> glows = [];
    float flare, lit = 1;

    protected override void OnWake()
    {
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            Object.Add(new SceneObject("Lamplight") { LocalPosition = new(side * 1.92f, 1.72f, -0.58f) }.With<SpaceSprite>(glow =>
            {
                glow.Stand("Particles/soft", 1.6f);
                glow.Glows = true;
                glows.Add(glow);
            }));
    }

    public void Flare() => flare = 1;

    protected override void OnUpdate()
    {
        flare *= MathF.Exp(-Calms * Clock.Delta);
        for (var i = 0; i < glows.Count; i++)
            glows[i].Color = Color.Hex("#FFE9B8").WithAlpha(Math.Min(Glow + Breath * MathF.Sin(1.7f * Clock.Time + 2 * i) + flare, 1));
        // How bright they are otherwise is up to who stands before them.
        var now = 1 + Brighter * flare;
        Get<StageLight>()!.SunColor *= now / lit;
        lit = now;
    }
}
