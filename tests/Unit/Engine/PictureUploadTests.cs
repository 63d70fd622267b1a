/*
 * Tests two steps on raw pixels that hold their cover in the top byte: Spread carries a colour on
 * into other rows, and Premultiply scales the three lower channels by the cover.
 */
namespace Tests.Engine;

public sealed class PictureUploadTests
{
    const uint Empty = 0x80101010, AsGoodAsEmpty = 0x80121010, Cloth = 0xFF3060C0;

    /// <summary>However many pixels the machine works on at once.</summary>
    [Theory]
    [InlineData(5)]
    [InlineData(16)]
    [InlineData(61)]
    public void Around_a_piece_of_a_pattern_lies_its_colour(int width)
    {
        const int far = 24, high = 60;
        var pixels = new uint[width * high];
        pixels.AsSpan().Fill(Empty);
        pixels[^2] = AsGoodAsEmpty;
        var row = pixels.AsSpan(width, width);
        row.Fill(Cloth);
        PictureUpload.Spread(pixels, width);
        // The cloth in row 1 reaches 24 rows further, so rows 0 to 25 hold it. From row 26 on the
        // pixels are Empty, even the one that differed slightly before.
        Assert.All(pixels[..((far + 2) * width)], pixel => Assert.Equal(Cloth, pixel));
        Assert.All(pixels[((far + 2) * width)..], pixel => Assert.Equal(Empty, pixel));
    }

    [Fact]
    public void Colours_are_multiplied_by_their_cover()
    {
        // Pixel 100 has cover 100 and 11 in its lowest channel, so 11 * 100 / 255 = 4.3 must
        // become 4.
        uint[] from = [.. Enumerable.Range(0, 256 * 9 + 5).Select(i => (uint)(i & 0xFF) << 24 | (uint)(i * 7 & 0xFF) << 16 | (uint)(i * 3 & 0xFF) << 8 | (uint)(i / 9 & 0xFF))], to = new uint[from.Length];
        PictureUpload.Premultiply(from, to);
        for (var i = 0; i < from.Length; i++)
            for (var channel = 0; channel < 24; channel += 8)
                Assert.Equal(MathF.Round((from[i] >> channel & 0xFF) * (from[i] >> 24) / 255f), to[i] >> channel & 0xFF);
    }
}
