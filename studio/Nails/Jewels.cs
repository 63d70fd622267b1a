/*
 * Builds the ring and bracelet models of the nail salon from two tables. Rings and Bracelets turn
 * each row into toys, adding small shapes such as Stone, Bow or Flower as heads and charms. Save
 * then has Cast make one mesh of each toy, with one part for each material, and stores them with
 * the surfaces they use. Materials have to come from Of, because Save and Cast look up their
 * surfaces by reference. A row's place in its table gives its file number, so moving a row renames
 * its model.
 */
using Engine;
using SkiaSharp;
using Studio.Brush;
using Studio.Toys;
using Shape = Studio.Brush.Shape;

namespace Studio.Nails;

/// <summary>Rings and bracelets, each a row of a table. They are a toy's: real ones would be threads on so small a hand.</summary>
static class Jewels
{
    // ------------------------------------------------------------------ what they are made of

    static readonly Dictionary<(string, uint), Stuff> stuffs = [];
    /// <summary>
    /// Static fields are set from top to bottom, so both dictionaries must stay above gold and the
    /// others made through Of, and those above the tables that use them. Keyed by reference, to
    /// find the surface of exactly the Stuff that Of made.
    /// </summary>
    static readonly Dictionary<Stuff, SurfaceData> surfaces = new(ReferenceEqualityComparer.Instance);

    /// <summary>
    /// Asking again for the same kind and colour returns the same Stuff, which lets Cast gather its
    /// triangles into one part. The surface's name and colour drop the top byte: gold with
    /// 0xFFFFDB8E becomes "gold FFDB8E" with red FF, green DB and blue 8E.
    /// </summary>
    static Stuff Of(string kind, uint colour)
    {
        lock (stuffs)
        {
            if (stuffs.TryGetValue((kind, colour), out var known)) return known;
            var stuff = stuffs[(kind, colour)] = Stuff.Plastic(new(colour));
            surfaces[stuff] = new($"{kind} {colour & 0xFFFFFF:X6}", kind, Color.FromBytes((byte)(colour >> 16), (byte)(colour >> 8), (byte)colour));
            return stuff;
        }
    }

    /// <summary>
    /// Silver and rose are of kind "gold" too and differ only in colour, so whatever is done for
    /// that kind reaches all three.
    /// </summary>
    static readonly Stuff gold = Of("gold", 0xFFFFDB8E), silver = Of("gold", 0xFFF2F4FF), rose = Of("gold", 0xFFFFD3C4), white = Of("pearl", 0xFFFFF6F2), diamond = Of("gem", 0xFFF4F7FF);
    static Stuff Gem(uint colour) => Of("gem", colour);
    static Stuff Enamel(uint colour) => Of("enamel", colour);
    static Stuff Pearl(uint colour) => Of("pearl", colour);

    const uint Pink = 0xFFFF4F96, Sky = 0xFF58C4FF, Mint = 0xFF4FDCA6, Violet = 0xFFA06CFF, Sun = 0xFFFFC62E, Red = 0xFFFF4258, Teal = 0xFF35C9BE, Soft = 0xFFFFB7D3;
    static readonly uint[] rainbow = [Red, 0xFFFF9340, Sun, Mint, Sky, Violet];

    // ------------------------------------------------------------------ rings: a finger's radius is 100

    enum Band { Plain, Twist, Beads, Double, Wide }

    /// <summary>
    /// Icons photographs ring_001 to ring_012, one for each row. Rows of stones are bent by the
    /// square of their distance from the middle: at x 78 the shift is 78 * 78 * .0042, about 26.
    /// The last row reads six entries of rainbow, so that list can't get shorter.
    /// </summary>
    static readonly (Stuff Metal, Band Band, Action<Toy> Head)[] rings =
    [
        (gold,   Band.Plain,  head => Framed(head, Heart(62), gold, Gem(Pink))),
        (rose,   Band.Plain,  head => { Stone(head, 42, Gem(Sky)); Halo(head, 44, 0, rose); foreach (var x in (int[])[-78, -58, 58, 78]) Stone(head.At(x, -x * x * .0042f, 0).At(0, 0, 0), 11, diamond); }),
        (silver, Band.Beads,  head => head.Ball(0, 0, 14, 44, white, detail: 18)),
        (gold,   Band.Twist,  head => { Plump(head, Shape.Star(0, 0, 66), gold); Stone(head.At(0, 0, 16), 20, Gem(Sky)); }),
        (silver, Band.Plain,  head => Flower(head, white, gold)),
        (gold,   Band.Double, head => { Stone(head, 36, Gem(Mint)); Halo(head, 46, 12, diamond); }),
        (rose,   Band.Plain,  head => Bow(head, Enamel(Pink), gold)),
        (Enamel(Teal), Band.Wide, head => { for (var i = -3; i <= 3; i++) Stone(head.At(i * 26, -i * i * 3.4f, -4), 11, diamond); }),
        (silver, Band.Plain,  head => Butterfly(head, Enamel(Violet), gold)),
        (gold,   Band.Plain,  head => Framed(head, Drop, gold, Gem(Violet))),
        (Enamel(Pink), Band.Twist, head => Framed(head, Heart(46), silver, diamond)),
        (gold,   Band.Double, head => { for (var i = 0; i < 6; i++) Stone(head.At((i - 2.5f) * 29, -(i - 2.5f) * (i - 2.5f) * 4.2f, 0), 14, Gem(rainbow[i])); }),
    ];

