/*
 * Pins down the small helpers on which other code leans: number and colour formats, folds,
 * dictionaries, a cache, trees, motion sets, ordering, tuples and weak references. Most expected
 * values are edge cases, such as empty input, duplicates, overflow or a missing key, so a changed
 * figure here means changed behaviour for callers. The tests stand alone, but within one the steps
 * often build on each other, as in the cache and the weak event, where counts and lists run on
 * from check to check.
 */
using Tests.Engine;
using Tuple = Quorvel.Tuple;

namespace Tests.Core;

public sealed class CoreTests : StageTest
{
    /// <summary>
    /// Below 10000 there are three decimals, from there on one, and the same again for millions.
    /// The unit is chosen before rounding, so 999999 becomes 1000.0K and not 1.000M. Negative
    /// numbers are left whole.
    /// </summary>
    [Theory]
    [InlineData(999, "999")]
    [InlineData(1234, "1.234K")]
    [InlineData(9999, "9.999K")]
    [InlineData(10000, "10.0K")]
    [InlineData(999999, "1000.0K")]
    [InlineData(9999999, "10.000M")]
    [InlineData(999999999, "1000.0M")]
    [InlineData(2147483647, "2.147G")]
    [InlineData(-5000, "-5000")]
    public void Large_numbers_are_shortened(int number, string text) => Assert.Equal(text, number.KiloFormat());

    [Fact]
    public void Texts_are_cut_and_sent_as_plain_letters()
    {
        Assert.Equal("abc... TRUNCATED", "abcdef".SSubstring(3));
        Assert.Equal("abcdef", "abcdef".SSubstring(6));
        // A letter outside ASCII is sent as a question mark.
        Assert.Equal("?"u8.ToArray(), "é".ToByteArray());
        // Fractions are rounded down before formatting: 1999.9 counts as 1999 and -0.5 as -1.
        Assert.Equal("1.999K", 1999.9f.KiloFormat());
        Assert.Equal("-1", (-0.5f).KiloFormat());
    }

    [Fact]
    public void Colours_turn_into_hues_greys_and_back()
    {
        (float, Color)[] hues = [(360, new(1, 0, 0)), (120, new(0, 1, 0)), (240, new(0, 0, 1)), (60, new(1, 1, 0)), (0, Color.White)];
        // Red answers 360, while 0 is what white gives, which has no hue. On the way back 0 and
        // 360 are both red.
        foreach (var (hue, color) in hues) Assert.Equal(hue, color.GetHue());
        Assert.Equal(new Color(1, 0, 0), ColorUtils.ColorFromHSV(0, 1, 1));
        Assert.Equal(new Color(1, 0, 0), ColorUtils.ColorFromHSV(360, 1, 1));
        Assert.Equal(new Color(0, 1, 0), ColorUtils.ColorFromHSV(120, 1, 1));
        Assert.Equal("01ABFF80", ColorUtils.ColorToHex(Color.FromBytes(1, 171, 255, 128), alpha: true));
        // Six digits carry no alpha, and the colour is then opaque.
        Assert.Equal(1, ColorUtils.HexToColor("01ABFF").A);
        (Color, int, int)[] greys = [(Color.Black, 107, 44), (Color.White, 183, 82), (new(1, 0, 0), 130, 56)];
        foreach (var (color, grey, dark) in greys)
        {
            // The greys stay clear of both ends: black is lifted to 107 and white lowered to 183,
            // or 44 and 82 in the darker kind.
            Assert.Equal(grey / 255f, color.RGB2GRAY().R);
            Assert.Equal(dark / 255f, color.RGB2GRAYBlack().G);
        }
        Assert.Equal(0.5f, GeomUtils.ClampDegrees(360.5f));
        // A full turn backwards is still within range and is kept, while 360.5 comes down to 0.5.
        Assert.Equal(-360, GeomUtils.ClampDegrees(-360));
    }

