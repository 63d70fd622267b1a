namespace Quorvel;

/// <summary>How the game asks whether she likes it. There is no shop that wants to know: the answer stays with the family.</summary>
public static class QVPRateUs
{
    /// <summary>Where the number of the day is kept from which on she may be asked again.</summary>
    public const string NextTime = "QVPRateUsLaterNextTime";

    const int Week = 7;

    /// <summary>The game's page in a shop. There is none yet.</summary>
    public static string StorePage { get; set; } = "";

    /// <summary>She has tapped a button to say how she likes the game.</summary>
    public static void Button()
    {
        Tell("rateUsButton", shown: true, "rate");
        WebPage.Open(StorePage);
    }

    /// <summary>Asks her, once a week at most.</summary>
    public static void Popup()
    {
        var today = DateOnly.FromDateTime(DateTime.Now).DayNumber;
        // When the clock was set back, a day that lies further off doesn't count.
        var early = QVPlayerPrefs.GetValue(NextTime, 0) - today is > 0 and <= Week;
        var now = !early && VimoRoot.Context?.Find<IRateUsService>()?.ShouldShowRateUs() == true;
        Tell("rateUsPopup", now, "NA");
        if (!now) return;
        QVPlayerPrefs.SetValue(NextTime, today + Week);
        QVPScreens.Open(QVPScreens.Review);
    }

    static void Tell(string what, bool shown, string response) =>
        QVPAnalytics.LogEvent(QVPAnalytics.All, what, new() { ["showrateus"] = shown, ["noInternet"] = false, ["response"] = response }, timed: false, isInternal: true);
}
