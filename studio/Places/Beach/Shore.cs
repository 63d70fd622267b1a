/*
 * Holds the plan of the beach as functions of place and builds ground, sea and sky from them. A
 * place is a Vector2 whose Y is the world's z; At and Of lead from azimuth and radius round Middle
 * to a place and back. Line gives the water's edge, Height the sand and Afloat the sea, and the
 * meshes are shaped by these, so changing one moves what rests on it. Free, Behind and Frames tell
 * where a thing may stand without disturbing what is taken or what the cameras see.
 */
using SkiaSharp;
using Studio.Brush;

namespace Studio.Places;

/// <summary>The plan of the beach: a headland of sand with the sea on three sides and dunes on the fourth. It lies in the hall's own space, so
/// that every film fits; directions are degrees from +z, 90 is +x.</summary>
static class Shore
{
    public static readonly Vector2 Middle = new(1.5f, -2);

    /// <summary>The sea climbs to its edge: from the eye of a child a flat one would be a thread behind everybody who sits there.</summary>
    public const float Edge = 118, Climbs = .083f, SeaLevel = -.72f;

    /// <summary>Where the sun stands, low over the water.</summary>
    public const float SunAzimuth = 288;

    /// <summary>From where she is seen, and which way the camera looks.</summary>
    static readonly (Vector2 Eye, float Looks)[] cameras =
    [
        (new(  8.0f,  -1.2f),  45),
        (new(  5.9f,  15.1f), 114),
        (new(  5.2f, -14.8f), 180),
        (new(-10.0f,  -2.8f), 270),
        (new(  2.2f,  12.3f), 280),
    ];

    /// <summary>What lies on the sand, with its half width and depth. Nothing may stand there.</summary>
    static readonly (Vector2 At, Vector2 Half)[] taken =
    [
        (new( 10.4f,   1.2f), new(9.2f, 9.2f)),
        (new(  9.6f,  13.5f), new(6.2f, 3.6f)),
        (new(  5.2f, -18.0f), new(6.2f, 3.6f)),
        (new(-12.1f, -10.4f), new(2.4f, 10.6f)),
        (new(    0f,     0f), new(4.0f, 4.0f)),
        (new( -3.5f,  13.8f), new(7.0f, 4.2f)),
        (new( 10.4f,  -9.4f), new(4.2f, 2.4f)),
        (new( 22.6f,  -4.0f), new(3.6f, 7.4f)),
        (new( -1.5f,  22.0f), new(7.4f, 3.6f)),
        (new( 16.5f, -25.5f), new(5.6f, 4.5f)),
        (new( -7.0f, -20.0f), new(3.4f, 3.2f)),
    ];

    /// <summary>
    /// Sine goes to x and cosine to z, which makes 0 degrees +z and 90 degrees +x. The pattern
    /// always matches and only gives names to the pair, here and in similar lines below.
    /// </summary>
    public static Vector2 At(float azimuth, float radius) => MathF.SinCos(float.DegreesToRadians(azimuth)) is var (sin, cos) ? Middle + new Vector2(sin, cos) * radius : default;

    public static (float Azimuth, float Radius) Of(Vector2 place)
    {
        var off = place - Middle;
        // Atan2 gives -180 to 180, shifted here to 0 to 360 because Land measures the plain
        // distance from 180 without wrapping. Middle itself comes out as azimuth 0, radius 0.
        return ((float.RadiansToDegrees(MathF.Atan2(off.X, off.Y)) + 360) % 360, off.Length());
    }

    /// <summary>
    /// Eases from 0 to 1 with level ends: .25 gives about .16 and .5 gives .5. Values outside 0 to
    /// 1 are clamped, so callers may pass any distance.
    /// </summary>
    static float Soft(float t) => Math.Clamp(t, 0, 1) is var s ? s * s * (3 - 2 * s) : 0;

    /// <summary>1 where there is land as far as one sees.</summary>
    static float Land(float azimuth) => Soft((54 - MathF.Abs(azimuth - 180)) / 30);

    /// <summary>How far the water's edge is from the middle.</summary>
    public static float Line(float azimuth)
    {
        var angle = float.DegreesToRadians(azimuth);
        // Whole multiples of the angle make the line meet itself at 360. Off the land it stays
        // between 27.7 and 31.3; at 180 it is 119.5, past Edge, so the sea ends there.
        return 29.5f + 1.1f * MathF.Sin(3 * angle) + .7f * MathF.Sin(5 * angle) + 90 * Land(azimuth) * Land(azimuth);
    }

