namespace Quorvel;

/// <summary>Lets an image show a sprite by its path.</summary>
public static class VimoSprite
{
    /// <summary>The image keeps what it shows when there is no such sprite.</summary>
    public static void SetSprite(Image image, string name, bool nativeSize = false)
    {
        if (ResourceManager.Load<Sprite>(name) is not { } sprite)
        {
            Log.Error(name + " : not sprite");
            return;
        }
        image.Sprite = sprite;
        if (nativeSize) image.TakeNativeSize();
    }

    public static void SetSpriteWithRealPath(Image image, string path, bool nativeSize = false) => SetSprite(image, path, nativeSize);
}
