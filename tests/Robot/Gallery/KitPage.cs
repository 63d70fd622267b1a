/*
 * Builds a single still screen from the kit's pieces, so that their look can be judged side by
 * side. A table of seven rows is made first and then placed inside the large panel, while the
 * smaller pieces stand to its right. Nothing here answers a click.
 */
using Game;

namespace Robot;

/// <summary>Every piece of the kit once, put together as a screen would.</summary>
static class KitPage
{
    [Scene("gallery/kit")]
    static IEnumerable<SceneObject> Build()
    {
        var table = Kit.Table(690, 390);
        // Places 1 to 3 get a picture and 4 to 7 a number, and the third row is marked as the
        // player's own. The points fall by 520 a row, from 15 240 down to 12 120, with a space put
        // where the number format writes a comma.
        for (var place = 1; place <= 7; place++)
            table.Holding(Kit.Row(640, own: place == 3,
                (place < 4 ? Kit.Picture($"ico_top{place}") : Kit.Words($"{place}", 30, 60)).At(-275, 0),
                Kit.Picture("UI/avatar_back_sky", 50, 50).At(-200, 0), Kit.Picture("UI/avatar_pink", 66, 66).At(-200, 0),
                Kit.Words("Aiko", 30, 220, more: words => words.Align = new(0, 0.5f)).At(-45, 0),
                Kit.Words($"{15_760 - place * 520:N0}".Replace(',', ' '), 30, 140, more: words => words.Align = new(1, 0.5f)).At(165, 0),
                Kit.Picture("UI/star", 46, 46).At(285, 0)));
        // The filled ground and the faint rays come first, as the backing for the rest. The
        // panel's parts are placed relative to the panel, the loose pieces relative to the middle
        // of the screen.
        yield return Kit.Screen(
            new SceneObject("Ground").With<Rectangle>(part => part.Fill()).With<Image>(image => image.Color = Color.Hex("#9D79D6")),
            Kit.Picture("UI/rays", 1700, 1700, more: image => image.Color = Color.White.WithAlpha(0.2f)),
            Kit.Corner(0.5f, 0.5f,
                Kit.Panel(Hue.Violet, 740, 640).Add(Kit.Ribbon("txt_go", wide: true).At(0, 318), Kit.RoundButton("close").At(366, 304),
                    table.At(0, 35),
                    Kit.SideButton("txt_later", size: ButtonSize.Small).At(-160, -240), Kit.GoButton("txt_play", width: 270, sign: "play").At(110, -240)).At(-140, -20),
                Kit.Bubble("txt_cool", 280, 90).At(450, 290), Kit.Bar(290, Hue.Pink, 0.6f).At(450, 170), Kit.Field("txt_name_hint", 290).At(450, 105),
                Kit.Stars(2, size: 70).At(450, 30),
                Kit.Item("UI/emblem_dress").At(330, -75), Kit.Item("UI/emblem_lipstick").Lockable().At(450, -75), Kit.Item("UI/emblem_bottle").At(570, -75),
                Kit.Button(Hue.Pink, "txt_play", size: ButtonSize.Large).At(450, -205), Kit.Purse("UI/coin", "1 280", 290).At(450, -310)));
    }
}
