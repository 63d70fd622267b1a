using System.Globalization;

namespace Game;

/// <summary>A bone to put together on the machine's large screen. Closed too early, it can be tried again.</summary>
public sealed class BoneGamePopup : GameView
{
    const float Width = 1040, Beside = 60;

    public SceneObject mainPanel = null!;
    public ClinicCloseBoneGameView closeButton = null!;
    public ClinicBoneControl boneControl = null!;

    /// <summary>Which bones: the beginning of their pictures' names.</summary>
    public string Bones = "";

    bool closing;

    [Inject] VimoClinicData clinicData { get; set; } = null!;
    [Inject] ClinicItemDragSingal itemDragSignal { get; set; } = null!;

    public static BoneGamePopup Build(string bones)
    {
        var home = new SceneObject("Bones " + bones, Kit.Picture("UI/white", 10, 10, more: image =>
        {
            image.Color = Color.Hex("#3A1D5E").WithAlpha(0.5f);
            image.Touchable = true;
            image.Rectangle.Fill(-20, -20, -20, -20);
        })) { Active = false }.With<Rectangle>(part => part.Fill());
        var popup = home.Add<BoneGamePopup>();
        popup.Bones = bones;
        var close = Kit.Picture("UI/round_close", more: image => image.Touchable = true).With<ClinicCloseBoneGameView>().At(466, 290).Is(out popup.closeButton);
        close.Name = "CloseBones";
        home.Add(new SceneObject("Machine", Kit.Picture("Clinic/machine"), ClinicBoneControl.Build(bones).Is(out popup.boneControl), close).With<Rectangle>().Is(out popup.mainPanel));
        return popup;
    }

    protected override void OnStart()
    {
        closeButton.OnCloseButtonClick = HidePopup;
        boneControl.Solved = () =>
        {
            clinicData.StarScore(GameClinicItemId.Perspective);
            Stage.After(0.5f, this, HidePopup);
        };
    }

    public void ShowPopup()
    {
        closing = false;
        Object.Active = true;
        mainPanel.LocalScale = Vector3.Zero;
        mainPanel.ScaleTo(Math.Min(1, (Object.GetAbove<Canvas>()!.Object.Rectangle!.Width - Beside) / Width), 0.5f).With(Ease.OutBack);
        boneControl.InitItem();
    }

    public void HidePopup()
    {
        if (closing || !Object.ActiveInScene) return;
        closing = true;
        StartRoutine(Close());
    }

    IEnumerator Close()
    {
        yield return mainPanel.ScaleTo(0, 0.5f).With(Ease.InBack);
        Object.Active = false;
        if (boneControl.gameSuccess) clinicData.SetClinicItemState(GameClinicItemId.Perspective, true);
        itemDragSignal.Dispatch(true);
    }
}

/// <summary>The board for the bones: one with a face lies there already, five others wait beside it in no order.</summary>
public sealed class ClinicBoneControl : Component
{
    const int Count = 5;

    /// <summary>The places beside the board where the five bones wait.</summary>
    static readonly Vector2[] tray = [new(96, 138), new(230, 138), new(364, 138), new(160, -92), new(298, -92)];
    static readonly Vector2 board = new(-213, 16);

    public List<ClinicPieceDragItemView> m_PieceDragItem = [];
    public bool gameSuccess;
    public Action? Solved;

    readonly List<Vector3> posList = [];
    Image face = null!;
    string bones = "";

    /// <summary>A hand that shows how a bone is brought to its place.</summary>
    SceneObject? hand;

