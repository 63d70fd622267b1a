using Game;
using Tests.Engine;

namespace Tests.Characters;

/// <summary>Small pictures, painted by hand and counted.</summary>
public sealed class PaintTests : StageTest
{
    static readonly Color grey = Color.FromBytes(128, 128, 128);

    static uint Rgba(int r, int g, int b, int a) => (uint)(r | g << 8 | b << 16 | a << 24);

    static T Ready<T>(T kit, float size, uint pattern, FillMode fill = FillMode.BrushArea, byte thick = 255, float? spacing = null) where T : PaintKitBase
    {
        kit.CurrentBrush = new([thick], 1, new(size), grey, spacing is { } wide ? new(wide) : null);
        kit.CurrentPattern = new(Painted(pattern, 1, 1), fill);
        kit.CurrentPaintMask = new(null);
        return kit;
    }

    [Theory]
    [InlineData(0.5f, 0.25f, 1, 1)]
    [InlineData(40, 100, 40, 40)]
    [InlineData(40, 2, 40, 5)]
    [InlineData(4, 0.5f, 4, 1)]
    public void A_stroke_has_neither_gaps_nor_endless_stamps(float size, float spacing, float sizeAfter, float spacingAfter)
    {
        var brush = new VimoMakeupBrush([255], 1, new(size), grey, new Vector2(spacing));
        Assert.Equal((new Vector2(sizeAfter), new Vector2(sizeAfter / 2), new Vector2(spacingAfter)), (brush.Size, brush.Extents, brush.PointMaxSpacing));
    }

    /// <summary>Which columns of a long strip are painted by a stroke from one place to another with a brush of two pixels.</summary>
    [Theory]
    [InlineData(100, 200, 30, "99 100 124 125 149 150 174 175 199 200")]
    [InlineData(100, 400, 30, "99 100 399 400")] // a jump
    [InlineData(0, 0, 1, "0")] // half of it hangs over the edge
    [InlineData(1023.5f, 1023.5f, 1, "1022 1023")]
    public void Stamps_follow_the_finger(float from, float to, float spacing, string columns)
    {
        var kit = new VimoPaintKit(new Material(), "", 1024, 4, Color.Clear);
        // Wide enough that the spacing may be as asked; only two columns of it have colour.
        var alphas = new byte[30];
        alphas[14] = alphas[15] = 255;
        kit.CurrentBrush = new(alphas, 30, new(30, 4), grey, new Vector2(spacing, 4));
        kit.CurrentPattern = new(null, FillMode.BrushArea);
        kit.CurrentPaintMask = new(null);
        kit.Paint(new(from / 1024, 0.5f));
        if (to != from) kit.Paint(new(to / 1024, 0.5f));
        Assert.Equal(columns, string.Join(' ', Enumerable.Range(0, 1024).Where(x => kit.Canvas![x, 2] >> 24 != 0)));
    }

    /// <summary>Alphas: what is there, what the pattern wants, how strong the brush is, and what comes of it after one touch and after
    /// fifty.</summary>
    [Theory]
    [InlineData(0, 200, 26, 20, 198)] // grows softly up to what is wanted
    [InlineData(255, 200, 26, 249, 202)] // and never beyond
    [InlineData(200, 0, 26, 180, 0)] // where nothing is wanted it wipes
    [InlineData(0, 200, 255, 200, 200)]
    [InlineData(90, 200, 0, 90, 90)]
    public void Make_up_is_rubbed_in(int before, int wanted, byte brush, int once, int often)
    {
        var (pixel, seen) = (Rgba(10, 200, 10, before), new List<uint>());
        for (var i = 0; i < 50; i++) seen.Add(pixel = RubbedIn.PaintPixel(pixel, 255, brush, 0, Rgba(240, 20, 90, wanted)));
        Assert.InRange((int)(seen[0] >> 24), once - 1, once + 1);
        Assert.InRange((int)(seen[^1] >> 24), often - 3, often + 3);
        if (wanted > 0 && brush > 0) Assert.InRange((int)(seen[^1] & 255), 235, 240);
    }