    [Fact]
    public void Folds_have_an_answer_for_nothing_and_wrap_around()
    {
        Assert.Equal(int.MinValue, EnumerableExtensions.Max(Array.Empty<int>()));
        // NaN is passed over, where a plain comparison could let it stick.
        Assert.Equal(2.0, EnumerableExtensions.Max(new[] { 1.0, double.NaN, 2.0 }));
        Assert.Equal(int.MinValue, EnumerableExtensions.Sum(new[] { int.MaxValue, 1 }));
        Assert.Equal(1, new[] { 5, 7, 7 }.FirstIndex(value => value == 7));
        Assert.Equal(-1, new[] { 5 }.FirstIndex(value => value == 7));
        // Null counts as 0 in the last step, which leaves the first hash times 31. Text hashes
        // differ from run to run, so the expected value is computed here.
        Assert.Equal("x".GetHashCode() * 31, new[] { "x", null }.CalculateHash());
        Assert.Equal("[1,2,3]", new[] { 1, 2, 3 }.ArrayString());
        Assert.Equal("[]", Array.Empty<int>().ArrayString());

        var last = new[] { ("a", 1), ("b", 2), ("a", 3) }.ToDefaultingDictionary(pair => pair.Item1, pair => pair.Item2, -1);
        // The later of two equal keys wins, and asking for a missing one gives -1 without adding
        // it, so the count stays 2.
        Assert.Equal((3, -1, 2), (last["a"], last["missing"], last.Count));

        // Declared as IList so that the extension is called, and not the RemoveAll that List has
        // itself.
        IList<int> list = new List<int> { 1, 2, 2, 3 };
        var asked = new List<int>();
        list.RemoveAll(value => { asked.Add(value); return value == 2; });
        Assert.Equal([1, 3], list);
        // The list is walked from its end, so that removing an item doesn't shift those still to
        // be asked about.
        Assert.Equal([3, 2, 2, 1], asked);
    }

    [Fact]
    public void Dictionaries_answer_for_missing_keys_each_in_its_way()
    {
        var index = new Index<string, int>();
        // The first request creates and keeps the collection for "a"; otherwise the added 1 would
        // be lost.
        index["a"].Add(1);
        Assert.Equal([1], index["a"]);

        var scenes = new DictionaryMapper<string, string>(name => name) { ["a"] = "b" };
        // "c" is answered by the function but not stored, unlike in CachedMapper below, which
        // stores its answer and calls its function once.
        Assert.Equal(("b", "c", 1), (scenes["a"], scenes["c"], scenes.Count));

        var calls = 0;
        var cached = new CachedMapper<string, int>(_ => ++calls);
        Assert.Equal((1, 1, 1), (cached["x"], cached["x"], cached.Count));
        Assert.Null(new DictionaryMapper<string, string?>(null)["x"]);
    }

    [Fact]
    public void A_full_cache_drops_what_is_asked_for_least()
    {
        var gone = new List<string>();
        var cache = new MapCache<string, object>(key => key + "!", value => gone.Add((string)value), 2);
        // Five requests, but just the first retains "a", so a single Release lets go of it later.
        for (var i = 0; i < 5; i++) cache.Get("a", retain: i == 0);
        cache.Get("b", retain: false);
        cache.Get("young", retain: false);
        // Three entries are in, against the 2 given to the constructor, yet nothing goes while
        // they are all of the same step.
        Assert.Empty(gone);

        Steps(30);
        cache.Get("c", retain: false);
        // Thirty steps later "c" pushes out "b", which was asked for as seldom as "young" but
        // before it. "a" is retained.
        Assert.Equal(["b!"], gone);
        Steps(30);
        cache.Get("young", retain: true);
        cache.Get("c", retain: true);
        cache.Get("d", retain: false);
        // "a", "young" and "c" are all retained now, so the cache grows instead of dropping one.
        Assert.Equal(["b!"], gone);
        cache.Release("a");
        cache.Get("e", retain: false);
        Assert.True(cache.ContainsKey("d"));
        // Once released, "a" goes in spite of its five requests, while "d", new in this step,
        // stays.
        Assert.Equal(["b!", "a!"], gone);
    }