    public static SceneObject Build(string bones)
    {
        var places = ReadPlaces(bones);
        var whole = new SceneObject("Bones").With<Rectangle>();
        var control = whole.Add<ClinicBoneControl>();
        control.bones = bones;
        whole.Add(Kit.Picture($"Clinic/{bones}_board").At(board.X, board.Y), Kit.Picture($"Clinic/{bones}_1").At(places[0].X, places[0].Y).Is(out control.face));
        for (var i = 1; i <= Count; i++)
        {
            var slot = Kit.Picture($"Clinic/{bones}_piece_{i}").At(places[i].X, places[i].Y);
            slot.Name = $"Slot {i}";
            whole.Add(slot.With<BoxCollider>(area => area.Size = new(slot.Rectangle!.Size, 0)));
            var piece = Kit.Picture($"Clinic/{bones}_piece_{i}", more: image => image.Touchable = true).At(tray[i - 1].X, tray[i - 1].Y);
            (piece.Name, piece.LocalScale) = ($"Piece {i}", new(0.88f));
            control.m_PieceDragItem.Add(piece.Add<ClinicPieceDragItemView>(view => view.targetTrans = slot));
        }
        // In the hand they are above all places.
        foreach (var piece in control.m_PieceDragItem)
        {
            whole.Add(piece.Object);
            piece.OnDragSuccess = control.Placed;
        }
        return whole;
    }

    /// <summary>Reads the places on the board: first that of the bone with the face, then those of the five others. Where the table is broken they
    /// lie in two rows.</summary>
    static Vector2[] ReadPlaces(string bones)
    {
        var rows = (Resources.Load<TextAsset>("Clinic/bones")?.Text ?? "").Split('\n').Select(row => row.Split(',')).Where(row => row.Length == 4 && row[0] == bones).ToList();
        var places = new Vector2[Count + 1];
        for (var i = 0; i < places.Length; i++)
            places[i] = board + (i < rows.Count && float.TryParse(rows[i][2], CultureInfo.InvariantCulture, out var x) && float.TryParse(rows[i][3], CultureInfo.InvariantCulture, out var y)
                ? new(x, y) : new(110 * (i % 3 - 1), 70 - 140 * (i / 3)));
        return places;
    }

    /// <summary>Deals the five bones anew among the places where they wait.</summary>
    public void InitItem()
    {
        posList.Clear();
        posList.AddRange(m_PieceDragItem.Select(piece => piece.Waits));
        foreach (var piece in m_PieceDragItem)
        {
            var place = posList[Chance.Index(posList.Count)];
            posList.Remove(place);
            piece.Deal(place);
        }
        gameSuccess = false;
        face.Sprite = Resources.Load<Sprite>($"Clinic/{bones}_1");
    }

    public bool UpdateSuccess() => m_PieceDragItem.TrueForAll(piece => !piece.Object.Active);

    void Placed()
    {
        gameSuccess = UpdateSuccess();
        var done = m_PieceDragItem.Count(piece => !piece.Object.Active);
        face.Sprite = Resources.Load<Sprite>($"Clinic/{bones}_{(gameSuccess ? 3 : done > 1 ? 2 : 1)}");
        face.Object.GrowFrom(1.06f, 0.3f).With(Ease.OutBack);
        if (!gameSuccess) return;
        Joy.At(face.Object, JoyStep.PieceDone);
        Solved?.Invoke();
    }

    /// <summary>While no bone is being moved, one of them and its place nod to each other.</summary>
    protected override void OnUpdate()
    {
        if (!TouchLight.HelpIsDue || m_PieceDragItem.Find(piece => piece.Object.Active) is not { } next) return;
        next.Nod();
        hand?.Destroy();
        hand = VXGuideDrag.ShowTwice(Object.GetAbove<Canvas>()!, () => next.Object.Position, () => next.targetTrans.Position);
    }

    protected override void OnDisabled() => hand?.Destroy();
}

/// <summary>One bone. Pulled to its own place it stays there, anywhere else it goes back; tapped, it flies to its place.</summary>
public sealed class ClinicPieceDragItemView : GameView, IDragHandler, IClickHandler
{
    const string mParName = "Particle_star_SpliceBone";
    const float Flies = 0.45f;
    static readonly string[] sounds = ["sound_effect/hospital_13_bone", "sound_effect/hospital_14_bone", "sound_effect/hospital_15_bone"];

    /// <summary>The bone's own place on the board, which is seen once the bone lies there.</summary>
    public SceneObject targetTrans = null!;
    public Action? OnDragSuccess;
    public bool isCanDrag;

    Vector3 startPos, initScale;
    Camera? UICamera;

    /// <summary>Where this bone waits beside the board.</summary>
    public Vector3 Waits => startPos == default ? Object.LocalPosition : startPos;