    [Makes("nails/rings")]
    static void Rings(Output to)
    {
        for (var i = 0; i < rings.Length; i++)
        {
            var (metal, band, head) = rings[i];
            var toy = new Toy();
            // Only half a circle: t from 0 to 1 runs through 180 degrees at radius 100 + out_,
            // with aside along the finger. Whoever shows the ring adds the other half, which is
            // why the head is a toy of its own.
            Vector3 Arc(float t, float out_, float aside) => MathF.SinCos(t * MathF.PI) is var (sin, cos) ? new Vector3(cos * (100 + out_), sin * (100 + out_), aside) : default;
            void Wire(float thick, float aside) => toy.Rod(t => thick * (t is < .02f or > .98f ? .8f : 1), metal, [.. Enumerable.Range(0, 10).Select(k => Arc(k / 9f, thick * .6f, aside))]);
            switch (band)
            {
                case Band.Plain: Wire(19, 0); break;
                case Band.Double: Wire(13, -17); Wire(13, 17); break;
                case Band.Wide: foreach (var aside in (int[])[-14, 0, 14]) Wire(15, aside); break;
                case Band.Beads: for (var k = 0; k <= 11; k++) if (Arc(k / 11f, 10, 0) is var at) toy.Ball(at.X, at.Y, at.Z, 16, metal, detail: 8); break;
                case Band.Twist:
                    // Two strands half a turn apart. Each of the 24 steps turns 60 degrees, which
                    // makes four full twists over the half band. The second strand is gold
                    // whatever the row's metal.
                    foreach (var side in (int[])[0, 1])
                        toy.Rod(11, side == 0 ? metal : gold, [.. Enumerable.Range(0, 25).Select(k => MathF.SinCos(k * MathF.PI / 3 + side * MathF.PI) is var (sin, cos) ? Arc(k / 24f, 9 + 7 * cos, 9 * sin) : default)]);
                    break;
            }
            // The head looks up from the back of the finger; its upper edge is nearer to the tip.
            var above = new Toy();
            head(above.At(0, 118, 0, turn: 180, tilt: -90, size: 1.25f));
            // Dividing by 100 makes the finger's radius 1. Without a bone the meshes carry no
            // weights. Icons looks for the name "head", so it has to stay.
            Save(to, $"nail/ring/models/ring_{i + 1:D3}", at => at / 100, null, ("band", toy), ("head", above));
        }
    }

    // ------------------------------------------------------------------ heads and charms: on the plane of x and y, towards +z

    static SKPath Heart(float size) => Shape.Heart(0, 0, size * 1.7f);
    static SKPath Drop => Shape.Path("M0 -62 C14 -34 42 -12 42 16 A42 42 0 0 1 -42 16 C-42 -12 -14 -34 0 -62 Z");

    static void Plump(Toy toy, SKPath outline, Stuff stuff, float high = 14) => toy.Cushion(outline, high, 4, stuff, 15);

    static void Framed(Toy toy, SKPath outline, Stuff metal, Stuff gem)
    {
        // The gem has the same outline at .76, so the metal shows as a rim. Scaling goes about 0,
        // 0, so the outline should be centred there.
        Plump(toy, outline, metal, 9);
        toy.At(0, 0, 6).Cushion(outline.Scale(.76f), 16, 2, gem, 13);
    }

