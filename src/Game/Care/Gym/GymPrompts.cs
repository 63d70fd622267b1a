namespace Game;

/// <summary>A prompt: one circle or two, with rings that close on the beat. Its clip runs at the grade's speed; a circle that hasn't been tapped by
/// its end is missed. A prompt always ends by itself, whatever else happens.</summary>
public abstract class GymPrompt : GameView
{
    /// <summary>Seconds after the last tap or miss, when nothing of it is seen any more.</summary>
    const float Farewell = 1;

    /// <summary>Where the answers to taps are shown.</summary>
    public SceneObject? Answers;

    public int mOnceScore { get; protected set; }

    float speed = 1, time;
    bool ended;

    [Inject] protected GymData gymData { get; set; } = null!;

    SceneObject Layer => Answers ?? Object.Parent!;

    /// <summary>The circle that is to be tapped next.</summary>
    public GymCircle? Next => Circles.FirstOrDefault(circle => !circle.isClicked);

    protected abstract float Length { get; }
    protected abstract IReadOnlyList<GymCircle> Circles { get; }

    public void SetAnimSpeed(float speed) => this.speed = speed;

    /// <summary>Starts the prompt's clip, as many seconds further on as the prompt is late.</summary>
    public void Begin(float late) => time = late * speed;

    protected override void OnUpdate()
    {
        time += Clock.Delta * speed;
        foreach (var circle in Circles) circle.Show(time);
        if (time < Length || ended) return;
        ended = true;
        onButtonShowEnd();
    }

    /// <summary>Called when a finger comes down on a circle: judges the tap by the size of the ring, as she sees it.</summary>
    protected void onButtonPress(GymCircle circle, (int Score, GymMark Mark) judged, bool sounds)
    {
        if (circle.isClicked) return;
        if (sounds) VimoAudio.PlaySound(VimoAudioID.Button_Click_21);
        mOnceScore = judged.Score;
        TapAnswer.ShowClickEffects(Layer, circle, judged.Mark, IsTaken(circle.Object.Position) ? Aside(circle) : 0);
        Resolve(circle, hit: true);
        if (judged.Mark == GymMark.Perfect) gymData.gymClickPerfectSignal.Dispatch();
        StartRoutine(showTrailingBoom(judged.Score));
        gymData.gymClickButtonSignal.Dispatch(judged.Score, circle.Object.Position);
        if (Circles.All(each => each.Hit)) Object.Destroy(Farewell);
    }

    protected virtual void Resolve(GymCircle circle, bool hit) => circle.Resolve(hit);

    /// <summary>How far from the circle the praise is shown when another circle has come to the same place: above it, or below it near the upper
    /// edge.</summary>
    float Aside(GymCircle circle) => Layer.ToLocal(circle.Object.Position).Y > 60 ? -168 : 168;

    /// <summary>True if one of its circles lies where another prompt's still waits.</summary>
    public bool IsHidden => Circles.Any(circle => IsTaken(circle.Object.Position));

    bool IsTaken(Vector3 place)
    {
        const float near = 110;
        var here = Object.Parent!.ToLocal(place);
        foreach (var other in Object.Parent.Children)
            if (other != Object && other.Get<GymPrompt>() is { } prompt && prompt.Circles.Any(IsNear)) return true;
        return false;

        bool IsNear(GymCircle circle) => !circle.isClicked && Vector3.Distance(Object.Parent.ToLocal(circle.Object.Position), here) < near;
    }

    IEnumerator showTrailingBoom(int score)
    {
        yield return Wait.EndOfFrame;
        gymData.gymShowSendScoreSignal.Dispatch(score);
    }

    /// <summary>Called when the clip is over: every circle that waits is missed.</summary>
    public void onButtonShowEnd()
    {
        // After the last exercise nothing can be missed any more.
        if (gymData.gameState == GYMGameState.Over)
        {
            Object.Destroy();
            return;
        }
        var missed = false;
        foreach (var circle in Circles)
        {
            if (circle.isClicked) continue;
            missed = true;
            mOnceScore = 0;
            TapAnswer.ShowMissEffect(Layer, circle);
            Resolve(circle, hit: false);
            gymData.gymShowSendScoreSignal.Dispatch(0);
            gymData.gymMissSignal.Dispatch();
        }
        if (missed) Object.Destroy(Farewell);
    }
}

/// <summary>A prompt of one circle.</summary>
public sealed class DanceSceneButton : GymPrompt
{
    GymCircle circle = null!;

