namespace Game;

/// <summary>A friend from the tray who works on her face. Whatever ends its work, a finger, the code or the tray that is cleared away:
/// there is one way out, and it gives back touch, her eyes, her freedom to turn and the silence.</summary>
public abstract class SpaDragButton : HandTool
{
    public SpaCategory m_category;

    /// <summary>The sound that is heard while it works.</summary>
    public string Sound = "";

    /// <summary>How much of her is seen while it works, in metres.</summary>
    public float Near = SpaCharacterControl.AtWork;

    /// <summary>False when it has done all that it can.</summary>
    protected bool isCanDrag = true;

    /// <summary>In the interface's units: from so near it is drawn to what is missing, and with each dab in vain from a little further off.</summary>
    const float DrawsAtFirst = 60, DrawsAtMost = 160;

    IDisposable? quiet;
    Vector2? last;
    bool held, heard, wakes;

    [Inject] protected SpaNextSignal m_NextSingal { get; set; } = null!;

    protected static SpaData Data => SpaData.Instance;
    protected static SpaCharacterControl Her => Data.m_CharacterControl;
    protected SpaPlantControl m_PlantControl => Object.GetAbove<SpaPlantControl>()!;

    public override bool IsTouchEnabled => isCanDrag && !Abandoned && base.IsTouchEnabled;

    /// <summary>Builds a tool for the tray. Most have a face and sleep until the tray has come; a plain `thing` has only one picture.</summary>
    public static SceneObject Build<T>(string name, Vector2 point, Action<T> more, string? thing = null) where T : SpaDragButton, new()
    {
        const float size = 150;
        var seen = thing == null ? size + 6 : size * 0.72f;
        var picture = Kit.Icon(thing ?? $"spa_category/spa_{name}", seen);
        // A small thing leaves the fingers beside it to its neighbour.
        return new SceneObject(name).With<Rectangle>(part => part.Size = new(size)).With<Image>(touch => (touch.Alpha, touch.Reach) = (0, Math.Min(seen - size, 0) / 2)).Add(picture).With<T>(tool =>
        {
            tool.m_DragTrans = picture;
            tool.m_DefaultDragType = DragMoveType.Both;
            tool.Point = point;
            tool.Held = Resources.Load<Sprite>(thing ?? $"Spa/{name}_held");
            tool.wakes = thing == null;
            more(tool);
        });
    }

    protected override void OnWake()
    {
        base.OnWake();
        Works = Move;
        Stays = true;
        Wanted = point => NearestOf(Missing, point);
        Idles = () => Her.SetEyeOpenEnable(OpensEyes);
    }

    /// <summary>Places of her face that it still has to reach.</summary>
    protected virtual IEnumerable<Vector2> Missing => middleOfHerFace;

    public bool HasMore => Missing.Any();

    public Vector2 FirstMissing => Missing.FirstOrDefault(middleOfHerFace[0]);

    static readonly Vector2[] middleOfHerFace = [new(0.557f, 0.36f)];

    static Vector2? NearestOf(IEnumerable<Vector2> places, Vector2 point)
    {
        Vector2? nearest = null;
        foreach (var place in places)
            if (Her.Seen(place) is var seen && (nearest is not { } best || Vector2.DistanceSquared(seen, point) < Vector2.DistanceSquared(best, point))) nearest = seen;
        return nearest;
    }

    protected override void OnStart()
    {
        base.OnStart();
        if (wakes) StartRoutine(WakeUp());
    }

    /// <summary>Lets the tool open its eyes when it has arrived.</summary>
    IEnumerator WakeUp()
    {
        yield return Wait.Seconds(0.45f + 0.09f * Object.SiblingIndex);
        if (m_InDrag || m_DragTrans == null) yield break;
        m_DragTrans.Get<Image>()!.Sprite = Resources.Load<Sprite>($"spa_category/spa_{Object.Name}_xz");
        m_DragTrans.Get<Image>()!.Wobble(0.44f, 1.6f);
    }

    protected override void OnClick()
    {
        base.OnClick();
        m_PlantControl.Demonstrate(this);
    }

