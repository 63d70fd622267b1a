using Quorvel;

namespace Game;

/// Her star for a scene: it is hers before anything moves. Then it falls, flies to the others, and what she has trained rises.
public sealed class GameFinishedStarView : GameView
{
    const float Hidden = -500;

    // One for each skill: style, fitness, dance.
    readonly SceneObject[] profileIcons = new SceneObject[3], flyIconUIs = new SceneObject[3], frames = new SceneObject[3];
    readonly ProgressBar[] profileFillUIs = new ProgressBar[3];
    readonly Text[] levelTexts = new Text[3];

    static readonly Color changeColor = new(0.72f, 0.70f, 0.80f);

    SceneObject flyStarUI = null!, progressBarUI = null!, profileUI = null!;
    SceneObject? starUI;
    int curStarNum;
    Routine? effect;

    [Inject] GameGlobalData GlobalData { get; set; } = null!;
    [Inject] GameRecordStateModel recordStateModel { get; set; } = null!;
    [Inject] EndSceneSignal endSceneSignal { get; set; } = null!;
    [Inject] FinishedStarCompleteSignal finishedStarCompleteSignal { get; set; } = null!;
    [Inject] ProgressData progressData { get; set; } = null!;

    [Template(GoldScoreBarView.StarPopup)]
    static SceneObject Template()
    {
        var popup = new SceneObject(GoldScoreBarView.StarPopup).With<Rectangle>(part => part.Fill()).With<AppModalView>().With<GameFinishedStarView>();
        popup.Get<GameFinishedStarView>()!.Build(popup);
        return popup;
    }

    void Build(SceneObject popup)
    {
        progressBarUI = ProgressBarControl.Build();
        profileUI = Kit.Panel(Hue.Violet, 330, 286);
        for (var i = 0; i < 3; i++)
        {
            var picture = new[] { "UI/score_style", "UI/score_fitness", "UI/score_dance" }[i];
            var bar = Kit.Bar(160, new[] { Hue.Pink, Hue.Sky, Hue.Green }[i]);
            var words = Kit.Label("", Hue.Violet, 28, 150, 36);
            profileIcons[i] = Kit.Icon(picture, 72);
            profileFillUIs[i] = bar.Get<ProgressBar>()!;
            levelTexts[i] = words.Get<Text>()!;
            frames[i] = new SceneObject("Skill").Add(profileIcons[i].At(-100, 0), bar.At(38, -14), words.At(38, 18)).At(0, 82 - 82 * i);
            profileUI.Add(frames[i]);
            flyIconUIs[i] = Shining(Kit.Icon(picture, 130)).At(0, 1000);
        }
        var star = Kit.Icon("UI/star", 120);
        star.Name = "Image_Star";
        flyStarUI = Shining(star);
        popup.Add(Kit.Corner(0, 0.5f, progressBarUI.At(-210, 196), new SceneObject("Side").Add(profileUI.At(Hidden, 0)).At(186, -40)), flyStarUI);
        popup.Add(flyIconUIs);
    }

    /// With rays behind it that open when it has landed.
    static SceneObject Shining(SceneObject picture)
    {
        var light = Kit.Icon("UI/rays", 330);
        light.Name = "GiftLighting";
        light.LocalScale = Vector3.Zero;
        return new SceneObject("Flying").With<Rectangle>().Add(light.With<Turning>(), picture);
    }

    // ------------------------------------------------------------------ what is hers

    protected override void OnRegister()
    {
        base.OnRegister();
        curStarNum = recordStateModel.currentStar;
        if (GlobalData.CurSceneID == VimoSceneID.Contest) return;
        recordStateModel.currentStar = Math.Clamp(curStarNum + 1, 0, recordStateModel.maxStar);
        progressData.AddSceneFinishStar(GlobalData.CurSceneID);
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        endSceneSignal.AddListener(onEndSceneEvent);
    }

    protected override void RemoveListeners()
    {
        endSceneSignal.RemoveListener(onEndSceneEvent);
        base.RemoveListeners();
    }

    void onEndSceneEvent(VimoSceneID scene)
    {
        effect?.Stop();
        Finish();
    }

    void Finish()
    {
        Get<AppModalView>()!.Close();
        finishedStarCompleteSignal.Dispatch();
    }

    // ------------------------------------------------------------------ how it is shown

    protected override void OnStart()
    {
        VimoAudio.LowerMusic(Object);
        starUI = Canvas.All.Select(canvas => canvas.Object.Find("statesIcon", inactive: false)).FirstOrDefault(icon => icon != null);
        effect = StartRoutine(ProcessEffect());
    }

