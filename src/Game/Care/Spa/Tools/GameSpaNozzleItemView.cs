namespace Game;

/// <summary>The shower that rinses foam and cream off. It comes in at the side when there is something to rinse.</summary>
public sealed class GameSpaNozzleItemView : GameView, IHoldsHerStar
{
    const float ShowSeconds = 0.5f, SquaredReach = 0.01f, Wide = 150, Patience = 4;

    /// <summary>Seconds by which it hangs behind the finger, and for which it runs on without one.</summary>
    const float Lag = 0.02f, RunsOn = 1.5f;

    /// <summary>From so many units on the water finds what is left of the foam; more with each second in which it hasn't, in the end all over her
    /// face.</summary>
    const float Reach = 110, MoreReach = 45, MostReach = 660;

    static readonly Vector3 showPos = new(-0.0951f, 1.0327f, 0.197f), hidePos = new(-0.24f, 1.026f, 0.197f);

    /// <summary>How far before the camera it is while it is held: just before her.</summary>
    public float offset;

    public VimoMakeupShowerhead waterShowerhead = null!;
    public Rivulets rivulets = null!;

    SpaCategory m_Category;
    bool isCategoryFinished, held;
    Vector3 goal;
    Vector2 lastPoint, finger, beside, aside;
    float? since, left;
    float inVain;
    Routine? moving;

    [Inject] SpaCategorySignal categorySignal { get; set; } = null!;
    [Inject] SpaHelpedSignal helpedSignal { get; set; } = null!;
    [Inject] SpaNextSignal nextSignal { get; set; } = null!;

    static SpaData Data => SpaData.Instance;
    static SpaCharacterControl Her => Data.m_CharacterControl;
    Camera mainCamera => Camera.Main!;
    SphereCollider m_Collider => Get<SphereCollider>()!;
    float m_ShowDistance => Vector3.Distance(showPos, hidePos);
    string Spread => m_Category == SpaCategory.Mask ? SpaPlants.Cream : SpaPlants.Foam;

    public bool Shown { get; private set; }

    bool IHoldsHerStar.HoldsStar => held;

    /// <summary>Builds the shower for a place that has the units of `showPos` and `hidePos`.</summary>
    public static SceneObject Build()
    {
        var water = VimoMakeupShowerhead.Build().At(0.015f, 0.015f);
        return new SceneObject("Nozzle") { LocalPosition = hidePos }.With<SpaceSprite>(picture => picture.Stand("Spa/shower", 0.056f))
            .With<SphereCollider>(ball => ball.Radius = 0.034f).With<GameSpaNozzleItemView>(nozzle => nozzle.Object.Add(water.Is(out nozzle.waterShowerhead)));
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        categorySignal.AddListener(OnChangeCategory);
    }

    protected override void OnStart()
    {
        waterShowerhead.OnShowerCollision = OnWater;
        rivulets.Washed = uv => { if (!isCategoryFinished) Her.Rinse(m_Category, uv, Rivulets.Trace); };
    }

    void OnChangeCategory(SpaCategory step)
    {
        isCategoryFinished = false;
        m_Category = step;
        (since, inVain) = (null, 0);
    }

    // ------------------------------------------------------------------ in and out

    public void Show()
    {
        Shown = true;
        waterShowerhead.ShowerEnd();
        MoveTo(showPos, null);
    }

    /// <summary>Takes the shower away and then calls `end`. If another movement comes between, it is never called.</summary>
    public void Hide(Action? end = null)
    {
        Shown = false;
        LetGo();
        MoveTo(hidePos, end);
    }

    void MoveTo(Vector3 place, Action? end)
    {
        moving?.Stop();
        Tweens.Cancel(Object);
        moving = StartRoutine(Move(place, end));
    }

    IEnumerator Move(Vector3 place, Action? end)
    {
        m_Collider.Enabled = false;
        var picture = Get<SpaceSprite>()!;
        picture.Color = Color.White;
        var seconds = Math.Min(Vector3.Distance(Object.LocalPosition, place) * ShowSeconds / m_ShowDistance, ShowSeconds);
        if (seconds > 0.01f) yield return Object.MoveTo(place, seconds).With(Ease.OutQuad);
        Object.LocalPosition = place;
        m_Collider.Enabled = Shown;
        // In a wide window it could still be seen.
        if (!Shown) picture.Color = Color.Clear;
        end?.Invoke();
    }

    /// <summary>Lets the shower hop, because nobody takes it.</summary>
    public void Call()
    {
        if (Shown && !held && m_Collider.Enabled) Tweens.Value(Object, 0, 1, 0.6f, t => Object.LocalPosition = showPos + new Vector3(0.012f * Motions.Hop(t), 0.010f * Motions.Hop(t), 0));
    }

    // ------------------------------------------------------------------ in the hand

    /// <summary>True while there is foam on her: then every finger means the shower.</summary>
    public bool Waits => Shown && (held || m_Collider.Enabled);

