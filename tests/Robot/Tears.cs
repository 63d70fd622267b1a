/*
 * Finds faults in clothes by drawing one scene several times with a single thing changed and
 * comparing the pixels. For each outfit, Search leaves it in a static field and loads the scene;
 * the builder reads that field, stands one figure per pose in a grid and fills Places, which
 * Search reads back. Red linings under the covered skin betray holes, and lifting one layer after
 * another betrays what pokes through. Outfits must run one at a time, with the window open,
 * because the field and the list are shared.
 */
namespace Robot;

/// <summary>Finds clothes that tear: everything she can wear, alone and together, in the poses that pull hardest, from four sides.</summary>
static class Tears
{
    const int Across = 5, Sides = 4;
    /// <summary>
    /// The builder spaces the figures by Wide and Tall and Search turns pixels back into poses by
    /// the same grid, so both must keep using these. Five fields of 1.35 at 227 pixels give a
    /// picture 1532 wide.
    /// </summary>
    const float Wide = 1.35f, Tall = 1.45f, PixelsPerMetre = 227, Lift = .015f, Lining = .012f;

    /// <summary>
    /// The scene's builder takes no arguments, so this is how it learns what to put on.
    /// </summary>
    static string[] outfit = [];

    /// <summary>tears [WORD ...] [--pictures DIR]: only outfits with a word in them. Prints how many pixels stick through and how
    /// many are holes, the worst first; the pictures mark them red and yellow.</summary>
    public static int Run(Options options)
    {
        using var data = options.UseData();
        Game.Program.Prepare();
        Templates.RegisterAll(typeof(Gallery).Assembly);
        if (Window.Open("tears", wanted: options.Size) is { } trouble)
        {
            Console.Error.WriteLine(trouble);
            return 1;
        }
        var found = new List<(string Outfit, int Through, int Holes, string Worst)>();
        // Words are looked for in the joined name, with case, and one match is enough.
        foreach (var worn in Outfits().Where(worn => options.Words.Count == 0 || options.Words.Exists(word => string.Join('+', worn).Contains(word))))
        {
            var name = string.Join('+', worn);
            var (through, holes) = Search(worn, options.Pictures is { } folder ? Path.Combine(Directory.CreateDirectory(folder).FullName, name + ".png") : null);
            // Both arrays are indexed by pose; of equal sums the first pose wins.
            var worst = Enumerable.Range(0, Widest.Poses.Length).MaxBy(pose => through[pose] + holes[pose]);
            found.Add((name, through.Sum(), holes.Sum(), $"{Widest.Poses[worst].Name} {through[worst]} / {holes[worst]}"));
        }
        Window.Close();
        Console.WriteLine($"{"through",8} {"holes",6}  {"worst pose",-24} outfit");
        foreach (var (worn, through, holes, worst) in found.OrderByDescending(one => one.Through + one.Holes)) Console.WriteLine($"{through,8} {holes,6}  {worst,-24} {worn}");
        Console.WriteLine($"{found.Sum(one => one.Through),8} {found.Sum(one => one.Holes),6}  all");
        return 0;
    }

    /// <summary>Every single thing, and each top with a bottom, socks and shoes.</summary>
    static IEnumerable<string[]> Outfits()
    {
        const int bottoms = 1, socks = 2, tops = 4;
        for (var tab = 0; tab < Shelves.Count; tab++)
            foreach (var worn in Clothes.Tab(tab)) yield return worn;
        // Each top gets its companions by its own number, going round the shorter shelves: with
        // three pairs of socks, the fifth top (i = 4) wears the second pair.
        foreach (var (top, i) in Shelves.Things(tops).Select((top, i) => (top, i)))
        {
            string Of(int tab, string word) => Shelves.Things(tab).Where(thing => thing.StartsWith(word, StringComparison.Ordinal)).ToArray() is var all ? all[i % all.Length] : "";
            yield return [Shelves.Things(0)[i % 12], Of(bottoms, ""), Of(socks, "socks"), Of(socks, "shoes"), top];
        }
        foreach (var costume in (string[])["summer_001_001", "summer_002_001", "summer_003_001", "summer_004_001", "towel_001", "hospitalgown_skirts_001+hospitalgown_top_001"]) yield return costume.Split('+');
    }

