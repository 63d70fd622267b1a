namespace Game;

/// <summary>A small plate says what she has achieved, for who can read and for who can't. Fingers go through it. Each waits for the one
/// before, for her star, for a popup or the leaderboards to close, and for the end of a contest.</summary>
public sealed class AchievementNotes : GameView
{
    const float Wide = 348, High = 70, Comes = 0.4f, Turns = 0.5f, Stays = 3.4f, Goes = 0.22f, Star = 24;

    /// <summary>From this width on, the window has room for the plate beside her name in the town, and between the next show's name and her
    /// thought.</summary>
    const float Roomy = 1340;

    const string Plate = "AchievementNote";

    readonly Queue<(AchievementKind Kind, int Star)> waiting = [];
    SceneObject? shown;

    [Inject] AchievementsConfigModel achieveConfigModel { get; set; } = null!;
    [Inject] GameGlobalData globalData { get; set; } = null!;
    [Inject] ProgressData progressData { get; set; } = null!;

    protected override void AddListeners() => QVPSocial.Achieved += OnAchieved;
    protected override void RemoveListeners() => QVPSocial.Achieved -= OnAchieved;

    void OnAchieved(string id)
    {
        if (AchievementKind.Find(achieveConfigModel.GetAchievementName(id)) is { } achieved) waiting.Enqueue(achieved);
    }

    bool SheIsBusy => progressData.Unseen != null || VimoSceneSwitchControl.UnderWay || VimoMainController.isPopupShowing || globalData.isRankOpen
        || globalData.CurSceneID is VimoSceneID.Contest or VimoSceneID.SummerBeach;

    protected override void OnUpdate()
    {
        if (waiting.Count == 0 || shown != null || SheIsBusy) return;
        var (kind, star) = waiting.Dequeue();
        StartRoutine(Show(kind, star));
    }

    IEnumerator Show(AchievementKind kind, int star)
    {
        var medal = kind.Medal().At(-Wide / 2, 0);
        var won = Kit.Icon("UI/star", Star * 1.2f);
        var plate = Kit.Picture("UI/panel_dark", Wide, High, 16)
            .Add(Kit.Words(kind.Text, 28, Wide - 100, 38, words => words.Color = Color.White).At(18, 14), Stars(kind.Steps.Length, star, won).At(18, -17), medal);
        var canvas = shown = Canvas.Build(Plate, 15, plate).Enter();
        canvas.KeepAcrossScenes();

        // From above, or from below where her score stands at the top. The medal hangs over the left end: both together are in the middle,
        // but below, where she may already think of the next house. A narrow window has no room beside that thought, only above it, and none
        // beside her name, only below it.
        var side = Canvas.All.Any(other => other.Object.Find("statesIcon", inactive: false) != null) ? 0 : 1;
        plate.Rectangle!.PinTo(0.5f, side);
        var narrow = canvas.Rectangle!.Width < Roomy;
        const float hidden = High;
        var seen = -High / 2 - (narrow ? 146 : 16);
        var aside = side == 1 || narrow ? 20 : -40;
        void Stand(float height) => plate.Rectangle.AnchoredPosition = new(aside, side == 1 ? height : -height);
        Stand(hidden);
        won.LocalScale = Vector3.Zero;
        yield return Tweens.Value(plate, hidden, seen, Comes, Stand).With(Ease.OutBack).InRealTime();
        VimoAudio.PlaySound("sound_effect/gift_star_2");
        won.ScaleTo(1, 0.35f).With(Ease.OutBack).InRealTime();
        Joy.At(medal, JoyStep.Chosen);
        yield return Tweens.Value(medal, 0, MathF.Tau, Turns, angle => medal.LocalScale = new(MathF.Max(MathF.Abs(MathF.Cos(angle)), 0.05f), 1, 1)).InRealTime();
        yield return Wait.RealSeconds(Stays - Comes - Turns);
        yield return Tweens.Value(plate, seen, hidden, Goes, Stand).With(Ease.InCubic).InRealTime();
        canvas.Destroy();
    }

    /// <summary>A row of stars, of which so many are won. `last` takes the place of the one won last, so that it can come later than the
    /// others.</summary>
    internal static SceneObject Stars(int all, int won, SceneObject? last = null, float size = Star)
    {
        var row = new SceneObject("Stars").With<Rectangle>();
        for (var i = 0; i < all; i++)
        {
            var place = Kit.Icon("UI/star_empty", size).At((i - (all - 1) / 2f) * size * 1.3f, 0);
            if (i < won) place.Add(i == won - 1 && last != null ? last : Kit.Icon("UI/star", size * 1.2f));
            row.Add(place);
        }
        return row;
    }
}
