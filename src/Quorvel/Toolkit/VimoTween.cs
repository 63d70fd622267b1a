namespace Quorvel;

public enum VimoTweenWrapMode { Once = 1, Loop = 2, PingPong = 4, ClampForever = 8 }

/// <summary>Moves one thing about its object between two ends; to and fro from the moment it is switched on, unless told otherwise.</summary>
public abstract class VimoTweenBase : Component
{
    public bool startAutomatically = true;
    public bool ignoreTimeScale = true;
    public float tweenTime = 0.3f;
    public Ease tweenEaseType = Ease.InOutQuad;
    public VimoTweenWrapMode tweenWrapMode = VimoTweenWrapMode.PingPong;

    /// <summary>The next run leads back.</summary>
    public bool m_StartByReversed;

    /// <summary>Runs still to go when it repeats; a negative number means for ever.</summary>
    public int m_TweenLoopCount = -1;

    bool ready;
    Tween? running;

    /// <summary>Jumps to one of the ends.</summary>
    protected abstract void TweenInit(bool reversed);

    /// <summary>Null when the object has nothing to move.</summary>
    protected abstract Tween? TweenRun(bool reversed, float time);

    protected override void OnEnabled()
    {
        if (startAutomatically) Tween(null);
        else if (!ready) Init();
    }

    protected override void OnDisabled() => TweenStop();

    public void Init() => Init(m_StartByReversed);

    public void Init(bool reversed)
    {
        m_StartByReversed = reversed;
        ready = true;
        TweenInit(reversed);
    }

    public bool TweenOnce(bool reversed, bool reset, Action? endAction = null)
    {
        m_StartByReversed = reversed;
        tweenWrapMode = reset ? VimoTweenWrapMode.Once : VimoTweenWrapMode.ClampForever;
        return Tween(endAction);
    }

    public bool TweenLoop(bool reversed, int loopCount, bool pingPong, Action? endAction = null)
    {
        m_StartByReversed = reversed;
        tweenWrapMode = pingPong ? VimoTweenWrapMode.PingPong : VimoTweenWrapMode.Loop;
        m_TweenLoopCount = loopCount;
        return Tween(endAction);
    }

    public void TweenStop() => running?.Cancel();

    public bool Tween(Action? endAction)
    {
        if (!ready) Init();
        TweenStop();
        running = TweenRun(!m_StartByReversed, tweenTime);
        if (running == null)
        {
            endAction?.Invoke();
            return false;
        }
        running.With(tweenEaseType).Then(() => End(endAction));
        if (ignoreTimeScale) running.InRealTime();
        return true;
    }

    void End(Action? endAction)
    {
        var repeats = tweenWrapMode is VimoTweenWrapMode.Loop or VimoTweenWrapMode.PingPong;
        if (repeats && m_TweenLoopCount > 0) m_TweenLoopCount--;
        if (repeats && m_TweenLoopCount != 0)
        {
            if (tweenWrapMode == VimoTweenWrapMode.PingPong) m_StartByReversed = !m_StartByReversed;
            else Init();
            Tween(endAction);
            return;
        }
        if (tweenWrapMode == VimoTweenWrapMode.Once) Init();
        endAction?.Invoke();
    }
}

public sealed class VimoTweenScale : VimoTweenBase
{
    public VimoVector3Range scaleRange = new(Vector3.One, new(1.1f));

    Vector3 End(bool reversed) => reversed ? scaleRange.To : scaleRange.From;

    protected override void TweenInit(bool reversed) => Object.LocalScale = End(reversed);
    protected override Tween TweenRun(bool reversed, float time) => Object.ScaleTo(End(reversed), time);
}

/// <summary>Lets all tweens of its object show it or hide it together.</summary>
public sealed class VimoTweenShowOrHide : Component
{
    public enum Status { Hided, Appear, Showed, Disappear }

    public bool showedOnStart, showAutomatically;
    public float showTime = 0.3f;

    VimoTweenBase[]? tweens;
    Action? ending;

    public Status m_Status { get; private set; }
    public bool IsShowed => m_Status == Status.Showed;
    public bool IsHided => m_Status == Status.Hided;

    public IReadOnlyList<VimoTweenBase> Tweens => tweens ??= [.. Object.Components.OfType<VimoTweenBase>()];

    protected override void OnWake() => Init();

    protected override void OnStart()
    {
        if (showAutomatically) Show();
    }

    /// <summary>From now on its tweens no longer start by themselves.</summary>
    public void Init()
    {
        if (tweens != null) return;
        foreach (var tween in Tweens)
        {
            if (!tween.Enabled) continue;
            tween.startAutomatically = false;
            tween.tweenTime = showTime;
            tween.tweenWrapMode = VimoTweenWrapMode.ClampForever;
            tween.Init(showedOnStart);
        }
        m_Status = showedOnStart ? Status.Showed : Status.Hided;
    }

    public void Show(Action? endAction = null) => ShowOrHide(true, endAction);
    public void Hide(Action? endAction = null) => ShowOrHide(false, endAction);

    /// <summary>Turns round on its way; then only the last one to ask hears of the end, and hears it once.</summary>
    public void ShowOrHide(bool show, Action? endAction = null)
    {
        Init();
        var goal = show ? Status.Showed : Status.Hided;
        if (m_Status == goal)
        {
            endAction?.Invoke();
            return;
        }
        m_Status = show ? Status.Appear : Status.Disappear;
        ending = endAction;
        var waiting = 1;
        foreach (var tween in Tweens)
        {
            if (!tween.Enabled) continue;
            waiting++;
            tween.TweenOnce(reversed: !show, reset: false, Arrive);
        }
        Arrive();

        void Arrive()
        {
            if (--waiting == 0) End();
        }
    }

    void End()
    {
        m_Status = m_Status == Status.Appear ? Status.Showed : Status.Hided;
        var told = ending;
        ending = null;
        told?.Invoke();
    }

    /// <summary>When a popup covers it on its way, it is there at once, because a routine may wait for its end.</summary>
    protected override void OnDisabled()
    {
        if (Destroyed || m_Status is not (Status.Appear or Status.Disappear)) return;
        foreach (var tween in Tweens)
            if (tween.Enabled) tween.Init(m_Status == Status.Appear);
        End();
    }
}
