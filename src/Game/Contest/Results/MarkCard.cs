namespace Game;

/// <summary>What a judge gives, on a card that is taken from the table with both hands. Each shows it in a way of her own.</summary>
public sealed class MarkCard : Component
{
    const float Height = 0.30f, OnTable = 0.81f, Shown = 0.945f, BeforeJudge = 0.32f, Leans = 5;

    /// <summary>Seconds in which the judge's hands reach the card, before it moves.</summary>
    const float Taken = 0.08f;

    static readonly Hue[] colors = [Hue.Pink, Hue.Violet, Hue.Teal];

    Judge judge;
    Vector3 place;
    float time = -Taken;

    /// <summary>A judge raises a card with her mark. `seat` is where she sits, seen from her parent.</summary>
    public static void Raise(VimoRoleEntity whose, Judge judge, int mark, Vector3 seat)
    {
        var card = new SceneObject("Card").With<SpaceSprite>(paper =>
        {
            paper.Texture = Photograph(colors[(int)judge], ShowNpcMedal.Word(mark));
            paper.Height = Height;
        }).With<MarkCard>(card =>
        {
            card.judge = judge;
            card.place = seat + new Vector3(0, 0, BeforeJudge);
            card.OnUpdate();
        });
        whose.Object.Parent!.Add(card);
        foreach (var left in (ReadOnlySpan<bool>)[true, false])
            Reach.Of(whose, left, () => Edge(card, left ? 1 : -1), elbow: new(1, -1.2f, 0), grip: 52, seconds: 0.12f);
    }

    /// <summary>Where a hand holds the card. The card looks at the hall, so its own right side lies at the judge's left hand.</summary>
    static Reach.Hold? Edge(SceneObject card, int side)
    {
        const float aside = 0.183f, below = 0.025f;
        var inwards = -side * card.Right;
        return new(card.ToWorld(new(side * aside, -below, 0)), inwards, -card.Forward + card.Up * 0.5f);
    }

    protected override void OnUpdate()
    {
        time += Clock.Delta;
        var t = Math.Max(time, 0);
        var (up, tilt, ahead) = judge switch
        {
            // Straight up, and that is that.
            Judge.Strict => (Ease.OutCubic.At(Math.Min(t / 0.26f, 1)), 0, 0),
            // She can't keep it still for joy.
            Judge.Warm   => (Ease.OutBack.At(Math.Min(t / 0.30f, 1)) + 0.15f * MathF.Abs(MathF.Sin(5.5f * t)), 6 * MathF.Sin(11 * t) * MathF.Exp(-0.9f * t), 0),
            // He hides behind it first.
            _            => Peeping(t),
        };
        Object.LocalPosition = place + new Vector3(0, float.Lerp(OnTable, Shown, up), ahead);
        Object.LocalAngles = new(float.Lerp(90, Leans, Math.Clamp(up, 0, 1)), 180, tilt);
    }

    static (float Up, float Tilt, float Ahead) Peeping(float t)
    {
        const float tooHigh = 1 + 0.17f / (Shown - OnTable);
        var down = Ease.OutBack.At(Math.Clamp((t - 0.24f) / 0.20f, 0, 1));
        return (t < 0.16f ? tooHigh * Ease.OutCubic.At(t / 0.16f) : float.Lerp(tooHigh, 1, down), 7 * down, 0.03f * down);
    }

    /// <summary>Cards are written in the game's own letters.</summary>
    static Picture Photograph(Hue hue, string mark)
    {
        const float width = 1040, height = 768;
        var paper = Canvas.Build("Card", 0, Kit.Panel(hue, width - 90, height - 90), Kit.Label(mark, hue, 430, width - 220, height - 120).At(0, 12));
        paper.LocalPosition = new(0, -500, 0);
        paper.Enter();
        try { return paper.Get<Canvas>()!.Camera.TakePicture(520, 384); }
        finally { paper.Destroy(); }
    }
}
