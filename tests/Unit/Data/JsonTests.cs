/*
 * Checks two ways of handling JSON: DataElement, a tree that is read and changed by key, and
 * RecordJson, which turns typed records into text and back. The tree tests cover its text, its
 * null elements, merging and change events. The record tests use Album and Record, whose members
 * are chosen so that each kind of field shows one rule. Many checks compare whole texts, so
 * spacing and order count as well as values.
 */
using System.Globalization;
using System.Text.Json;

namespace Tests.Data;

public sealed class JsonTests
{
    /// <summary>
    /// An unchanged tree returns the very text it was parsed from, odd spaces included. Adding "c"
    /// makes it write itself anew, and then the rules of writing show: a null inside the list is
    /// gone while a null member stays, 1e3 becomes 1000, and 1e400, too large for a double, becomes
    /// the string "Infinity".
    /// </summary>
    [Theory]
    [InlineData("""{ "a" : 1,  "b": [true, "x"] }""", """{"a": 1, "b": [true, "x"], "c": 2.5}""")]
    [InlineData("""{"deep": {"list": [1, null, 2], "nothing": null}}""", """{"deep": {"list": [1, 2], "nothing": null}, "c": 2.5}""")]
    [InlineData("""{"q": "say \"a\\b\"\n\u0001é"}""", """{"q": "say \"a\\b\"\n\u0001é", "c": 2.5}""")]
    [InlineData("""{"n": [-7, 18446744073709551615, 1e3, 1e400]}""", """{"n": [-7, 18446744073709551615, 1000, "Infinity"], "c": 2.5}""")]
    public void A_tree_gives_back_its_text_until_something_changes(string text, string changed)
    {
        var tree = DataElement.Parse(text);
        Assert.Equal(text, tree.ToString());
        tree["c"] = 2.5;
        Assert.Equal(changed, tree.ToString());
        Assert.Equal(changed, DataElement.Parse(changed).ToString());
        using var stream = new MemoryStream();
        tree.Save(stream);
        // GetString would keep a byte order mark as a character, so this also proves that Save
        // writes none.
        Assert.Equal(changed, System.Text.Encoding.UTF8.GetString(stream.ToArray()));
    }

    /// <summary>
    /// The defaults are all different from null, so it can be seen whether a null in the text
    /// replaced them. The question marks matter: they tell which members may hold null.
    /// </summary>
    sealed class Album
    {
        public List<int> pages = [1];
        public string title = "mine";
        public string? motto = "none";
        public List<Album> inside = [];
        public Dictionary<string, List<string>> notes = [];
        public List<object?> any = [];
        public Dictionary<string, object?> named = [];
    }

    /// <summary>
    /// A null for title leaves "mine" standing, while motto, declared as nullable, takes it. The
    /// same goes for the contents of lists and maps, by the type of their elements.
    /// </summary>
    [Fact]
    public void Nothing_takes_no_place_where_something_must_be()
    {
        var album = RecordJson.From<Album>("""{"pages": null, "title": null, "motto": null}""");
        Assert.Equal([1], album.pages);
        Assert.Equal(("mine", null), (album.title, album.motto));
        // One hole in a list or a map would stop every start that looks for something in it.
        album = RecordJson.From<Album>("""{"inside": [null, {"title": "hers", "notes": {"c": null}}], "notes": {"a": [null, "b"], "c": null}, "any": [null], "named": {"d": null}}""");
        // The null album is dropped, so one remains, and its note "c" goes because a list may not
        // be null there.
        Assert.Equal(("hers", 0), (Assert.Single(album.inside).title, album.inside[0].notes.Count));
        Assert.Equal("b", Assert.Single(Assert.Single(album.notes).Value));
        // Elements of type object? may be null, so these entries stay and are counted.
        Assert.Equal((1, 1), (album.any.Count, album.named.Count));
    }

    /// <summary>
    /// The parent could still return the text it was parsed from, so a change in a child must make
    /// the parent write itself again.
    /// </summary>
    [Fact]
    public void A_change_deep_inside_reaches_the_whole_text()
    {
        var tree = DataElement.Parse("""{"sound": {"loud": true}}""");
        tree["sound"]!["loud"] = false;
        Assert.Equal("""{"sound": {"loud": false}}""", tree.ToString());
    }

