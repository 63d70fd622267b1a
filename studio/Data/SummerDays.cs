/*
 * Fills a table with one gift for each day of the listed weeks and writes it as indented JSON.
 * Make walks weeks and days, both counted from 1; the length of weeks decides how many weeks there
 * are.
 */
using Game;

namespace Studio.Data;

/// <summary>Eight weeks on the beach. Six days a week bring her new fans, a few more each day and each week; the seventh brings a thing.</summary>
static class SummerDays
{
    /// <summary>
    /// The order is the calendar: week n gives the entry at n - 1, so moving a line moves its thing
    /// to another week.
    /// </summary>
    static readonly (string Thing, string Why)[] weeks =
    [
        ("skirts_011_001",      "the prettiest at first sight, worn at once"),
        ("accessories_011_001", "sunglasses: seen on her face everywhere"),
        ("tight_011_001",       "goes with the skirt"),
        ("hair_color_022",      "half-time: a new her"),
        ("jacket_011_001",      "evenings get cooler"),
        ("painting_011",        "a butterfly for her face"),
        ("hair_002",            "a new cut is the greatest change"),
        ("leotards_024_001",    "the rainbow leotard: the summer in one thing"),
    ];

    [Makes("days/summer")]
    static void Make(Output to)
    {
        var table = new XKRSummerBeachConfigData();
        // Fans grow by 50 a day and 50 a week: week 1 runs from 50 * 2 + 50 = 150 on day 1 to 400
        // on day 6, week 8 from 500 to 750.
        for (var week = 1; week <= weeks.Length; week++)
            for (var day = 1; day <= XKRSummerBeachConfigData.DaysOfWeek; day++)
                table.SummerBeachBoune.Add(new()
                {
                    Week = week,
                    Day = day,
                    Bounes = day < XKRSummerBeachConfigData.DaysOfWeek
                        ? new() { Count = 50 * (week + 1) + 50 * day, BouneType = "Fans" }
                        : new() { Count = 1, BouneType = "Item", BouneName = weeks[week - 1].Thing },
                });
        to.Text("xkr/summerbeach_event_config.json", RecordJson.To(table, pretty: true) + "\n");
    }
}