    /// <summary>
    /// Returns, for each pose, the pixels counted over all four sides, and writes the marked sheet
    /// if a path is given.
    /// </summary>
    static (int[] Through, int[] Holes) Search(string[] worn, string? picture)
    {
        // Must come before the load, which builds the girls from it.
        outfit = worn;
        Scenes.Load("gallery/clothes tearing");
        // Skirts come to rest.
        Renderer.Pause = true;
        for (var i = 0; i < 45; i++) Stage.Step();
        Renderer.Pause = false;
        var (eye, girls, linings, hands) = (Camera.Main!, Places.Select(place => place.Object).ToArray(), Places.SelectMany(place => place.Linings).ToArray(), Places.SelectMany(place => place.Hands).ToArray());
        // All the girls wear the same, so the first one tells the layers. Linings carry no Cover
        // and drop out.
        int[] layers = [.. girls[0].GetAll<SkinnedRenderer>().Select(one => one.Mesh!.Cover).OfType<Cover>().Select(cover => cover.Layer).Distinct()];
        // Rounds up, so that seven poses take two rows.
        int rows = (Widest.Poses.Length + Across - 1) / Across, width = (int)(Across * Wide * PixelsPerMetre), height = (int)(rows * Tall * PixelsPerMetre);
        var (through, holes) = (new int[Widest.Poses.Length], new int[Widest.Poses.Length]);
        var sheet = picture is null ? null : new Picture(width, height * Sides);
        for (var side = 0; side < Sides; side++)
        {
            // Turns of 35, 125, 215 and 305 degrees. It is the place that turns, and her middle
            // lies at its origin, so she stays in her field.
            foreach (var girl in girls) girl.LocalAngles = new(0, 35 + side * 360f / Sides, 0);
            // Sets hands, linings and lift anew each time, so no picture depends on the one
            // before.
            uint[] Take(int lifted = int.MaxValue, bool handed = false, bool lined = false)
            {
                foreach (var hand in hands) hand.Active = handed;
                foreach (var lining in linings) lining.Active = lined;
                Covers.Lift = (lifted, Lift);
                return eye.TakePicture(width, height).Pixels;
            }
            // Hands may lie on clothes, and they fill the sleeves.
            var (seen, handed, open) = (Take(), Take(handed: true), Take(handed: true, lined: true));
            uint[][] lifted = [.. layers.Select(layer => Take(layer))];
            // These two pictures differ only by the linings, so a change means that red shows
            // through a gap. Hands are in both, because a hand inside a sleeve hides the lining
            // there.
            var gaps = Spots(width, i => Differ(handed[i], open[i]), seen.Length);
            // A pixel counts if lifting any one layer by Lift changes it.
            var sticking = Spots(width, i => Array.Exists(lifted, one => Differ(seen[i], one[i])), seen.Length);
            for (var i = 0; i < seen.Length; i++)
            {
                var (x, y) = (i % width, i / width);
                // Pixel rows count from the bottom but poses from the top: with two rows, y = 0
                // belongs to poses 5 to 9.
                var pose = (rows - 1 - y * rows / height) * Across + x * Across / width;
                var (hole, sticks) = (gaps[i], sticking[i]);
                // The lowest byte is red, so holes come out yellow and what sticks through red.
                // The first side gets the highest rows of the sheet.
                if (sheet != null) sheet[x, y + (Sides - 1 - side) * height] = hole ? 0xFF00FFFF : sticks ? 0xFF0000FF : seen[i];
                // The last row may have fields without a girl.
                if (pose >= through.Length) continue;
                // A pixel that is both counts once, as a hole.
                if (hole) holes[pose]++;
                else if (sticks) through[pose]++;
            }
        }
        // The lift is shared state and still holds the last layer here.
        Covers.Lift = default;
        if (sheet != null) File.WriteAllBytes(picture!, sheet.ToPng());
        return (through, holes);
    }

    /// <summary>Where a hem lies on skin or a cuff on a shoe, a line changes that is one pixel wide and that nobody sees. What counts
    /// is two pixels wide and high.</summary>
    static bool[] Spots(int width, Func<int, bool> differs, int count)
    {
        // Each pixel is compared once, before the squares are sought.
        bool[] all = [.. Enumerable.Range(0, count).Select(differs)], spots = new bool[count];
        // Stops where i + width + 1 would leave the array. Squares may overlap, so a block of 3 by
        // 2 is marked whole.
        for (var i = 0; i < count - width - 1; i++)
            if (all[i] && all[i + 1] && all[i + width] && all[i + width + 1]) spots[i] = spots[i + 1] = spots[i + width] = spots[i + width + 1] = true;
        return spots;
    }

    /// <summary>
    /// Takes the largest difference among the three lower bytes and ignores the top one. 255
    /// against 224 differs by 31 and passes as equal; it takes 41.
    /// </summary>
    static bool Differ(uint one, uint other)
    {
        var most = 0;
        for (var shift = 0; shift < 24; shift += 8) most = Math.Max(most, Math.Abs((int)(one >> shift & 255) - (int)(other >> shift & 255)));
        return most > 40;
    }