    /// <summary>
    /// The indexer tells two cases apart: a member that is present and null gives a C# null, while
    /// a missing one gives an element whose IsNull is true. That element can be indexed further, so
    /// a long path needs no check at each step.
    /// </summary>
    [Fact]
    public void What_is_missing_is_the_null_element_and_what_is_null_is_null()
    {
        var tree = DataElement.Parse("""{"a": null, "port": "42", "rate": 2.5}""");
        Assert.True(tree.ContainsKey("a"));
        Assert.Null(tree["a"]);
        Assert.True(tree["b"]!.IsNull);
        Assert.True(tree["b"]!["c"]![3]!.IsNull);
        // A missing value turns into an empty string or 0, but there is no such default for bool,
        // and that cast throws.
        Assert.Equal(("", 0), ((string)tree["b"], (int)tree["b"]));
        Assert.Throws<InvalidCastException>(() => (bool)tree["b"]);
        Assert.Equal((42, 2), ((int)tree["port"], (int)tree["rate"]));
        Assert.True(DataElement.Parse("null").IsNull);
        Assert.ThrowsAny<JsonException>(() => DataElement.Parse("{"));
    }

    /// <summary>
    /// The merge goes one level deep. "in" exists already and stays as it is, without "y"; just the
    /// new "b" is added. Merging a list into an object changes nothing.
    /// </summary>
    [Fact]
    public void The_first_text_wins_when_two_are_merged()
    {
        var tree = DataElement.Parse("""{"a": 9, "in": {"x": 1}}""");
        tree.Merge(DataElement.Parse("""{"a": 1, "b": 2, "in": {"y": 1}}"""));
        tree.Merge(DataElement.Parse("[1]"));
        Assert.Equal("""{"a": 9, "in": {"x": 1}, "b": 2}""", tree.ToString());
    }

    /// <summary>
    /// A null within an array keeps its place here. A list isn't a primitive, so ToDataPrimitive
    /// answers with the null element, and a name given twice is refused by an exception.
    /// </summary>
    [Fact]
    public void Plain_values_become_a_tree()
    {
        var tree = DataElement.ToDataElement(new Dictionary<string, object?> { ["a"] = 1, ["b"] = new object?[] { true, null, "x" }, ["c"] = new Dictionary<string, int> { ["d"] = 2 } });
        Assert.Equal("""{"a": 1, "b": [true, null, "x"], "c": {"d": 2}}""", tree!.ToString());
        Assert.True(DataElement.ToDataPrimitive(new List<int>()).IsNull);
        Assert.Throws<ArgumentException>(() => new DataObject(new("a", 1), new("a", 2)));
    }

    /// <summary>
    /// Subscribing the same handler twice is heard once, and one UnSubscribe ends it. Adding null
    /// stores nothing and tells nothing: that is why list[1] is the 3 after the range was added.
    /// Removing what isn't there is silent, and Clear reports the elements that were left, 2 and 4.
    /// </summary>
    [Fact]
    public void Whoever_subscribes_hears_of_each_change()
    {
        var heard = new List<string>();
        void Hear(object sender, CollectionAction action, ICollection<DataElement?> old, ICollection<DataElement?> now) => heard.Add($"{action} {string.Join(",", old)}>{string.Join(",", now)}");
        CollectionChangedEventHandler<DataElement?> handler = Hear;
        var list = new ObservableDataArray();
        list.Subscribe(handler);
        list.Subscribe(handler);
        list.Add(1);
        list.Add(null);
        list[0] = 2;
        list.AddRange([3, 4]);
        list.Remove(list[1]);
        list.Remove("none");
        list.Clear();
        list.UnSubscribe(handler);
        list.Add(5);
        Assert.Equal(["Add >1", "Replace 1>2", "Add >3,4", "Remove 3>", "Reset 2,4>"], heard);

        var members = new ObservableDataObject();
        var retainer = new Retainer<CollectionChangedEventHandler<KeyValuePair<string, DataElement?>>>();
        members.Subscribe(retainer, (_, action, old, now) => heard.Add($"{action} {old.Count}>{now.Single().Key}"));
        members["a"] = 1;
        members["a"] = 2;
        Assert.Equal(["Add 0>a", "Replace 1>a"], heard[^2..]);
        // The runtime may collect a local after its last use; this keeps the retainer, and the
        // handler subscribed through it, reachable until the events have been heard.
        GC.KeepAlive(retainer);
    }