    IEnumerator ProcessEffect()
    {
        var track = Skills.TrackOf(GlobalData.CurSceneID);
        for (var i = 0; i < 3; i++) ShowSkill((SkillTrack)i, chosen: i == (int)track);
        var (level, _) = Skills.Of(recordStateModel, track);
        var (from, to) = track == SkillTrack.None ? (0, 0) : Skills.Train(recordStateModel, track);
        var icon = track == SkillTrack.None ? null : flyIconUIs[(int)track];
        var bar = progressBarUI.Get<ProgressBarControl>()!;
        var dances = track == SkillTrack.Dance;

        flyStarUI.Active = !dances;
        if (!dances)
        {
            bar.updateStatus(curStarNum, recordStateModel.maxStar);
            curStarNum = Math.Clamp(curStarNum + 1, 0, recordStateModel.maxStar);
            Fall(flyStarUI, -30, 0);
            var star = flyStarUI.Find("Image_Star")!;
            star.TurnTo(new(0, 0, flyStarUI.LocalPosition.X <= -100 ? -144 : 144), 1);
            flyStarUI.ScaleTo(1.5f, 0.66f);
        }
        if (icon != null) Fall(icon, 100, -28);
        yield return Wait.Seconds(0.1f);
        Light(icon, true);
        if (!dances) Light(flyStarUI, true);
        yield return Wait.Seconds(0.7f);

        if (!dances) yield return StarFliesToItsBar(bar);

        profileUI.MoveX(0, 0.3f).With(Ease.OutBack);
        yield return Wait.Seconds(0.35f);
        if (icon != null) yield return SkillRises(icon, track, level, from, to);
        else yield return Wait.Seconds(1);

        profileUI.MoveX(Hidden, 0.3f).With(Ease.InBack);
        progressBarUI.MoveX(-210, 0.3f).With(Ease.InBack);
        yield return Wait.Seconds(0.3f);
        Finish();
    }

    void ShowSkill(SkillTrack track, bool chosen)
    {
        var ((level, progress), i) = (Skills.Of(recordStateModel, track), (int)track);
        profileFillUIs[i].Value = progress;
        levelTexts[i].Content = $"Lvl.{level}";
        if (chosen) return;
        foreach (var part in frames[i].GetAll<Graphic>()) part.Color = changeColor;
    }

    /// Out of the score bar's star, with a bounce.
    void Fall(SceneObject thing, float x, float y)
    {
        if (starUI != null && starUI.GetAbove<Canvas>() is { } room && Object.GetAbove<Canvas>() is { } here)
            thing.Position = here.Camera.ToWorld(room.Camera.ToScreen(starUI.Position)) with { Z = thing.Position.Z };
        var touched = false;
        thing.MoveX(x, 1);
        Tweens.Value(thing, thing.LocalPosition.Y, y, 1, height =>
        {
            thing.SetLocal_Y(height);
            if (!touched && height <= y + 5) VimoAudio.PlaySound(VimoAudioID.Button_Click_01);
            touched = height <= y + 5;
        }).With(Ease.OutBounce);
    }

    static void Light(SceneObject? thing, bool on) => thing?.Find("GiftLighting")!.ScaleTo(on ? 1 : 0, on ? 0.3f : 0.52f);

    IEnumerator StarFliesToItsBar(ProgressBarControl bar)
    {
        Joy.At(flyStarUI, JoyStep.RoomDone);
        progressBarUI.MoveX(126.7324f, 0.3f).With(Ease.OutBack);
        yield return Wait.Seconds(0.36f);

        Light(flyStarUI, false);
        var home = progressBarUI.Find("star")!;
        var (from, way) = (flyStarUI.Position, home.Position - flyStarUI.Position);
        flyStarUI.Find("Image_Star")!.TurnTo(new(0, 0, 288), 0.65f);
        flyStarUI.ScaleTo(0.5f, 0.65f);
        yield return flyStarUI.MoveAlongWorld([from + way * new Vector3(0.33f, -0.4f, 0), from + way * new Vector3(0.66f, -0.3f, 0), home.Position], 0.65f);

        flyStarUI.Active = false;
        Joy.At(home, JoyStep.PieceDone);
        home.GrowFrom(1.5f, 0.3f).With(Ease.OutBack);
        VimoAudio.PlaySound(VimoAudioID.Button_Click_04);
        bar.setProgressPrecent(curStarNum, recordStateModel.maxStar);
        yield return Wait.Seconds(0.3f);
    }

    IEnumerator SkillRises(SceneObject icon, SkillTrack track, int level, float from, float to)
    {
        var home = profileIcons[(int)track];
        Light(icon, false);
        icon.MoveToWorld(home.Position, 0.65f).With(Ease.InOutSine);
        icon.ScaleTo(0.55f, 0.65f);
        yield return Wait.Seconds(0.65f);

        VimoAudio.PlaySound(track == SkillTrack.Dance ? VimoAudioID.Button_Click_04 : VimoAudioID.Button_Click_03);
        icon.Active = false;
        Joy.At(home, JoyStep.Chosen);
        home.GrowFrom(1.3f, 0.3f).With(Ease.OutBack);
        yield return Wait.Seconds(0.4f);

        Tweens.Value(Object, from, to, 0.6f, value =>
        {
            profileFillUIs[(int)track].Value = value % 1;
            levelTexts[(int)track].Content = $"Lvl.{level + (int)value}";
        });
        yield return Wait.Seconds(0.7f);
    }
}

/// Rays that go round slowly.
public sealed class Turning : Component
{
    protected override void OnUpdate() => Object.LocalAngles = new(0, 0, (float)(Clock.RealTime * 30 % 360));
}
