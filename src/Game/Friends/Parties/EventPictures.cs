namespace Game;

/// <summary>Fetches a competition's pictures from the server. Until one has come, and when it doesn't, the element keeps its look.</summary>
static class EventPictures
{
    public static IEnumerator Show(RemotePicture picture, RawImage element)
    {
        yield return picture;
        if (picture.Texture is { } texture) Put(texture, element);
    }

    /// <summary>Puts a picture on an element, which it fills without being stretched. What has stood there in its place goes.</summary>
    public static void Put(Texture texture, RawImage element)
    {
        element.Texture = texture;
        element.Alpha = 1;
        foreach (var standIn in element.Object.ChildSpan) standIn.Active = false;
        var (wide, high) = (element.Rectangle.Width / element.Rectangle.Height, texture.Width / (float)texture.Height);
        var part = new Vector2(Math.Min(1, wide / high), Math.Min(1, high / wide));
        // Faces are in the upper half.
        var corner = (Vector2.One - part) * new Vector2(0.5f, 0.8f);
        element.Part = new(corner, corner + part);
    }
}