    public static float Height(Vector2 place)
    {
        var (azimuth, radius) = Of(place);
        var beyond = radius - Line(azimuth);
        // The sand is level until 8 before the line, lies at -.75 on the line, .03 under SeaLevel,
        // and then sinks by .09 for each unit further out.
        var falls = -.75f * Soft((beyond + 8) / 8) - .09f * MathF.Max(beyond, 0);
        // Dunes rise between radius 33 and 46 and only where Land is above 0, so the middle stays
        // at height 0.
        var dune = (2.3f + 1.2f * MathF.Sin(place.X * .16f + 1) + .7f * MathF.Sin(place.X * .31f + place.Y * .12f)) * Soft((radius - 33) / 13) * Land(azimuth);
        return falls + dune + .035f * MathF.Max(radius - 46, 0) * Land(azimuth);
    }

    public static Vector3 On(Vector2 place, float above = 0) => new(place.X, Height(place) + above, place.Y);

    public static Vector3 Afloat(float azimuth, float radius) =>
        At(azimuth, radius) is var place ? new(place.X, SeaLevel + MathF.Max(radius - Line(azimuth), 0) * Climbs, place.Y) : default;

    /// <summary>Whether nothing else is there.</summary>
    public static bool Free(Vector2 place, float around) =>
        !Array.Exists(taken, one => MathF.Abs(place.X - one.At.X) < one.Half.X + around && MathF.Abs(place.Y - one.At.Y) < one.Half.Y + around);

    /// <summary>Whether a thing there would stand behind her, or grow out of her head. The podium is seen from afar, where little is much.</summary>
    public static bool Behind(Vector2 place, float degrees) => Array.Exists(cameras, camera =>
    {
        var off = place - camera.Eye;
        // The remainder brings the difference into -180 to 180: a bearing of -88 against a look of
        // 270 is 2 degrees off, not 358. Things within 3 of the eye do not count. The wider limit
        // of at least 10 hangs on the exact value 280 in cameras, so change both together.
        return off.LengthSquared() > 9 && MathF.Abs(MathF.IEEERemainder(float.RadiansToDegrees(MathF.Atan2(off.X, off.Y)) - camera.Looks, 360)) < (camera.Looks == 280 ? MathF.Max(degrees, 10) : degrees);
    });

    /// <summary>Places to both sides of every camera's picture, for the palms that frame it.</summary>
    public static IEnumerable<Vector2> Frames(params float[] degrees)
    {
        foreach (var (eye, looks) in cameras)
            foreach (var aside in degrees)
                for (var far = 19.5f; far > 11; far -= .5f)
                {
                    var (sin, cos) = MathF.SinCos(float.DegreesToRadians(looks + aside));
                    var place = eye + new Vector2(sin, cos) * far;
                    var (azimuth, radius) = Of(place);
                    if (!Free(place, .8f) || radius > Line(azimuth) - 2.5f) continue;
                    yield return place;
                    break;
                }
    }

    // ------------------------------------------------------------------ sand, dunes, sea

    /// <summary>The picture of the sand reaches so far from the middle; beyond it are dunes.</summary>
    public const float Pictured = 38;

    const int Round = 120;

