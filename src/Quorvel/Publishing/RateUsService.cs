using System.Globalization;

namespace Quorvel;

/// <summary>Asks at most every three minutes, and never again after a no. There is one for the whole game, and it remembers both from
/// one day to the next.</summary>
public sealed class RateUsService : IRateUsService
{
    public const string PLAYER_PREFS_NEVER = "QVPRateUsNeverShow";
    const string Points = "satisfactionPoints", Version = "lastUpdatedVersion", Displayed = "lastDisplayed";

    const int _satisfactionPointsThreshold = 0;

    /// <summary>Minutes.</summary>
    const int _coolDown = 3;

    int _satisfactionPoints;
    bool _neverShow = QVPlayerPrefs.GetValue(PLAYER_PREFS_NEVER, false);
    DateTime _lastDisplayed = DateTime.TryParse(QVPlayerPrefs.GetValue(Displayed, ""), CultureInfo.InvariantCulture, out var day) ? day : DateTime.MinValue;
    bool serviceActive = true;

    /// <summary>Tests turn the clock.</summary>
    public Func<DateTime> Now = () => DateTime.Now;

    public void SetActive(bool active) => serviceActive = active;

    // ------------------------------------------------------------------ whether to ask

    public bool ShouldShowRateUs() => serviceActive && ShouldShow(resetPoints: true);

    /// <summary>She is not to be asked now.</summary>
    public bool NeverShow => !ShouldShowRateUs();

    /// <summary>To be called when something went well. True when she should now be asked whether she likes the game.</summary>
    public bool SmallSatisfactionPointReached()
    {
        UpdateInfo();
        _satisfactionPoints++;
        return ShouldShow(resetPoints: false);
    }

    /// <summary>To be called when something went very well. True when she should now be asked whether she likes the game.</summary>
    public bool LargeSatisfactionPointReached()
    {
        UpdateInfo();
        _satisfactionPoints = _satisfactionPointsThreshold + 1;
        return ShouldShow(resetPoints: false);
    }

    /// <summary>With a new version the counting begins anew.</summary>
    void UpdateInfo()
    {
        var current = int.Parse(ApplicationInfo.Version.Replace(".", ""), CultureInfo.InvariantCulture);
        if (QVPlayerPrefs.GetValue(Version, -1) >= current) return;
        QVPlayerPrefs.SetValue(Version, current);
        ResetPoints();
    }

    void ResetPoints()
    {
        _satisfactionPoints = 0;
        QVPlayerPrefs.SetValue(Points, 0);
    }

    bool ShouldShow(bool resetPoints)
    {
        if (_neverShow) return No("_neverShow = true");
        // When the clock was set back, the old time doesn't count.
        if (Now() - _lastDisplayed is { TotalMinutes: >= 0 and < _coolDown }) return No("CoolDown is not over");
        if (_satisfactionPoints < _satisfactionPointsThreshold) return No($"_satisfactionPoints '{_satisfactionPoints}' < _satisfactionPointsThreshold '{_satisfactionPointsThreshold}'");
        if (resetPoints) ResetPoints();
        return true;
    }

    static bool No(string why)
    {
        Log.Info($"ShouldShow return false since {why}");
        return false;
    }

    // ------------------------------------------------------------------ what she answers

    /// <summary>To be called when the question stands on the screen.</summary>
    public void NoteDisplayed()
    {
        _lastDisplayed = Now();
        QVPlayerPrefs.SetValue(Displayed, _lastDisplayed.ToString(CultureInfo.InvariantCulture));
    }

    public void Show(bool userAction)
    {
        NoteDisplayed();
        QVPRateUs.Button();
    }

    public void DialogResultEvent(RateUsDialogResult result, bool neverShow, bool userAction)
    {
        if (result == RateUsDialogResult.Rate) Show(userAction);
        _neverShow = neverShow;
        if (neverShow) QVPlayerPrefs.SetValue(PLAYER_PREFS_NEVER, 1);
        else QVPlayerPrefs.DeleteKey(PLAYER_PREFS_NEVER);
    }
}

public sealed class RateUsStateData : IStateData
{
    public int satisfactionPoints;
    public bool neverShow;
    public DateTime lastDisplayed;
    public string lastUpdateVersion = "";

    public string GetStateName() => "rateUsState";
    public string ToLogString() => "RateUsState: " + RecordJson.To(this);
}

public sealed class RateUsStateModel : StateModel<RateUsStateData>
{
    public int SatisfactionPoints { get => _data.satisfactionPoints; set => Put(ref _data.satisfactionPoints, value); }
    public bool NeverShow { get => _data.neverShow; set => Put(ref _data.neverShow, value); }
    public DateTime LastDisplayed { get => _data.lastDisplayed; set => Put(ref _data.lastDisplayed, value); }
    public string LastUpdateVersion { get => _data.lastUpdateVersion; set => Put(ref _data.lastUpdateVersion, value); }

    public void ResetSatisfactionPoints() => SatisfactionPoints = 0;

    void Put<T>(ref T field, T value)
    {
        field = value;
        Save();
    }
}
