/*
 * Dresses simple triangles in covers and checks what Covers.Settle leaves to be drawn, then lets a
 * leg lift a skirt. Piece makes one garment or body part, and Drawn settles a set of them and
 * names those that still have something to draw. Settling changes the meshes themselves, so the
 * tests settle the same pieces again in other sets to see that hidden ones come back.
 */
namespace Tests.Engine;

/// <summary>What clothes do to what is below them, and legs to a skirt.</summary>
public sealed class ClothesTests : StageTest
{
    [Fact]
    public void A_fabric_that_nobody_knows_is_named_once()
    {
        // The first three are known and log nothing. The unknown one still gets a look that is
        // drawn, and its second use adds no second error.
        foreach (var kind in (string[])["satin", "lacquer", "sea", "velwet", "velwet"]) Assert.False(new Material(kind).Look.Hidden);
        Assert.Contains("velwet", Assert.Single(Errors));
    }

    /// <summary>A triangle within a cube of a metre; a garment's cover fills the cube.</summary>
    static SkinnedRenderer Piece(string kind, int? layer = null)
    {
        // The cover has 2 x 2 x 2 cells of half a metre, one bit for each: 255 sets all eight.
        // Without a layer there is no cover, and the piece hides nothing.
        var mesh = new Mesh
        {
            Name = kind,
            Positions = [new(.1f, .1f, .1f), new(.1f, .9f, .1f), new(.9f, .1f, .1f)],
            Normals = [-Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ],
            Uv = new Vector2[3],
            Joints = new byte[12],
            Weights = [255, 0, 0, 0, 255, 0, 0, 0, 255, 0, 0, 0],
            BoneNames = ["back"],
            BonePlaces = [default],
            Indices = [0, 1, 2],
            Parts = [new(kind, [(0, 3)])],
            Cover = layer is { } number ? new(number, Vector3.Zero, .5f, 2, 2, 2, [255]) : null,
        };
        return new SceneObject(kind).Add<SkinnedRenderer>(renderer => (renderer.Mesh, renderer.SharedMaterials) = (mesh, [new Material(kind)]));
    }

    static string Drawn(params SkinnedRenderer[] worn)
    {
        Covers.Settle(worn);
        // A piece is hidden when its first level has no indices left. The layer follows the name,
        // as in "cloth5"; skin and hair have none.
        return string.Join(' ', worn.Where(one => one.Mesh!.Parts[0].Levels[0].Count > 0).Select(one => one.Name + one.Mesh!.Cover?.Layer));
    }

    [Fact]
    public void A_garment_hides_what_is_below_it_until_it_is_taken_off()
    {
        var (skin, shirt, jacket, hair) = (Piece("skin"), Piece("cloth", 4), Piece("cloth", 5), Piece("hair"));
        Assert.Equal("cloth5 hair", Drawn(skin, shirt, jacket, hair));
        Assert.Equal("cloth4 hair", Drawn(skin, shirt, hair));
        Assert.Equal("skin hair", Drawn(skin, hair));
        // A garment that is switched off is still listed with its own triangle, but no longer
        // hides the skin.
        shirt.Object.Active = false;
        Assert.Equal("skin cloth4 hair", Drawn(skin, shirt, hair));
    }

    [Fact]
    public void Shorts_that_come_with_a_shirt_are_gone_below_a_shorter_skirt_and_hide_no_skin()
    {
        var (skin, shorts, skirt) = (Piece("skin"), Piece("cloth", 2), Piece("cloth", 3));
        // This cover has four cells, all set by 15, and begins at half height. Only one corner of
        // the triangle is in it, so the skin stays, while the shorts go as a whole.
        skirt.Mesh!.Cover = new(3, new(0, .5f, 0), .5f, 2, 1, 2, [15]);
        Assert.Equal("cloth2", Drawn(skin, shorts));
        Assert.Equal("skin cloth3", Drawn(skin, shorts, skirt));
        Assert.Equal("cloth2", Drawn(skin, shorts));
    }

    [Fact]
    public void A_cover_is_kept_in_the_file_and_a_broken_one_refused()
    {
        static Cover? Reread(Cover cover)
        {
            var mesh = Piece("cloth").Mesh!;
            mesh.Cover = cover;
            using var file = new MemoryStream();
            new Model { Meshes = [mesh] }.Save(file);
            file.Position = 0;
            return Model.Read(file).Meshes[0].Cover;
        }

        // Two cells in a row along x, of which the bit value 2 sets the second: 1.25 to 1.5. So
        // 1.1 is in the empty cell, 1.4 in the full one and 0.9 outside.
        var kept = Reread(new(3, new(1, 2, 3), .25f, 2, 1, 1, [2]))!;
        Assert.Equal((3, false, true, false), (kept.Layer, kept.Hides(new(1.1f, 2.1f, 3.1f)), kept.Hides(new(1.4f, 2.1f, 3.1f)), kept.Hides(new(.9f, 2.1f, 3.1f))));
        // A million cells need 125,000 bytes, and there is one.
        Assert.Throws<InvalidDataException>(() => Reread(new(3, default, .25f, 100, 100, 100, [2])));
    }

    [Fact]
    public void A_raised_leg_lifts_the_skirt_in_front_of_it()
    {
        var girl = new Model { Skeleton = global::Studio.People.Skeleton.Bones }.Build();
        var skirt = Piece("cloth", 3);
        skirt.Mesh!.BoneNames[0] = "skirt_00";
        (skirt.Object.Parent ?? girl).Add(skirt.Object);
        skirt.Skeleton = girl;
        girl.Enter();
        Covers.Settle([skirt]);

        // The angle of a turn is twice the arc cosine of W: 0.707 gives 90 degrees. A quaternion
        // and its negative are the same turn, hence Abs; Min keeps a rounding error above 1 from
        // giving NaN.
        float Lifted(string column) => float.RadiansToDegrees(2 * MathF.Acos(MathF.Min(1, MathF.Abs(girl.Find(column)!.LocalRotation.W))));
        Steps(2);
        Assert.InRange(Lifted("skirt_01") + Lifted("skirt_06"), 0, 8);
        girl.Find("Bip001 R Thigh")!.LocalAngles = new(-90, 0, 0);
        Steps(1);
        Assert.InRange(Lifted("skirt_01"), 45, 120);
        Assert.InRange(Lifted("skirt_07"), 0, 8);
    }
}
