/*
 * Builds a cloth and a pole as one object under the girl and moves it to her right hand late in
 * each frame. Give makes and connects the parts; Show can then be called again to change the
 * picture on the same cloth.
 */
namespace Game;

/// <summary>A flag on a short pole that she waves.</summary>
public sealed class FlagInHand : Component
{
    const float Wide = 0.46f, High = 0.31f, Pole = 0.54f;

    Material cloth = null!;

    public static FlagInHand Give(VimoRoleEntity her, string icon)
    {
        var cloth = new Material("cloth") { TwoSided = true };
        var flag = new SceneObject("Cloth")
            .With<MeshRenderer>(renderer => renderer.SharedMaterials = [cloth])
            .With<Flag>(wave => wave.Size = new(Wide, High))
            .At(0.008f, Pole - High / 2, 0);
        var pole = new SceneObject("Pole").With<SpaceSprite>(stick =>
        {
            stick.Texture = Textures.White;
            stick.Width = 0.016f;
            stick.Height = Pole;
            stick.Queue = 2000;
        }).At(0, Pole / 2 - 0.06f, 0);
        var whole = new SceneObject("FlagInHand", pole, flag);
        whole.Add<FlagInHand>(held => held.cloth = cloth);
        whole.Enter(her.Object);
        // The bone is looked up and the picture shown once the object is hers and has its cloth.
        whole.Get<FlagInHand>()!.hand = her.Bone("R Hand");
        whole.Get<FlagInHand>()!.Show(icon);
        return whole.Get<FlagInHand>()!;
    }

    SceneObject? hand;

    public void Show(string icon)
    {
        cloth.MainTexture = ResourceManager.Load<Picture>(icon);
        Object.GrowFrom(0.2f, 0.35f).With(Ease.OutBack);
    }

    /// <summary>The pole stays nearly upright, whatever the hand does.</summary>
    protected override void OnLateUpdate()
    {
        if (hand == null) return;
        Object.Position = hand.Position + hand.Up * -0.02f;
        // The lean follows the hand's sideways distance from her: 0 gives 8 degrees, 0.1 gives 2,
        // and from 0.55 on it stays at -25.
        Object.Angles = new(0, 180, Math.Clamp((hand.Position.X - Object.Parent!.Position.X) * -60 + 8, -25, 25));
    }
}
