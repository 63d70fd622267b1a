using Game;
using Studio.Toys;
using static Game.VimoMakeupCategory;

namespace Studio.Portraits;

/// The paints whose form tells more than their colour, photographed on a girl who wears them.
static class Paints
{
    //                                    from her head's joint   so high
    static readonly (VimoMakeupCategory Category, Vector2 Place, float High)[] windows =
    [
        (Grease,   new(0.077f, 0.058f), 0.050f),
        (Painting, new(0.004f, 0.085f), 0.200f),
    ];

    [Makes("icons/paints", Round = 10)]
    static void Make(Output to) => GameWindow.Open(() =>
    {
        var makeup = VimoRoot.GetInstance<IVimoMakeupData>();
        foreach (var (category, place, high) in windows)
        {
            var girl = Photographs.Call(GameRoleID.Ava, 0, "face_standby", 0.95f);
            var face = girl.Body.GetRenderer(VimoRoleRendererID.Head)!.Material!;
            var tab = makeup.GetCategoryData(category)!;
            foreach (var item in makeup.GetItemList(category)!)
            {
                face.Set("_LayerTex1", null);
                face.Set("_LayerTex2", null);
                ShapingRoleData.SetAllMakeupData(girl, makeup, [new() { m_CurMakeupCategory = category, m_Index = item.m_Index }]);
                Engine.Window.Frame();
                using var photo = Photographs.Take(girl, place, high, 640);
                using var choice = Choices.Sticker(photo, 80, room: 28);
                to.Png(item.m_IconPaths[0], choice);
                // Its tab shows the first of them; the other tabs show tools.
                if (category != Painting || item.m_Index > 0) continue;
                to.Png(tab.m_IconNormalPath, choice);
                to.Png(tab.m_IconSelectedPath, choice);
            }
            Photographs.Dismiss(girl);
        }
    });
}
