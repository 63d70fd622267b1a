/*
 * Gives each kind of decoration its shelf template, its grid and the paths of its numbered
 * pictures. The extension methods read these from one table through Of, which takes the enum's
 * value as the row's index. GetCounts tries icon paths from 1 upwards and stops at the first that
 * is missing, so an item's number is also the end of its file's name.
 */
namespace Game;

/// <summary>What a cover can be decorated with.</summary>
public enum CoverEditCategory { BG, Sticker, Dec, Cover }

/// <summary>
/// The rows stand in the enum's order, so a new member needs its row at the same position.
/// </summary>
public static class CoverCategoryExtensions
{
    //                                                      on the shelf            in the middle, its icon, its picture       left bottom right top     a place          between
    static readonly (string, bool, string, string, GridInfo)[] all =
    [
        /* BG      */                                      ("normale_clickbutton",  false, "icon/",        "Pic/",       new(new(40, 50, 0, 50), new(122, 86),  new(0, 60))),
        /* Sticker */                                      ("sticker_button",       true,  "icon/Sticker", "Pic/",       new(new(34, 30, 0, 30), new(134, 120), new(0, 50))),
        /* Dec     */                                      ("normale_clickbutton",  false, "icon/style",   "Pic/style",  new(new(-4, 40, 0, 40), new(200, 220), new(0, 10))),
        /* Cover   */                                      ("normale_clickbutton",  false, "icon/cover",   "Pic/cover",  new(new(-4, 40, 0, 40), new(200, 220), new(0, 10))),
    ];

    /// <summary>
    /// A value outside the enum gets an empty template and bare paths instead of an index error.
    /// </summary>
    static (string Template, bool Native, string Icon, string Picture, GridInfo Grid) Of(CoverEditCategory category) =>
        Enum.IsDefined(category) ? all[(int)category] : ("", false, "icon/", "Pic/", new(new(0, 25, 0, 25), new(200, 60), new(0, 40)));

    /// <summary>As many as lie in content/icon, numbered without a gap.</summary>
    public static int GetCounts(this CoverEditCategory category) => !Enum.IsDefined(category) ? 0 :
        Enumerable.Range(1, int.MaxValue).TakeWhile(n => Resources.Exists<Sprite>(category.GetItemSpritePath(n))).Count();

    public static string GetItemTemplate(this CoverEditCategory category) => Of(category).Template;
    public static bool needNativeSize(this CoverEditCategory category) => Of(category).Native;
    public static GridInfo GetGridInfo(this CoverEditCategory category) => Of(category).Grid;

    // Counted from 1.
    public static string GetItemSpritePath(this CoverEditCategory category, int n) => $"{Of(category).Icon}_{n}";
    /// <summary>
    /// Dec with n = 3 gives Pic/style_3, beside the icon icon/style_3. GetCounts looks for icons
    /// alone, so each needs a picture of the same number.
    /// </summary>
    public static string GetItemPicPath(this CoverEditCategory category, int n) => $"{Of(category).Picture}_{n}";
}