    /// <summary>A flat table and two rings of facets.</summary>
    static void Stone(Toy toy, float radius, Stuff gem)
    {
        // Each side gives an upper triangle, a kite and a lower triangle: 24 facets and the table.
        // The middle ring sits half a step round from the other two, so the facets interlock. For
        // radius 20 the table is 11 wide from its centre and 12.4 high, and the lowest edge is at
        // 2. There is no underside.
        const int sides = 8;
        Vector3 At(float part, float high, float turn) => MathF.SinCos((turn + .5f) * MathF.Tau / sides) is var (sin, cos) ? new Vector3(cos * part, sin * part, high) * radius : default;
        toy.Flat(gem, [.. Enumerable.Range(0, sides).Select(i => At(.55f, .62f, i))]);
        for (var i = 0; i < sides; i++)
        {
            toy.Flat(gem, At(.55f, .62f, i), At(.86f, .40f, i + .5f), At(.55f, .62f, i + 1));
            toy.Flat(gem, At(.86f, .40f, i - .5f), At(1, .10f, i), At(.86f, .40f, i + .5f), At(.55f, .62f, i));
            toy.Flat(gem, At(1, .10f, i), At(1, .10f, i + 1), At(.86f, .40f, i + .5f));
        }
    }

    static void Halo(Toy toy, float radius, float stones, Stuff stuff)
    {
        // With stones 0 it is a plain wire; otherwise stones is the radius of each of 12 gems. At
        // radius 46 they stand 2 * 46 * sin 15 = 23.8 apart, so gems of radius 12 just touch.
        if (stones == 0) toy.At(0, 0, 3, tilt: 90).Ring(radius, 7, stuff);
        else for (var i = 0; i < 12; i++) if (MathF.SinCos(i * MathF.Tau / 12) is var (sin, cos)) Stone(toy.At(sin * radius, cos * radius, 0), stones, stuff);
    }

    static void Flower(Toy toy, Stuff petals, Stuff middle)
    {
        for (var i = 0; i < 5; i++) if (MathF.SinCos(i * MathF.Tau / 5) is var (sin, cos)) toy.Ball(sin * 34, cos * 34, 8, 27, petals, detail: 12);
        toy.Ball(0, 0, 20, 16, middle, detail: 10);
    }

    static void Bow(Toy toy, Stuff loops, Stuff knot)
    {
        foreach (var side in (int[])[-1, 1]) Plump(toy, Shape.Path("M0 0 C12 -34 62 -44 66 -14 L66 14 C62 44 12 34 0 0 Z").Scale(side, 1), loops, 18);
        toy.Ball(0, 0, 14, 15, knot, detail: 10);
    }

    static void Butterfly(Toy toy, Stuff wings, Stuff body)
    {
        foreach (var side in (int[])[-1, 1]) Plump(toy, Shape.Oval(34 * side, -18, 32, 28).Join(Shape.Oval(26 * side, 24, 22, 20)), wings, 14);
        toy.Ball(0, 0, 14, 13, body, detail: 10);
    }

    // ------------------------------------------------------------------ bracelets: millimetres round her wrist

    enum Form { Beads, Chain, Band, Cord, Stones, Hearts, Flowers }

    /// <summary>
    /// What Row means depends on the form. Beads go through all of it in turn; Chain uses only the
    /// first. Band needs three: middle wire, edge wires, stones. Cord and Stones alternate between
    /// the first two. Hearts and Flowers need three: the wire, then two that alternate. A null
    /// charm leaves the bracelet plain.
    /// </summary>
    static readonly (Form Form, float Size, Stuff[] Row, Action<Toy>? Charm)[] bracelets =
    [
        (Form.Beads,   3.4f, [white, white, Pearl(Pink), white], charm => Plump(charm, Shape.Star(0, 0, 66), gold)),
        (Form.Chain,   3.3f, [gold], charm => Plump(charm, Heart(50), Enamel(Red), 18)),
        (Form.Band,    3.8f, [Enamel(Teal), gold, diamond], null),
        (Form.Cord,    2.2f, [Enamel(Violet), Enamel(Pink)], charm => Flower(charm, white, gold)),
        (Form.Beads,   3.8f, [.. rainbow.Select(Pearl)], null),
        (Form.Flowers, 3.7f, [silver, white, Pearl(Soft)], null),
        (Form.Chain,   3.2f, [silver], charm => Butterfly(charm, Enamel(Violet), gold)),
        (Form.Band,    3.1f, [gold, rose, Gem(Pink)], null),
        (Form.Beads,   4.1f, [Pearl(Violet), gold, Pearl(0xFFD5BEFF)], charm => Bow(charm, Enamel(Pink), gold)),
        (Form.Hearts,  3.6f, [gold, Enamel(Pink), Enamel(Soft)], null),
        (Form.Cord,    2.4f, [Enamel(Sky), Enamel(0xFFFFFFFF)], charm => Plump(charm, Shape.Star(0, 0, 66), gold)),
        (Form.Stones,  3.4f, [diamond, Gem(0xFFBFE6FF)], null),
    ];

