using Engine;

namespace Studio.Wardrobe;

/// One thing to wear, under the name by which the game knows it.
sealed record Item(string Id, Garment Garment)
{
    /// Which of her layers it takes, where that differs from its kind's.
    public string Covers { get; init; } = "";

    /// Not offered in the dressing room: presents, costumes, what the doctor gives her.
    public bool Hidden { get; init; }

    /// Rivals may wear it in a contest.
    public bool Sport { get; init; }

    /// Cut for a grown-up.
    public bool Adult { get; init; }

    public View View { get; init; } = new();

    public string Path => "Wardrobe/" + Id;
    public string Icon => "Wardrobe/Icons/" + Id;
}

/// A kind of things to wear, with the layers they take.
sealed record Kind(string Id, string Layer, bool Main, Item[] Items);
