namespace Game;

/// <summary>A stage of golden bulbs grows out of what is wrapped. Behind its curtain she changes, and for three seconds she shows herself in it;
/// then the stage grows on until it is the room. Other things stand beside her. Who closes it early gets nothing.</summary>
public sealed class LittleStage : BackKeyView, IHidesHer
{
    public const float Seconds = 3;

    /// <summary>Seconds of real time: the stage comes, its curtain opens, it goes back to the thing, or it becomes the room.</summary>
    const float Grows = 0.42f, Opens = 0.4f, Homeward = 0.24f, Becomes = 0.65f;

    /// <summary>Seconds until the red cross comes: a second tap was meant for the thing. Things lie at the right, so the cross comes at the
    /// left.</summary>
    const float Closes = 1.5f - Grows;

    /// <summary>The part of its last way after which it only fades.</summary>
    const float Arrives = 0.75f;

    const float Width = 640, Height = 360, CurtainWidth = 376, Closed = 183;

    /// <summary>How much larger than its picture the stage is shown. She herself is drawn for that size.</summary>
    const float Size = 1.3f;

    /// <summary>How she is seen where no salon says it; and beside a thing, where she would be small from head to toe.</summary>
    static readonly Portrait whole = new(0.74f, 1.95f), half = new(1.05f, 0.90f);

    /// <summary>How high the joint of her head is while she stands. Some salons count heights from there.</summary>
    const float HeadJoint = 1.105f;

    SceneObject stage = null!, left = null!, right = null!, close = null!;
    SceneObject[] stars = [];
    HerPicture her = null!;
    Veil glass = null!;
    SceneObject? tile, thing;
    string item = "";
    bool answered;

    /// <summary>The control is null when the stage wasn't asked for by a locked thing.</summary>
    public static void Open(IVimoLockableStateControl? control)
    {
        var tile = control is Component { Destroyed: false } part ? part.Object : null;
        var item = control?.GetRVKey() ?? "";
        Build(tile, item).Enter().KeepAcrossScenes();
    }

    public static bool Shows => Scenes.FindPart<LittleStage>() != null;

    public static void Tell(bool watched) => QVPluginsGameObject.SendMessage("OnRewardedAdsClosed", watched ? """{"shouldReward":true}""" : "");

    static SceneObject Build(SceneObject? tile, string item) => Canvas.Build(nameof(LittleStage), 30).With<LittleStage>(own =>
    {
        var wears = VimoRoot.GetInstance<VimoRoleControl>().CurRole?.Dress.DressHolder?.GetSceneHoldersContainItem(item).Count > 0;
        own.tile = tile;
        own.item = wears ? item : "";
        own.thing = wears ? null : Picture(tile);
        own.stars = [.. Enumerable.Range(0, 3).Select(i => Kit.Icon("UI/star_empty", 62).At((i - 1) * 74, -222))];

        var salon = Scenes.FindPart<SalonEye>();
        var seen = salon?.Far ?? whole;
        if (salon?.Follows != null) seen = seen with { Middle = seen.Middle + HeadJoint };
        else if (!wears && seen.Height > half.Height) seen = half;
        var window = new SceneObject("Window").With<Rectangle>(part => part.Size = new(Width, Height)).With<Mask>().Add(Room());
        if (own.thing != null) window.Add(Kit.Picture("UI/rays", 620, 620, more: image => image.Color = Color.White.WithAlpha(0.75f)).At(128, 0), own.thing.At(128, 0));
        window.Add(
            HerPicture.Build(Width * Size, Height * Size, picture => (picture.Shown, picture.Middle, picture.Aside) = (seen.Height, seen.Middle, wears ? 0 : -0.17f)).Is(out own.her),
            Kit.Picture("Curtain/left", CurtainWidth, Height + 14).Is(out own.left),
            Kit.Picture("Curtain/right", CurtainWidth, Height + 14).Is(out own.right));
        own.her.Object.LocalScale = new(1 / Size);

        own.Object.Add(
            Kit.Mask().Is(out own.glass),
            new SceneObject("Stage", window, Kit.Picture("Cards/stage"), Kit.RoundButton("close", "LeaveVideo").At(-344, 204).Is(out own.close)).Add(own.stars).Is(out own.stage));
    });