    public void Deal(Vector3 place)
    {
        Object.LocalPosition = startPos = place;
        Object.Active = true;
        Begin();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Begin();
    }

    void Begin()
    {
        UICamera ??= Object.GetAbove<Canvas>()?.Camera;
        if (initScale == default) initScale = Object.LocalScale;
        isCanDrag = Object.Get<Image>()!.Touchable = true;
        startPos = Object.LocalPosition;
        targetTrans.Get<Image>()!.Alpha = 0;
    }

    /// <summary>On its way it is back at once if the board goes meanwhile.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        Tweens.Cancel(Object);
        GoHome();
    }

    void IClickHandler.OnClicked(PointerEvent pointer)
    {
        if (isCanDrag) Fly();
    }

    /// <summary>Brings the bone to its place. On its way it takes no taps from those that it passes.</summary>
    void Fly()
    {
        isCanDrag = Object.Get<Image>()!.Touchable = false;
        TakeUp();
        Object.FlyTo(targetTrans.Position, Flies, 1, 0.5f).Then(Arrive);
    }

    void IDragHandler.OnDragBegun(PointerEvent pointer)
    {
        if (isCanDrag) TakeUp();
    }

    void TakeUp()
    {
        Tweens.Cancel(Object);
        Object.LocalScale = Vector3.One;
        Object.SiblingIndex = int.MaxValue;
    }

    public void OnDragged(PointerEvent pointer)
    {
        if (!isCanDrag) return;
        Object.Position = pointer.World with { Z = Object.Position.Z };
        if (UICamera is { } camera && VXCollider.GetComponents<BoxCollider>(camera, pointer.Position).Exists(area => area.Object == targetTrans)) Arrive();
    }

    void Arrive()
    {
        VimoLoad.Instantiate(mParName, targetTrans.Parent, VimoLoad.TransStayOption.Local)!.LocalPosition = targetTrans.LocalPosition;
        VimoAudio.PlaySound(sounds[Chance.Index(sounds.Length)]);
        isCanDrag = false;
        targetTrans.Get<Image>()!.Alpha = 1;
        targetTrans.GrowFrom(1.14f, 0.3f).With(Ease.OutBack);
        Object.Active = false;
        OnDragSuccess?.Invoke();
    }

    /// <summary>Called when the finger lets go. On a slow machine that may be in the same picture in which the bone comes to its place, so that is
    /// looked at once more.</summary>
    void IDragHandler.OnDragEnded(PointerEvent pointer)
    {
        OnDragged(pointer);
        if (isCanDrag) GoHome();
    }

    void GoHome()
    {
        Object.LocalPosition = startPos;
        Object.LocalScale = initScale;
    }

    public void Nod()
    {
        Object.ScaleTo(initScale * 1.12f, 0.35f).With(Ease.InOutSine).BackAndForth(4);
        var place = targetTrans.Get<Image>()!;
        place.FadeTo(0.45f, 0.35f).BackAndForth(4);
    }

    [Template(mParName)]
    static SceneObject Stars() => new SceneObject(mParName, Joy.Ring(90, 0.35f), Joy.Stars(14, 170)).With<Rectangle>().With<GoesAfterwards>();
}

/// <summary>The puzzle's red button; the back key does the same.</summary>
public sealed class ClinicCloseBoneGameView : BackKeyView, IPressHandler, IClickHandler
{
    public Action? OnCloseButtonClick;

    public override bool HandleBackButtonPress()
    {
        if (!Object.Parent!.ActiveInScene) return false;
        BackButtonClick();
        return true;
    }

    public void BackButtonClick() => OnCloseButtonClick?.Invoke();

    void IPressHandler.OnPressed(PointerEvent pointer) => Object.ScaleTo(1.1f, 0.1f);
    void IPressHandler.OnReleased(PointerEvent pointer) => Object.ScaleTo(1, 0.1f);

    void IClickHandler.OnClicked(PointerEvent pointer)
    {
        VimoAudio.PlaySound(VimoAudioID.Button_Click_01);
        BackButtonClick();
    }
}
