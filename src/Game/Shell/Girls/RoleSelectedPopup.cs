namespace Game;

/// <summary>Who do you want to be? Four windows into four worlds; whoever is under the mouse or a finger gets more room, and the others look at
/// her. The one who is chosen fills the screen, and the other three come running.</summary>
public sealed class RoleSelectedPopup : VimoGenericPopupBase
{
    const string OpenedBefore = "notFirstShowSelectolePopup";
    const float Lean = 70, Wide = 1.5f, Narrow = 0.85f, Falling = 0.45f, Fallen = Falling + 0.15f, RunningOff = 0.25f;

    /// <summary>Metres from the camera.</summary>
    const float Distance = 8;

    /// <summary>What it shows: to choose; to jump; the others coming, with room for her name below her feet; and all four at the end.</summary>
    static readonly Portrait choosing = new(1.04f, 1.12f), jumping = new(0.78f, 2.10f), together = new(0.64f, 1.72f), team = new(1.01f, 1.306f);

    /// <summary>Where a hand points into her world without covering her, in the interface's units, and how wide the hand is.</summary>
    const float BesideHer = 130, HandWide = 104;

    /// <summary>From her feet down to the middle of her name, in the interface's units.</summary>
    const float BelowFeet = 52;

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

    /// <summary>When her head leans aside, her picture is moved back by this part of that way: her face stays in the middle of her window.</summary>
    const float FollowsHead = 0.9f;

    readonly float[] shares = [0, 0, 0, 0];
    int m_SelectIndex = -1, looked = -1, roomy = -1;
    Portrait shown = choosing;
    float age, pointed = float.NegativeInfinity;
    Vector2 rested;
    bool teamIsThere;

    /// <summary>How far the chosen one's name has gone from her window's edge to the floor below her, from 0 to 1.</summary>
    float below;

    /// <summary>How far the windows have gone back the way they came, from 0 to 1.</summary>
    float gone;
    bool ranOff;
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

    static SceneObject World(GameRoleID role, string name) => new SceneObject(name).With<Rectangle>(part => part.PinTo(0, 0.5f)).With<GirlWorld>(world =>
    {
        world.Girl = role;
        world.Lean = Lean;
        world.Rectangle.Size = new(300, Canvas.UsualHeight);
    }).With<VimoUINormalButton>(button =>
    {
        button.buttonId = name;
        button.pressScale = null;
    }).Add(new SceneObject("Beside").At(BesideHer, 0));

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

    // ------------------------------------------------------------------ what is seen

    Vector3? LookedAtBy(int which)
    {
        if (m_SelectIndex >= 0 && which == m_SelectIndex || looked == which) return null;
        return looked >= 0 && Girls.Count > 0 ? Girls[looked].Body.GetBone(VimoRoleBoneID.Head)?.Position : null;
    }

    protected override void OnUpdate()
    {
        age += Clock.Delta;
        if (m_SelectIndex < 0)
        {
            // Who has the room keeps it, or the girls would move aside while a slow hand reaches for one of them.
            if (WindowAt(Input.Position) is >= 0 and var under) roomy = under;
            if (Input.Touches.Count > 0 || Input.Position != rested) pointed = age;
            rested = Input.Position;
            var (before, alone) = (looked, age - pointed > PointingHand.Patience);
            looked = !alone ? roomy : age < 1.7f ? -1 : (int)((age - 1.7f) / 2.3f) % 4;
            // Each of them can be chosen.
            if (alone && looked != before && looked >= 0 && TouchLight.Idle >= PointingHand.Patience) PointingHand.PointAt(windows[looked].Children[0]);
        }
        for (var i = 0; i < 4; i++)
        {
            var wanted = m_SelectIndex >= 0 ? (i == m_SelectIndex ? 1 : 0) : roomy < 0 ? 1 : i == roomy ? Wide : Narrow;
            shares[i] += (wanted - shares[i]) * 0.2f;
        }
        if (m_SelectIndex >= 0) below += (1 - below) * 0.2f;
        Arrange();
    }

    /// <summary>The window at a point of the screen, also while the windows still fall to their places; -1 if there is none.</summary>
    int WindowAt(Vector2 pixel)
    {
        var place = (pixel / Window.Size - new Vector2(0, 0.5f)) * Object.Rectangle!.Size;
        return Array.FindIndex(windows, window => window.Get<GirlWorld>()!.Covers(place with { X = place.X - window.Rectangle!.AnchoredPosition.X }));
    }

