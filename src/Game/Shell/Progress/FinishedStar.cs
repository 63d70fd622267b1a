namespace Game;

/// <summary>Her star for a scene: it is hers before anything moves. Then it falls, flies to the others, and what she has trained rises.</summary>
public sealed partial class GameFinishedStarView : GameView, IGreatMoment
{
    const float Hidden = -500;

    /// <summary>What her show has taught her is read before she begins it: there is nothing else to look at. Elsewhere her face has the
    /// room.</summary>
    const float BeforeShow = 1.45f, Elsewhere = 0.85f;

    /// <summary>Seconds for which it stays with her, and until she thanks when it has left.</summary>
    const float Rests = 0.8f, Thanks = 0.3f;

    /// <summary>In rooms that show only a part of her she has come for the star alone. She thanks for so long before she goes again.</summary>
    const float ThanksAlone = 0.9f;

    /// <summary>How far from the camera it shines, in metres: behind her in every room, or it would hide her face.</summary>
    const float Behind = 9;

    // One for each skill: style, fitness, dance.
    readonly SceneObject[] profileIcons = new SceneObject[3], flyIconUIs = new SceneObject[3], frames = new SceneObject[3];
    readonly ProgressBar[] profileFillUIs = new ProgressBar[3];
    readonly Text[] levelTexts = new Text[3];

    static readonly Color changeColor = new(0.72f, 0.70f, 0.80f);

    SceneObject flyStarUI = null!, progressBarUI = null!, profileUI = null!, side = null!;
    SceneObject? starUI, rays;
    Earnings earnings = null!;
    HerStar? hers;

