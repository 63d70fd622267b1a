namespace Game;

/// <summary>Photographs of the player's girl as she looked when the town saw her last, for every room that shows her face.</summary>
public static class CharacterAvatar
{
    const string m_CharacterAvatarImagePath = "characterAvatarImage_portrait",
        m_CharacterAvatarImagePathForBig = "characterAvatarImageBig_portrait",
        m_CharacterAvatarImagePathForSmall = "characterAvatarImageSamll_portrait";

    // From far away with a narrow lens her nose stays small. So high is the picture there, in metres.
    const float Away = 6, Seen = 0.43f;

    /// <summary>From the head's joint up to the middle of her face, and how much of the way to the camera a head turns that looks
    /// elsewhere.</summary>
    const float FaceAbove = 0.085f, TurnsToUs = 0.75f;

    /// <summary>The pictures shown are larger than they must be, for windows of many pixels.</summary>
    const int Pixels = 220, SmallPixels = 80;

    /// <summary>Takes new photographs of her. She must be there and hold still, with nothing else near her. Without a window the last ones
    /// stay.</summary>
    public static void TakeCharacterAvatarImage(VimoRoleEntity girl)
    {
        if (!Window.IsOpen) return;
        var big = Photograph(girl, Pixels);
        Quorvel.KeptPictures.Keep(m_CharacterAvatarImagePath, new Dictionary<string, Picture?>
        {
            [m_CharacterAvatarImagePathForBig] = big,
            [m_CharacterAvatarImagePath] = CutRound(big),
            [m_CharacterAvatarImagePathForSmall] = CutRound(Photograph(girl, SmallPixels)),
        });
    }

    /// <summary>Photographs the face of a girl who stands facing z. Her head is turned to the camera, or a shy or proud pose would hide
    /// half of it.</summary>
    public static Picture Photograph(VimoRoleEntity girl, int pixels)
    {
        var head = girl.Head;
        var held = head.LocalRotation;
        head.Rotation = Quaternion.Slerp(head.Rotation, Quaternion.Identity, TurnsToUs);
        var face = head.ToWorld(new(0, FaceAbove, 0));
        var picture = Camera.Photograph(face + new Vector3(0, 0.05f * Away, Away), face, Seen, pixels);
        head.LocalRotation = held;
        return picture;
    }

    /// <summary>Cuts a round picture out of a square one: it is clear outside the circle.</summary>
    public static Picture CutRound(Picture picture)
    {
        var (round, half) = (picture.Copy(), new Vector2(picture.Width, picture.Height) / 2);
        for (var y = 0; y < round.Height; y++)
            for (var x = 0; x < round.Width; x++)
                if (Vector2.DistanceSquared(half, new(x, y)) > half.X * half.X) round[x, y] &= 0x00FFFFFF;
        return round;
    }

    // Each answers whether there is a photograph; without one the image stays as it is.
    public static bool SetAvatarImage(Image image, float size = 84) => ProcessDownloadImage(m_CharacterAvatarImagePath, image, size);
    public static bool SetBigAvatarImage(Image image, float size = 220) => ProcessDownloadImage(m_CharacterAvatarImagePathForBig, image, size);
    public static bool SetSmallAvatarImage(Image image, float size = 36) => ProcessDownloadImage(m_CharacterAvatarImagePathForSmall, image, size);

    /// <summary>Puts a kept photograph on an image.</summary>
    static bool ProcessDownloadImage(string name, Image image, float size)
    {
        if (VXShot.Load(VXShot.GetTexturePersistentDataPath(name)) is not { } picture) return false;
        image.Sprite = Sprite.From(picture);
        image.Rectangle.Size = new(size);
        return true;
    }
}
