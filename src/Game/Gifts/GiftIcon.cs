namespace Game;

/// <summary>The picture of a gift: the thing, or a colour with its tool.</summary>
public sealed class GiftIcon : Component
{
    const float Size = 100;

    SceneObject pictures = null!;

    /// <summary>The template for gifts that name no other.</summary>
    public const string Plain = "DailySignIn/item/Thing";

    [Template(Plain)]
    static SceneObject Thing() => Build(Kit.Picture("UI/white", Size, Size));

    [Template("DailySignIn/item/Tool")]
    static SceneObject Tool() => Build(Kit.Picture("UI/white", Size * 0.84f, Size * 0.84f).At(-12, 8), Kit.Picture("UI/white", Size * 0.62f, Size * 0.62f).At(24, -20));

    static SceneObject Build(params SceneObject[] images) =>
        new SceneObject("Icon").WithLight(Size).With<GiftIcon>(icon => icon.Object.Add(new SceneObject("Pictures", images).Is(out icon.pictures)));

    public Image[] Images => [.. pictures.Children.Select(picture => picture.Get<Image>()!)];

    /// <summary>Makes the picture so large and puts its foot on the icon's place.</summary>
    public void Stand(float size)
    {
        // Slippers are flat, and don't float.
        var high = pictures.Children is [var only] && only.Get<Image>()!.Sprite is { } sprite ? Math.Min(sprite.Size.Y / sprite.Size.X, 1) : 1;
        pictures.LocalScale = new(size / Size);
        pictures.At(0, size * high / 2 - 5);
    }

    /// <summary>Moves the picture's middle onto the icon's place, for its way through the air.</summary>
    public void Rise() => pictures.MoveTo(Vector3.Zero, 0.3f);
}
