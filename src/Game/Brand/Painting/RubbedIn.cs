namespace Game;

/// <summary>Paint that is rubbed in: each touch leads the skin a little nearer to what the pattern wants, thicker or thinner. So one
/// colour goes over softly into the next, and where a pattern is clear its brush wipes.</summary>
public static class RubbedIn
{
    /// <summary>New colour comes through sooner than new thickness, or old paint would look dirty for long.</summary>
    const int ColourSooner = 4;

    public static uint PaintPixel(uint layerColor, byte maskAlpha, byte brushAlpha, uint brushMixColor, uint patternColor)
    {
        if (maskAlpha == 0 || brushAlpha == 0) return layerColor;
        int before = (int)(layerColor >> 24), wanted = (int)(patternColor >> 24);
        var cover = Nearer(before, wanted, brushAlpha);
        // What is left of wiped paint would never quite go.
        if (cover == 0 || wanted == 0 && cover < 6) return 0;
        if (wanted == 0) return layerColor & 0xFFFFFF | (uint)cover << 24;
        var share = Math.Clamp(Math.Max(brushAlpha * ColourSooner, (cover - before) * 255 / cover), 0, 255);
        var color = (uint)cover << 24;
        for (var shift = 0; shift < 24; shift += 8) color |= (uint)Nearer((int)(layerColor >> shift & 255), (int)(patternColor >> shift & 255), share) << shift;
        return color;
    }

    static int Nearer(int from, int to, int share) => from + ((to - from) * share + (to > from ? 127 : -127)) / 255;
}
