namespace Game;

/// <summary>How old is the player? A wheel of years, to be turned, flicked, tapped or stepped through, and a cake with as many candles, so that a
/// child sees what the number means. The number stays on this computer.</summary>
public sealed class GameAgeGateManagerView : VimoGenericPopupBase
{
    const int Skipped = 11, BackKeyKeeps = 13, Placeholder = -1, LastAge = 81;
    const float itemSizeY = 60, clickScrollSpeed = 15, dragScrollSpeed = 15, dragFactor = 10, Arrived = 0.05f;

    /// <summary>A finger that has rested for so long flicks nothing.</summary>
    const float Rested = 0.1f;

    static readonly Color fromColor = Color.White, toColor = Kit.Ink;

    public int minAge = 1, maxAge = 99;

    /// <summary>The age in the middle of the wheel. Before the wheel is built: the age beside which its place without a number will stand.</summary>
    public int curAge = 7;

    public SceneObject itemUIParent = null!, disableOkButton = null!, okButton = null!;

    /// <summary>A mark that returns to the middle and takes the wheel along.</summary>
    public SceneObject dragRolerTrans = null!;
    public GameAgeGateDragView imageBgUI = null!;
    public BirthdayCake cake = null!;

    readonly List<GameAgeGateDragView> ageGateItemList = [];
    float limitPosY, totalLengthY, recrodPos, dragEndSpeed, turned;
    double movedLast;
    float? returnSpeed;

    // ------------------------------------------------------------------ how it looks

    [Template("GameAgeGatePopup")]
    static SceneObject Template() => Kit.Popup<GameAgeGateManagerView>("GameAgeGatePopup", "txt_age_question", Hue.Violet, 700, 572, closes: false, more: popup =>
    {
        const float rows = 5, wide = 132;
        var items = new SceneObject("Items").With<Rectangle>().Add(new SceneObject("Roller").With<Rectangle>().Is(out popup.dragRolerTrans)).Is(out popup.itemUIParent);
        var wheel = Kit.Picture("UI/panel_dark", wide, rows * itemSizeY, 16, image => image.Touchable = true).With<GameAgeGateDragView>(view => view.enableClick = false).Add(
            Kit.Picture("UI/row_own", wide + 8, itemSizeY + 6, 16),
            new SceneObject("Window", items).With<Rectangle>(part => part.Size = new(wide - 12, rows * itemSizeY - 12)).With<Mask>());
        wheel.Name = "AgeWheel";
        popup.Object.Holding(
            BirthdayCake.Build().At(-140, 46).Is(out popup.cake),
            wheel.At(128, 56).Is(out popup.imageBgUI),
            Kit.RoundButton("plus", "AgeGateUp").At(256, 6),
            Kit.RoundButton("minus", "AgeGateDown").At(256, 108),
            new SceneObject("Stays", Kit.Icon("UI/computer", 52), Kit.Words("txt_stays_here", 24, 360, 34, words => words.Align = new(0, 0.5f)).At(216, 0)).At(-206, -134),
            Kit.GoButton("txt_ok", "AgeGateOK").Calls().At(-126, -206).Is(out popup.okButton),
            Kit.NotYet("txt_ok", wheel).At(-126, -206).Is(out popup.disableOkButton),
            Kit.SideButton("txt_skip", "age_skip").At(126, -206));
    });

    // ------------------------------------------------------------------ the wheel

    protected override void OnRegister()
    {
        base.OnRegister();
        Listen(imageBgUI);
        var without = curAge;
        curAge = Placeholder;
        var placed = false;
        for (var age = minAge; age <= maxAge && age <= LastAge; age++)
        {
            if (age == without && !placed)
            {
                AddItem(Placeholder, "--", without);
                placed = true;
            }
            AddItem(age, Say(age), without);
        }
        limitPosY = itemSizeY * (ageGateItemList.Count + 2) / 2;
        totalLengthY = itemSizeY * ageGateItemList.Count + 1;
        Move(0);
    }

    public static string Say(int age) => age == LastAge ? "80+" : $"{age}";

    void AddItem(int age, string text, int without)
    {
        var label = Kit.Words(text, 40, 112, itemSizeY, words => words.Touchable = true);
        label.Name = $"Age_{text}";
        // Later ones lie lower, and the place without a number in the middle.
        label.At(0, itemSizeY * (without - minAge - ageGateItemList.Count));
        var item = label.With<GameAgeGateDragView>(view => view.targetAge = age);
        itemUIParent.Add(item);
        ageGateItemList.Add(item.Get<GameAgeGateDragView>()!);
        Listen(ageGateItemList[^1]);
        ageGateItemList[^1].onClickSignal.AddListener(OnItemClick);
    }

    void Listen(GameAgeGateDragView view)
    {
        view.onBeginDragSignal.AddListener(OnBeginDrag);
        view.onDragSignal.AddListener(OnDrag);
        view.onEndDragSignal.AddListener(OnEndDrag);
        view.onWheelSignal.AddListener(OnWheel);
    }

    /// <summary>A number that leaves the wheel at one end comes back at the other.</summary>
    void Move(float by)
    {
        foreach (var item in ageGateItemList)
        {
            var height = item.Object.LocalPosition.Y + by;
            if (height < -limitPosY) height += totalLengthY;
            else if (height > limitPosY) height -= totalLengthY;
            item.Object.SetLocal_Y(height);
            Restyle(item.Object, Math.Min(MathF.Abs(height) / itemSizeY, 1));
        }
        if (ageGateItemList.Count == 0) return;
        curAge = ageGateItemList.MinBy(item => MathF.Abs(item.Object.LocalPosition.Y))!.targetAge;
        disableOkButton.Active = curAge < 0;
        // Otherwise its edges would show behind the grey button.
        okButton.GetOrAdd<Group>().Alpha = curAge < 0 ? 0 : 1;
        cake.Years = Math.Max(curAge, 0);
    }

