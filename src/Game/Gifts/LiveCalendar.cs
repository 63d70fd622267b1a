namespace Game;

/// <summary>What happens once a day goes by the calendar of this computer.</summary>
public static class LiveCalendar
{
    /// <summary>How many days the calendar is ahead of this computer's: developers and tests turn its pages.</summary>
    public static int DaysAhead { get; set; }

    /// <summary>The hour of the day, from 0 to 23. Setting it stops the clock.</summary>
    public static int Hour { get => stopped ?? DateTime.Now.Hour; set => stopped = value; }
    static int? stopped;

    /// <summary>The ending that the names of this hour's pictures have: none by day.</summary>
    public static string Light => Hour switch { >= 17 and < 20 => "_evening", >= 20 or < 6 => "_night", _ => "" };

    /// <summary>Until her first show is over she has to find her way, and finds it best by day.</summary>
    public static string LightFor(GameRecordStateModel record) => record.ShowCompleteTimes == 0 ? "" : Light;

    /// <summary>The day by which gifts and prizes go. Setting it keeps that day over midnight.</summary>
    public static DateTime Today { get => (kept ?? DateTime.Today).AddDays(DaysAhead); set => kept = value; }
    static DateTime? kept;

    /// <summary>Whoever set the clock back has a day in the record that is still to come. It becomes today, so that she waits a day at
    /// most. True when something had to be changed.</summary>
    public static bool PutRight(ref DateTime day)
    {
        if (day <= Today) return false;
        day = Today;
        return true;
    }
}
