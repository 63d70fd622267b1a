namespace Game;

/// <summary>She stands before her hall, looks at what will change, and turns round to us when it has.</summary>
public sealed class HappyAboutHall : Component
{
    const float Width = 560, Height = 540, Shown = 1.2f, Low = 0.48f;

    /// <summary>Degrees: towards the hall, and towards us.</summary>
    const float Away = -36, Towards = -6;

    const float TurnSeconds = 0.3f, GladSeconds = 1.5f, DanceSeconds = 3, SlideSeconds = 0.4f, FlySeconds = 0.6f;

    static readonly Vector3 stand = new(300, Height / 2, 0), aside = new(-300, Height / 2, 0);

    HerPicture picture = null!;
    Routine? glad;

    public static HappyAboutHall Build()
    {
        var glad = Kit.Corner(0, 0).Add<HappyAboutHall>();
        glad.Object.Add(HerPicture.Build(Width, Height, her =>
        {
            her.Shown = Shown;
            her.Middle = Low + Shown / 2;
        }).At(aside.X, aside.Y).Is(out glad.picture));
        return glad;
    }

    SceneObject Her => picture.Girl.Object;

    protected override void OnStart()
    {
        picture.Girl.Dress.SetDressItemsActiveByCategory("top", false);
        picture.Girl.Animation.SetAnimatorController("hairsalon_animator");
        Stand();
    }

    void Stand() => picture.Girl.Animation.Play(new VXAnimationData("salon_standby_01", wrapMode: WrapMode.Loop));

    /// <summary>She comes when the camera has reached the hall.</summary>
    public void Come()
    {
        Object.Active = true;
        Her.LocalAngles = new(0, Away, 0);
        picture.Object.MoveTo(stand, SlideSeconds).With(Ease.OutBack).After(FlySeconds);
    }

    /// <summary>She goes at once: the real girl already stands on her apparatus, and there is only one of her.</summary>
    public void Leave()
    {
        Tweens.Cancel(picture.Object);
        (picture.Object.LocalPosition, Object.Active) = (aside, false);
    }

    public void Rejoice(bool dances)
    {
        glad?.Stop();
        glad = StartRoutine(BeGlad(dances ? DanceSeconds : GladSeconds));
        if (!dances) return;
        // Behind her, so that her face stays free.
        var notes = Notes();
        Object.Add(notes);
        notes.SiblingIndex = 0;
    }

    /// <summary>Coloured notes that rise round her when she has chosen a tune.</summary>
    static SceneObject Notes() => new SceneObject("Notes").At(stand.X, 120).With<GoesAfterwards>(notes => notes.Seconds = DanceSeconds + 2).With<Particles>(notes =>
    {
        notes.Texture = Resources.Load<Picture>("Particles/note");
        notes.Rate = 7;
        notes.Duration = DanceSeconds;
        notes.Area = new(240, 60, 0);
        notes.Speed = (120, 220);
        notes.Spread = 16;
        notes.Life = (1.2f, 1.9f);
        notes.Size = (18, 30);
        notes.Turn = (-16, 16);
        notes.Spin = (-30, 30);
        notes.InWorld = false;
        notes.SizeOverLife = [0.4f, 1, 1, 0.9f];
        notes.ColorOverLife = [Color.White, Color.White, Color.White, Color.Clear];
        notes.Colors = [Color.Hex("#FF5C93"), Color.Hex("#9B6CF3"), Color.Hex("#3FB2F7"), Color.Hex("#FFB01F")];
    });

    IEnumerator BeGlad(float seconds)
    {
        Her.TurnTo(new(0, Towards, 0), TurnSeconds).With(Ease.InOutSine);
        picture.Girl.Animation.Play(new VXAnimationData("salon_win", wrapMode: WrapMode.Loop));
        yield return Wait.Seconds(seconds);
        Stand();
        yield return Her.TurnTo(new(0, Away, 0), TurnSeconds * 2).With(Ease.InOutSine);
    }
}
