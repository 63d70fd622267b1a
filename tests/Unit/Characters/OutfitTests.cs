/*
 * Tries the rules by which garments push each other out and come back, on names and covers alone,
 * without a girl or a scene. Wearing builds the data from wardrobe, and Check walks through a row
 * of changes: it asks VimoRoleDressData what must leave and what must come, carries that out
 * itself, and compares what is worn at the end. The theories differ in their basic outfit, which
 * steps in where taking something off would leave a place bare.
 */
using Game;
using Layer = Game.VimoDressCoverLayer;

namespace Tests.Characters;

/// <summary>The rules of dressing on a small wardrobe of names and covers.</summary>
public sealed class OutfitTests
{
    /// <summary>
    /// Two things get in each other's way when their covers share a layer. A leotard lies on the
    /// underwear layers and leaves room for jacket and shorts; the gown takes all four layers and
    /// displaces the three of them.
    /// </summary>
    static readonly (string Category, bool Main, Layer Cover, string[] Items)[] wardrobe =
    [
        ("hair", true, Layer.Head_Hair, ["hair", "bob"]),
        ("suit", true, Layer.Top_Coat | Layer.Bottom_Pants, ["suit", "suit2"]),
        ("top", true, Layer.Top_Coat, ["top", "top2"]),
        ("bottom", true, Layer.Bottom_Pants, ["skirt", "jeans"]),
        ("leotard", true, Layer.Top_Underwear | Layer.Bottom_Underwear, ["leotard", "leotard2"]),
        ("gown", true, Layer.Top_Underwear | Layer.Bottom_Underwear | Layer.Top_Coat | Layer.Bottom_Pants, ["gown"]),
        ("jacket", false, Layer.Top_Coat, ["jacket", "jacket2"]),
        ("shorts", false, Layer.Bottom_Pants, ["shorts"]),
        ("hat", false, Layer.Head_Hat, ["hat"]),
        ("glasses", false, Layer.Head_Glasses, ["glasses"]),
    ];

    /// <summary>
    /// The basics are what she falls back on; worn is put on as it stands, with no rule asked, so a
    /// row of test data must not contradict itself.
    /// </summary>
    static VimoRoleDressData Wearing(string basics, string worn, out Dictionary<string, VimoDressItemHolder> items)
    {
        items = [];
        foreach (var (category, main, cover, names) in wardrobe)
        {
            // The cover goes in as the decimal text of its combined flags, not as their names.
            var holder = new VimoDressCategoryHolder { id = category, isMain = main, coverLayerId = ((int)cover).ToString(), itemHolders = [.. names.Select(name => new VimoDressItemHolder { id = name })] };
            holder.LinkParent(null);
            foreach (var item in holder.itemHolders) items[item.id] = item;
        }
        var data = new VimoRoleDressData(items);
        data.InitBasicCoverItemDic("player", basics.Split(' '));
        foreach (var id in worn.Split(' ', StringSplitOptions.RemoveEmptyEntries)) data.AddDress(new(items[id]));
        return data;
    }

    /// <summary>What she wears after one change after the other: +thing puts on, -thing takes off, things with a comma together.</summary>
    [Theory]
    [InlineData("hair suit", "+hat", "hair suit hat")]
    [InlineData("hair top skirt", "+suit", "hair suit")]
    [InlineData("hair top skirt", "+suit -suit", "hair skirt top")] // what the dress took off comes back
    [InlineData("hair suit", "+top", "hair top")] // no bottom was ever worn, and the basic suit would cover the top
    [InlineData("hair top skirt", "+suit +top2", "hair top2 skirt")] // the skirt remembers its place
    [InlineData("hair suit", "-suit", "hair suit")] // nothing can take its place
    [InlineData("hair suit", "+suit2 -suit2", "hair suit")]
    [InlineData("hair suit hat glasses", "-hat -glasses", "hair suit")]
    [InlineData("hair suit", "+top,top2", "hair top2")] // the later wish wins
    [InlineData("hair suit", "+bob -bob", "suit hair")]
    public void One_thing_makes_room_for_another(string worn, string changes, string after) => Check("hair suit", worn, changes, after);

    /// <summary>Over a leotard everything may be taken off.</summary>
    [Theory]
    [InlineData("hair leotard jacket shorts", "+gown", "hair gown")]
    [InlineData("hair leotard jacket shorts", "+gown -gown", "hair leotard jacket shorts")]
    [InlineData("hair leotard jacket shorts", "+gown +hat -hat -gown", "hair leotard jacket shorts")]
    [InlineData("hair leotard jacket shorts", "-jacket +gown -gown", "hair leotard shorts")]
    [InlineData("hair leotard jacket", "+jacket2 -jacket2", "hair leotard")]
    [InlineData("hair leotard jacket shorts", "+gown +leotard2", "hair leotard2")] // chosen to be seen
    [InlineData("hair leotard jacket shorts", "+gown +jacket2 -jacket2", "hair leotard")]
    public void What_had_to_go_for_a_dress_comes_back(string worn, string changes, string after) => Check("hair leotard", worn, changes, after);

    /// <summary>
    /// For +suit +top2 over top and skirt: the suit sends both away, then top2 sends the suit away
    /// and the skirt returns to the bare place, leaving hair, top2 and skirt.
    /// </summary>
    static void Check(string basics, string worn, string changes, string after)
    {
        var data = Wearing(basics, worn, out var items);
        foreach (var change in changes.Split(' '))
        {
            var ids = change[1..].Split(',');
            // Both ways fill the same leaving. What comes can be more than was asked for, as
            // things pushed out earlier may return.
            var coming = change[0] == '+' ? data.PrepareAddDressItems(ids, out var leaving) : data.PrepareRemoveDressItems(ids, out leaving);
            // What leaves goes first, so that old and new do not lie on one layer together.
            foreach (var item in leaving) data.RemoveDress(item.id);
            foreach (var id in coming) data.AddDress(new(items[id]));
        }
        Assert.Equal(after.Split(' ').Order(), data.GetAllDressIds().Order());
        var covers = data.GetAllDressItems().Select(set => set.ItemHolder.CoverLayer).ToList();
        // A layer held by two things stays in the OR but cancels itself in the XOR: two coats give
        // Top_Coat in one and nothing in the other.
        Assert.Equal(covers.Aggregate((a, b) => a | b), covers.Aggregate((a, b) => a ^ b)); // nothing lies over another
    }
}