    [Fact]
    public void Trees_are_searched_listed_and_compared()
    {
        SceneObject a1 = new("A1"), a2 = new("A2"), a = new("A", a1, a2), b = new("B"), root = new("R", a, b);
        // Parents come before children, and children from last to first.
        Assert.Equal("R B A A2 A1", string.Join(" ", root.SelectSubtree().Select(node => node.Name)));
        // Without recursion even a direct child isn't found.
        Assert.Null(root.FindNode("A", recursive: false));
        Assert.Same(a1, root.FindNode("A1", recursive: true));
        Assert.Equal("R\n\tA\n\t\tA1\n", a1.GetPath());
        Assert.Equal(" R\n\t A\n\t\t A1\n\t\t A2\n\t B\n", new TreeSnapshot(root).ToString());

        var finder = new LCAFinder(root);
        // A node is listed again after each of its children, so five nodes make 2 * 5 - 1 = 9
        // entries.
        Assert.Equal("R A A1 A A2 A R B R", string.Join(" ", finder.EulerianPath.Select(node => node.Name)));
        Assert.Same(a, finder.FindLCA(a1, a2));
        Assert.Same(root, finder.FindLCA(a2, b));
        // A node counts as its own ancestor, so the answer for "A" and "A2" is "A".
        Assert.Same(a, finder.FindLCA(a, a2));
        Assert.Null(finder.FindLCA(a, new SceneObject("stranger")));
    }

    [Fact]
    public void A_tree_has_lost_at_once_what_was_destroyed()
    {
        SceneObject gone = new SceneObject("gone").With<Camera>(), left = new("left"), root = new("R", gone, left), other = new("O", new SceneObject("only").At(3, 0));
        root.Enter();
        // No step follows, so the helpers below must leave out the destroyed node themselves.
        gone.Destroy();
        Assert.Equal(" R\n\t left\n", new TreeSnapshot(root).ToString());
        Assert.Equal(" R\n\t left\n", SkeletonUtils.PrintSkeleton(root));
        Assert.Equal([root, left, root], TreeUtils.GetEulerianPath(root));
        var passed = new List<SceneObject>();
        // Returning false lets the walk go on.
        TreeVisitor.Visit(root, node => { passed.Add(node); return false; });
        Assert.Equal([root, left], passed);
        Assert.Null(root.GetComponentInImmediateChildren<Camera>());
        root.AlignLocalTo(other);
        // Children are matched by place and not by name: with "gone" left out, "left" is first and
        // takes its place from "only".
        Assert.Equal(3, left.LocalPosition.X);
    }

    [Fact]
    public void A_set_of_movements_tells_what_was_exchanged()
    {
        Clip stand = new() { Name = "stand" }, bow = new() { Name = "bow" }, wave = new() { Name = "wave" };
        var set = new MotionSet([("stand", stand), ("bow", bow)]);
        set.Replace("stand", wave);
        set.Replace("new", bow);
        // Replaced by itself, "bow" shows in the dump but isn't an active pair. A name not known
        // before, like "new", has null as its former clip.
        set.Replace("bow", bow);
        Assert.Equal("stand => wave\nbow => bow\nnull => bow\n", set.GetDump());
        Assert.Equal([(stand, wave), (null, bow)], set.GetActivePairs());
        Assert.Equal("bow => null\n", new MotionSet([("bow", bow)]).GetDump());
    }

