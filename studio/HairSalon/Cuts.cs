using Game;
using Studio.Brush;
using Studio.Portraits;
using Studio.Toys;

namespace Studio.HairSalon;

/// <summary>Every haircut, photographed in the colour in which it is made. Each of the four girls shows her own and another one.</summary>
static class Cuts
{
    static readonly GameRoleID[] models =
    [
        GameRoleID.Ava, GameRoleID.Ava, GameRoleID.Judi, GameRoleID.Cate, GameRoleID.Ava,
        GameRoleID.Mary, GameRoleID.Judi, GameRoleID.Cate, GameRoleID.Mary,
    ];

    [Makes("icons/haircuts", Round = 10, OneByOne = true)]
    static void Make(Output to) => GameWindow.Open(() =>
    {
        for (var cut = 1; cut <= HairSalonData.LastCut; cut++)
        {
            if (!to.Wants($"item/hair_{cut:D3}")) continue;
            // A tail would hide behind her neck.
            var girl = Photographs.Call(models[cut - 1], cut == 1 ? -40 : 20, "face_happylook", 0.5f);
            // She holds her head upright, or braids would hang aslant.
            var up = Vector3.Transform(Vector3.UnitY, girl.Head.Rotation);
            girl.Object.Rotation = Motion.Body.Shortest(up, Vector3.UnitY) * girl.Object.Rotation;
            // A head alone shows the cut best.
            foreach (var worn in girl.Dress.GetAllDressItems())
                if (!worn.ItemHolder.id.Contains("head") && worn.ItemHolder.Category?.id != "hair") worn.IsActive = false;
            girl.Dress.AddDressItem(HairSalonData.CutId(cut));
            // Her own may be dyed.
            girl.Dress.ResetDressItem([HairSalonData.CutId(cut)]);
            for (var i = 0; i < 5; i++) Engine.Window.Frame();
            using var photo = Photographs.Take(girl, new(0, 0.05f), 0.66f, 792, ownShadow: false);
            Photographs.Dismiss(girl);
            using var head = Picture.Trim(photo);
            using var icon = Picture.Centred(110, canvas => canvas.Sticker(() => canvas.Photo(head, 84), 3));
            to.Png($"item/hair_{cut:D3}", icon);
        }
    });
}
