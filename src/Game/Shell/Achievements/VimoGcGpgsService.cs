namespace Game;

/// <summary>Reports what she has achieved, by the names that the game gives it. Who wants to see it all in one place says first how old she
/// is: from 13 on she may.</summary>
public sealed class VimoGcGpgsService : GameView
{
    const string ageGatePopupPath = "GameAgeGatePopup", ageGateAgeKey = "GameAgeGateAgeKey", saidKey = "AgeWasSaid";
    const int YoungestAllowed = 13;

    static VimoGcGpgsService? known;

    bool processingAgeGate;
    IModalHandle? ageGateModalHandle;

    [Inject] GameRecordStateModel recordStateModel { get; set; } = null!;
    [Inject] IModalityManager modalityManager { get; set; } = null!;
    [Inject] ISocialService socialService { get; set; } = null!;
    [Inject] LeaderboardConfigModel leaderboardConfigModel { get; set; } = null!;
    [Inject] AchievementsConfigModel achieveConfigModel { get; set; } = null!;

    /// <summary>Made when it is first needed; from then on it stays.</summary>
    public static VimoGcGpgsService instance
    {
        get
        {
            if (known != null) return known;
            var home = new SceneObject(nameof(VimoGcGpgsService)).With<VimoGcGpgsService>().Enter();
            home.KeepAcrossScenes();
            return known = home.Get<VimoGcGpgsService>()!;
        }
    }

    protected override void AddListeners()
    {
        socialService.onAuthenticateEvent += OnAuthenticated;
        QVPPrivacySettings.OnForgetMeEvent += ForgetAge;
    }

    protected override void RemoveListeners()
    {
        socialService.onAuthenticateEvent -= OnAuthenticated;
        QVPPrivacySettings.OnForgetMeEvent -= ForgetAge;
        known = null;
    }

    // ------------------------------------------------------------------ how old she is

    public bool AgeGateAgeSelected => recordStateModel.HasKey(ageGateAgeKey);
    public bool IsGcGpgsAllowed => AgeGateAgeSelected && recordStateModel.GetInt(ageGateAgeKey) >= YoungestAllowed;

    /// <summary>What was said, to be shown again. Who skips the question counts as eleven without having said so.</summary>
    public int? AgeSaid => AgeGateAgeSelected && QVPlayerPrefs.GetValue(saidKey, false) ? recordStateModel.GetInt(ageGateAgeKey) : null;

    /// <summary>Asks how old she is. Once she has answered, the question only comes `again` when the player wants to change the answer.</summary>
    public void ShowAgeGatePopup(bool again = false)
    {
        if (AgeGateAgeSelected && !again)
        {
            AuthenticateGcGpgs();
            return;
        }
        if (processingAgeGate) return;
        VimoFlurry.LogEvent("Age_Gate_Impression");
        GameFlurry.DeltaDNA_TutorialStepCompleted("Age_gate_open", 1);
        processingAgeGate = true;
        ageGateModalHandle = new AppModalHandle(ageGatePopupPath, IModalMaskType.NonMasked);
        ageGateModalHandle.CloseCompleteEvent += OnAgeGateClosed;
        modalityManager.Add(ageGateModalHandle, isOverriding: true, isStacking: false);
    }

    void OnAgeGateClosed(IModalHandle gate)
    {
        gate.CloseCompleteEvent -= OnAgeGateClosed;
        processingAgeGate = false;
        AuthenticateGcGpgs();
    }

    /// <summary>Only the record knows the number. Whoever counts players hears no more than on which side of a border it lies.</summary>
    public void SetAgeGateAge(int age, bool said = true)
    {
        if (age < 14) VimoFlurry.LogEvent("Age_less_than_or_equal_13", "Age", "up to 13");
        else VimoFlurry.LogEvent("Age_more_than_13", "Age", "14 and more");
        recordStateModel.SetData(ageGateAgeKey, age);
        QVPlayerPrefs.SetValue(saidKey, said);
        if (!IsGcGpgsAllowed) socialService.SignOut();
    }

    void ForgetAge()
    {
        recordStateModel.RemoveData(ageGateAgeKey);
        socialService.SignOut();
    }

    // ------------------------------------------------------------------ the service

    public bool IsGcGpgsReady => socialService.IsAuthenticated;

    public void AuthenticateGcGpgs()
    {
        if (!IsGcGpgsAllowed) return;
        Log.Info("Initialize social service");
        socialService.Init();
    }

    static void OnAuthenticated(bool success) => Log.Info($"onAuthenticateEvent {success}");

    public void ShowLeaderboard()
    {
        VimoFlurry.LogEvent("Game_Center");
        socialService.ShowLeaderboard();
    }

    public void ShowAchievements()
    {
        VimoFlurry.LogEvent("Game_Center");
        socialService.ShowAchievements();
    }

    /// <summary>Sends a score to the platform's leaderboard of that name. One that isn't in the tables gets none.</summary>
    public void SetLeaderboardScoreByName(string leaderboardName, int score)
    {
        if (leaderboardConfigModel.GetLeaderboardId(leaderboardName) is { Length: > 0 } id) SetLeaderboardScoreById(id, score);
    }

    public void SetLeaderboardScoreById(string id, int score) => socialService.SetPlayerScore(id, score);

    public void SetAchievementProgressByName(string achievementName, int progress)
    {
        if (achieveConfigModel.GetAchievementId(achievementName) is { Length: > 0 } id) SetAchievementProgressById(id, progress);
    }

    public void SetAchievementProgressById(string id, int progress) => socialService.ReportProgress(id, progress);
}