    [Fact]
    public void A_further_key_is_asked_for_only_to_break_a_tie()
    {
        var people = new List<(string Name, int Age)> { ("b", 2), ("a", 2), ("c", 1) };
        var byAge = new OrderedEnumerable<(string Name, int Age)>(people, (a, b) => a.Age - b.Age);
        Assert.Equal([("c", 1), ("a", 2), ("b", 2)], OrderedEnumerable.ThenBy(byAge, who => who.Name));
        Assert.Equal([("c", 1), ("b", 2), ("a", 2)], OrderedEnumerable.ThenByDescending(byAge, who => who.Name));

        var asked = new List<string>();
        var both = byAge.ThenBy(who => who.Name).ThenBy(who => { asked.Add(who.Name); return 0; });
        // Added after the ordering was built and still listed, because sorting waits until the
        // result is read.
        people.Add(("d", 0));
        Assert.Equal("dcab", string.Concat(both.Select(who => who.Name)));
        // The names already settle the tie between the two of age 2, so the third key is never
        // computed.
        Assert.Empty(asked);
    }

    [Fact]
    public void Tuples_are_equal_ordered_and_printed_item_by_item()
    {
        var pair = Tuple.Create("a", true);
        Assert.Equal(pair, Tuple.Create("a", true));
        // The type arguments count too: the same items under object are unequal, and comparing
        // them throws.
        Assert.NotEqual<object>(pair, Tuple.Create((object)"a", true));
        Assert.Equal("other", Assert.Throws<ArgumentException>(() => pair.CompareTo(Tuple.Create((object)"a", true))).Message);
        Assert.Equal((1, -1, 0), (pair.CompareTo(null), Tuple.Create(1, 2).CompareTo(Tuple.Create(1, 3)), pair.CompareTo(Tuple.Create("a", true))));
        // The first hash times 33 is combined with the second: 33 and 2 make 35. Four items are
        // combined in pairs, here 1 and 2, hence 35 again.
        Assert.Equal((35, 35, -33), (Tuple.Create(1, 2).GetHashCode(), Tuple.Create(0, 1, 0, 2).GetHashCode(), Tuple.Create(-1, 0).GetHashCode()));

        var eight = Tuple.Create(1, 2, 3, 4, 5, 6, 7, 8);
        Assert.Equal(("(1, 2, 3, 4, 5, 6, 7, 8)", "(8)", "(a, )"), (eight.ToString(), eight.Rest.ToString(), Tuple.Create("a", (string?)null).ToString()));
        // Create wraps the eighth item in a tuple of its own, but the constructor insists on
        // getting one as its rest.
        Assert.Equal("rest", Assert.Throws<ArgumentException>(() => new Quorvel.Tuple<int, int, int, int, int, int, int, int>(1, 2, 3, 4, 5, 6, 7, 8)).ParamName);
    }

    [Fact]
    public void What_is_held_weakly_goes_with_its_owner()
    {
        var held = new Quorvel.WeakReference<SceneObject>(new("thing"));
        var thing = new SceneObject("other");
        held.Target = thing;
        Assert.Same(thing, held.Target);
        thing.Destroy();
        // Destroying is enough for the reference to let go, although the variable still holds the
        // object.
        Assert.Equal((null, false), (held.Target, held.IsAlive));

        var calls = 0;
        Action once = () => calls++, twice = () => calls += 10;
        var bell = new WeakDelegateEvent<Action>();
        bell.Add(once);
        bell.Add(twice);
        bell.Add(twice);
        bell.Invoke();
        // Added twice, it is called twice: 1 + 10 + 10 = 21.
        Assert.Equal(21, calls);
        bell.Remove(twice);
        bell.Invoke();
        // One Remove took off both entries, so just 1 was added.
        Assert.Equal(22, calls);
        AddForgotten(bell, () => calls = -1);
        GC.Collect();
        bell.Invoke();
        // Had the forgotten listener survived the collection, calls would be -1.
        Assert.Equal(23, calls);
        // Keeps the collector from taking the first listener, which the event holds weakly.
        GC.KeepAlive(once);
    }

    // In a method of its own nothing on the stack keeps the listener.
    [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
    static void AddForgotten(WeakDelegateEvent<Action> bell, Action listener) => bell.Add(() => listener());
}