    // ------------------------------------------------------------------ records

    enum Kind { Plain, Rare = 7 }

    class Base { public string inherited = "kept"; }

    /// <summary>
    /// Shows by its members what is kept: public fields, inherited ones too, and properties with a
    /// setter. Computed has no setter and hidden is private, so neither may appear in the text.
    /// </summary>
    sealed class Record : Base
    {
        public int number = 5;
        public string text = "from the constructor";
        public Kind kind;
        public List<string> list = ["one"];
        public Dictionary<string, int> counts = [];
        public Dictionary<string, object?> any = [];
        public DateTime when;
        public float share;
        public Vector3 place;
        public Color color;
        public int Points { get; set; }
        public int Computed => number * 2;
        int hidden = 3;
        public int Hidden() => hidden++;
    }

    [Fact]
    public void A_record_comes_back_as_it_was_kept()
    {
        // The added ticks fill all seven decimals of a second, so a format that cuts them short
        // would fail below. The time is local and is written in universal time.
        var now = new DateTime(2026, 12, 18, 3, 53, 13, DateTimeKind.Local).AddTicks(1234567);
        var record = new Record
        {
            kind = Kind.Rare, inherited = "changed", when = now, share = float.NaN, Points = 3, place = new(1, 2, 3), color = Color.Hex("#F0408F80"), counts = { ["Gold"] = 2 },
            any = { ["flag"] = true, ["whole"] = 3, ["part"] = 2.5f, ["word"] = "é\n", ["none"] = null }
        };
        var json = RecordJson.To(record);
        Assert.Contains("\"kind\":7", json);
        Assert.Contains(now.ToUniversalTime().ToString("yyyy-MM-ddTHH:mm:ss", CultureInfo.InvariantCulture) + ".1234567Z", json);
        Assert.DoesNotContain("Computed", json);
        Assert.DoesNotContain("hidden", json);

        var again = RecordJson.From<Record>(json);
        // The texts are compared because Record defines no equality of its own; this also covers
        // NaN, which JSON has no number for.
        Assert.Equal(json, RecordJson.To(again));
        Assert.Equal(now, again.when);
        Assert.Equal((record.place, record.color), (again.place, again.color));
        // In a field of type object the text alone decides the type: the int 3 comes back as a
        // long, and the float 2.5 as a double.
        Assert.Equal([true, 3L, 2.5, "é\n", null], again.any.Values);

        // The copy is asked for as Base but must be a Record still, with a list of its own, so
        // that changing one doesn't change the other.
        var copy = RecordJson.Copy<Base>(record);
        Assert.NotSame(record.list, Assert.IsType<Record>(copy).list);
    }

    /// <summary>
    /// Members that the text leaves out keep the constructor's values, and unknown ones are
    /// skipped. Names are compared with case, so "NUMBER" doesn't overwrite 6. A list replaces the
    /// default instead of adding to it, which gives 2 items and not 3, and "$type" has no say in
    /// what is made.
    /// </summary>
    [Theory]
    [InlineData("{}", 5, "from the constructor", 1)]
    [InlineData("""{"number": 6, "unknown": {"deep": [1]}, "NUMBER": 9}""", 6, "from the constructor", 1)]
    [InlineData("""{"text": "new", "list": ["a", "b"], "$type": "System.IO.FileInfo"}""", 5, "new", 2)]
    public void An_older_or_newer_text_fills_what_it_can(string json, int number, string text, int items)
    {
        var record = RecordJson.From<Record>(json);
        Assert.Equal((number, text, items), (record.number, record.text, record.list.Count));
        Assert.Equal(default, record.when);
    }

    /// <summary>
    /// An empty text, a bare null, a text cut short and a wrong value all end in a JsonException or
    /// a subclass of it, so a caller needs to catch just that one.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("""{"number": """)]
    [InlineData("""{"when": "yesterday"}""")]
    public void A_broken_text_is_told_by_one_exception(string json) => Assert.ThrowsAny<JsonException>(() => RecordJson.From<Record>(json));
}