    static void Restyle(SceneObject item, float aside)
    {
        item.LocalScale = new(1.2f - 0.2f * aside);
        item.Get<Text>()!.Color = Color.Lerp(toColor, fromColor, aside);
    }

    // ------------------------------------------------------------------ the finger

    float HeightOf(PointerEvent pointer) => itemUIParent.ToLocal(pointer.World).Y;

    void OnBeginDrag(PointerEvent pointer)
    {
        returnSpeed = null;
        dragEndSpeed = 0;
        recrodPos = HeightOf(pointer);
    }

    void OnDrag(PointerEvent pointer)
    {
        var now = HeightOf(pointer);
        dragEndSpeed = (now - recrodPos) * dragFactor;
        movedLast = Clock.RealTime;
        Move(now - recrodPos);
        recrodPos = now;
    }

    /// <summary>The finger lets go, and the wheel glides on to the nearest age.</summary>
    void OnEndDrag(PointerEvent pointer)
    {
        if (Clock.RealTime - movedLast > Rested) dragEndSpeed = 0;
        GoTo(ageGateItemList.MinBy(item => MathF.Abs(item.Object.LocalPosition.Y + dragEndSpeed))!.Object.LocalPosition.Y, dragScrollSpeed);
    }

    void OnItemClick(SceneObject item) => GoTo(item.LocalPosition.Y, clickScrollSpeed);

    /// <summary>Brings what stands at that height into the middle.</summary>
    void GoTo(float height, float speed)
    {
        dragRolerTrans.SetLocal_Y(height);
        returnSpeed = speed;
    }

    protected override void OnUpdate()
    {
        if (returnSpeed is not { } speed) return;
        var before = dragRolerTrans.LocalPosition.Y;
        var now = before * (1 - Math.Clamp(Clock.RealDelta * speed, 0, 1));
        if (MathF.Abs(now) < Arrived) (now, returnSpeed) = (0, null);
        dragRolerTrans.SetLocal_Y(now);
        Move(now - before);
    }

    // ------------------------------------------------------------------ the answer

    protected override void OnButtonClickWithButtonName(string key)
    {
        if (key == "AgeGateUp") Step(-itemSizeY);
        else if (key == "AgeGateDown") Step(itemSizeY);
        else if (key == "AgeGateOK" && curAge >= 0)
        {
            Keep(curAge);
            TellClosed("OK");
            CloseBtnClick();
        }
        else if (key == "age_skip")
        {
            Keep(Skipped, said: false);
            CloseBtnClick();
            VimoFlurry.LogEvent("AgeGate_Skipped");
            TellClosed("skip");
        }
    }

    /// <summary>Taps that follow each other quickly add up.</summary>
    void Step(float by) => GoTo((returnSpeed == null ? 0 : dragRolerTrans.LocalPosition.Y) + by, clickScrollSpeed);

    /// <summary>A notch of the mouse's wheel is a year. Two fingers on a trackpad turn it by less at a time.</summary>
    void OnWheel(float notches)
    {
        turned += notches;
        var years = (int)turned;
        turned -= years;
        if (years != 0) Step(years * itemSizeY);
    }

    static void Keep(int age, bool said = true)
    {
        QVPPrivacySettings.SetAge(age);
        VimoGcGpgsService.instance.SetAgeGateAge(age, said);
    }

    static void TellClosed(string how) => GameFlurry.DeltaDNA_TutorialStepCompleted("Age_gate_completed", 2, stepClick: how);

    /// <summary>The back key keeps the age in the middle if that lets her see her achievements. A younger one, or none, was no answer.</summary>
    protected override bool OnBackButtonPress()
    {
        if (curAge < BackKeyKeeps) TellClosed("backkey");
        else Keep(curAge);
        return base.OnBackButtonPress();
    }
}

/// <summary>An age of the wheel, or the wheel itself.</summary>
public sealed class GameAgeGateDragView : GameView, IClickHandler, IDragHandler, IWheelHandler
{
    public bool enableClick = true;

    /// <summary>-1 for the place without a number.</summary>
    public int targetAge = -1;

    public readonly Signal<SceneObject> onClickSignal = new();
    public readonly Signal<PointerEvent> onBeginDragSignal = new(), onDragSignal = new(), onEndDragSignal = new();
    public readonly Signal<float> onWheelSignal = new();

    void IClickHandler.OnClicked(PointerEvent pointer)
    {
        if (!enableClick) return;
        VimoAudio.PlaySound(VimoAudioID.Button_Click_01);
        onClickSignal.Dispatch(Object);
    }

    void IDragHandler.OnDragBegun(PointerEvent pointer) => onBeginDragSignal.Dispatch(pointer);
    void IDragHandler.OnDragged(PointerEvent pointer) => onDragSignal.Dispatch(pointer);
    void IDragHandler.OnDragEnded(PointerEvent pointer) => onEndDragSignal.Dispatch(pointer);
    void IWheelHandler.OnWheel(PointerEvent pointer, Vector2 notches) => onWheelSignal.Dispatch(notches.Y);
}