    const float WristAt = -.019f;
    static readonly Vector3 wrist = new(0, -.0015f, WristAt);

    /// <summary>A place on her skin; once round from the thumb's side over the back of the hand.</summary>
    static Vector3 Round(float turn, float above)
    {
        var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
        var way = new Vector3(cos, sin, 0);
        // Walks outwards from 8 mm in steps of .2 mm until Skin is no longer negative, so the
        // wrist's middle has to lie inside the hand and the place is good to about .2 mm. Skin is
        // asked in metres; the result and above are in millimetres.
        var far = .008f;
        while (HandForm.Skin(wrist + way * far) < 0) far += .0002f;
        return (wrist + way * far) * 1000 + way * above;
    }

    [Makes("nails/bracelets", Round = 1)]
    static void Bracelets(Output to)
    {
        for (var i = 0; i < bracelets.Length; i++)
        {
            var (form, size, row, charm) = bracelets[i];
            var toy = new Toy();
            // The pitch is a multiple of size, and the cast drops the fraction: beads of 3.4 give
            // 118 / 6.868 = 17.2, so 17. Places are then k / count, which spreads what is left
            // over evenly.
            var count = (int)(118 / (size * (form is Form.Hearts or Form.Flowers ? 3.6f : form == Form.Chain ? 1.55f : 2.02f)));
            // Even steps: a wrist is wider than it is high.
            Vector3[] fine = [.. Enumerable.Range(0, 181).Select(k => Round(k / 180f, size * .8f))];
            var way = Shapes.Tube.Path(fine);
            Toy On(float at, float size2)
            {
                // Takes the direction along the band from two near points and turns it a quarter
                // to face outwards. On top of the wrist ahead points to -x, outwards is 90 and
                // lean 0. The separate At calls keep the order: lean first, then the tilt that
                // brings a charm's +z outwards.
                var (place, ahead) = (way(at), way(at + .004f) - way(at - .004f));
                var outwards = float.RadiansToDegrees(MathF.Atan2(-ahead.X, ahead.Y));
                return toy.At(place.X, place.Y, place.Z).At(0, 0, 0, lean: outwards - 90).At(0, 0, 0, tilt: -90, size: size2);
            }
            void Wire(float thick, float aside, Stuff stuff) =>
                toy.Rod(thick, stuff, [.. Enumerable.Range(0, 15).Select(k => way(k / 14f) + new Vector3(0, 0, aside))]);
            switch (form)
            {
                case Form.Beads: for (var k = 0; k < count; k++) if (way((float)k / count) is var at) toy.Ball(at.X, at.Y, at.Z, size, row[k % row.Length], detail: 12); break;
                // Every other link is tilted by 90 degrees. Stretched, a link's ring spans 2 * .78
                // * 1.25 = 1.95 sizes against a pitch of 1.55, so neighbours pass through each
                // other.
                case Form.Chain: for (var k = 0; k < count; k++) On((float)k / count, size / 100).At(0, 0, 0, turn: 0, tilt: k % 2 == 0 ? 90 : 0).Stretched(1.25f, 1, 1).Ring(78, 20, row[0]); break;
                case Form.Band:
                    foreach (var aside in (float[])[-1, 0, 1]) Wire(size * .62f, aside * size, row[aside == 0 ? 0 : 1]);
                    for (var k = 0; k < 16; k++) Stone(On(k / 16f, size * .62f / 100).At(0, 0, 72), 60, row[2]);
                    break;
                // Three strands, a third of a turn apart. The 32 quarter turns make 8 whole ones,
                // so each strand ends in the phase it began with and the cord closes.
                case Form.Cord:
                    for (var strand = 0; strand < 3; strand++)
                        toy.Rod(size * .75f, row[strand % 2], [.. Enumerable.Range(0, 33).Select(k => MathF.SinCos(k * MathF.PI / 2 + strand * MathF.Tau / 3) is var (sin, cos) ? way(k / 32f) + new Vector3(0, cos * size * .5f, sin * size * .8f) : default)]);
                    break;
                default:
                    Wire(.9f, 0, form == Form.Stones ? silver : row[0]);
                    for (var k = 0; k < count; k++)
                    {
                        var here = On((float)k / count, size / (form == Form.Stones ? 88 : 58));
                        if (form == Form.Stones) Stone(here, 96, row[k % 2]);
                        else if (form == Form.Hearts) Plump(here, Heart(80), row[1 + k % 2], 26);
                        else Flower(here.At(0, 0, 0, size: 1.25f), row[1 + k % 2], gold);
                    }
                    break;
            }
            if (charm != null)
            {
                // Only x and y come from the skin; z is set past the band's edge. For size 3.4 the
                // charm lies at -19 + 7.2 + 3.4 = -8.4, and its little ring 6.2 back at -14.6,
                // beside the band.
                var lies = Round(.22f, 0) with { Z = WristAt * 1000 + 7.2f + size };
                toy.At(lies.X, lies.Y + 1.6f, lies.Z - 6.2f).Ring(1.6f, .5f, gold);
                charm(toy.At(lies.X, lies.Y + 1.2f, lies.Z, turn: 180, tilt: -90, size: .115f));
            }
            Save(to, $"nail/bracelets/models/bracelets_{i + 1:D3}", at => HandHeld.Within(HandHeld.Hand, at / 1000), HandHeld.Hand, ("bracelet", toy));
        }
    }