    // ------------------------------------------------------------------ at work

    protected override void OnStartDarg()
    {
        base.OnStartDarg();
        (held, heard) = (true, false);
        Her.WrapUp();
        Her.FaceToCamera();
        Her.Soft.Feel("smile", 30);
        Data.canDrag = false;
        Her.LeanIn(Near);
        Begin();
    }

    /// <summary>Called when a stroke begins or ends. Between two strokes everything else can be touched, and nothing is heard.</summary>
    protected override void OnStroke(bool begins)
    {
        quiet?.Dispose();
        quiet = begins ? TouchLock.Hold(this) : null;
        last = null;
        if (begins)
        {
            m_PlantControl.StopShowing();
            Her.SetEyeOpenEnable(false);
        }
        else
        {
            Hum(false);
            Miss();
        }
    }

    /// <summary>During the last dab another tool, another treatment or the way out can already be tapped.</summary>
    protected override void OnLifted() => quiet?.Dispose();

    /// <summary>Works on the whole way from the last place to this one, so that a quick finger leaves no gaps.</summary>
    void Move(Vector2 point)
    {
        var from = last ?? point;
        last = point;
        var way = point - from;
        var unit = Canvas.PixelsPerUnit;
        if (Clock.Delta > 0) Her.Soft.Push(Her.IsTouchFace(point) ? way / unit / Clock.Delta : default);
        var steps = Math.Clamp((int)(way.Length() / (14 * unit)), 1, 30);
        for (var i = 1; i <= steps && held; i++) Work(from + way * i / steps);
    }

    protected virtual void Begin() { }

    /// <summary>Called with the place of its point on the screen.</summary>
    protected virtual void Work(Vector2 screen)
    {
        var touches = Her.Touches(screen, out var hit);
        Hum(touches);
        if (touches)
        {
            Draws = Math.Min(Draws + 1, DrawsAtMost);
            Touch(hit, screen);
        }
        else Miss();
    }

    /// <summary>Called when a place that was missing is done: the tool is no longer drawn so far.</summary>
    protected void Reached() => Draws = DrawsAtFirst;

    protected virtual void Touch(Hit hit, Vector2 screen) { }
    protected virtual void Miss() { }

    /// <summary>Starts or stops its sound, which goes on for as long as the tool does something.</summary>
    protected void Hum(bool on)
    {
        if (on == heard || Sound == "") return;
        heard = on;
        if (on) VimoAudio.PlayOnTarget(Object, Sound, loop: true);
        else VimoAudio.StopOnTarget(Object);
    }

    // ------------------------------------------------------------------ the one way out

    /// <summary>Called when its treatment is left: it flies home, even if it would otherwise land on her.</summary>
    public void Leave()
    {
        Abandoned = true;
        PutBack();
    }

    protected bool Abandoned { get; private set; }

    public override void OnVXDragEnd(PointerEvent? pointer)
    {
        LetGo();
        base.OnVXDragEnd(pointer);
    }

    public override void OnMoveBackFinish()
    {
        LetGo();
        base.OnMoveBackFinish();
    }

    protected override void OnDestroyed()
    {
        LetGo();
        base.OnDestroyed();
    }

    void LetGo()
    {
        if (!held) return;
        held = false;
        quiet?.Dispose();
        Hum(false);
        // At the end of the scene she may be gone before her tools.
        if (Data.m_CharacterControl == null) return;
        Her.LeanIn(SpaCharacterControl.AtRest);
        Her.SetEyeOpenEnable(OpensEyes);
        Her.ShowHowSheFeels();
        Data.canDrag = !Data.isPasteMask;
        End();
    }

    protected virtual bool OpensEyes => true;

    /// <summary>Called when the tool has been let go.</summary>
    protected virtual void End() { }

    /// <summary>Ends its work: it flies home by itself, and the next treatment comes.</summary>
    protected void Report()
    {
        isCanDrag = false;
        if (!Destroyed) m_NextSingal.Dispatch(m_category);
    }
}
