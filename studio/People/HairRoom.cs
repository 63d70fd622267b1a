using Engine;
using SkiaSharp;
using Studio.Shapes;

namespace Studio.People;

/// <summary>Haircuts as things to wear, one file each, and their pictures, which the salon dyes.</summary>
static class HairRoom
{
    [Makes("people/hair", OneByOne = true)]
    static void Make(Output to)
    {
        System.Threading.Tasks.Parallel.For(0, HairStyles.All.Length, i =>
        {
            var (name, color, ribbon, cut) = HairStyles.All[i];
            var picture = $"texture/hair/hair_{i + 1:D3}";
            if (!to.Wants("People/" + name, picture)) return;
            var made = cut();
            // On curls wide streaks would be dark and light sides of her head, with a line between them.
            to.Png(picture, Strands(Color.Hex(color), wide: made.Afar == null));
            var hair = new Model
            {
                Meshes = [Mesh(made)],
                Surfaces = [new("hair", "hair", Color.White, picture), new("ribbon", "cloth", Color.Hex(ribbon))],
            };
            PeopleRoom.Save(to, "People/" + name, hair);
            if (name == Man.Hair) PeopleRoom.Save(to, "People/adult_" + name, Adult.Grown(new() { Meshes = [Mesh(Man.ShortHair())], Surfaces = hair.Surfaces[..1] }, Man.Face));
            else if (HairStyles.ForAdults.Contains(name)) PeopleRoom.Save(to, "People/adult_" + name, Adult.Grown(hair));
        });
    }

    [Makes("people/salon hair")]
    static void Salon(Output to)
    {
        const string own = "texture/hair/hair_salon";
        to.Png(own, Strands(Color.Hex(HairStyles.SalonColor)));
        foreach (var (name, cut) in HairStyles.Salon)
            PeopleRoom.Save(to, "hair/" + name, new Model { Meshes = [Mesh(cut())], Surfaces = [new("hair", "hair", Color.White, own)] });
        to.Png("role/hair/common/texture/hair_dye", Dye());
    }

    static Mesh Mesh(Hair hair)
    {
        var net = hair.Net;
        var crowd = new Crowding((net, .45f), (HeadNet.Plain.Net, .5f));
        var soft = new HashSet<int>(Enumerable.Range(0, net.Faces.Count).Where(f => net.Parts[f] == Hair.Ribbon).SelectMany(f => net.Faces[f]));
        var ribbons = soft.Count > 0;
        var count = net.Faces.Sum(face => face.Length - 2);
        int Level(int most, float share) => Math.Min((int)(most + hair.Wound * share), (int)(count * share));
        var mesh = new Baker("Hair", net)
        {
            Materials = ribbons ? [(Hair.Locks, "hair"), (Hair.Ribbon, "ribbon")] : [(Hair.Locks, "hair")],
            Skeleton = [.. Skeleton.Bones, .. hair.Joints],
            Uv2 = hair.Combed,
            Normals = hair.Normals,
            Openness = (at, normal) => hair.Open.TryGetValue(at, out var open) ? open : (.25f + .75f * crowd.Openness(at, normal)) * (1 - .8f * Beneath(at, normal)),
            Worth = i => soft.Contains(i) ? 12 : 1,
            // What flies tears as soon as it gets coarser.
            Levels = hair.Levels ?? (hair.Joints.Any() ? [Level(20000, 1), Level(8500, .52f), Level(6000, .38f), Level(3200, .2f), Level(1700, .1f)] : [Level(20000, 1), Level(7000, .45f), Level(3400, .2f), Level(1700, .1f)]),
        }.Bake();
        return hair.Afar is { } afar ? Both(mesh, Mesh(afar)) : mesh;
    }

    /// <summary>A mesh whose coarser levels are another one's.</summary>
    static Mesh Both(Mesh near, Mesh afar) => new()
    {
        Name = near.Name,
        Positions = [.. near.Positions, .. afar.Positions],
        Normals = [.. near.Normals!, .. afar.Normals!],
        Uv = [.. near.Uv!, .. afar.Uv!],
        Uv2 = [.. near.Uv2!, .. afar.Uv2!],
        Occlusion = [.. near.Occlusion!, .. afar.Occlusion!],
        Joints = [.. near.Joints!, .. afar.Joints!],
        Weights = [.. near.Weights!, .. afar.Weights!],
        BoneNames = near.BoneNames,
        BonePlaces = near.BonePlaces,
        Indices = [.. near.Indices, .. afar.Indices.Select(i => i + near.Positions.Length)],
        Parts = [.. near.Parts.Zip(afar.Parts, (one, other) => one with { Levels = [.. one.Levels, .. other.Levels.Select(level => (level.Start + near.Indices.Length, level.Count))] })],
    };

    /// <summary>How dark hair is that hangs down close to her neck, on the side that looks there.</summary>
    static float Beneath(Vector3 at, Vector3 normal)
    {
        var away = (at - HeadShape.Middle) with { Y = 0 };
        var inside = Math.Clamp(.15f - 1.6f * Vector3.Dot(normal, Vector3.Normalize(away)), 0, 1);
        return inside * Math.Clamp((HeadShape.Middle.Y + .02f - at.Y) / .06f, 0, 1) * Math.Clamp((.165f - away.Length()) / .03f, 0, 1);
    }

    /// <summary>Light and dark hairs side by side, the same all along; the average is 0.</summary>
    static float[] Streaks(bool wide = true)
    {
        var dice = new Brush.Dice("streaks");
        var streaks = new float[512];
        foreach (var (width, strength) in ((int, float)[])[(2, .10f), (5, .12f), (13, .12f), (34, .08f)])
        {
            if (width > 2 && !wide) break;
            var knots = new float[512 / width + 3];
            for (var i = 0; i < knots.Length; i++) knots[i] = dice.Between(-1, 1);
            for (var x = 0; x < 512; x++)
            {
                var at = (float)x / width;
                streaks[x] += strength * float.Lerp(knots[(int)at], knots[(int)at + 1], at % 1);
            }
        }
        return streaks;
    }

    /// <summary>Streaks along the strands and a soft band of light; the lower half is for strands, the upper for the cap.</summary>
    static SKBitmap Strands(Color color, bool wide = true)
    {
        var streaks = Streaks(wide);
        return FacePictures.Paint(512, 512, at =>
        {
            var along = at.Y >= .5f ? 1 - (at.Y - .5f) * 2 : 1 - at.Y * 2;
            var light = 1 + streaks[(int)(at.X * 511.9f)] + .16f * MathF.Exp(-MathF.Pow((along - .38f) / .13f, 2)) - .16f * MathF.Pow(along, 3) - .10f * MathF.Pow(1 - along, 6);
            return new Color(color.R * light, color.G * MathF.Pow(light, 1.08f), color.B * MathF.Pow(light, 1.15f));
        });
    }

    /// <summary>What a dye changes into its own colour: light hairs paler, hollows fuller, so that it looks like hair and not like paint. The
    /// old hair shines through a little.</summary>
    static SKBitmap Dye()
    {
        var streaks = Streaks();
        const float hue = 24 / 60f;
        return FacePictures.Paint(512, 512, at =>
        {
            var light = 1 + streaks[(int)(at.X * 511.9f)];
            float value = Math.Clamp(.87f * MathF.Pow(light, 1.25f), .58f, 1), full = Math.Clamp(.72f - .80f * (light - 1), .36f, .94f);
            return new Color(value, value * (1 - full * (1 - hue)), value * (1 - full), Math.Clamp(.90f - .25f * (light - 1), .80f, .97f));
        });
    }
}
