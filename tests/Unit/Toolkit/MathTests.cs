/*
 * Checks the mathematical, colour, picture, shader, ray and clip helpers, mostly against numbers
 * worked out by hand. Tables of cases cover the edges: halves, ends given the wrong way round,
 * parallel rays and unknown names. The tests with rays and clips build a small scene first, and
 * those with clips move time on with Steps, 30 of which make a second.
 */
using Game;
using Tests.Engine;

namespace Tests.Toolkit;

public sealed class MathTests : StageTest
{
    [Fact]
    public void Angles_ends_and_halves_are_where_they_should_be()
    {
        // Both ends stay as they are and keep their sign: 540 becomes 180, but -540 becomes -180.
        // In between, whole turns are taken off, so 190 - 360 gives -170.
        foreach (var (angle, wrapped) in new[] { (180f, 180f), (-180, -180), (540, 180), (-540, -180), (190, -170), (359, -1), (0, 0), (725, 5) }) Assert.Equal(wrapped, VimoMath.WrapAngle(angle));
        // Zero goes with zero but not with a positive number.
        foreach (var (a, b, same) in new[] { (0f, 0f, true), (0, 1, false), (-1, -2, true), (1, -1, false), (2, 3, true) }) Assert.Equal(same, VimoMath.IsSameSign(a, b));
        // The range includes its end, as 0.5 apart within 0.5 is near. NaN is near nothing, and a
        // negative range fails even for equal numbers.
        foreach (var (a, b, range, near) in new[] { (1f, 1.5f, 0.5f, true), (1, 1.5f, 0.25f, false), (1, float.NaN, 9, false), (1, 1, -1, false) }) Assert.Equal(near, VimoMath.Approximately(a, b, range));
        // Halves go to the even neighbour: 2.5 gives 2, 3.5 gives 4.
        Assert.Equal(new Vector3(2, 4, -2), VimoMath.Round(new Vector3(2.5f, 3.5f, -2.5f)));
        // Place and size are rounded, not the two corners. The size 3.1 by 3.8 becomes 3 by 4, and
        // added to the rounded place (2, 4) it ends at (5, 8), where rounding the corner would
        // give (6, 7).
        Assert.Equal(new Box(new(2, 4), new(5, 8)), VimoMath.Round(new Box(new(2.4f, 3.6f), new(5.5f, 7.4f))));
        Assert.Equal(new Box(new(2, 6), new(6, 18)), VimoMath.Scale(new Box(new(1, 2), new(3, 6)), new Vector2(2, 3)));
        // Ends the wrong way round give the first one back, here 7.
        Assert.Equal((5, 7f), (VimoMath.RandomInRange(5, 5), VimoMath.RandomInRange(7f, 3f)));
        for (var i = 0; i < 50; i++)
        {
            var place = VimoMath.RandomInRange(new Vector2(0, 5), new Vector2(1, 2));
            // The second coordinate runs from 5 down to 2, so the box has to be written with its
            // ends sorted. The extra 0.001 leaves room for the upper ends.
            Assert.True(new Box(new(0, 2), new(1.001f, 5.001f)).Contains(place));
        }
    }

    //                             hue   full  light      red   green blue
    [Theory]
    [InlineData(0, 1, 0.5, 1, 0, 0)] [InlineData(1 / 3f, 1, 0.5, 0, 1, 0)] [InlineData(2 / 3f, 1, 0.25, 0, 0, 0.5)]
    [InlineData(0, 0, 0.3, 0.3, 0.3, 0.3)] [InlineData(0.9, 0.6, 0.7, 0.88, 0.52, 0.736)] [InlineData(0.55, 0.4, 0.3, 0.18, 0.348, 0.42)]
    public void Colours_by_hue_and_light(float hue, float saturation, float lightness, float red, float green, float blue)
    {
        // For hue 0.9, saturation 0.6 and light 0.7 the spread is (1 - |2 * 0.7 - 1|) * 0.6 =
        // 0.36, so red is 0.88 and green 0.52. The hue lies at 5.4 of 6 parts, which puts blue at
        // 0.52 + 0.6 * 0.36 = 0.736.
        var color = VimoColorConvert.Hsl2Rgb(hue, saturation, lightness);
        Assert.True(Vector4.Distance(new(red, green, blue, 1), color.Vector) < 1e-4f, $"{color}");
        // The way back must return what was put in. A grey has no hue of its own, so the grey row
        // uses hue 0 and saturation 0.
        Assert.True(Vector3.Distance(new(hue, saturation, lightness), VimoColorConvert.Rgb2Hsl(color)) < 1e-4f);
    }

