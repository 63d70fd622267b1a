namespace Game;

/// <summary>What the town knows of a house besides its picture. The sign stands beside the middle of the house's lower edge, where it
/// hides neither a door nor another house's emblem. When she enters, the town is moved by Zoom: -1.5 times the place of the house in
/// studio/Town/House.cs, at most 1190 to the sides and 200 up and down. Door is its threshold, as a place in the town.</summary>
public sealed record TownHouse(Hue Hue, string Emblem, Vector2 Sign, Vector2 Zoom, Vector2 Door)
{
    /// <summary>How many times closer the view is when she stands before a door.</summary>
    public const float Closer = 1.5f;

    /// <summary>The sign with the house's name and emblem. It is small, for the house says by itself what it is.</summary>
    public SceneObject BuildSign(string name)
    {
        var words = Kit.Label(name, Hue, 25, 138, 38).At(19, 2);
        var emblem = Kit.Icon("UI/emblem_" + Emblem, 58).At(-83, 4);
        // Rim and emblem, too, lie over other houses.
        var picture = emblem.Get<Image>()!;
        (picture.Touchable, picture.Shaped) = (true, true);
        var sign = Kit.Picture($"UI/button_{Hue.ToString().ToLowerInvariant()}_small", 184, 42, 20, image => image.Reach = 8).Add(words, emblem);
        sign.Name = "Sign";
        return sign;
    }
}