    public static IEnumerable<Mason> Ground()
    {
        var sand = new Mason("sand", "sand") { Pictured = true };
        // Maps the square of 38 to each side of Middle onto 0 to 1: Middle is .5, and the
        // outermost ring reaches about .987.
        Ring(sand, [0, 6, 12, 18, 22, 25, 27, 29, 31, 33, 35, 37], _ => true, place => (place - Middle) / (Pictured * 2) + new Vector2(.5f));
        yield return sand;

        var dunes = new Mason("dunes", "far") { Clearance = .3f };
        var (bare, green) = (new SKColor(0xFFFFE2AF).Vector(), new SKColor(0xFFA6CF78).Vector());
        // The dunes begin at 35.5, under the sand's last ring at 37, so no gap opens between the
        // two.
        Ring(dunes, [35.5f, 38, 40, 42.5f, 45, 48, 52, 58, 66, 78, 95, 119], azimuth => Land(azimuth) > 0, _ => default, place =>
        {
            var (_, radius) = Of(place);
            var grown = Soft((radius - 36) / 14 + .35f * MathF.Sin(place.X * .9f) * MathF.Sin(place.Y * .7f) * (radius < 50 ? 1 : 0));
            dunes.Color = Vector3.Lerp(bare, green, grown);
        });
        yield return dunes;

        var grass = new Mason("grass", "leaves");
        var dice = new Dice("beach/grass");
        for (var i = 0; i < 150; i++)
        {
            var place = At(dice.Between(136, 224), dice.Between(34, 52));
            // Close tufts in a camera's direct view are dropped; from radius 40 on they may stay.
            if (Behind(place, 4) && Of(place).Radius < 40) continue;
            var size = dice.Between(.5f, 1.1f);
            for (var blade = 0; blade < 7; blade++)
            {
                var (sin, cos) = MathF.SinCos(blade * 2.4f + i);
                // The foot stands still and only the tip, added after Sways is raised, moves in
                // the wind.
                grass.Paint(blade % 2 == 0 ? new(0xFF7DBB5A) : new(0xFFB5D96E)).Sways = 0;
                Vector3 foot = On(place), aside = new Vector3(cos, 0, sin) * (.05f * size), up = Vector3.UnitY;
                var (a, b) = (grass.Add(foot - aside, up), grass.Add(foot + aside, up));
                grass.Sways = .05f;
                grass.Triangle(a, b, grass.Add(foot + new Vector3(sin * .4f, .75f, cos * .4f) * size, up));
            }
        }
        yield return grass;
    }

    /// <summary>
    /// Lays a grid of rings round Middle on the sand's height and joins neighbours with quads, but
    /// only where there holds at one of the two azimuths. It may be called on a Mason that already
    /// has corners, as it counts from first.
    /// </summary>
    static void Ring(Mason to, float[] radii, Func<float, bool> there, Func<Vector2, Vector2> uv, Action<Vector2>? paint = null)
    {
        var first = to.Places.Count;
        foreach (var radius in radii)
            for (var i = 0; i <= Round; i++)
            {
                var azimuth = i * 360f / Round;
                // Rings stop 2.2 beyond the water's edge, and those further out collapse onto that
                // line. They never come inside the first radius, which keeps the dunes from being
                // pulled into the sand.
                var place = At(azimuth, MathF.Min(radius, MathF.Max(Line(azimuth) + 2.2f, radii[0])));
                // Has to run before Add, because it sets the colour that the corner takes.
                paint?.Invoke(place);
                // The slope is measured over .8 along x and z; its negative with 1 for y is the
                // normal of a height field.
                var slope = new Vector2(Height(place + new Vector2(.4f, 0)) - Height(place - new Vector2(.4f, 0)), Height(place + new Vector2(0, .4f)) - Height(place - new Vector2(0, .4f))) / .8f;
                to.Add(On(place), new(-slope.X, 1, -slope.Y), uv(place));
            }
        for (var ring = 0; ring < radii.Length - 1; ring++)
            for (var i = 0; i < Round; i++)
                if (there(i * 360f / Round) || there((i + 1) * 360f / Round))
                    if (first + ring * (Round + 1) + i is var a) to.Quad(a, a + 1, a + Round + 2, a + Round + 1);
    }

    static readonly (float Way, SKColor Day, SKColor Evening)[] water =
    [
        (0,    new(0xFFB4F0DC), new(0xFFC9A9CF)),
        (.08f, new(0xFF78E0D2), new(0xFF9A97D0)),
        (.22f, new(0xFF35C4CB), new(0xFF7F86C8)),
        (.50f, new(0xFF1F9FCC), new(0xFF6570BE)),
        (.85f, new(0xFF3A9BD6), new(0xFF4C5BB0)),
        (1,    new(0xFF86C4E4), new(0xFF7C74BC)),
    ];

    static (Vector3 Day, Vector3 Evening) Water(float way)
    {
        // The search starts at 1 so that there is always a step before the one found. The way must
        // not exceed 1, or nothing is found and the index is -1; Sea clamps it. A way of .15 lies
        // halfway between .08 and .22.
        var i = Array.FindIndex(water, 1, step => way <= step.Way);
        var ((from, day, evening), (to, nextDay, nextEvening)) = (water[i - 1], water[i]);
        var part = (way - from) / (to - from);
        return (Vector3.Lerp(day.Vector(), nextDay.Vector(), part), Vector3.Lerp(evening.Vector(), nextEvening.Vector(), part));
    }

