namespace Game;

/// <summary>Who do you want to be? Four windows into four worlds; whoever is under the mouse or a finger gets more room, and the others look at
/// her. The one who is chosen fills the screen, and the other three come running.</summary>
public sealed partial class RoleSelectedPopup : VimoGenericPopupBase
{
    const string OpenedBefore = "notFirstShowSelectolePopup";
    const float RunningOff = 0.25f;

    /// <summary>What it shows: to choose; to jump; the others coming, with room for her name below her feet; and all four at the end.</summary>
    static readonly Portrait choosing = new(1.04f, 1.12f), jumping = new(0.78f, 2.10f), together = new(0.64f, 1.72f), team = new(1.01f, 1.306f);

    public SceneObject[] windows = [], names = [], shadows = [];
    public SceneObject ribbon = null!, closeBtn = null!, all = null!, m_RawImage = null!;

    /// <summary>Opens what comes next, which covers this popup and then closes it. Without it the popup clears away by itself.</summary>
    public Action? Next;

    /// <summary>Called when somebody has been chosen, while the popup still covers everything.</summary>
    public Action? BeforeItFades;

    Wall wall = null!;

    [Inject] GameGlobalData gameGlobalData { get; set; } = null!;
    [Inject] GameRecordStateModel record { get; set; } = null!;
    [Inject] VimoGlobalRecordModel globalRecord { get; set; } = null!;

    int m_SelectIndex = -1;
    bool teamIsThere, ranOff;
    Routine? celebration;

    /// <summary>In the order in which they stand: Ava, Mary, Judi, Cate.</summary>
    List<VimoRoleEntity> Girls => gameGlobalData.AllSelectCharacters is { Count: 4 } girls ? girls : [];

    [Template("RoleSelectedPopup")]
    static SceneObject Template()
    {
        var roles = GameGlobalData.MainRoleNames;
        return new SceneObject("RoleSelectPopup").With<Rectangle>(part => part.Fill()).With<AppModalView>().With<RoleSelectedPopup>(popup =>
        {
            popup.m_PopupKey = "RoleSelectPopup";
            popup.windows = [.. roles.Select((role, i) => World(role, $"character{i + 1}"))];
            popup.names = [.. roles.Select(role => Kit.Label("", GirlWorld.ColorsOf(role).Panel, 74, 300, 90))];
            // Names come with their girls, not before them; only the ribbon grows.
            foreach (var name in popup.names) name.Active = false;
            popup.shadows = [.. roles.Select(_ => Kit.Picture("UI/shadow"))];
            foreach (var shadow in popup.shadows) shadow.Active = false;
            var words = new SceneObject("Words",
            [
                .. popup.names,
                Kit.Corner(0.5f, 1, new SceneObject("Title", Kit.Ribbon("txt_choose_gymnast", Hue.Pink, wide: true).Is(out popup.ribbon)).At(0, -62).Is(out popup.m_ScaleParent)),
                Kit.Corner(1, 1, Kit.RoundButton("close", VimoUIButtonID.Popup_Close).At(-70, -70)).Is(out popup.closeBtn),
            ]).With<Rectangle>(part => part.Fill());
            // Who taps the ribbon means none of the girls behind it.
            popup.ribbon.Get<Image>()!.Touchable = true;
            var lines = new SceneObject("Lines").With<Rectangle>(part => part.Fill()).With<WindowLines>(all =>
            {
                all.Windows = popup.windows;
                all.Touchable = false;
            });
            popup.Object.Add(new SceneObject("Everything",
            [
                new SceneObject("Wall").With<Wall>(part => part.Enabled = false).Is(out popup.wall),
                .. popup.windows,
                .. popup.shadows,
                new SceneObject("Picture").With<Rectangle>(part => part.Fill()).With<RawImage>(image => image.Touchable = false).Is(out popup.m_RawImage),
                lines,
                words,
            ]).With<Rectangle>(part => part.Fill()).With<Group>().Is(out popup.all));
        });
    }

    // ------------------------------------------------------------------ coming and going

    protected override void Init()
    {
        VimoFlurry.TimeStart("Character_Selection_duration_unlocked");
        PopupEntryEvent();
        if (record.GetBool(OpenedBefore)) return;
        record.SetData(OpenedBefore, true);
        closeBtn.Active = false;
        VimoFlurry.LogEvent("FirstTimeFlow_1_Character_Select_Open");
    }

    void PopupEntryEvent() => VimoFlurry.LogEvent("Character_Selection_entry_unlocked", new()
    {
        ["Game_Duration"] = globalRecord.GameDuration,
        ["Session_Number"] = globalRecord.SessionNumber,
    });

