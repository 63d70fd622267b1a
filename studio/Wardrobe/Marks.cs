/*
 * Makes small nets that tell judges and rivals apart and lists them as hidden items. Marks on the
 * face are placed by OnFace, which takes coordinates of the face's plane and returns a point at a
 * chosen height over the skin; the tie hangs on the spine and the bear on a hand. Each maker
 * returns nets already tied to their bone, and the table at the end pairs them with cloth or
 * metal. Grown and Hers differ only in whether the item is cut for a grown-up.
 */
using Studio.Brush;
using Studio.People;
using Studio.Shapes;
using static Studio.Wardrobe.Headgear;
using static Studio.Wardrobe.Sewn;

namespace Studio.Wardrobe;

/// <summary>Small things by which one knows somebody again: the judges' and those of the strongest rivals.</summary>
static class Marks
{
    /// <summary>A point of the face's own plane, so far above the skin.</summary>
    static Vector3 OnFace(float x, float y, float above)
    {
        var way = HeadShape.Direction(new(x, y));
        // Above is added along the ray from the head's middle, so a negative value sinks the point
        // into the head, as Gap does.
        return HeadShape.Middle + way * (HeadShape.Reach(way) + above);
    }

    static Vector3 Out(Vector3 at) => Vector3.Normalize(at - HeadShape.Middle);

    /// <summary>As wide as his mouth: strands brushed from the middle to both sides, where their ends turn up.</summary>
    static Net Moustache(FaceForm form)
    {
        // Strand 0 follows the High values and strand 5 the Low ones, with the others spread
        // evenly between them.
        const int strands = 6;
        var net = new Net();
        for (var i = 0; i < strands; i++)
        {
            // How far to the side, where the highest strand lies there and where the lowest, and how far they stand out.
            (float Side, float High, float Low, float Above)[] half =
                [(.252f, -.278f, -.300f, .0040f), (.200f, -.335f, -.372f, .0045f), (.130f, -.318f, -.398f, .0058f), (.060f, -.296f, -.384f, .0062f), (0, -.312f, -.348f, .0046f)];
            // Takes the skin as the given face form shapes it, so the moustache follows the mouth,
            // and then carries the point over to the man's face. Side mirrors it.
            Vector3 At(int k, int side) => Man.Face(HeadNet.OnSkin(new(side * half[k].Side, float.Lerp(half[k].High, half[k].Low, i / (strands - 1f))), half[k].Above, form));
            // Nine points lead from one tip through the middle, which appears once, to the other
            // tip. The strand is thickest in the middle, and the .05 keeps its ends from shrinking
            // to nothing.
            net.With(Tube.Along(Tube.Path(At(0, -1), At(1, -1), At(2, -1), At(3, -1), At(4, 1), At(3, 1), At(2, 1), At(1, 1), At(0, 1)),
                at => new Vector2(.0044f, .0036f) * MathF.Sqrt(MathF.Max(.05f, 1 - MathF.Pow(2 * at - 1, 2))), Out, 8, 26).Closed());
        }
        return net.On("Head");
    }

    /// <summary>One corner of his mouth is always up.</summary>
    static readonly FaceForm smirk = FaceForm.Life.Single(form => form.Name == "mouthOne");
    /// <summary>
    /// Each laugh keeps the raised corner of the smirk. Moustache makes the same vertices in the
    /// same order for any form, so the places made for these can serve as shapes of the net made
    /// for the smirk. Must stay below smirk, which is filled first.
    /// </summary>
    static readonly FaceForm[] laughs = [.. FaceForm.Life.Where(form => form.Name is "smile" or "open" or "cheekUp" or "mouthSad" or "lipsPressed").Select(form => form with { MouthCorner = smirk.MouthCorner })];

    static Net BowTie()
    {
        // The surface the tie rests on is the skin's shifted by .0110, so that it does not sink
        // into her or his body.
        Solid over = at => Fit.Skin(at) - .0110f;
        var middle = over.Onto(new(0, 1.046f, .07f), 6, .0060f);
        var net = Blob(middle + new Vector3(0, 0, .002f), new(.0075f, .0085f, .0065f), around: 12);
        // Each wing widens from .0050 at the knot to .0160 at its end.
        foreach (var side in (int[])[-1, 1])
            net.With(Tube.Along(Tube.Path(middle, middle + new Vector3(side * .016f, 0, .001f), middle + new Vector3(side * .034f, 0, -.004f)), at => new Vector2(.0050f + .0110f * at, .0050f), _ => Vector3.UnitZ, 12, 8).Closed());
        return net.On("Spine2");
    }