    /// <summary>The room in which she is, though she may only see its table just now; or her dressing room.</summary>
    static SceneObject Room() => new SceneObject("Room").With<Rectangle>(part => part.Size = new(Width, Height)).With<RawImage>(image =>
    {
        image.Touchable = false;
        image.Texture = Scenes.FindPart<Backdrop>(inactive: true)?.Picture ?? Resources.Load<Picture>("Backdrop/dressing");
        if (image.Texture != null) image.Part = VXTool.AutoAdaptImage(image.Rectangle, image.Texture);
    });

    /// <summary>What lies on the tile, without its wrapping, or has just been pulled out of it.</summary>
    static SceneObject? Picture(SceneObject? tile)
    {
        const float size = 190;
        if (tile == null) return null;
        var lockLook = tile.Get<VimoLockableStateControl>();
        foreach (var child in tile.Children.Append<SceneObject?>(tile.Get<HandTool>()?.m_DragTrans))
            if (child is { Active: true } && child != lockLook?.LockedLook && child != lockLook?.m_GetFreeLabel && child.Get<Image>() is { Sprite: { } sprite })
                return new SceneObject("Thing").With<Image>(image =>
                {
                    image.Sprite = sprite;
                    image.Touchable = false;
                    Kit.FitInto(image, size);
                });
        return null;
    }

    protected override void OnStart()
    {
        Get<Canvas>()!.AboveLock = true;
        TouchLock.Hold(this);
        VimoAudio.LowerMusic(Object);
        close.WhenClicked(Leave);
        StartRoutine(Show());
    }

    /// <summary>Whatever fails on it, the room is free again.</summary>
    IEnumerator Show()
    {
        yield return StartRoutine(Play());
        Answer(watched: false);
        Object.Destroy();
    }

    public override bool HandleBackButtonPress()
    {
        Leave();
        return true;
    }

    // ------------------------------------------------------------------ the show

    /// <summary>Where the wrapped thing lies, in this interface.</summary>
    Vector3 Tile => tile == null || tile.GetAbove<Canvas>() is not { } canvas ? default
        : Object.ToLocal(Get<Canvas>()!.Camera.ToWorld(canvas.Camera.ToScreen(tile.Position)));

    IEnumerator Play()
    {
        // What she has taken off in this room she doesn't wear here either. Her hair is only hidden while it is done, and all of her while only
        // her hand is seen.
        var worn = VimoRoot.GetInstance<VimoRoleControl>().CurRole?.Dress.GetAllDressItems() ?? [];
        if (worn.Exists(thing => thing.IsActive))
            foreach (var thing in worn)
                if (!thing.IsActive && thing.ItemHolder.Category?.id != "hair") her.Girl.Dress.SetDressItemsActive(thing.ItemHolder.id, false);
        if (item != "") her.Girl.Dress.PutOn(item);
        else Applaud();
        var home = Tile;
        close.Active = false;
        foreach (var star in stars) star.LocalScale = default;
        Draw(1);
        VimoAudio.PlaySound(VimoAudioID.Button_Click_19);
        Tweens.Value(glass, 0, 1, 0.25f, strength => glass.Strength = strength).InRealTime();
        yield return Tweens.Value(stage, 0, 1, Grows, t =>
        {
            stage.LocalPosition = Vector3.Lerp(home, new(0, 16, 0), Ease.OutCubic.At(t));
            stage.LocalScale = new(float.Lerp(0.12f, Size, Motions.Pop(t, 0.1f)));
        }).InRealTime();
        StartRoutine(BringClose());
        foreach (var star in stars)
        {
            star.LocalScale = new(1);
            star.PopUp(0.3f);
        }
        VimoAudio.PlaySound("sound_effect/curtain");
        yield return Tweens.Value(stage, 1, 0, Opens, Draw).With(Ease.InOutQuad).InRealTime();

        Crowd.Clap();
        for (var time = 0f; time < Seconds; time += Clock.RealDelta)
        {
            if (item != "") her.Girl.Object.LocalAngles = new(0, 360 * Ease.InOutSine.At(time / Seconds), 0);
            if (thing != null)
            {
                thing.At(128, 16 * MathF.Abs(MathF.Sin(time * 4)));
                thing.LocalAngles = new(0, 0, 7 * MathF.Sin(time * 4));
            }
            if ((int)time > (int)(time - Clock.RealDelta) && time >= 1) Fill((int)time - 1);
            yield return null;
        }
        Fill(stars.Length - 1);
        yield return Wait.RealSeconds(0.3f);
        Answer(watched: true);
        yield return item != "" && Camera.Main is { } eye && VimoRoot.GetInstance<VimoRoleControl>().CurRole is { Destroyed: false } girl ? BecomeTheRoom(eye, girl) : GoHome();
    }

