using Game;
using SkiaSharp;
using Studio.Toys;
using static Game.VimoMakeupCategory;

namespace Studio.Portraits;

/// <summary>The paints whose form tells more than their colour, photographed on the four girls by turns.</summary>
static class Paints
{
    //                                    from her head's joint   so high  turned
    static readonly (VimoMakeupCategory Category, Vector2 Place, float High, float Turn)[] windows =
    [
        (Grease,   new(0.031f, 0.060f), 0.050f, 24),
        (Painting, new(0.004f, 0.085f), 0.200f,  0),
    ];

    /// <summary>The shelf has two columns: fair and dark faces in both.</summary>
    static readonly GameRoleID[] models = [GameRoleID.Ava, GameRoleID.Mary, GameRoleID.Cate, GameRoleID.Judi];

    [Makes("icons/paints", Round = 10)]
    static void Make(Output to) => GameWindow.Open(() =>
    {
        var makeup = VimoRoot.GetInstance<IVimoMakeupData>();
        foreach (var (category, place, high, turn) in windows)
        {
            var photos = new List<SKBitmap>();
            foreach (var item in makeup.GetItemList(category)!)
            {
                var girl = Photographs.Call(models[item.m_Index % models.Length], turn, "face_standby", 0.95f);
                ShapingRoleData.SetAllMakeupData(girl, makeup, [new() { m_CurMakeupCategory = category, m_Index = item.m_Index }]);
                Engine.Window.Frame();
                photos.Add(Photographs.Take(girl, place, high, 640));
                Photographs.Dismiss(girl);
                using var choice = Choices.Sticker(photos[^1], 80, room: 28);
                to.Png(item.m_IconPaths[0], choice);
            }
            // The tab of painted faces shows two of them; the other tabs show tools.
            if (category != Painting) continue;
            var tab = makeup.GetCategoryData(category)!;
            using var sign = Choices.Two(photos[0], photos[1]);
            to.Png(tab.m_IconNormalPath, sign);
            to.Png(tab.m_IconSelectedPath, sign);
        }
    });
}
