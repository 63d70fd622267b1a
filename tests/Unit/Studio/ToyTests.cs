/*
 * Tests the ray tracer against a slow reference and then through a finished photo. The first test
 * fills a toy with 40 random balls and boxes, shoots 400 rays at it and compares Tracer with
 * Distance, which is tried on every triangle. The second renders one small scene twice and reads
 * single pixels. Distance reports a miss as float.MaxValue, and the test turns the tracer's null
 * into the same number so that the two can be compared.
 */
using SkiaSharp;
using Studio.Brush;
using Studio.Toys;

namespace Tests.Studio;

public sealed class ToyTests
{
    [Fact]
    public void A_ray_meets_the_same_surface_as_a_search_through_all_triangles()
    {
        var toy = new Toy();
        var dice = new Dice("toy test");
        for (var i = 0; i < 40; i++)
        {
            var part = toy.At(dice.Between(-50, 50), dice.Between(-50, 50), dice.Between(-50, 50), dice.Between(0, 360), dice.Between(0, 90));
            if (i % 2 == 0) part.Ball(0, 0, 0, dice.Between(2, 12), Stuff.Matt(Palette.Pink), detail: 8);
            else part.Box(dice.Between(2, 20), dice.Between(2, 20), dice.Between(2, 20), 1, Stuff.Matt(Palette.Sky));
        }
        var tracer = new Tracer(toy);

        var hits = 0;
        for (var i = 0; i < 400; i++)
        {
            Vector3 from = new(dice.Between(-90, 90), dice.Between(-90, 90), 100), way = Vector3.Normalize(new(dice.Between(-0.5f, 0.5f), dice.Between(-0.5f, 0.5f), -1));
            var nearest = toy.Triangles.Min(triangle => Distance(triangle, from, way));
            var found = tracer.Nearest(from, way)?.Distance ?? float.MaxValue;
            // A hit may differ by 0.01, but a miss must agree exactly, since both sides are then
            // float.MaxValue.
            Assert.Equal(nearest, found, nearest == float.MaxValue ? 0 : 0.01f);
            Assert.Equal(nearest < float.MaxValue, tracer.Blocked(from, way));
            if (nearest < float.MaxValue) hits++;
        }
        // Keeps the comparison meaningful: if almost no ray hit, or almost every one did,
        // agreement would prove little.
        Assert.InRange(hits, 50, 350);
    }

    /// <summary>Cuts the triangle's plane and asks for each edge on which side the point lies.</summary>
    static float Distance(Toy.Triangle triangle, Vector3 from, Vector3 way)
    {
        // The normal keeps its raw length, which cancels out in the division and doesn't change
        // the signs that Inside looks at.
        Vector3 a = triangle.A.Place, b = triangle.B.Place, c = triangle.C.Place, normal = Vector3.Cross(b - a, c - a);
        var distance = Vector3.Dot(a - from, normal) / Vector3.Dot(way, normal);
        var point = from + way * distance;
        // Zero counts as inside, so a point on an edge belongs to the triangle.
        bool Inside(Vector3 one, Vector3 other) => Vector3.Dot(Vector3.Cross(other - one, point - one), normal) >= 0;
        return distance > 0 && Inside(a, b) && Inside(b, c) && Inside(c, a) ? distance : float.MaxValue;
    }

    [Fact]
    public void A_photo_is_the_same_every_time_and_throws_its_shadow_away_from_the_sun()
    {
        SKBitmap Take()
        {
            var toy = new Toy();
            toy.Ball(0, 20, 0, 20, Stuff.Plastic(Palette.Pink));
            var lawn = Stuff.Matt(Palette.Green) with { OnlyShadow = true };
            toy.Flat(lawn, new(-300, 0, 300), new(300, 0, 300), new(300, 0, -300), new(-300, 0, -300));
            return Photo.Take(toy, new Lens(default, 0, 30, 500), Lights.Day, new SKRect(-60, 60, 60, -60), 1, 8);
        }
        using SKBitmap one = Take(), other = Take();

        Assert.Equal(one.Bytes, other.Bytes);
        // Pixel (60, 43) is opaque and more red than green, so it shows the pink ball. At (86, 50)
        // the half-clear shadow lies to its right, while (20, 70) on the other side stays empty,
        // because the lawn has OnlyShadow.
        Assert.Equal(255, one.GetPixel(60, 43).Alpha);
        Assert.True(one.GetPixel(60, 43).Red > one.GetPixel(60, 43).Green);
        Assert.InRange(one.GetPixel(86, 50).Alpha, 40, 200);
        Assert.Equal(0, one.GetPixel(20, 70).Alpha);
        Assert.Equal(0, one.GetPixel(2, 2).Alpha);
    }
}