    public override void ShowPopup()
    {
        if (GameGenericSceneBase.SelectRoleCamera is { } camera) m_RawImage.Add<LivePicture>(picture => picture.Eye = camera);
        for (var i = 0; i < Girls.Count; i++)
        {
            var which = i;
            Gaze.Of(Girls[i], () => LookedAtBy(which));
        }
        for (var i = 0; i < names.Length; i++) names[i].Get<Text>()!.Content = gameGlobalData.NameOf(GameGlobalData.MainRoleNames[i]);
        Arrange();
        rested = Input.Position;
        base.ShowPopup();
        StartRoutine(Fall());
    }

    /// <summary>Who still taps what was there before chooses none of the girls who come to that place.</summary>
    IEnumerator Fall()
    {
        using var quiet = TouchLock.Hold(this);
        yield return Wait.Seconds(Fallen);
    }

    /// <summary>Without a choice all windows go back the way they came. Otherwise the chosen girl's world clears away alone, or two pictures of
    /// girls would lie over each other.</summary>
    public override void CloseBtnClick()
    {
        if (!Leaving)
        {
            if (m_SelectIndex < 0) Tweens.Value(closeBtn, 0, 1, mNormalAniTime, way => gone = way).With(Ease.InQuad).InRealTime();
            else
            {
                var wait = ranOff ? 0.05f : RunningOff;
                BeforeItFades?.Invoke();
                RunOff();
                all.Get<Group>()!.FadeTo(0, mNormalAniTime - RunningOff).After(wait).InRealTime();
            }
        }
        base.CloseBtnClick();
    }

    void RunOff()
    {
        if (ranOff) return;
        ranOff = true;
        names[m_SelectIndex].ScaleTo(0, RunningOff).With(Ease.InBack).InRealTime();
        Tweens.Value(m_RawImage, 0, -Object.Rectangle!.Width, RunningOff, way =>
        {
            m_RawImage.SetLocal_X(way);
            // Her name and the shadows keep up with them.
            Arrange();
        }).With(Ease.InQuad).InRealTime();
    }

    public override void ClosePopup()
    {
        VimoFlurry.TimeEnd("Character_Selection_duration_unlocked");
        base.ClosePopup();
    }

    // ------------------------------------------------------------------ choosing

    protected override void OnButtonClickWithButtonName(string key)
    {
        if (m_SelectIndex >= 0 || Array.FindIndex(windows, window => window.Name == key) is not (>= 0 and var which)) return;
        m_SelectIndex = looked = which;
        var role = GameGlobalData.MainRoleNames[which];
        gameGlobalData.ChooseRole(role);
        if (!gameGlobalData.FirstTimeFlowFinished) VimoFlurry.LogEvent("FirstTimeFlow_2_Character_Selected", "Character", role.ToString());
        celebration = StartRoutine(Celebrate());
    }

    /// <summary>She jumps, the others come to her, and all four look out of the picture together.</summary>
    IEnumerator Celebrate()
    {
        ribbon.Active = closeBtn.Active = false;
        Joy.At(names[m_SelectIndex], JoyStep.NewLook);
        Grow(jumping, 0.5f);
        if (Girls.Count > 0) Girls[m_SelectIndex].Animation.Play(new VXAnimationData("du_pose03", "voice/player@du_pose03"));
        yield return Wait.Seconds(0.75f);
        teamIsThere = true;
        foreach (var (girl, i) in Girls.Select((girl, i) => (girl, i)))
            if (i != m_SelectIndex) StartRoutine(Join(girl, i));
        Grow(together, 0.65f);
        yield return Wait.Seconds(0.65f);
        Grow(team, 0.8f);
        yield return Wait.Seconds(1.5f);
        yield return GoOn();
    }

    IEnumerator GoOn()
    {
        RunOff();
        yield return Wait.Seconds(RunningOff);
        if (Next != null) Next();
        else CloseBtnClick();
    }

    /// <summary>Where something comes next, the key only brings it sooner: without it there is nothing behind the popup.</summary>
    protected override bool OnBackButtonPress()
    {
        if (celebration == null || Next == null) return base.OnBackButtonPress();
        if (ranOff) return true;
        celebration.Stop();
        StartRoutine(GoOn());
        return true;
    }

    void Grow(Portrait to, float seconds)
    {
        var from = shown;
        Tweens.Value(Object, 0, 1, seconds, part => shown = new(float.Lerp(from.Middle, to.Middle, part), float.Lerp(from.Height, to.Height, part))).With(Ease.InOutSine);
    }

    /// <summary>Places beside her: left, right, and behind at the right, where a waving hand passes behind the other's hair.</summary>
    IEnumerator Join(VimoRoleEntity girl, int which)
    {
        var order = which - (which > m_SelectIndex ? 1 : 0);
        var place = new Vector3[] { new(0.58f, 0, -0.5f), new(-0.51f, 0, -0.5f), new(-0.98f, 0, -0.85f) }[order];
        girl.Object.LocalPosition = place with { X = place.X + MathF.Sign(place.X) * 1.6f };
        girl.Animation.Play(new VXAnimationData("du_pose01"));
        yield return girl.Object.MoveTo(place, 0.9f).With(Ease.InOutSine);
    }
}