    /// <summary>Called when a finger comes down, and again when it begins to move. If it takes the shower itself, that hangs from the finger; else
    /// the water comes to where the finger is.</summary>
    public void DragStart(Vector2 screen)
    {
        if (held && left == null) return;
        left = null;
        beside = m_Collider.Find(mainCamera.RayThrough(screen), out _) ? default : mainCamera.ToScreen(Object.Position).AsVector2() - waterShowerhead.Goal;
        if (held) return;
        Tweens.Cancel(Object);
        held = true;
        (aside, finger) = (default, default);
        goal = Object.Position;
        Her.FaceToCamera();
        Her.LeanIn(SpaCharacterControl.AtWork);
        VimoAudio.PlayOnTarget(Object, "sound_effect/hair_02_water", loop: true);
    }

    public void OnDrag(Vector2 screen)
    {
        if (!held) return;
        if (!waterShowerhead.ShowerIsRunning)
        {
            Her.SetEyeOpenEnable(false);
            Her.Soft.Feel("smile", 50);
            Data.canDrag = false;
            waterShowerhead.ShowerStart();
            lastPoint = default;
            since ??= Clock.Time;
        }
        finger = screen;
    }

    protected override void OnUpdate()
    {
        if (!held) return;
        if (finger != default) goal = mainCamera.ToWorld(new(finger + beside + Aside(), offset));
        var way = goal - Object.Position;
        Object.Position += way * (1 - MathF.Exp(-Clock.Delta / Lag));
        if (left is { } time && ((left = time + Clock.Delta) > RunsOn || isCategoryFinished)) PutDown();
    }

    /// <summary>How far the shower is drawn from the finger to where its water is wanted.</summary>
    Vector2 Aside()
    {
        inVain += Clock.Delta;
        var unit = Canvas.PixelsPerUnit;
        var falls = waterShowerhead.Goal;
        // What is nearest to the water, not to the finger: between two places it would tremble and reach neither.
        var way = isCategoryFinished || Data.m_NozzlePos.Count == 0 ? default : Data.m_NozzlePos.Select(Her.Seen).MinBy(place => Vector2.DistanceSquared(place, falls)) - falls + aside;
        return aside = HandTool.Pull(aside, way, Math.Min(Reach + MoreReach * inVain, MostReach) * unit);
    }

    void OnWater(Vector3 place)
    {
        var point = mainCamera.ToScreen(place).AsVector2();
        Data.m_Particle.Keep(Data.m_Particle.Drops, point);
        rivulets.From(place);
        Her.Moisten(Clock.Delta * 0.5f);
        var unit = Canvas.PixelsPerUnit;
        Her.Soft.Push((point - (lastPoint == default ? point : lastPoint)) / unit / Math.Max(Clock.Delta, 0.001f));
        if (Vector2.DistanceSquared(point, lastPoint) < 4 || isCategoryFinished || !Her.Touches(point, out var hit)) return;
        lastPoint = point;
        Her.Rinse(m_Category, hit.Uv, Wide);

        if (Data.m_PaintPosList.Count > 0) Data.InitCleanserData();
        else if (Data.m_NozzlePos.Count > 1)
        {
            if (SpaData.Reach(Data.m_NozzlePos, hit.Uv, SquaredReach)) inVain = 0;
        }
        else Finish();
        if (Clock.Time > since + Patience && !isCategoryFinished) Her.ShowWhatIsMissing(Data.m_NozzlePos);
    }

    void Finish()
    {
        isCategoryFinished = true;
        helpedSignal.Dispatch(m_Category);
        Her.HideWhatIsMissing();
        Her.RinseOff(m_Category, Spread);
        Her.PlayFaceEffect();
    }

    /// <summary>Called when the finger has gone. Let go beside her, or only tapped, the shower finds its way to her face by itself.</summary>
    public void DragEnd()
    {
        if (!held) return;
        left = 0;
        if (isCategoryFinished || Her.IsTouchFace(waterShowerhead.Goal)) return;
        beside = mainCamera.ToScreen(Object.Position).AsVector2() - waterShowerhead.Goal;
        finger = Her.Seen(Data.m_NozzlePos[0]);
    }

    void PutDown()
    {
        LetGo();
        if (isCategoryFinished)
        {
            // She shakes the drops off.
            Her.Soft.Shake();
            nextSignal.Dispatch(m_Category);
        }
        else Show();
    }

    /// <summary>Ends the rinsing, whatever the reason: water and sound stop, and her eyes and her freedom to turn are given back.</summary>
    void LetGo()
    {
        if (!held) return;
        held = false;
        left = null;
        // When she goes home with the shower in her hand, the water is gone before it.
        if (waterShowerhead != null) waterShowerhead.ShowerEnd();
        VimoAudio.StopOnTarget(Object);
        Data.canDrag = true;
        if (Data.m_CharacterControl == null) return;
        Data.m_Particle.Drops.Stop();
        Her.HideWhatIsMissing();
        Her.SetEyeOpenEnable(true);
        Her.ShowHowSheFeels();
        Her.LeanIn(SpaCharacterControl.AtRest);
    }

    protected override void OnDestroyed()
    {
        LetGo();
        base.OnDestroyed();
    }
}
