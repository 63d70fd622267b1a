using Game;

namespace Robot;

/// <summary>Who wears anything that is seen is there herself, in each room and on every little stage: no hair hovers without a head.</summary>
static class Whole
{
    public static void Listen()
    {
        foreach (var girl in Scenes.FindParts<VimoRoleEntity>())
            if (girl.IsReady && girl.Dress.GetAllDressItems().Find(worn => worn.ItemRenderers.Exists(IsSeen)) is { } worn)
                Player.Expect(IsSeen(girl.Body.GetRenderer(VimoRoleRendererID.Head)) && IsSeen(girl.Body.GetRenderer(VimoRoleRendererID.Body)),
                    $"{worn.ItemHolder.id} hovers in the air, and {girl.Object.Name} isn't there.");
    }

    static bool IsSeen(SkinnedRenderer? part) => part is { Enabled: true, Object.ActiveInScene: true };
}
