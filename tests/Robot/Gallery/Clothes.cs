/*
 * Lays out dressed girls as a sheet for comparing clothes. Outfits turns WEAR into lists of item
 * names, and a scene makes one girl for each outfit and view. Dressed picks her hair, has PutOn
 * add the other items, then turns and poses her. Sheet takes the finished girls, finds the best
 * number for a row and sets the camera to fit a window of 16 to 9.
 */
namespace Robot;

/// <summary>Clothes on the girl: from three sides, and in poses that pull at them. A grown-up's hair makes a grown-up. Instead of names
/// WEAR can be a tab of the dressing room: all that hangs there, or after a colon eight of it.</summary>
static class Clothes
{
    /// <summary>
    /// A first digit means a tab: "12:1" skips eight things of tab 12 and takes the next eight.
    /// Otherwise spaces part the outfits and a plus joins the items of one, so "a+b c" is two
    /// outfits, the first with two items.
    /// </summary>
    public static string[][] Outfits => Told.Of("WEAR") switch
    {
        null => [["leotards_001_001"], ["leotards_002_001"]],
        var tab when char.IsDigit(tab[0]) => [.. tab.Split(':') is [var one, var page] ? Tab(int.Parse(one)).Skip(int.Parse(page) * 8).Take(8) : Tab(int.Parse(tab))],
        var named => [.. named.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(outfit => outfit.Split('+'))],
    };

    /// <summary>Each thing over a suit, as the game has it.</summary>
    public static IEnumerable<string[]> Tab(int number) => Shelves.Things(number).Select(thing => Shelves.Whole(number) ? [thing] : (string[])["leotards_016_001", thing]);

    [Scene("gallery/clothes")]
    static IEnumerable<SceneObject> Sides() => Sheet(0.55f, 1.46f, [.. Outfits.SelectMany(outfit => new[] { 20f, 95, 180 }.Select(turn => Dressed(outfit, turn, girl => Doll.Stand(girl, 66))))]);

    [Scene("gallery/clothes front")]
    static IEnumerable<SceneObject> Fronts() => Sheet(0.55f, 1.46f, [.. Outfits.Select(outfit => Dressed(outfit, 20, girl => Doll.Stand(girl, 66)))]);

    [Scene("gallery/clothes near")]
    static IEnumerable<SceneObject> Near() => Sheet(0.45f, 0.10f, [.. Outfits.Select(outfit => Dressed(outfit, 25, girl => Doll.Stand(girl, 58)))], 0.80f);

    [Scene("gallery/clothes feet")]
    static IEnumerable<SceneObject> Feet() => Sheet(0.33f, 0.10f, [.. Outfits.SelectMany(outfit => new[] { 30f, 150 }.Select(turn => Dressed(outfit, turn, girl => Doll.Stand(girl, 66))))], 0.10f, 25);

    [Scene("gallery/clothes head")]
    static IEnumerable<SceneObject> Heads() => Sheet(0.33f, 0.10f, [.. Outfits.SelectMany(outfit => new[] { 0f, 50, 180 }.Select(turn => Dressed(outfit, turn, girl => Doll.Stand(girl, 80))))], 1.14f);

    [Scene("gallery/clothes moving")]
    static IEnumerable<SceneObject> Moving() => Sheet(0.86f, 1.60f, [.. Outfits.SelectMany(outfit => poses.Select(pose => Dressed(outfit, pose.Turn, pose.Pose)))]);

    /// <summary>The first outfit gives way to the second, at five heights.</summary>
    [Scene("gallery/clothes changing")]
    static IEnumerable<SceneObject> Changing() => Sheet(0.55f, 1.46f, [.. new[] { 0.58f, 0.70f, 0.82f, 0.95f, 1.10f }.Select(height =>
    {
        // Needs two outfits at least; with a single one in WEAR the second index fails.
        var girl = Dressed(Outfits[0], 20, girl => Doll.Stand(girl, 66));
        // The first outfit's covers are remembered before the second goes on, because PutOn
        // settles the covers of both together. Giving them back their meshes keeps the first
        // outfit as it was when worn alone.
        var old = girl.GetAll<SkinnedRenderer>().Where(one => one.Mesh?.Cover != null).ToDictionary(one => one, one => one.Mesh);
        PutOn(girl, Outfits[1]);
        foreach (var (one, mesh) in old) one.Mesh = mesh;
        foreach (var one in girl.GetAll<SkinnedRenderer>().Where(one => one.Mesh?.Cover != null))
            foreach (var material in one.Materials)
            {
                // The renderers remembered above are the ones that leave; what isn't among them
                // came with the second outfit, and only that billows.
                material.Set("_Leaving", old.ContainsKey(one) ? 1 : 0);
                material.Set("_Billow", old.ContainsKey(one) ? 0 : 0.016f);
                material.Set("_Grown", height);
            }
        return girl;
    })]);

