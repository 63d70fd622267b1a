namespace Game;

/// <summary>A slice of cucumber on the tray, for the nearer of her free eyes.</summary>
public sealed class SpaPasteButton : SpaLandingButton
{
    /// <summary>The middle between her eyes, in the units of the places in `SpaData.m_CucumberPos`.</summary>
    static readonly Vector3 eyes = new(-264.5f, 376, 0);

    /// <summary>Her left eye, at the right of the picture.</summary>
    bool left;

    SpaMaskControl Mask => Object.GetAbove<SpaMaskControl>()!;

    protected override bool OpensEyes => false;

    /// <summary>The brows over her free eyes, where a hand shows it: between the lids there is no skin.</summary>
    protected override IEnumerable<Vector2> Missing => Data.m_CucumberPos.Select(eye => new Vector2(eye.X > eyes.X ? 0.762f : 0.352f, 0.494f));

    protected override void Begin() => Data.isPasteMask = true;

    protected override (Vector3, float, float) Goal()
    {
        var from = (m_DragTrans.Position - Mask.EyesMiddle) * Canvas.UnitsPerMetre;
        left = Data.GetCucumberNearPos(eyes + from).X > eyes.X;
        return (Mask.EyeAt(left), 0.9f, 0.5f);
    }

    protected override void Land() => Mask.AddCucumber(left);
}