    [Inject] GameGlobalData GlobalData { get; set; } = null!;
    [Inject] GameRecordStateModel recordStateModel { get; set; } = null!;
    [Inject] EndSceneSignal endSceneSignal { get; set; } = null!;
    [Inject] FinishedStarCompleteSignal finishedStarCompleteSignal { get; set; } = null!;
    [Inject] ProgressData progressData { get; set; } = null!;
    [Inject] VimoRoleControl roleControl { get; set; } = null!;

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
        profileUI = Kit.Panel(Hue.Violet, 330, 286).With<KeepsItsPlace>();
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
            flyIconUIs[i] = new SceneObject("Flying", Kit.Icon(picture, 130)).With<Rectangle>().At(0, 1000);
        }
        var star = Kit.Icon("UI/star", 120);
        star.Name = "Image_Star";
        flyStarUI = new SceneObject("Flying", star).With<Rectangle>();
        flyStarUI.Active = false;
        popup.Add(Kit.Corner(0, 0.5f, progressBarUI.At(-210, 196), new SceneObject("Side").Add(profileUI.At(Hidden, 0)).Is(out side)), flyStarUI);
        popup.Add(flyIconUIs);
    }

    public static bool Shows => Scenes.FindPart<GameFinishedStarView>() != null;

    // ------------------------------------------------------------------ what is hers

    protected override void OnRegister()
    {
        base.OnRegister();
        earnings = progressData.Unseen ?? Earnings.Collect(GlobalData.CurSceneID, recordStateModel, progressData);
        progressData.Unseen = null;
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        endSceneSignal.AddListener(onEndSceneEvent);
    }

    void onEndSceneEvent(VimoSceneID scene)
    {
        StopAllRoutines();
        Dim();
        Finish();
    }

    void Finish()
    {
        if (hers != null) hers.Object.Destroy();
        Get<AppModalView>()!.Close();
        finishedStarCompleteSignal.Dispatch();
    }

    // ------------------------------------------------------------------ how it is shown

    /// <summary>Covered by a popup it goes on later: her way on comes only at its end.</summary>
    protected override bool RoutinesRest => true;

    protected override void OnStart()
    {
        VimoAudio.LowerMusic(Object);
        starUI = Canvas.All.Select(canvas => canvas.Object.Find("statesIcon", inactive: false)).FirstOrDefault(icon => icon != null);
        StartRoutine(Show());
    }

    /// <summary>Shows the star from beginning to end. Whatever happens on its way, the caller that waits for it goes on.</summary>
    IEnumerator Show()
    {
        yield return StartRoutine(ProcessEffect());
        Finish();
    }

    IEnumerator ProcessEffect()
    {
        var track = earnings.Track;
        for (var i = 0; i < 3; i++) ShowSkill((SkillTrack)i, chosen: i == (int)track);
        var icon = track == SkillTrack.None ? null : flyIconUIs[(int)track];

        // It is hers, but nobody wins a star behind a curtain.
        yield return Wait.Until(() => Scenes.FindPart<IHidesHer>() == null);
        var dances = track == SkillTrack.Dance;
        var size = dances ? BeforeShow : Elsewhere;
        side.LocalScale = new(size);
        side.At(186 * size, dances ? 0 : -130);
        if (dances) yield return SkillFalls(icon!);
        else yield return ShowStar(icon);

        // Without a swing: it would go over her face.
        profileUI.MoveX(0, 0.3f).With(Ease.OutCubic);
        yield return Wait.Seconds(0.35f);
        if (icon != null)
        {
            // A finger on the screen ends it, also one that was there before.
            var rises = StartRoutine(SkillRises(icon));
            yield return Wait.Until(() => rises.Ended || Input.Touches.Count > 0);
            rises.Stop();
            icon.Active = false;
        }
        else yield return Wait.Seconds(1);

        profileUI.MoveX(Hidden, 0.3f).With(Ease.InCubic);
        progressBarUI.MoveX(-210, 0.3f).With(Ease.InBack);
        yield return Wait.Seconds(0.3f);
    }

    /// <summary>Lets the sign of a skill fall into her arms from above, with a bounce.</summary>
    IEnumerator SkillFalls(SceneObject icon)
    {
        var arms = HerArms();
        VimoAudio.PlaySound("sound_effect/star");
        // Beside her face, also in a narrow window, and then into her arms.
        icon.SetLocal_X(arms.X - 80);
        icon.MoveX(arms.X + 100, 1).With(Ease.InCubic);
        var (ground, touched) = (arms.Y - 28, false);
        Tweens.Value(icon, icon.LocalPosition.Y, ground, 1, height =>
        {
            icon.SetLocal_Y(height);
            if (!touched && height <= ground + 5) VimoAudio.PlaySound(VimoAudioID.Button_Click_01);
            touched = height <= ground + 5;
        }).With(Ease.OutBounce);
        yield return Wait.Seconds(0.1f);
        Shine();
        yield return GoesOn.After(0.7f);
    }

    /// <summary>Brings the star into her hands, and from there to the others. Until it is there nothing else happens.</summary>
    IEnumerator ShowStar(SceneObject? icon)
    {
        using var quiet = TouchLock.Hold(this);
        var bar = progressBarUI.Get<ProgressBarControl>()!;
        bar.updateStatus(earnings.StarsBefore, recordStateModel.maxStar);
        var elsewhere = Scenes.FindPart<IBringsHer>();
        if (elsewhere != null) yield return elsewhere.BringHer();
        hers = Camera.Main is { } eye ? HerStar.For(eye, SheBefore(), GlobalData.GetRoleId) : null;
        if (hers != null) yield return hers.ComesForward();

        VimoAudio.PlaySound("sound_effect/star");
        if (hers != null) hers.Fall(OnScreen(starUI));
        yield return Wait.Seconds(0.1f);
        Shine();
        yield return GoesOn.After(0.7f + Rests);

        yield return StarFliesToItsBar(bar);
        if (elsewhere != null)
        {
            if (!elsewhere.Stays)
            {
                yield return Wait.Seconds(ThanksAlone);
                if (hers != null) hers.Object.Destroy();
            }
            yield return elsewhere.TakeHerBack();
        }
        if (icon == null) yield break;
        // What the star has taught her comes out of it.
        icon.Position = progressBarUI.Find("star")!.Position;
        icon.LocalScale = new(0.5f);
        icon.PopUp(0.3f);
    }

    void ShowSkill(SkillTrack track, bool chosen)
    {
        var ((level, progress), i) = (chosen ? (earnings.Level, earnings.From) : Skills.Of(recordStateModel, track), (int)track);
        profileFillUIs[i].Value = progress;
        levelTexts[i].Content = GameLocalization.Format("txt_level", level);
        if (chosen) return;
        foreach (var part in frames[i].GetAll<Graphic>()) part.Color = changeColor;
    }

    /// <summary>Rays open behind her, in her room.</summary>
    void Shine()
    {
        if (Camera.Main is not { } eye) return;
        rays = new SceneObject("Rays") { Layer = SalonEye.OwnLayer }.At(0, 0, Behind).With<SpaceSprite>(light =>
        {
            light.Texture = Resources.Load<Picture>("UI/rays");
            light.Height = 1000 / UnitsPerMetre(eye);
            light.Color = Color.Hex("#FFF3B8").WithAlpha(0.8f);
            light.Glows = true;
            light.Queue = 2600;
        }).With<Turning>();
        eye.Object.Add(rays);
        rays.GrowFrom(0, 0.3f);
    }

    /// <summary>Keeps the rays behind her when the eye still moves over to her.</summary>
    protected override void OnLateUpdate()
    {
        if (rays != null && Camera.Main is { } eye) rays.SetLocal_X(HerArms().X / UnitsPerMetre(eye));
    }

    void Dim()
    {
        if (rays is { Destroyed: false } light) light.ScaleTo(0, 0.52f).Then(light.Destroy);
        rays = null;
    }

    IEnumerator StarFliesToItsBar(ProgressBarControl bar)
    {
        if (Camera.Main is { } eye)
        {
            Joy.In(eye.Object, new(HerArms().X / UnitsPerMetre(eye), 0, Behind), UnitsPerMetre(eye), JoyStep.RoomDone);
            eye.Object.Children[^1].SetLayerOfAll(SalonEye.OwnLayer);
        }
        yield return Wait.Seconds(0.36f);

        // The others come to meet it when it has left her.
        const float shown = 126.7324f;
        var home = progressBarUI.Find("star")!;
        var goal = home.Position + new Vector3((shown - progressBarUI.LocalPosition.X) * Object.World.M11, 0, 0);
        progressBarUI.MoveX(shown, 0.3f).With(Ease.OutBack);
        Dim();
        flyStarUI.Active = true;
        if (hers != null) hers.LetGo(flyStarUI);
        Stage.After(Thanks, this, () => { if (hers != null) hers.Thank(); });
        var (from, way) = (flyStarUI.Position, goal - flyStarUI.Position);
        flyStarUI.Find("Image_Star")!.TurnTo(new(0, 0, 288), 0.65f);
        flyStarUI.ScaleTo(0.5f, 0.65f);
        // In a bow, which mustn't leave the picture.
        const float bow = 0.4f, lowest = -300;
        var dips = Math.Clamp((flyStarUI.LocalPosition.Y - lowest) * Object.World.M22 / Math.Max(way.Y, 0.001f), 0, bow);
        yield return flyStarUI.MoveAlongWorld([from + way * new Vector3(0.33f, -dips, 0), from + way * new Vector3(0.66f, -dips * 0.75f, 0), goal], 0.65f);

        flyStarUI.Active = false;
        Joy.At(home, JoyStep.PieceDone);
        home.GrowFrom(1.5f, 0.3f).With(Ease.OutBack);
        VimoAudio.PlaySound(VimoAudioID.Button_Click_04);
        bar.UpdateProgeress();
        yield return Wait.Seconds(0.3f);
    }

    IEnumerator SkillRises(SceneObject icon)
    {
        var (_, track, level, from, to) = earnings;
        var home = profileIcons[(int)track];
        Dim();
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
            levelTexts[(int)track].Content = GameLocalization.Format("txt_level", level + (int)value);
        });
        yield return Wait.Seconds(0.7f);
    }
}

/// <summary>Rays that go round slowly.</summary>
public sealed class Turning : Component
{
    protected override void OnUpdate() => Object.LocalAngles = new(0, 0, (float)(Clock.RealTime * 30 % 360));
}