    protected override float Length => 1.4f;
    protected override IReadOnlyList<GymCircle> Circles => field ??= [circle];

    [Template("Catwalk_Button_One")]
    static SceneObject Template()
    {
        var prompt = new SceneObject("Catwalk_Button_One").With<Rectangle>();
        var part = new DanceSceneButton();
        prompt.Add(GymCircle.Build("Circle", "star", _ => part.ButtonDown()).Is(out part.circle));
        prompt.Add(part);
        return prompt;
    }

    public void SetButtonPosition(VimoDanceOneButtonClickData data) => Object.LocalPosition = Object.LocalPosition with { X = data.ButtonPosX, Y = data.ButtonPosY };

    public void ButtonDown() => onButtonPress(circle, Judge(circle.RingScale), sounds: true);

    public static (int Score, GymMark Mark) Judge(float ring) => ring switch
    {
        >= 1    => (60, GymMark.Good),
        >= 0.7f => (70, GymMark.Cool),
        > 0.3f  => (80, GymMark.Perfect),
        >= 0.2f => (70, GymMark.Cool),
        >= 0    => (60, GymMark.Good),
        _       => (0, GymMark.Miss),
    };
}

/// <summary>A prompt of two circles, whose rings close one beat apart.</summary>
public sealed class DanceSceneDoubleButton : GymPrompt
{
    /// <summary>How long the way between the circles is at its full size, and how near to them its arrows lie.</summary>
    public float mFlashWidth = 479;
    const float ArrowsAway = 104;

    public SceneObject mDanceButton1 = null!, mDanceButton2 = null!, mFlash = null!;

    protected override float Length => 1.9f;
    protected override IReadOnlyList<GymCircle> Circles => field ??= [mDanceButton1.Get<GymCircle>()!, mDanceButton2.Get<GymCircle>()!];

    [Template("Catwalk_Button_Double")]
    static SceneObject Template()
    {
        var part = new DanceSceneDoubleButton();
        part.mDanceButton1 = GymCircle.Build("Circle1", "first", _ => part.Down(part.mDanceButton1));
        part.mDanceButton2 = GymCircle.Build("Circle2", "second", _ => part.Down(part.mDanceButton2), comes: 0.25f, ringWaits: 0.5f);
        // Nothing in the middle: there is her face.
        var away = part.mFlashWidth / 2 - ArrowsAway;
        part.mFlash = new SceneObject("Flash", Kit.Picture("Gym/way_first").At(-away, 0), Kit.Picture("Gym/way_second").At(away, 0)).With<Rectangle>();
        var prompt = new SceneObject("Catwalk_Button_Double", part.mFlash, part.mDanceButton2, part.mDanceButton1).With<Rectangle>();
        prompt.Add(part);
        return prompt;
    }

    public void setButtonPosition(VimoDanceTwoButtonClickData data)
    {
        Vector2 one = new(data.Button1PosX, data.Button1PosY), two = new(data.Button2PosX, data.Button2PosY);
        Put(mDanceButton1, one);
        Put(mDanceButton2, two);
        Put(mFlash, (one + two) / 2);
        var way = two - one;
        mFlash.LocalAngles = new(0, 0, way.X == 0 ? 90 : float.RadiansToDegrees(MathF.Atan(way.Y / way.X)));
        mFlash.LocalScale = mFlash.LocalScale with { X = way.Length() / mFlashWidth };
    }

    static void Put(SceneObject thing, Vector2 place) => thing.LocalPosition = thing.LocalPosition with { X = place.X, Y = place.Y };

    void Down(SceneObject thing)
    {
        var circle = thing.Get<GymCircle>()!;
        onButtonPress(circle, Judge(circle.RingScale), sounds: false);
    }

    /// <summary>The arrows from one circle to the other go as soon as one of them has gone.</summary>
    protected override void Resolve(GymCircle circle, bool hit)
    {
        mFlash.Active = false;
        base.Resolve(circle, hit);
    }

    public static (int Score, GymMark Mark) Judge(float ring) => ring switch
    {
        >= 1    => (40, GymMark.Good),
        >= 0.7f => (45, GymMark.Cool),
        >= 0.3f => (50, GymMark.Perfect),
        >= 0.2f => (45, GymMark.Cool),
        >= 0    => (40, GymMark.Good),
        _       => (0, GymMark.Miss),
    };
}
