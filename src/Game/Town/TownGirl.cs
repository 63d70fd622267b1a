namespace Game;

/// <summary>The player's girl in the town: herself, in today's clothes, seen by a camera of her own. She waits, waves, runs and cheers.</summary>
public sealed class TownGirl : Component, IClickHandler
{
    /// <summary>By the fountain, in the middle of the first view.</summary>
    public static readonly Vector2 Home = new(62, -172);

    // A toy town needs a toy girl: her head is larger here, or she were an insect between fat houses.
    const float Head = 1.62f, Tilt = 24, Away = 8, Middle = 0.95f, High = 2.52f, Size = 202, Speed = 400, LooksAhead = 24, Door = 0.42f;

    VimoRoleEntity girl = null!;
    SceneObject picture = null!, head = null!, hips = null!, eye = null!;
    Image touch = null!;
    Routine? going;

    public static SceneObject Build(TownHour hour)
    {
        var eye = new SceneObject("Eye") { LocalAngles = new(Tilt, 180, 0) }.With<Camera>(camera =>
        {
            camera.HalfHeight = High / 2;
            camera.Background = default(Color);
            camera.Enabled = false;
        });
        // Made as large as she is seen before a door, also while she is still small in it.
        var picture = LivePicture.Build(eye, Size * TownHouse.Closer, Size * TownHouse.Closer);
        picture.LocalScale = new(1 / TownHouse.Closer);
        picture.Get<LivePicture>()!.Least = 1;
        picture.Get<RawImage>()!.Color = hour.Her;
        var shadow = Kit.Picture("UI/shadow", 74, 24);
        // In the dark she carries her own light.
        if (hour.Lantern > 0) shadow.Add(Kit.Picture("UI/glow", 300, 150, more: light => (light.Color, light.Look) = (Color.Hex("#FFB65A").WithAlpha(hour.Lantern), Look.Glow)));
        // Only she herself feels a finger, not the air round her.
        var touch = new SceneObject("Her").With<Rectangle>(part => part.Size = new(70, 140)).With<Image>(image => image.Alpha = 0);
        eye.Enter();
        return new SceneObject("TownGirl", shadow, picture.At(0, Middle / High * Size * 0.91f), touch.At(0, 66)).At(Home.X, Home.Y)
            .With<StandsOnStreet>().With<TownGirl>(own => (own.picture, own.touch) = (picture, touch.Get<Image>()!));
    }

    /// <summary>Takes the girl and puts her by the fountain, or in a door that she is about to leave.</summary>
    public void Bring(VimoRoleEntity role, Vector2? door)
    {
        girl = role;
        if (door is { } place) (Object.LocalPosition, Object.LocalScale) = (new(place, 0), new(Door));
        eye = picture.Get<LivePicture>()!.Eye.Object;
        head = role.Head;
        hips = role.Bone("Pelvis");
        // The street has a painted one for her.
        if (role.Shadow != null) role.Shadow.Object.Active = false;
        var idle = new VXSceneAnimationData();
        idle.SetStanbyData(new("com_standby", wrapMode: WrapMode.Loop));
        (girl.Animation.m_AniData, girl.Animation.m_CrossEnable) = (idle, true);
        girl.Animation.SwitchAnimation();
    }

    /// <summary>Her camera follows her movements. While she is on her way a tap on her means the house behind her.</summary>
    protected override void OnLateUpdate()
    {
        touch.Touchable = going is not { Ended: false };
        if (head == null) return;
        head.LocalScale = new(Head);
        var angle = float.DegreesToRadians(Tilt);
        eye.LocalPosition = hips.Position with { Y = girl.Object.Position.Y } + new Vector3(0, Middle + Away * MathF.Sin(angle), Away * MathF.Cos(angle));
    }

    /// <summary>Gives her the usual size of her head and her own shadow back, for the other rooms.</summary>
    public void Leave()
    {
        if (head == null) return;
        head.LocalScale = new(VimoRoleBody.HeadSize);
        if (girl.Shadow != null) girl.Shadow.Object.Active = true;
        head = null!;
    }

    void Do(string clip, WrapMode wrap = WrapMode.Once) => girl.Animation.Play(new VXAnimationData(clip, wrapMode: wrap, assetsPath: "Motion"));

    public void Wave() => Do("face_hi");
    public void Cheer() => Do("gym_win");

    void IClickHandler.OnClicked(PointerEvent pointer)
    {
        VimoAudio.PlaySound(VimoAudioID.Button_Click_03);
        if (Chance.Happens(0.5f)) Wave();
        else Cheer();
        Joy.At(picture, JoyStep.PieceDone);
    }

    public bool IsHome => Object.LocalPosition == new Vector3(Home, 0);

    /// <summary>She runs along the streets to a place and turns to us there.</summary>
    public void Run(Vector2 to) => Go(RunTo(to));

    /// <summary>She runs to a door, as fast as the view glides there, and goes in.</summary>
    public void RunInto(Vector2 door) => Go(Vanish(door));

    /// <summary>She comes out of a door, waves to us for a moment, and runs on.</summary>
    public void StepOut(Vector2 on, float moment) => Go(GoOn(on, moment));

    /// <summary>Begins something new. Whatever she was about to do is forgotten at once.</summary>
    void Go(IEnumerator where)
    {
        going?.Stop();
        Tweens.Cancel(Object);
        going = StartRoutine(where);
    }

    IEnumerator GoOn(Vector2 on, float moment)
    {
        Object.ScaleTo(1, 0.8f).With(Ease.OutQuad);
        Wave();
        yield return Wait.Seconds(moment);
        yield return RunTo(on);
    }

    IEnumerator Vanish(Vector2 door)
    {
        Object.ScaleTo(1, 0.2f);
        yield return RunTo(door, within: 1, waves: false);
        girl.Object.LocalAngles = new(0, 180, 0);
        yield return Object.ScaleTo(Door, 0.3f);
        picture.Get<RawImage>()!.FadeTo(0, 0.15f);
    }

    IEnumerator RunTo(Vector2 goal, float within = float.PositiveInfinity, bool waves = true)
    {
        var from = Object.LocalPosition.AsVector2();
        List<Vector2> way = [from, .. Streets.Way(from, goal)];
        var length = Streets.Length(way);
        if (length > 0)
        {
            Do("town_run", WrapMode.Loop);
            yield return Tweens.Value(Object, 0, length, Math.Min(length / Speed, within), gone =>
            {
                var place = Streets.Along(way, gone).Place;
                // She looks ahead, and so round the corners. The ground is seen from above: its depth counts double.
                var ahead = Streets.Along(way, gone + LooksAhead).Place - place;
                if (ahead != default) girl.Object.LocalAngles = new(0, float.RadiansToDegrees(MathF.Atan2(-ahead.X, -ahead.Y * 2)), 0);
                Object.LocalPosition = new(place, 0);
            });
        }
        if (!waves) yield break;
        girl.Object.LocalAngles = default;
        Wave();
    }
}