    static readonly (Action<SceneObject> Pose, float Turn)[] poses = [(People.ArmsUp, 25), (People.Split, 25), (People.Squat, -35), (Sit, 40)];

    /// <summary>As many rows as fill the window best.</summary>
    static IEnumerable<SceneObject> Sheet(float wide, float high, SceneObject[] girls, float middle = 0.70f, float down = 0)
    {
        // The height the camera must see, which is either that of all rows or what the width of a
        // row asks for at 16 to 9. Six girls of 0.55 by 1.46 in one row need max(1.46, 1.86) =
        // 1.86, in two rows 2.92, so one row wins.
        float Height(int inRow) => MathF.Max(MathF.Ceiling((float)girls.Length / inRow) * high, inRow * wide * 9 / 16);
        // Sheets with a height below 0.5 show details and always get a single row: the negative
        // count makes the longest row the smallest value.
        var row = Enumerable.Range(1, girls.Length).MinBy(row => high < 0.5f ? -row : Height(row));
        var rows = (girls.Length + row - 1) / row;
        for (var i = 0; i < girls.Length; i++) girls[i].LocalPosition = new(((row - 1) / 2f - i % row) * wide, ((rows - 1) / 2f - i / row) * high, 0);
        // The camera stands 20 away, raised so that it still aims at the middle when it looks
        // down: 25 degrees raise it by about 9.3. The angle is twice the arctangent of half the
        // height over 20, in degrees; a height of 1.86 gives about 5.3.
        var eye = Studio.Eye(new(0, middle + MathF.Tan(float.DegreesToRadians(down)) * 20, 20), MathF.Atan(Height(row) / 2 / 20) * 360 / MathF.PI);
        eye.LocalAngles = new(down, 180, 0);
        return [eye, new SceneObject("room").With<Backdrop>(), .. girls];
    }

    static SceneObject Dressed(string[] outfit, float turn, Action<SceneObject> pose)
    {
        // The first item with "hair" in its name decides who she is: "adult_hair_002_001" is cut
        // after six letters into the prefix and "hair_002_001". Person already gives her that
        // hair, so it is left out of what PutOn gets.
        var hair = outfit.FirstOrDefault(item => item.Contains("hair")) ?? "hair_001_001";
        var grown = hair.StartsWith("adult_", StringComparison.Ordinal);
        var girl = Girl.Person(grown ? "adult_" : "", hair[(grown ? 6 : 0)..])!;
        PutOn(girl, outfit.Where(item => item != hair));
        girl.LocalAngles = new(0, turn, 0);
        pose(girl);
        return girl;
    }

    public static void PutOn(SceneObject girl, IEnumerable<string> items)
    {
        foreach (var item in items)
            if (Resources.Load<Model>("Wardrobe/" + item) is { } garment)
                foreach (var mesh in garment.Meshes) girl.Add(garment.Show(mesh, girl));
        // Settled once, after the last item, since the covers have to be judged together; an item
        // without a model is passed over.
        Covers.Settle(girl.GetAll<SkinnedRenderer>(inactive: true));
    }

    static void Sit(SceneObject girl)
    {
        People.Turn(girl, "L Thigh", -90, 0, -12);
        People.Turn(girl, "R Thigh", -90, 0, 12);
        People.Turn(girl, "L Calf", 85, 0, 0);
        People.Turn(girl, "R Calf", 85, 0, 0);
        Doll.Stand(girl, 55);
    }
}