    [Theory]
    [InlineData(128, 0, 1)]
    [InlineData(127, 255, 254)]
    [InlineData(200, 128, 201)]
    [InlineData(0, 255, 0)]
    [InlineData(255, 0, 255)]
    public void Colours_mix_as_light_and_shadow(int pattern, int mix, int result)
    {
        var kit = Ready(new VimoPaintKit(new Material(), "", 4, 4, Color.Clear), 4, Rgba(pattern, pattern, pattern, 255));
        kit.CurrentBrush!.MixColor = Color.FromBytes((byte)mix, (byte)mix, (byte)mix);
        kit.Paint(new(0.5f));
        Assert.All(kit.Canvas!.Pixels, pixel => Assert.Equal(Rgba(result, result, result, 255), pixel));
    }

    /// <summary>Layers by number and opacity, painted in this order over an opaque white picture; red is 5, green is 2.</summary>
    [Theory]
    [InlineData("5:100", VXPaintMode.MixOrigin, 255, 155, 155, 255)]
    [InlineData("5:100", VXPaintMode.NonMixOrigin, 255, 0, 0, 100)]
    [InlineData("5:200 2:100", VXPaintMode.MixOrigin, 200, 55, 0, 255)]
    [InlineData("2:100 5:200", VXPaintMode.MixOrigin, 200, 55, 0, 255)] // the number decides, not the order
    [InlineData("5:200 5:200", VXPaintMode.MixOrigin, 255, 0, 0, 255)] // grows thicker
    [InlineData("5:100 5:-100", VXPaintMode.MixOrigin, 255, 255, 255, 255)] // rubbed out
    [InlineData("5:100 5:-100", VXPaintMode.NonMixOrigin, 0, 0, 0, 0)]
    public void Layers_lie_over_each_other(string strokes, VXPaintMode mode, int r, int g, int b, int a)
    {
        var kit = new VimoMakeupPaintKit(new Material(), "_LayerTex1", 4, 4, Color.White);
        kit.SetMixMode(mode);
        foreach (var stroke in strokes.Split(' '))
        {
            var (layer, thick) = (stroke[0] - '0', int.Parse(stroke[2..]));
            kit.SetCurrentCanvasLayer(layer);
            Ready(kit, 4, layer == 5 ? Rgba(255, 0, 0, 255) : Rgba(0, 255, 0, 255), thick: (byte)Math.Abs(thick)).IsEraseMode = thick < 0;
            kit.Paint(new(0.5f));
            kit.PaintEnd();
        }
        Assert.All(kit.Canvas!.Pixels, pixel => Assert.Equal(Rgba(r, g, b, a), pixel));
    }

    [Fact]
    public void One_layer_is_wiped_and_what_is_fixed_stays()
    {
        var kit = new VimoMakeupPaintKit(new Material(), "", 4, 4, Color.White);
        void Layer(int id, uint color)
        {
            kit.SetCurrentCanvasLayer(id);
            Ready(kit, 4, color, FillMode.CanvasArea).Paint(new(0.5f));
            kit.PaintEnd();
        }
        Layer(1, Rgba(0, 0, 255, 255));
        Layer(2, Rgba(255, 0, 0, 255));
        kit.ResetCurrentLayer();
        Assert.All(kit.Canvas!.Pixels, pixel => Assert.Equal(Rgba(0, 0, 255, 255), pixel));
        kit.ApplyToTarget();
        kit.Reset();
        Assert.All(kit.Canvas.Pixels, pixel => Assert.Equal(Rgba(0, 0, 255, 255), pixel));
        Layer(2, Rgba(0, 0, 0, 80));
        kit.Paint(new(0.5f));
        Assert.All(kit.CurrentCanvasLayer!.LayerPixels, pixel => Assert.Equal(80u, pixel >> 24)); // never thicker than its pattern
    }

    [Fact]
    public void Only_the_copy_is_painted_and_a_material_without_picture_is_left_alone()
    {
        var picture = Painted(Rgba(9, 9, 9, 255));
        var material = new Material { MainTexture = picture };
        Ready(new VimoPaintKit(material), 4, uint.MaxValue).Paint(new(0.5f));
        Assert.All(picture.Pixels, pixel => Assert.Equal(Rgba(9, 9, 9, 255), pixel));
        Assert.Equal(uint.MaxValue, ((Picture)material.MainTexture!)[2, 2]);

        var kit = Ready(new VimoPaintKit(material, "_Nothing"), 4, uint.MaxValue);
        kit.Paint(new(0.5f));
        Assert.Null(kit.Canvas);
        Assert.Contains("InitMaterial", Assert.Single(Errors));
    }
}
