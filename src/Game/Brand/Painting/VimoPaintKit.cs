/*
 * Lays patterned colour straight into the pixels of Canvas. UpdateTargetPixel gets its pixel rule
 * as a delegate and decides which alpha is stored, while PaintPixel works out the colour and alpha
 * of a brushed pixel.
 */
namespace Game;

/// <summary>Paints straight onto the picture: nail polish.</summary>
public sealed class VimoPaintKit : PaintKitBase
{
    public VimoPaintKit(Material? material, string property = "") : base(material, property) { }
    public VimoPaintKit(SceneObject thing, string property = "") : this(thing.Get<MeshRenderer>()?.Material, property) { }
    public VimoPaintKit(Material material, string property, int width, int height, Color color) : base(material, property, width, height, color) { }

    /// <summary>Starts afresh with another picture.</summary>
    public void ResetTexture(Material material, Picture? picture) => Hang(material, picture);

    // Painting twice never makes it thinner; only the eraser does.
    protected override void UpdateTargetPixel(int index, PaintPixelDelegate rule, byte maskAlpha, byte brushAlpha, uint mixColor, uint patternColor)
    {
        ref var pixel = ref Canvas!.Pixels[index];
        var painted = rule(pixel, maskAlpha, brushAlpha, mixColor, patternColor);
        // Alpha 120 painted over 200 stores the new colour at 200; when erasing, 120 is stored.
        pixel = IsEraseMode ? painted : With(painted, Math.Max(Alpha(painted), Alpha(pixel)));
    }

    /// <summary>
    /// Past the zero test the old colour plays no part, and CurrentPattern must be set. BrushArea
    /// takes the brush's alpha; otherwise the lesser counts, so pattern 90 and brush 200 give 90.
    /// </summary>
    protected override uint PaintPixel(uint layerColor, byte maskAlpha, byte brushAlpha, uint brushMixColor, uint patternColor) =>
        maskAlpha == 0 || brushAlpha == 0 ? layerColor
        : With(Overlay(patternColor, brushMixColor), CurrentPattern!.PatternFillMode == FillMode.BrushArea ? brushAlpha : Math.Min(Alpha(patternColor), brushAlpha));
}