    // ------------------------------------------------------------------ the scene

    static readonly List<(SceneObject Object, SceneObject[] Linings, SceneObject[] Hands)> Places = [];

    [Scene("gallery/clothes tearing")]
    static IEnumerable<SceneObject> Build()
    {
        // The scene is built again for each outfit, and Search must not find the girls of the last
        // one.
        Places.Clear();
        var rows = (Widest.Poses.Length + Across - 1) / Across;
        // Twice the half angle, in degrees, under which all rows are seen from 40 away: about 4.2
        // for two rows. So narrow a view shows the outer girls almost as straight as the middle
        // ones.
        var eye = Studio.Eye(new(0, 0, 40), MathF.Atan(rows * Tall / 2 / 40) * 360 / MathF.PI);
        eye.LocalAngles = new(0, 180, 0);
        eye.Get<Camera>()!.Smooth = false;
        yield return eye;
        for (var i = 0; i < Widest.Poses.Length; i++)
        {
            var girl = Widest.Girl(outfit, Widest.Poses[i].Clip, Widest.Poses[i].At);
            // Hair may lie on clothes.
            foreach (var part in girl.GetAll<SkinnedRenderer>(inactive: true).Where(part => part.Mesh!.Cover == null && part.SharedMaterials.All(material => material.Kind != "skin" || material.Name.Contains("head")))) part.Object.Active = false;
            // The linings take her as their skeleton, so they bend with her in each pose.
            SceneObject[] linings = [.. Hidden(girl).Select(mesh => new SceneObject("lining").With<SkinnedRenderer>(one => (one.Mesh, one.SharedMaterials, one.Skeleton) = (mesh, [red], girl)))];
            foreach (var lining in linings) girl.Add(lining);
            // Her middle in the middle of her field, however high she jumps.
            Vector3[] bones = [.. girl.Find("Bip001 Pelvis")!.Subtree().Select(bone => bone.Position)];
            // Done while she has no parent yet, so that the place's origin becomes the centre of
            // the box around her bones.
            girl.LocalPosition -= (bones.Aggregate(Vector3.Min) + bones.Aggregate(Vector3.Max)) / 2;
            // X falls as the column rises, because the eye is turned by 180 degrees and sees +X on
            // its left.
            var place = new SceneObject("place", girl) { LocalPosition = new(((Across - 1) / 2f - i % Across) * Wide, ((rows - 1) / 2f - i / Across) * Tall, 0) };
            Places.Add((place, linings, [.. girl.GetAll<SkinnedRenderer>(inactive: true).Select(part => part.Object).Where(part => part.Name == "Hand")]));
            yield return place;
        }
    }

    static readonly Material red = new("unlit") { Color = Color.Hex("#FF0000") };

    /// <summary>What the clothes leave out of her skin, a little deeper: where it is seen there is a hole.</summary>
    static IEnumerable<Mesh> Hidden(SceneObject girl)
    {
        // Of what she wears twice one is left out as a whole, and hides nothing.
        Cover[] covers = [.. girl.GetAll<SkinnedRenderer>().Select(one => one.Mesh!).Where(mesh => mesh.Indices.Length > 0).Select(mesh => mesh.Cover).OfType<Cover>()];
        foreach (var skin in Resources.Load<Model>("People/body")!.Meshes.Where(mesh => mesh.Name != "Hand"))
        {
            // Asked for each corner of the body as modelled, before any pose bends it.
            var gone = Array.ConvertAll(skin.Positions, at => Array.Exists(covers, cover => cover.Hides(at)));
            var (start, count) = skin.Parts[0].Levels[0];
            // Keeps only triangles with all three corners hidden, so the lining ends within the
            // covered area and doesn't peep out at a hem. Start 6 and count 9 mean triangles 2 to
            // 4, which are indices 6 to 14.
            int[] left = [.. Enumerable.Range(start / 3, count / 3).Where(i => gone[skin.Indices[i * 3]] && gone[skin.Indices[i * 3 + 1]] && gone[skin.Indices[i * 3 + 2]]).SelectMany(i => skin.Indices[(i * 3)..(i * 3 + 3)])];
            if (left.Length > 0)
                yield return new()
                {
                    Name = "lining", Positions = [.. skin.Positions.Zip(skin.Normals, (at, normal) => at - normal * (MathF.Abs(at.X) > .12f || at.Y < .1f ? Lining / 4 : Lining))], Normals = skin.Normals, Uv = skin.Uv,
                    Joints = skin.Joints, Weights = skin.Weights, BoneNames = skin.BoneNames, BonePlaces = skin.BonePlaces, Indices = left, Parts = [new("lining", [(0, left.Length)])],
                };
        }
    }
}
