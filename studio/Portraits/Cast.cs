using static Studio.Brush.Palette;
using static Studio.Portraits.Person;

namespace Studio.Portraits;

/// <summary>Everybody who is drawn and not modelled, and what each of them looks like.</summary>
static class Cast
{
    /// <summary>Those who speak in stories and at the contest.</summary>
    public static readonly Dictionary<string, Person> Speakers = new()
    {
        ["StoryCaptain"] = new(3, Black, Front.Back, Rear.HighTail, 5, Smile.Grin, Dress.Jacket, Red, White, Extra.Studs, 4),
        ["StoryMean"] = new(1, Blonde, Front.Swept, Rear.Waves, 3, Smile.Cheeky, Dress.HighNeck, Violet, Sun, Extra.Band | Extra.Hoops, -6),
        ["StoryJudge"] = new(6, Black, Front.Back, Rear.Bun, 5, Smile.Closed, Dress.Blazer, Teal, Gold, Extra.Grown | Extra.Hoops | Extra.Lipstick, 2),
        ["StoryBasketball"] = new(5, DarkBrown, Front.Short, Rear.None, 5, Smile.Grin, Dress.Singlet, Coral, White, Extra.Boy, 4),
        ["StoryCharacter"] = new(1, Ginger, Front.Fringe, Rear.Bunches, 2, Smile.Open, Dress.Shirt, Sun, Pink, Extra.Freckles, -4),
        ["StoryKIss"] = new(2, Honey, Front.Parted, Rear.Long, 0, Smile.Closed, Dress.VNeck, Pink, White, Extra.Flower | Extra.Lipstick, 6),
    };

    /// <summary>Small differences of face and eyes that nobody notices and everybody sees.</summary>
    static Person[] Varied(params Person[] people) => [.. people.Select((person, i) => person with { Round = 0.97f + i * 3 % 5 * 0.018f, Eyes = 0.94f + i * 5 % 7 * 0.018f })];