    [Fact]
    public void Pictures_are_made_and_mixed_in_one_colour()
    {
        var picture = VimoTexture.CreateColorTexture(3, 2, TextureFormat.ARGB32, new(0.8f, 0.4f, 0.2f, 0.6f))!;
        var before = picture.Copy();
        // Multiplying by white must change nothing, not even by rounding.
        VimoTexture.BlendTextureColor(picture, Color.White, VimoColorBlend.Multiply);
        Assert.Equal(before.Pixels, picture.Pixels);
        // Lightness 1 is white, and with 0.5 the colours are halved, 0.8 to 0.4, while alpha stays
        // at 0.6.
        VimoTexture.BlendTextureColorHSL(picture, new(0, 0, 1), VimoColorBlend.Multiply_NoAlpha, 0.5f);
        Assert.Equal(new Color(0.4f, 0.2f, 0.1f, 0.6f).Packed, picture[2, 1]);

        // This format has no alpha, so even a clear colour comes out opaque.
        Assert.Equal(1, Color.Unpack(VimoTexture.CreateColorTexture(1, 1, TextureFormat.RGB24, Color.Clear)![0, 0]).A);
        Assert.Null(VimoTexture.CreateColorTexture(1, 1, TextureFormat.RGBA32, Color.White));
        // The two methods accept different formats: RGB24 works above and is refused here.
        Assert.Null(VimoTexture.CreateColor32Texture(1, 1, TextureFormat.RGB24, 7));
        Assert.Null(VimoShot.CaptureScreen(Box.Unit));
        Assert.Equal(["VimoTexture->CreateColorTexture: texture format [RGBA32] NOT supported.", "VimoTexture->CreateColor32Texture: texture format [RGB24] NOT supported.", "VimoShot->CaptureScreenshot: NO available camera!"], Errors);

        var small = new Picture(2, 1) { [0, 0] = 0xFF000000, [1, 0] = 0xFFFFFFFF };
        // The values fit samples at -0.5, 0, 0.5 and 1 of the source, held within its ends: black
        // twice, then half of 255 rounded up, then white.
        Assert.Equal([0, 0, 128, 255], VXShot.ScaleTexture(small, 4, 1).Pixels.Select(pixel => (int)(pixel & 255)));
        // Only the file's name is kept, so "../" can't lead out of the temporary folder.
        Assert.Equal(Path.Combine(Files.Temporary, "small.png"), VXShot.SaveTexture("../small.png", small));
        Assert.Equal(small.Pixels, Picture.FromFile(File.ReadAllBytes(Path.Combine(Files.Temporary, "small.png"))).Pixels);
    }

    [Fact]
    public void Surfaces_say_what_belongs_to_what_they_do()
    {
        var material = new Material();
        ZRShaderUtil.SetupMaterialWithRenderingMode(material, ZRShaderRenderingMode.Cutout);
        Assert.True(new SurfaceLook(material).Blended);
        Assert.Equal((2450, "_Cutoff"), (material.Queue, Assert.Single(ZRShaderUtil.AlphaTestPropertyGroup.GetEnabledSubNames(material)!)));
        // A queue of 3100 is kept, while a negative one falls back to 3000. The cutoff from the
        // mode before must be off again, which shows as null and not as an empty array.
        foreach (var (queue, found) in new[] { (3100, 3100), (-5, 3000) })
        {
            ZRShaderUtil.SetupMaterialWithRenderingMode(material, ZRShaderRenderingMode.Transparent, queue);
            Assert.Equal((found, true), (material.Queue, ZRShaderUtil.AlphaTestPropertyGroup.GetEnabledSubNames(material) == null));
        }
        foreach (var keyword in new[] { "_FOG_ON", "_DISCOLOR_HUE_REPLACE" }) material.Set(keyword, 1);
        Assert.Null(ZRShaderUtil.FogPropertyGroup.GetEnabledSubNames(material));
        Assert.Equal(7, ZRShaderUtil.DiscolorPropertyGroup.GetEnabledSubNames(material)!.Length);
        material.Set("_DISCOLOR_HSL_BLEND", 1);
        Assert.Equal("_Saturation", ZRShaderUtil.DiscolorPropertyGroup.GetEnabledSubNames(material)![1]);
        Assert.Null(ZRShaderUtil.DecalLayerPropertyGroup.GetEnabledSubNames(material));
    }

    // ------------------------------------------------------------------ rays