    // ------------------------------------------------------------------ as the game shows them

    static void Save(Output to, string path, Func<Vector3, Vector3> place, string? bone, params (string Name, Toy Toy)[] toys)
    {
        // Gathered over all the toys, so a material shared by band and head is listed once. A
        // Stuff that Of didn't make has no entry here and throws.
        var used = toys.SelectMany(one => one.Toy.Triangles).Select(triangle => triangle.Stuff).Distinct(ReferenceEqualityComparer.Instance).Select(stuff => surfaces[(Stuff)stuff!]);
        People.PeopleRoom.Save(to, path, new() { Meshes = [.. toys.Select(one => Cast(one.Name, one.Toy, place, bone))], Surfaces = [.. used] });
    }

    static Mesh Cast(string name, Toy toy, Func<Vector3, Vector3> place, string? bone)
    {
        var (places, normals, indices, parts) = (new List<Vector3>(), new List<Vector3>(), new List<int>(), new List<MeshPart>());
        foreach (var stuff in toy.Triangles.GroupBy(triangle => triangle.Stuff, ReferenceEqualityComparer.Instance))
        {
            // Corners are shared only within one material and only if place and normal both agree,
            // so facets whose normals differ keep their sharp edges.
            var (start, known) = (indices.Count, new Dictionary<(Vector3, Vector3), int>());
            int Corner(Toy.Corner corner)
            {
                if (known.TryGetValue((corner.Place, corner.Normal), out var there)) return there;
                places.Add(place(corner.Place));
                // The normal goes through place as the difference of two points, which cancels any
                // shift, and is brought back to length 1 after scaling.
                normals.Add(Vector3.Normalize(place(corner.Place + corner.Normal) - place(corner.Place)));
                return known[(corner.Place, corner.Normal)] = places.Count - 1;
            }
            foreach (var (a, b, c, _) in stuff)
            {
                int i = Corner(a), j = Corner(b), k = Corner(c);
                // Place may turn a triangle inside out, so its winding is checked against its
                // corners' normals and two corners are swapped if they disagree. A triangle
                // without area gives 0 and stays as it is.
                var outwards = Vector3.Dot(Vector3.Cross(places[j] - places[i], places[k] - places[i]), normals[i] + normals[j] + normals[k]) >= 0;
                indices.AddRange(outwards ? [i, j, k] : [i, k, j]);
            }
            parts.Add(new(surfaces[(Stuff)stuff.Key!].Name, [(start, indices.Count - start)]));
        }
        var mesh = new Mesh { Name = name, Positions = [.. places], Normals = [.. normals], Uv = new Vector2[places.Count], Indices = [.. indices], Parts = [.. parts] };
        if (bone != null)
        {
            // Four joints and weights for each point. The joints stay 0, the one bone, and the
            // first weight is 255, so the whole mesh follows that bone stiffly.
            mesh.Joints = new byte[places.Count * 4];
            mesh.Weights = [.. Enumerable.Range(0, places.Count * 4).Select(i => (byte)(i % 4 == 0 ? 255 : 0))];
            (mesh.BoneNames, mesh.BonePlaces) = ([bone], [default]);
        }
        return mesh;
    }
}
