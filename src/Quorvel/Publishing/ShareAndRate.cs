/*
 * Gives the game two doors, one for sharing a picture and one for asking whether she likes the
 * game, each with an implementation that only writes to the log. Code that holds one of the null
 * services can call it like a real one: nothing is shared or shown, and each question about rating
 * is answered with no.
 */
namespace Quorvel;

public interface IShareService
{
    void Init();
    void ShareWithImage(string subject, string body, string storeAddress, string headline);

    /// <summary>True where another program takes pictures to share. A desktop has none.</summary>
    bool TakesPictures => false;
}

public sealed class NullShareServiceProvider : IShareService
{
    public void Init() => Log.Info("NullShareServiceProvider - Initialisaion complete");
    public void ShareWithImage(string subject, string body, string storeAddress, string headline) => Log.Info("NullShareServiceProvider - Sharing an image");
}

public enum RateUsDialogResult { Rate, Later, Close }

/// <summary>When to ask whether she likes the game.</summary>
public interface IRateUsService
{
    bool SmallSatisfactionPointReached();
    bool LargeSatisfactionPointReached();
    bool ShouldShowRateUs();
    void Show(bool userAction);
    void DialogResultEvent(RateUsDialogResult result, bool neverShow, bool userAction);
    void SetActive(bool active);
}

public sealed class NullRateUsService : IRateUsService
{
    public bool SmallSatisfactionPointReached() => No(nameof(SmallSatisfactionPointReached));
    public bool LargeSatisfactionPointReached() => No(nameof(LargeSatisfactionPointReached));
    public bool ShouldShowRateUs() => No(nameof(ShouldShowRateUs));
    public void Show(bool userAction) => No(nameof(Show));
    public void DialogResultEvent(RateUsDialogResult result, bool neverShow, bool userAction) => Log.Info("Obsolete function call");
    public void SetActive(bool active) => No(nameof(SetActive));

    /// <summary>
    /// Logs the name of the method that was called and answers false. Void methods such as Show go
    /// through it as well, and there the false is dropped.
    /// </summary>
    static bool No(string asked)
    {
        Log.Info($"{nameof(NullRateUsService)} : {asked}");
        return false;
    }
}