    /// <summary>She stands beside the thing and claps.</summary>
    void Applaud()
    {
        her.Girl.Animation.SetAnimatorController("ContestTempRoleAnimator");
        her.Girl.Animation.m_AniData = null;
        her.Girl.Animation.Play(new VXAnimationData("rival_cheer_warm", wrapMode: WrapMode.Loop));
    }

    IEnumerator BringClose()
    {
        yield return Wait.RealSeconds(Closes);
        close.Active = true;
        close.PopUp(0.25f);
    }

    /// <summary>Draws the curtain, from 0, open, to 1, closed.</summary>
    void Draw(float closed)
    {
        var away = float.Lerp(Width / 2 + CurtainWidth / 2, Closed, closed);
        left.At(-away, 0);
        right.At(away, 0);
    }

    void Fill(int star)
    {
        stars[star].Get<Image>()!.Sprite = Resources.Load<Sprite>("UI/star");
        stars[star].LocalScale = new(1);
        stars[star].PopUp(0.35f, from: 0.6f, over: 0.4f);
        Joy.At(stars[star], JoyStep.Chosen);
        VimoAudio.PlaySound(VimoAudioID.Button_Click_16);
    }

    // ------------------------------------------------------------------ the end

    void Answer(bool watched)
    {
        if (answered) return;
        answered = true;
        TouchLock.Release(this);
        VimoAudio.StopSound(Crowd.Applause);
        Tell(watched);
    }

    void Leave()
    {
        if (answered) return;
        StopAllRoutines();
        Answer(watched: false);
        StartRoutine(GoAway());
    }

    IEnumerator GoAway()
    {
        yield return Tweens.Value(stage, 0, 1, 0.15f, Draw).InRealTime();
        yield return GoHome();
        Object.Destroy();
    }

    IEnumerator GoHome()
    {
        var (from, size, home) = (stage.LocalPosition, stage.LocalScale, Tile);
        yield return Tweens.Value(stage, 0, 1, Homeward, t =>
        {
            stage.LocalPosition = Vector3.Lerp(from, home, t);
            stage.LocalScale = size * (1 - 0.94f * t);
            glass.Strength = 1 - t;
        }).With(Ease.InQuad).InRealTime();
    }

    /// <summary>She stands in the room as she stands in the window: it grows until both are one.</summary>
    IEnumerator BecomeTheRoom(Camera eye, VimoRoleEntity herself)
    {
        var girl = herself.Object;
        DoAs(herself.Animation.Player);
        var canvas = Get<Canvas>()!;
        var units = Object.Rectangle!.Height / Window.Size.Y;
        var (from, size) = (stage.LocalPosition, stage.LocalScale.X);
        var group = stage.GetOrAdd<Group>();
        foreach (var star in stars) star.Active = false;
        close.Active = false;
        yield return Tweens.Value(stage, 0, 1, Becomes, t =>
        {
            // The room's own eye may still be on its way.
            if (eye == null || girl == null) return;
            var full = eye.PixelsPerMetre(girl.Position) * units / (Height / her.Shown);
            var feet = eye.ToScreen(girl.Position);
            var goal = Object.ToLocal(canvas.Camera.ToWorld(new(feet.X, feet.Y, 10))) + new Vector3(0, her.Middle * Height / her.Shown * full, 0);
            var part = Ease.InOutQuad.At(Math.Min(t / Arrives, 1));
            stage.LocalPosition = Vector3.Lerp(from, goal with { Z = 0 }, part);
            stage.LocalScale = new(float.Lerp(size, full, part));
            glass.Strength = 1 - part;
            group.Alpha = 1 - Math.Clamp((t - Arrives) / (1 - Arrives), 0, 1);
        }).InRealTime();
    }

    /// <summary>Both move alike, so that nobody sees where one ends and the other begins.</summary>
    void DoAs(MotionPlayer herself)
    {
        if (herself.State == "") return;
        her.Girl.Animation.m_AutoSwitchEanble = false;
        her.Girl.Animation.Stop();
        her.Girl.Animation.Player.Set = herself.Set;
        her.Girl.Animation.Player.CrossFade(herself.State, 0.1f, herself.Progress % 1);
    }
}
