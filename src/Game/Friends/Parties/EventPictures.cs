using Quorvel;

namespace Game;

/// A competition's pictures lie at the server. Until one has come, and when it doesn't, the element keeps its look.
static class EventPictures
{
    public static IEnumerator Show(RemotePicture picture, RawImage element)
    {
        yield return picture;
        if (picture.Texture is not { } texture) yield break;
        element.Texture = texture;
        element.Alpha = 1;
        // All of the element, and nothing of the picture out of shape.
        var (wide, high) = (element.Rectangle.Width / element.Rectangle.Height, texture.Width / (float)texture.Height);
        var part = new Vector2(Math.Min(1, wide / high), Math.Min(1, high / wide));
        element.Part = new((Vector2.One - part) / 2, (Vector2.One + part) / 2);
    }
}
