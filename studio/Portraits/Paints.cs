using Game;
using Studio.Toys;
using static Game.VimoMakeupCategory;

namespace Studio.Portraits;

/// Every paint of the make-up table, photographed on a girl who wears it.
static class Paints
{
    //                                     from her head's joint   so high   the tab shows
    static readonly (VimoMakeupCategory Category, Vector2 Place, float High, int Shown)[] windows =
    [
        (Cheek,     new(0.069f, 0.063f), 0.105f, 1),
        (Grease,    new(0.069f, 0.063f), 0.105f, 3),
        (Painting,  new(0.004f, 0.080f), 0.225f, 0),
        (Lipstick,  new(0.003f, 0.030f), 0.085f, 0),
        (Lipgloss,  new(0.003f, 0.030f), 0.085f, 2),
        (Eyeshadow, new(0.055f, 0.122f), 0.095f, 6),
        (Eyeline,   new(0.064f, 0.106f), 0.095f, 2),
        (Eyelash,   new(0.055f, 0.118f), 0.095f, 1),
    ];

    [Makes("icons/paints", Round = 10)]
    static void Make(Output to) => GameWindow.Open(() =>
    {
        var makeup = VimoRoot.GetInstance<IVimoMakeupData>();
        foreach (var (category, place, high, shown) in windows)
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
                using var choice = Choices.Sticker(photo, 80);
                to.Png(item.m_IconPaths[0], choice);
                if (item.m_Index != shown) continue;
                using var plain = Choices.Sticker(photo, 66);
                to.Png(tab.m_IconNormalPath, plain);
                to.Png(tab.m_IconSelectedPath, choice);
            }
            Photographs.Dismiss(girl);
        }
    });
}