    /// <summary>Numbered from 1 in the leaderboard. Neighbours there should never be taken for each other.</summary>
    public static readonly Person[] Rivals = Varied(
        new(2, Blonde,    Front.Back,   Rear.Bun,       0,  Smile.Open,   Dress.Leotard,  Sky,    White,  Extra.Studs, 3),
        new(5, Black,     Front.Parted, Rear.Plait,     5,  Smile.Closed, Dress.VNeck,    Coral,  Sun,    Extra.Flower, -4),
        new(1, Ginger,    Front.Fringe, Rear.Braids,    3,  Smile.Grin,   Dress.Shirt,    Green,  White,  Extra.Freckles, 4),
        new(7, Black,     Front.Back,   Rear.Puffs,     5,  Smile.Grin,   Dress.HighNeck, Violet, Sun,    Extra.Hoops, -3),
        new(0, Black,     Front.Fringe, Rear.Long,      5,  Smile.Closed, Dress.Leotard,  Red,    White,  Extra.Bow, 3),
        new(3, Brown,     Front.Swept,  Rear.Waves,     2,  Smile.Open,   Dress.Hoodie,   Teal,   Pink,   Extra.None, -4),
        new(6, DarkBrown, Front.Curls,  Rear.CurlyLong, 4,  Smile.Open,   Dress.Leotard,  Sun,    Coral,  Extra.Band, 4),
        new(2, Pale,      Front.Parted, Rear.Bunches,   0,  Smile.Grin,   Dress.Leotard,  Pink,   White,  Extra.Freckles, -4),
        new(4, Teal,      Front.Back,   Rear.Scarf,     5,  Smile.Open,   Dress.HighNeck, Teal,   Sun,    Extra.None, 2),
        new(1, Copper,    Front.Wisps,  Rear.HighTail,  2,  Smile.Cheeky, Dress.Jacket,   Violet, Sky,    Extra.Studs, -5),

        new(5, DarkBrown, Front.Fringe, Rear.Bob,       4,  Smile.Grin,   Dress.Shirt,    Sky,    Sun,    Extra.Glasses, 3),
        new(0, Chestnut,  Front.Swept,  Rear.Tail,      3,  Smile.Open,   Dress.VNeck,    Green,  White,  Extra.Star, -3),
        new(7, DarkBrown, Front.Back,   Rear.Bun,       5,  Smile.Closed, Dress.Leotard,  Coral,  Gold,   Extra.Hoops, 4),
        new(3, Honey,     Front.Parted, Rear.Long,      10, Smile.Grin,   Dress.HighNeck, Violet, White,  Extra.Clips, -4),
        new(2, Black,     Front.Fringe, Rear.TwoBuns,   5,  Smile.Open,   Dress.HighNeck, Red,    Sun,    Extra.None, 4),
        new(1, Blonde,    Front.Swept,  Rear.Braids,    1,  Smile.Closed, Dress.Hoodie,   Pink,   Sky,    Extra.Freckles, -3),
        new(6, Black,     Front.Parted, Rear.HighTail,  5,  Smile.Grin,   Dress.Jacket,   Sun,    Red,    Extra.Studs, 4),
        new(4, Brown,     Front.Curls,  Rear.CurlyLong, 3,  Smile.Open,   Dress.Leotard,  Teal,   White,  Extra.Flower, -4),
        new(0, Ginger,    Front.Back,   Rear.Bun,       2,  Smile.Grin,   Dress.VNeck,    Sky,    Coral,  Extra.Freckles | Extra.Studs, 3),
        new(5, Black,     Front.Swept,  Rear.Waves,     5,  Smile.Cheeky, Dress.Leotard,  Violet, Sun,    Extra.Band, -5),

        new(2, Brown,     Front.Fringe, Rear.Bunches,   4,  Smile.Open,   Dress.Shirt,    Coral,  White,  Extra.None, 4),
        new(7, Black,     Front.Curls,  Rear.Afro,      4,  Smile.Closed, Dress.VNeck,    Green,  Sun,    Extra.Flower, -3),
        new(1, Honey,     Front.Wisps,  Rear.Bun,       8,  Smile.Open,   Dress.HighNeck, Pink,   White,  Extra.Studs, 3),
        new(3, Black,     Front.Parted, Rear.Braids,    5,  Smile.Grin,   Dress.Leotard,  Sun,    Pink,   Extra.Clips, -4),
        new(0, Pale,      Front.Fringe, Rear.Bob,       1,  Smile.Closed, Dress.Jacket,   Red,    White,  Extra.Bow, 4),
        new(6, Violet,    Front.Back,   Rear.Scarf,     4,  Smile.Grin,   Dress.Hoodie,   Violet, White,  Extra.None, -3),
        new(4, DarkBrown, Front.Swept,  Rear.HighTail,  5,  Smile.Open,   Dress.VNeck,    Sky,    Sun,    Extra.Hoops, 4),
        new(2, Copper,    Front.Curls,  Rear.CurlyLong, 2,  Smile.Grin,   Dress.Leotard,  Teal,   Sun,    Extra.Freckles, -4),
        new(5, Black,     Front.Fringe, Rear.Long,      5,  Smile.Open,   Dress.Leotard,  Pink,   White,  Extra.Star, 3),
        new(1, Brown,     Front.Back,   Rear.TwoBuns,   3,  Smile.Cheeky, Dress.Shirt,    Violet, Sun,    Extra.None, -5),

        new(7, DarkBrown, Front.Parted, Rear.Braids,    5,  Smile.Grin,   Dress.Leotard,  Sky,    Sun,    Extra.Beads, 4),
        new(0, Blonde,    Front.Wisps,  Rear.Tail,      0,  Smile.Open,   Dress.VNeck,    Red,    White,  Extra.Band, -4),
        new(3, Chestnut,  Front.Fringe, Rear.Waves,     4,  Smile.Closed, Dress.Hoodie,   Green,  White,  Extra.Glasses, 3),
        new(6, Black,     Front.Back,   Rear.Puffs,     5,  Smile.Open,   Dress.Shirt,    Pink,   Sun,    Extra.Studs, -4),
        new(2, Black,     Front.Swept,  Rear.Bob,       5,  Smile.Grin,   Dress.HighNeck, Teal,   White,  Extra.None, 4),
        new(4, Honey,     Front.Parted, Rear.Bun,       10, Smile.Closed, Dress.Leotard,  Violet, Pink,   Extra.Flower, -3),
        new(1, Ginger,    Front.Swept,  Rear.Long,      3,  Smile.Grin,   Dress.Jacket,   Sky,    Sun,    Extra.Freckles, 4),
        new(5, DarkBrown, Front.Curls,  Rear.Afro,      4,  Smile.Open,   Dress.VNeck,    Coral,  White,  Extra.Hoops, -4),
        new(0, Brown,     Front.Fringe, Rear.Plait,     8,  Smile.Open,   Dress.HighNeck, Sun,    Violet, Extra.Clips, 3),
        new(3, Black,     Front.Back,   Rear.HighTail,  5,  Smile.Cheeky, Dress.Leotard,  Red,    Sun,    Extra.Beauty, -5),

        new(7, Black,     Front.Wisps,  Rear.TwoBuns,   5,  Smile.Grin,   Dress.Hoodie,   Teal,   Coral,  Extra.Studs, 4),
        new(2, Lilac,     Front.Swept,  Rear.Waves,     6,  Smile.Closed, Dress.Leotard,  Violet, White,  Extra.Star, -4),
        new(6, DarkBrown, Front.Fringe, Rear.Bunches,   4,  Smile.Open,   Dress.VNeck,    Green,  Sun,    Extra.None, 3),
        new(1, Pale,      Front.Back,   Rear.Bun,       1,  Smile.Grin,   Dress.VNeck,    Sky,    White,  Extra.Band, -3),
        new(4, Black,     Front.Swept,  Rear.Plait,     5,  Smile.Open,   Dress.Shirt,    Pink,   White,  Extra.Glasses, 4),
        new(0, Copper,    Front.Parted, Rear.Bob,       2,  Smile.Grin,   Dress.Leotard,  Green,  Sun,    Extra.Freckles, -4),
        new(5, Pink,      Front.Back,   Rear.Scarf,     5,  Smile.Closed, Dress.Jacket,   Pink,   Sun,    Extra.None, 3),
        new(3, Brown,     Front.Wisps,  Rear.Braids,    3,  Smile.Open,   Dress.HighNeck, Coral,  White,  Extra.Studs, -4),
        new(2, Blonde,    Front.Curls,  Rear.CurlyLong, 0,  Smile.Grin,   Dress.Shirt,    Violet, Pink,   Extra.Bow, 4),
        new(7, Black,     Front.Fringe, Rear.Bob,       5,  Smile.Open,   Dress.Leotard,  Sun,    Red,    Extra.Hoops, -3));
}