    /// <summary>Rings that grow with their distance, and the waves with them: they never become a grid.</summary>
    public static Mason Sea()
    {
        const int round = 80, rings = 15;
        var sea = new Mason("sea", "sea") { Pictured = true, Shines = true };
        for (var ring = 0; ring <= rings; ring++)
            for (var i = 0; i <= round; i++)
            {
                var azimuth = i * 360f / round;
                // Kept below Edge, since the logarithm of Edge / line is a divisor below and must
                // not be zero.
                var line = MathF.Min(Line(azimuth), Edge - 1);
                // Ring 0 lies 1.3 up the sand, ring 1 on the line and the last on Edge, each a
                // constant factor from the one before. With the line at 29.5 that is a factor 4 in
                // all, so ring 8 is at 59 and its way is .5.
                var radius = ring == 0 ? line - 1.3f : line * MathF.Pow(Edge / line, (ring - 1f) / (rings - 1));
                var way = MathF.Log(radius / line + .0001f) / MathF.Log(Edge / line);
                var (day, evening) = Water(Math.Clamp(way, 0, 1));
                // Gold under the sun.
                var near = MathF.Exp(-MathF.Pow(MathF.IEEERemainder(azimuth - SunAzimuth, 360) / 16, 2)) * .42f * Soft(way * 1.5f);
                sea.Color = Vector3.Lerp(day, new(1, .88f, .62f), near);
                sea.Evening = Vector3.Lerp(evening, new(1, .62f, .50f), near * 1.2f);
                // Carries the distance from the water's edge here: -1.3 on ring 0 and 0 on ring 1
                // where the line was not cut.
                sea.Sways = radius - Line(azimuth);
                var place = At(azimuth, radius);
                // The sand's height on the line is -.75, so the .03 added on ring 0 leads into
                // SeaLevel without a step.
                var height = ring == 0 ? Height(place) + .03f : Afloat(azimuth, radius).Y;
                // 36 whole repeats close the ring without a seam. The logarithm lets a repeat grow
                // with the radius in both directions, about .17 of it, so the waves stay nearly
                // square.
                sea.Add(new(place.X, height, place.Y), Vector3.UnitY, new(azimuth / 360 * 36, 5.8f * MathF.Log(radius)));
            }
        for (var ring = 0; ring < rings; ring++)
            for (var i = 0; i < round; i++)
                if (Line(i * 360f / round) < Edge - 1 || Line((i + 1) * 360f / round) < Edge - 1)
                    if (ring * (round + 1) + i is var a) sea.Quad(a, a + 1, a + round + 2, a + round + 1);
        return sea;
    }

    // ------------------------------------------------------------------ sky

    static readonly (float High, SKColor Day, SKColor Evening)[] air =
    [
        (-8,  new(0xFFFFE6C6), new(0xFFFFA98E)),
        (2,   new(0xFFFFE6C6), new(0xFFFFA98E)),
        (9,   new(0xFFB5DFF2), new(0xFFF08CB0)),
        (19,  new(0xFF74C2F2), new(0xFF9C74CE)),
        (52,  new(0xFF3583D6), new(0xFF353A8C)),
        (90,  new(0xFF3583D6), new(0xFF2C3078)),
    ];

