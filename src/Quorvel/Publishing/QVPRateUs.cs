namespace Quorvel;

/// <summary>How the game asks whether she likes it. There is no shop that wants to know: the answer stays with the family.</summary>
public static class QVPRateUs
{
    /// <summary>The game's page in a shop. There is none yet.</summary>
    public static string StorePage { get; set; } = "";

    /// <summary>She has tapped a button to say how she likes the game.</summary>
    public static void Button()
    {
        Tell("rateUsButton", shown: true, "rate");
        WebPage.Open(StorePage);
    }

    /// <summary>Asks her, if it isn't too early to ask again.</summary>
    public static void Popup()
    {
        var now = VimoRoot.Context?.Find<IRateUsService>()?.ShouldShowRateUs() == true;
        Tell("rateUsPopup", now, "NA");
        if (now) QVPScreens.Open(QVPScreens.Review);
    }

    static void Tell(string what, bool shown, string response) =>
        QVPAnalytics.LogEvent(QVPAnalytics.All, what, new() { ["showrateus"] = shown, ["noInternet"] = false, ["response"] = response }, timed: false, isInternal: true);
}