    [Fact]
    public void Rays_find_things_and_cross_planes()
    {
        // The tag makes this the camera that is used when a call gets null or no camera at all.
        var eye = new SceneObject("eye") { Tag = Camera.MainTag }.At(0, 0, -10).With<Camera>(camera => camera.Far = 50).Enter().Get<Camera>()!;
        var ball = new SceneObject("ball").At(0, 0, 5).With<SphereCollider>().Enter().Get<Collider>()!;
        // In spite of its name it stands nearer to the eye than the ball. Its layer is left out by
        // default, so rays pass through it until the mask takes in all layers.
        var behind = new SceneObject("behind") { Layer = 2 }.At(0, 0, 2).With<SphereCollider>().Enter().Get<Collider>()!;
        Assert.True(VimoRay.RaycastByViewPort(null, new(0.5f), out var hit));
        Assert.Same(ball, hit.Collider);
        Assert.Same(ball, VimoRay.RaycastByWorldPos(eye, new(0, 0.1f, 5)));
        Assert.Same(behind, VimoRay.Raycast(VimoRay.RayByScreenPos(eye, new(640, 360)), layerMask: uint.MaxValue));
        // The ball is 15 away from the eye, beyond the 10 allowed.
        Assert.Null(VimoRay.RaycastByWorldPos(eye, ball.Object.Position, maxDistance: 10));
        // A ray to the eye's own place has no direction and must give zero, not NaN.
        Assert.Equal(Vector3.Zero, VimoRay.RayByWorldPos(eye, eye.Object.Position).Direction);

        Assert.Equal(Vector3.Zero, VimoRay.GetWorldPosByY(new Ray(new(0, 10, 0), -Vector3.UnitY), 0));
        Assert.Equal(new(2, 1, 0), VimoRay.GetWorldPosByX(new Ray(Vector3.Zero, new(1, 0.5f, 0)), 2));
        // This ray runs along the plane and can't meet it, so its own start comes back.
        Assert.Equal(Vector3.One, VimoRay.GetWorldPosByZ(new Ray(Vector3.One, Vector3.UnitX), 7));
        Assert.True(Vector3.Distance(new(0, 0, 3), VimoRay.GetWorldPosByZ(new Vector2(640, 360), 3)) < 1e-4f);

        // It moves with what it belongs to, and keeps its size.
        var target = new SceneObject { LocalScale = new(2) }.At(10, 0, 0);
        // The offset is doubled by the target's scale, which puts the middle at 10 + 2 = 12, but
        // the box stays 1 wide, from 11.5 to 12.5. At 12.9 a scaled box would still be hit.
        foreach (var (x, meets) in new[] { (12f, true), (12.9f, false), (11, false) })
            Assert.Equal(meets, VimoRay.IsRayInTargetBounds(new(new(x, 0, -5), Vector3.UnitZ), target, new(1, 0, 0), Vector3.One));
    }

    // ------------------------------------------------------------------ clips

    [Fact]
    public void Clips_run_forwards_backwards_and_from_where_they_are()
    {
        var lid = new Clip { Name = "lid", Length = 2 };
        var first = new SceneObject("box").With<ClipPlayer>(player => player.Clips = [lid]).Enter().Get<ClipPlayer>()!;
        var player = new SceneObject("other box").With<ClipPlayer>().Enter().Get<ClipPlayer>()!;
        player.AddClips(first, "lid", "nothing");
        // Playing backwards starts at the end, and the unknown name given to AddClips is passed
        // over.
        Assert.Equal((2, 2, -1), (player.Play("lid", forward: false), player.Time, player.Speed));
        Steps(15);
        Assert.Equal(1.5f, player.Time, 0.01f);
        player.Add(new() { Name = "hinge", Length = 1 });
        player.Play("hinge");
        Assert.Equal((0, 1), (player.Time, player.Speed));
        player.Play("lid", forward: false);
        Steps(15);
        // After half a second backwards the clip turns round where it is, at 1.5, instead of
        // jumping to an end.
        Assert.Equal(2, player.PlayWithBreakpoint());
        Assert.Equal((1.5f, 1), (MathF.Round(player.Time, 2), player.Speed));
        // A quarter of 2 seconds is 0.5. Sampling also stops the clip, so the steps that follow
        // don't move it.
        player.Sample(0.25f, normalized: true);
        Steps(3);
        Assert.Equal((0.5f, false, 0.25f), (player.Time, player.Playing, player.GetAnimState()!.Value.NormalizedTime));

        Assert.Equal(0, player.Play("nothing", forward: true));
        player.StartRoutine(player.WaitForPlay("nothing", endAction: () => Notes.Add("at once")));
        // The lid lasts 60 steps, so nothing may be heard after 59.
        player.StartRoutine(player.WaitForPlay(endAction: () => Notes.Add("later")));
        Assert.Equal("at once", Heard());
        Steps(59);
        Assert.Equal("", Heard());
        Steps(2);
        Assert.Equal("later", Heard());
    }
}