    /// <summary>Across the bridge of her nose.</summary>
    static Net Plaster() => Tube.Along(Tube.Path([.. Enumerable.Range(-4, 9).Select(i => OnFace(i * .030f, -.100f, .0012f))]), _ => new Vector2(.0062f, .0011f), Out, 8, 20).Closed().On("Head");

    static Net Star(Vector3 middle, float size)
    {
        var out_ = Out(middle);
        var side = Vector3.Normalize(Vector3.Cross(out_, Vector3.UnitY));
        var up = Vector3.Cross(side, out_);
        var net = Blob(middle, new(size * .36f), around: 10);
        for (var i = 0; i < 5; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5);
            var way = side * sin - up * cos;
            // A point narrows from about .44 of the size to .02 of it; the 1.04 and 1.1 keep the
            // tip from closing to zero width.
            net.With(Tube.Along(Tube.Path(middle, middle + way * size * .5f, middle + way * size), at => new Vector2(size * .42f * (1.04f - at), size * .20f * (1.1f - at)), _ => out_, 8, 6).Closed());
        }
        return net.On("Head");
    }

    static Net CheekHeart()
    {
        // Offsets count from the middle of the heart on the cheek in units of the face's plane,
        // whereas the radii below are lengths in space.
        Vector3 At(float x, float y) => OnFace(.395f + x, -.215f + y, .0002f);
        // Two balls make the upper lobes, and a flat tube narrowing downwards makes the point.
        return Blob(At(-.020f, .014f), new(.0052f, .0052f, .0018f), around: 10).With(Blob(At(.020f, .014f), new(.0052f, .0052f, .0018f), around: 10))
            .With(Tube.Along(Tube.Path(At(0, .010f), At(0, -.018f), At(0, -.052f)), at => new Vector2(.0086f * (1.03f - at), .0014f), Out, 10, 6).Closed()).On("Head");
    }

    /// <summary>Over nose and cheeks, each of its own size.</summary>
    static Net Freckles()
    {
        var (net, dice) = (new Net(), new Dice("freckles"));
        for (var i = 0; i < 26; i++)
        {
            // Spreads the freckles evenly from -.46 to .46 and shifts each by up to .02, so that
            // they neither clump nor stand in line.
            var x = (i - 12.5f) / 12.5f * .46f + dice.Between(-.02f, .02f);
            // The row sinks towards the cheeks, from -.155 at the nose to about -.20 at the ends.
            // Height 0 puts each ball's centre on the skin, so that only half of it shows.
            net.With(Blob(OnFace(x, -.155f - .10f * MathF.Abs(x) + dice.Between(-.055f, .055f), 0), new Vector3(dice.Between(.0011f, .0019f)), around: 8));
        }
        return net.On("Head");
    }

    /// <summary>Dark between her two front teeth.</summary>
    static Net Gap() => Tube.Along(Tube.Path(OnFace(0, FaceForm.MouthLine(0) + .012f, -.0028f), OnFace(0, FaceForm.MouthLine(0) - .034f, -.0034f)), _ => new Vector2(.0012f, .0012f), Out, 6, 6).Closed().On("Head");

    /// <summary>Hangs by its ears from her right hand: down is where her fingers point, and it looks away from her palm.</summary>
    static (Net Fur, Net Light, Net Dark) Bear()
    {
        Vector3 held = new(.518f, 1.012f, .012f);
        // Turns the bear's own directions into those of the body at rest, where the arm points
        // along X: down becomes X, ahead Y and aside Z. The radii are reordered in the same way.
        Net Part(float aside, float down, float ahead, float wide, float high, float deep) => Blob(held + new Vector3(down, ahead, aside), new(high, deep, wide), around: 14);

        // Head first, then the belly below it; ears, arms and legs follow in pairs.
        var fur = Part(0, .034f, 0, .027f, .023f, .022f).With(Part(0, .080f, 0, .025f, .029f, .021f));
        var light = Part(0, .041f, .0195f, .0115f, .0085f, .0085f).With(Part(0, .081f, .0110f, .016f, .019f, .0130f));
        var dark = Part(0, .037f, .0275f, .0044f, .0032f, .0030f);
        foreach (var side in (int[])[-1, 1])
        {
            fur.With(Part(side * .021f, .013f, 0, .0100f, .0100f, .0070f)).With(Part(side * .028f, .068f, .006f, .0110f, .0160f, .0095f)).With(Part(side * .016f, .106f, .008f, .0120f, .0150f, .0110f));
            light.With(Part(side * .016f, .112f, .0165f, .0070f, .0078f, .0045f));
            dark.With(Part(side * .0105f, .030f, .0205f, .0032f, .0036f, .0028f));
        }
        // Three nets because each has its own cloth. The table calls Bear once for each of them
        // and takes one net from each call.
        return (fur.On("R Hand"), light.On("R Hand"), dark.On("R Hand"));
    }

    /// <summary>
    /// Where star and sunflower sit in her hair. Petals and middle of the sunflower share it, so
    /// they stay together.
    /// </summary>
    static readonly Vector3 clip = People.Hair.On(38, 46, 26);

    /// <summary>
    /// With covers left empty the item names no layer of its own, and its kind's layer holds.
    /// </summary>
    static Item Grown(string id, Trinket trinket, string covers = "") => new(id, trinket) { Covers = covers, Hidden = true, Adult = true };
    static Item Hers(string id, Trinket trinket, string covers) => new(id, trinket) { Covers = covers, Hidden = true };

    /// <summary>
    /// Covers names the layer a mark takes, so a mark and another thing on the same layer compete
    /// for it: plaster, cheek heart, freckles, gap and moustache use that of the ears, star and
    /// sunflower that of the hat.
    /// </summary>
    public static readonly Item[] Worn =
    [
        Grown("judge_glasses_001", new(Spectacles("#2B2333", "#CFE6FF30", .0330f, .0250f, 4, .0026f)), Accessories.Glasses),
        Grown("judge_pearls_001", new((Accessories.Beads(.030f, 30, .0044f), Cloth("pearls", "#FFF6F0", .7f))) { Layer = 12 }),
        Grown("judge_tie_001", new((BowTie(), Cloth("tie", "#F2A93B", .15f))) { Layer = 12 }),
        Grown("judge_moustache_001", new((Moustache(smirk), Cloth("moustache", "#5A2E1A", .1f))) { Shapes = [.. laughs.Select(form => (form.Name, Moustache(form).Places.ToArray()))] }, Accessories.Ears),
        Grown("judge_sunglasses_001", new(Spectacles("#FF5C8F", "#4A2B55E8", .0345f, .0275f, 4, .0034f)), Accessories.Glasses),
        Grown("judge_visor_001", new(Headgear.Visor("#FFFFFF", "#FFC62E")), Accessories.Hat),

        Hers("mark_plaster_001", new((Plaster(), Cloth("plaster", "#FF9CC0"))), Accessories.Ears),
        Hers("mark_star_001", new((Star(clip, .021f), Metal("gold", "#FFCB3D"))), Accessories.Hat),
        Hers("mark_heart_001", new((CheekHeart(), Cloth("heart", "#F0407A"))), Accessories.Ears),
        Hers("mark_sunflower_001", new((Blossom(clip, .034f, 11), Cloth("petals", "#FFC62E")), (Heart(clip, .040f), Cloth("middle", "#6B3A1C"))), Accessories.Hat),
        Hers("mark_freckles_001", new((Freckles(), Cloth("freckles", "#B5623A"))), Accessories.Ears),
        Hers("mark_gap_001", new((Gap(), Cloth("gap", "#5A1F2B"))), Accessories.Ears),
        Hers("mark_bear_001", new((Bear().Fur, Cloth("fur", "#B87A45", .1f)), (Bear().Light, Cloth("belly", "#F0CFA0", .1f)), (Bear().Dark, Cloth("eyes", "#2B1B22", .6f))), ""),
    ];
}
