namespace Quorvel;

/// How the game asks whether she likes it. There is no shop that wants to know: the answer stays with the family.
public static class QVPRateUs
{
    /// The game's page in a shop. There is none yet.
    public static string StorePage { get; set; } = "";

    /// She has tapped a button to say how she likes the game.
    public static void Button()
    {
        Tell("rateUsButton", shown: true, "rate");
        WebPage.Open(StorePage);
    }

    /// Asks her, if it isn't too early to ask again.
    public static void Popup()
    {
        var now = VimoRoot.Context?.Find<IRateUsService>()?.ShouldShowRateUs() == true;
        Tell("rateUsPopup", now, "NA");
        if (now) QVPScreens.Open(QVPScreens.Review);
    }

    static void Tell(string what, bool shown, string response) =>
        QVPAnalytics.LogEvent(QVPAnalytics.All, what, new() { ["showrateus"] = shown, ["noInternet"] = false, ["response"] = response }, timed: false, isInternal: true);
}
