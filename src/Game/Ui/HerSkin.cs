namespace Game;

/// <summary>Knows the player's girl.</summary>
public interface IHerSkin
{
    /// <summary>The number of her skin's colour.</summary>
    int Skin { get; }
}

/// <summary>Some things are painted in each colour of skin, with its number at the end of the name: hands, and children on cards.</summary>
public static class HerSkin
{
    const int Colors = 8;

    /// <summary>The picture in her colour. Those of others, 1 to 7, are all different from hers and from each other.</summary>
    public static string Of(string path, int other = 0) => $"{path}_{((VimoRoot.Context?.Find<IHerSkin>()?.Skin ?? 0) + 3 * other) % Colors}";
}
