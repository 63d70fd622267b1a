/*
 * Photographs each child in the game's window and writes one sheet for each, with a row of waving
 * and a row of cheering.
 */
using Studio.Toys;
using static Studio.Town.Townsfolk;

namespace Studio.Seaside;

/// <summary>Children on the beach who become her fans: six moments of waving, then six of cheering.</summary>
static class Fans
{
    const int Moments = 6;

    /// <summary>
    /// The place in this list gives the file its number, fan_1 to fan_11, so a child put in between
    /// renames all that follow.
    /// </summary>
    static readonly Person[] people =
    [
        new(Who.Girl, 5, 3, 0, "", "", "hair_003_001", "leotards_006_001", "tshirt_007_001", "shorts_003_001"),
        new(Who.Girl, 1, 4, 5, "", "", "hair_004_001", "leotards_006_001", "tshirt_001_001", "shorts_002_001"),
        new(Who.Girl, 6, 5, 1, "", "", "hair_011_001", "summer_003_001"),
        new(Who.Girl, 2, 0, 6, "", "", "hair_007_001", "leotards_006_001", "tshirt_008_001", "skirts_002_001"),
        new(Who.Girl, 0, 2, 3, "", "", "hair_005_001", "summer_004_001", "accessories_013_001"),
        new(Who.Girl, 4, 5, 1, "", "", "hair_006_001", "leotards_006_001", "tshirt_004_001", "shorts_001_001"),
        new(Who.Girl, 3, 1, 2, "", "", "hair_008_001", "leotards_006_001", "skirts_007_001", "tshirt_003_001"),
        new(Who.Girl, 7, 3, 0, "", "", "hair_009_001", "leotards_006_001", "tshirt_002_001", "skirts_005_001"),
        new(Who.Girl, 1, 0, 4, "", "", "hair_001_001", "summer_002_001"),
        new(Who.Girl, 5, 1, 6, "", "", "hair_010_001", "leotards_006_001", "tshirt_006_001", "skirts_003_001"),
        new(Who.Girl, 3, 4, 2, "", "", "hair_002_001", "leotards_006_001", "tshirt_005_001", "shorts_001_001"),
    ];

    /// <summary>
    /// Program finishes the chosen jobs of all lower rounds before this one starts.
    /// </summary>
    [Makes("seaside/fans", Round = 8)]
    static void Photograph(Output to) => GameWindow.Open(() =>
    {
        for (var i = 0; i < people.Length; i++)
        {
            // The share of the animation grows by a sixth of its span: waving runs 0.2, 0.3 up to
            // 0.7, cheering 0.1 up to about 0.77. The upper ends, 0.8 and 0.9, aren't reached.
            using var sheet = Sheet(people[i], 216, 2.1f, 0.92f, 2, Moments, (girl, row, moment) =>
            {
                if (row == 0) Play(girl, "face_hi", 0.2f + (0.8f - 0.2f) * moment / Moments);
                else Play(girl, "gym_win", 0.1f + (0.9f - 0.1f) * moment / Moments);
            });
            to.Png($"Seaside/fan_{i + 1}", sheet);
        }
    });
}
