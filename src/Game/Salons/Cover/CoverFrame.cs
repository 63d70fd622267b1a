namespace Game;

/// <summary>How her name stands on a cover.</summary>
public enum NameStyle { Rimmed, OnStroke, Golden, Plain }

/// <summary>White forms that make a wall, each in one of the cover's colours.</summary>
public readonly record struct WallLayer(string Form, Func<CoverColors, Color> Color, float Strength);

/// <summary>One of the magazine's covers, as they are chosen before she is photographed.</summary>
public sealed record CoverFrame(NameStyle Name, int Ground, bool Night, bool Paper, bool Sticker, bool SealLeft, params WallLayer[] Wall)
{
    static readonly Func<CoverColors, Color> light = colors => colors.Light, deep = colors => colors.Deep;

    public static readonly CoverFrame[] All =
    [
        //   her name             ground  night  paper  sticker  seal left   wall
        new(NameStyle.Rimmed,    0,      false, false, false,   false,      new("shade", deep, 0.75f),   new("rings", light, 0.30f),  new("disc", light, 0.80f)),
        new(NameStyle.OnStroke,  1,      false, false, false,   true,       new("shade", deep, 0.55f),   new("panes", light, 0.72f),  new("palm", deep, 0.42f)),
        new(NameStyle.Golden,    2,      false, false, true,    false,      new("burst", light, 0.42f),  new("glow", light, 0.55f),   new("corners", deep, 0.55f)),
        new(NameStyle.Rimmed,    1,      false, false, false,   false,      new("glow", light, 0.70f),   new("corners", deep, 0.60f), new("stars", light, 0.85f)),
        new(NameStyle.OnStroke,  0,      false, true,  false,   true,       new("arches", light, 0.62f), new("corners", deep, 0.40f)),
        new(NameStyle.Plain,     0,      true,  false, false,   false,      new("shade", deep, 0.70f),   new("glow", light, 0.42f),   new("lights", light, 0.80f)),
    ];

    public CoverColors ColorsFor(float hue) => Night ? CoverColors.AtNight(hue) : CoverColors.Beside(hue, Ground);
}
