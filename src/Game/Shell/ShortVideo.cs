/*
 * Plays a short cheering scene as a rewarded video and reports whether it was seen to the end.
 * ShowAd announces the start, builds the screen and hands back a promise. ShortVideoPlay on that
 * screen counts the time and raises Over with true when it has run out, or false when the close
 * button or the back key ends it. The handler on Over then clears the running state, dispatches
 * the closed signal and resolves the promise, in that order.
 */
using Quorvel;

namespace Game;

/// Stands in for the publisher's videos: three seconds in which she is cheered. Who leaves early gets nothing.
public sealed class ShortVideo(RewardedAdWillShowSignal willShow, RewardedAdClosedSignal closed) : IRewardedAds
{
    public const float Seconds = 3;

    Promise<bool>? showing;

    public bool IsAdReady() => true;
    public bool IsAdPlaying() => showing != null;

    public Promise<bool> ShowAd()
    {
        // A call while one is running shares its promise, so no second screen is built and both
        // callers get the same answer.
        if (showing != null) return showing;
        var answer = showing = new();
        willShow.Dispatch();
        var video = Resources.Load<Template>("ShortVideo")!.Create();
        // Only Over answers the promise. Were the screen lost in a change of scene, showing would
        // stay set and later calls would wait on it.
        video.KeepAcrossScenes();
        video.Get<ShortVideoPlay>()!.Over += seen =>
        {
            // Cleared before anyone is told, so a listener that asks for another video at once
            // gets a new one.
            showing = null;
            closed.Dispatch(seen);
            answer.Resolve(seen);
        };
        return answer;
    }

    /// <summary>
    /// ShortVideoPlay looks up LeaveVideo, Prize and rays by name, so these must keep matching.
    /// </summary>
    [Template("ShortVideo")]
    static SceneObject Screen() =>
        Canvas.Build("ShortVideo", 30,
            new SceneObject("Night").With<Rectangle>(part => part.Fill()).With<Image>(image => image.Color = Color.Hex("#3A1A6B")),
            Kit.Picture("UI/rays", 1900, 1900, more: image => image.Color = Color.Hex("#B98CFF").WithAlpha(0.5f)),
            Kit.Picture("UI/glow", 900, 900, more: image => image.Color = Color.Hex("#FF8CC6").WithAlpha(0.6f)),
            new SceneObject("Confetti").At(0, 420).With<Particles>(paper =>
            {
                paper.Rate = 50;
                paper.Burst = 30;
                paper.Area = new(800, 0, 0);
                paper.Spread = 180;
                paper.Speed = (0, 60);
                paper.Life = (2, 3);
                paper.Pull = new(0, -420, 0);
                paper.Size = (14, 24);
                paper.Turn = (0, 360);
                paper.Spin = (-300, 300);
                paper.Texture = Resources.Load<Picture>("Particles/slip");
                paper.InWorld = false;
                paper.Colors = [Color.Hex("#FF5C93"), Color.Hex("#FFC62E"), Color.Hex("#3FB2F7"), Color.Hex("#62CB3D"), Color.White];
                paper.ColorOverLife = [Color.White];
            }),
            Kit.Picture("UI/trophy_gold", more: image => image.Object.Name = "Prize"),
            Kit.Ribbon("txt_video_cheer", Hue.Pink, wide: true).At(0, -215),
            Kit.Bar(420, Hue.Gold).At(0, -310),
            Kit.Corner(1, 1, Kit.RoundButton("close", "LeaveVideo").At(-70, -70))).With<ShortVideoPlay>();
}

/// Nothing below it feels a finger or hears the back key.
public sealed class ShortVideoPlay : BackKeyView
{
    /// Whether she saw it to the end.
    public event Action<bool>? Over;

    float time;

    public override bool HandleBackButtonPress()
    {
        End(false);
        return true;
    }

    protected override void OnStart()
    {
        Get<Canvas>()!.AboveLock = true;
        TouchLock.Hold(this);
        Find("LeaveVideo")!.WhenClicked(() => End(false));
        var prize = Find("Prize")!;
        prize.LocalScale = Vector3.Zero;
        prize.ScaleTo(1.6f, 0.6f).With(Ease.OutBack).InRealTime().Then(() => prize.ScaleTo(1.75f, 0.4f).With(Ease.InOutSine).InRealTime().BackAndForth());
        VimoAudio.PlaySound("sound_effect/contest_08_applauded");
    }

    protected override void OnUpdate()
    {
        // Counted in real time, like the prize's movement; after 1.5 seconds the bar stands at
        // 0.5.
        time += Clock.RealDelta;
        Find("rays")!.LocalAngles = new(0, 0, time * 20);
        Object.GetBelow<ProgressBar>()!.Value = time / ShortVideo.Seconds;
        if (time >= ShortVideo.Seconds) End(true);
    }

    void End(bool seen)
    {
        // Keeps the result from being reported twice when the screen is already gone.
        if (Destroyed) return;
        Object.Destroy();
        VimoAudio.StopSound("sound_effect/contest_08_applauded");
        Over?.Invoke(seen);
    }
}