    public static IEnumerable<Mason> Sky()
    {
        const float far = 240;
        static Vector3 Way(float azimuth, float high) => MathF.SinCos(float.DegreesToRadians(high)) is var (up, flat) && MathF.SinCos(float.DegreesToRadians(azimuth)) is var (sin, cos) ? new(sin * flat, up, cos * flat) : default;
        var middle = new Vector3(Middle.X, 0, Middle.Y);
        var dome = new Mason("sky", "sky") { Shines = true };
        // The power 1.5 crowds the rows near the horizon, where the colours change most: half of
        // them lie below about 27 degrees. The paint step uses the same curve, and both must
        // change together or the colours slip from their heights.
        dome.Sheet(36, 16, (u, v) => middle + Way(u * 360, -8 + 98 * v * MathF.Sqrt(MathF.Max(v, 0))) * far, at => middle - at, paint: (u, v) =>
        {
            var high = -8 + 98 * v * MathF.Sqrt(v);
            // At -8 the search finds step 0, which has none before it, so step 1 is used.
            var i = Math.Max(1, Array.FindIndex(air, step => high <= step.High));
            var ((from, day, evening), (to, nextDay, nextEvening)) = (air[i - 1], air[i]);
            var part = (high - from) / (to - from);
            var off = MathF.IEEERemainder(u * 360 - SunAzimuth, 360);
            var golden = MathF.Exp(-off * off / 1500 - MathF.Max(high, 0) * MathF.Max(high, 0) / 420);
            dome.Color = Vector3.Lerp(Vector3.Lerp(day.Vector(), nextDay.Vector(), part), new(1, .91f, .66f), golden * .8f);
            dome.Evening = Vector3.Lerp(Vector3.Lerp(evening.Vector(), nextEvening.Vector(), part), new(1, .68f, .50f), golden * .85f);
        });
        yield return dome;

        var islands = new Mason("islands", "far") { Shines = true };
        foreach (var (azimuth, wide, high) in (ReadOnlySpan<(float, float, float)>)[(322, 15, 9), (332, 8, 5), (40, 17, 8.5f), (84, 12, 6), (252, 11, 6)])
        {
            // An island stands at 112, just inside the sea's Edge, with its foot 1 under the water
            // so that no gap shows.
            var foot = Afloat(azimuth, 112) - new Vector3(0, 1, 0);
            islands.Paint(new(0xFFBDE6CF), new SKColor(0xFF7A5AA6));
            islands.Stand(foot.X, foot.Y, foot.Z, azimuth);
            islands.Sheet(18, 5, (u, v) => MathF.SinCos(u * MathF.PI) is var (sin, cos) ? new(-cos * wide, v * high * sin * (1 + .25f * MathF.Sin(u * 9)), 2 * (1 - v)) : default, _ => -Vector3.UnitZ, paint: (_, v) =>
            {
                islands.Color = Vector3.Lerp(new(.86f, .95f, .86f), new(.62f, .86f, .76f), v);
                islands.Evening = Vector3.Lerp(new(.62f, .42f, .66f), new(.38f, .27f, .58f), v);
            });
        }
        yield return islands;

        // Painted, with a flat foot and round heads.
        var (clouds, dice) = (new Mason("clouds", "clouds") { Pictured = true, Shines = true }, new Dice("beach/clouds"));
        clouds.Evening = new(.93f, .64f, .80f);
        for (var i = 0; i < 17; i++)
        {
            var (azimuth, high, wide, kind) = (i * 360f / 17 + dice.Between(-8, 8), dice.Between(9, 25), dice.Between(26, 50), i % 3);
            // A cloud near the sun is moved on once by 20 degrees: one 5 after it goes to 25
            // after.
            if (MathF.Abs(MathF.IEEERemainder(azimuth - SunAzimuth, 360)) < 13) azimuth += 20;
            var at = middle + Way(azimuth, high) * 205;
            var side = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, at - middle));
            // The picture holds three clouds one above the other, and kind picks a third: 0 takes
            // v from 2/3 to 1, and 2 takes 0 to 1/3. A card is half as high as wide.
            clouds.Sheet(1, 1, (u, v) => at + side * ((u - .5f) * wide) + new Vector3(0, v * wide * .5f, 0), place => middle - place, (u, v) => new(u, (v + 2 - kind) / 3));
        }
        yield return clouds;

        // The sun itself, and the light round it.
        var sun = new Mason("sun", "glow") { Pictured = true };
        var place = middle + Way(SunAzimuth, 7.5f) * 200;
        // Three cards share one centre, from the wide faint haze to the small bright disc.
        foreach (var (size, day, evening) in (ReadOnlySpan<(float, Vector3, Vector3)>)[(150, new(.34f, .27f, .13f), new(.20f, .06f, 0)), (52, new(.95f, .86f, .62f), new(.40f, .14f, .10f)), (30, Vector3.One, new(.60f, .38f, .36f))])
        {
            (sun.Color, sun.Evening, sun.Cover) = (day, evening, 1);
            Beach.Card(sun, place, size);
        }
        yield return sun;
    }
}
