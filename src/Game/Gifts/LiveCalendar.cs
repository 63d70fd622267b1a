namespace Game;

/// What happens once a day goes by the calendar of this computer.
public static class LiveCalendar
{
    /// Developers and tests turn its pages.
    public static int DaysAhead { get; set; }

    /// Who sets it has stopped the clock.
    public static int Hour { get => stopped ?? DateTime.Now.Hour; set => stopped = value; }
    static int? stopped;

    public static DateTime Today => DateTime.Today.AddDays(DaysAhead);

    /// Whoever set the clock back has a day in the record that is still to come. It becomes today, so that she waits a day at
    /// most. True when something had to be changed.
    public static bool PutRight(ref DateTime day)
    {
        if (day <= Today) return false;
        day = Today;
        return true;
    }
}