    /// <summary>Gives each window its share of the width, and puts each girl in the middle of hers.</summary>
    void Arrange()
    {
        var screen = Object.Rectangle!.Size;
        wall.Enabled = age > Fallen && gone == 0;
        var (sum, left) = (Math.Max(shares.Sum(), 0.01f), -Lean);
        // Narrow windows show more of their height, or the girls would cover each other.
        var high = shown.Height * MathF.Pow(Math.Max(1, 1.7f * screen.Y / screen.X), 1.6f);
        var unitsPerMetre = screen.Y / high;
        for (var i = 0; i < 4; i++)
        {
            var width = shares[i] / sum * (screen.X + 2 * Lean);
            // Two fall from above, two come from below.
            var fall = (1 - Ease.OutBack.At(Math.Clamp((age - i * 0.05f) / Falling, 0, 1)) + gone * 1.15f) * screen.Y * (i % 2 == 0 ? 1 : -1);
            windows[i].Rectangle!.Size = new(width, screen.Y);
            windows[i].Rectangle!.AnchoredPosition = new(left + width / 2, fall);
            // The part that can be seen. In a narrow one the hand points at herself, or it would lie in the next girl's world or beside the screen.
            var (start, end) = (Math.Max(left, 0), Math.Min(left + width, screen.X));
            windows[i].Children[0].SetLocal_X((start + end) / 2 - left - width / 2 + Math.Min(BesideHer, (end - start) / 2 - HandWide));
            // Girls who aren't chosen leave at their own side.
            var middle = (start + end) / 2 - screen.X / 2;
            if (m_SelectIndex >= 0 && i != m_SelectIndex) middle += (i < m_SelectIndex ? -1 : 1) * (1 - shares[i]) * 300;
            // Down there her window lies further to the left.
            var lower = Lean * 0.42f * (1 - below);
            var (from, to) = (Math.Max(left - lower, 0), Math.Min(left + width - lower, screen.X));
            names[i].Rectangle!.Width = Math.Clamp(to - from, 100, 300);
            left += width;
            // Where her feet leave the picture her name stays in it.
            var low = 64 - screen.Y / 2;
            names[i].LocalPosition = new((from + to - screen.X) / 2 + m_RawImage.LocalPosition.X, float.Lerp(low, Math.Max(low, -shown.Middle * unitsPerMetre - BelowFeet), below) + fall, 0);
            names[i].Active = m_SelectIndex < 0 || i == m_SelectIndex;
            if (Girls.Count == 0 || teamIsThere && i != m_SelectIndex) continue;
            var girl = Girls[i];
            var leans = girl.Body.GetBone(VimoRoleBoneID.Head) is { } head ? head.Position.X - girl.Object.Position.X : 0;
            girl.Object.LocalPosition = new(-middle / unitsPerMetre - leans * FollowsHead, fall / unitsPerMetre, 0);
        }
        if (m_RawImage.Get<LivePicture>() is not { } picture) return;
        picture.Eye.FieldOfView = Camera.FieldFor(high, Distance);
        picture.Eye.Object.LocalPosition = new(0, shown.Middle, Distance);
        for (var i = 0; i < Girls.Count; i++)
        {
            KeepInside(i, picture.Eye);
            LayShadow(i, picture.Eye);
        }
    }

    /// <summary>Lays a shadow at a girl's feet, for the picture of the girls has no floor of its own.</summary>
    void LayShadow(int which, Camera eye)
    {
        const float wide = 0.62f, deep = 0.13f;
        var (girl, screen) = (Girls[which].Object, Object.Rectangle!.Size);
        shadows[which].Active = m_SelectIndex >= 0;
        var ground = eye.ToScreen(girl.Position);
        var units = eye.PixelsPerMetre(girl.Position) * screen.Y / eye.SurfaceSize.Y;
        shadows[which].LocalPosition = m_RawImage.LocalPosition + new Vector3((ground.AsVector2() / eye.SurfaceSize - new Vector2(0.5f)) * screen, 0);
        shadows[which].Rectangle!.Size = new Vector2(wide, deep) * units;
    }

    /// <summary>Cuts a girl off at the edges of her window: nobody reaches into another one's world, until they are a team.</summary>
    void KeepInside(int which, Camera eye)
    {
        var slice = Girls[which].Object.GetOrAdd<Slice>();
        slice.Enabled = !teamIsThere;
        var (middle, half) = (windows[which].Rectangle!.AnchoredPosition.X, windows[which].Rectangle!.Width / 2);
        (slice.From, slice.To) = (Side(eye, middle - half), -Side(eye, middle + half));
    }

    /// <summary>The plane through the eye and a leaning line; its front is what lies to the right of it.</summary>
    Vector4 Side(Camera eye, float at)
    {
        var pixels = eye.SurfaceSize.Y / Object.Rectangle!.Height;
        var place = eye.Object.Position;
        var low = eye.ToWorld(new((at - Lean / 2) * pixels, 0, Distance)) - place;
        var high = eye.ToWorld(new((at + Lean / 2) * pixels, eye.SurfaceSize.Y, Distance)) - place;
        var normal = Vector3.Normalize(Vector3.Cross(high, low));
        return new(normal, -Vector3.Dot(normal, place));
    }
}

/// <summary>White lines between windows that lean.</summary>
sealed class WindowLines : Graphic
{
    const float Half = 6;

    public SceneObject[] Windows = [];

    public override void Paint(Quads quads)
    {
        var screen = Rectangle.Bounds;
        for (var i = 1; i < Windows.Length; i++)
        {
            var world = Windows[i].Get<GirlWorld>()!;
            var left = Windows[i].Rectangle!.AnchoredPosition.X - Windows[i].Rectangle!.Width / 2 + screen.Min.X;
            var low = new Vector2(left - world.Lean / 2, screen.Min.Y);
            var high = new Vector2(left + world.Lean / 2, screen.Max.Y);
            Add(quads, low, high, -Half, Half, false);
            Add(quads, low, high, Half, Half + 1.5f, true);
            Add(quads, low, high, -Half, -Half - 1.5f, true);
        }
    }

    void Add(Quads quads, Vector2 low, Vector2 high, float from, float to, bool fades)
    {
        Vector2 a = quads.Point(low + new Vector2(from, 0)), b = quads.Point(high + new Vector2(from, 0)), c = quads.Point(high + new Vector2(to, 0)), d = quads.Point(low + new Vector2(to, 0));
        quads.Add(Textures.White, a, default, b, default, c, default, d, default, Color, Look, last: fades ? Color.WithAlpha(0) : null);
    }
}
