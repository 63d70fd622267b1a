/*
 * Checks that pictures survive being written by PictureWriter and read by Picture.FromFile, and
 * that broken data is noticed. Sample draws the same picture at each call, so a fresh one serves
 * as the expected value.
 */
using Packages;

namespace Tests.Engine;

public sealed class PackedPictureTests
{
    /// <summary>Flat, smooth and without any order, seen through and not, with an odd size.</summary>
    static Picture Sample()
    {
        var picture = new Picture(37, 30);
        // The fixed seed makes the random rows the same each time.
        var luck = new Random(4);
        for (var y = 0; y < 30; y++)
            for (var x = 0; x < 37; x++)
                picture[x, y] = y < 8 ? 0xFF3366CC : y < 16 ? (uint)(x * 6 | y * 8 << 8 | (x + y) << 16 | 255 - x << 24) : y < 22 ? (uint)luck.Next() : 0x00123456;
        // The lowest rows have an alpha of zero but still a colour, which must come back as well.
        return picture;
    }

    [Fact]
    public void Each_pixel_is_the_same_again()
    {
        var again = Picture.FromFile(PictureWriter.Write(Sample()));
        Assert.Equal((37, 30), (again.Width, again.Height));
        Assert.Equal(Sample().Pixels, again.Pixels);
    }

    [Fact]
    public void Paint_on_a_copy_stays_there()
    {
        var packed = Picture.FromFile(PictureWriter.Write(Sample()));
        foreach (var picture in (Picture[])[packed, Sample()])
        {
            // The packed picture is copied before anyone has asked for its pixels.
            var copy = picture.Copy();
            Assert.Equal(Sample().Pixels, copy.Pixels);
            copy.Pixels.AsSpan().Clear();
            Assert.Equal(Sample().Pixels, picture.Pixels);
        }
    }

    [Fact]
    public void A_broken_file_breaks_nothing_else()
    {
        var whole = PictureWriter.Write(Sample());
        // Cut short, the file still gives a picture, with every pixel zero; a changed eighth byte
        // is refused at once.
        Assert.All(Picture.FromFile(whole[..60]).Pixels, pixel => Assert.Equal(0u, pixel));
        Assert.Throws<InvalidDataException>(() => Picture.FromFile([.. whole[..7], 90, .. whole[8..]]));
    }

    [Fact]
    public void A_photograph_tells_its_size_before_it_is_decoded()
    {
        var file = File.ReadAllBytes(Path.Combine(Files.Content, "Backdrop", "world_ava.jpg"));
        var picture = Picture.FromFile(file);
        Assert.Equal((1344, 576), (picture.Width, picture.Height));
        Assert.All(picture.Pixels, pixel => Assert.Equal(0xFFu, pixel >> 24));
        // Unlike the packed picture above, a photograph cut this short throws.
        Assert.Throws<InvalidDataException>(() => Picture.FromFile(file[..40]));
    }
}
