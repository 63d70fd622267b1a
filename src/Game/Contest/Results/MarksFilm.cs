using Game.Places;

namespace Game;

/// <summary>What is seen while the judges have the word: all three at their table, then one after the other, each with a card; at last her face
/// beside her coach's, and their joy.</summary>
public sealed class MarksFilm : Component
{
    /// <summary>Where the judges' table stands in the hall. They sit behind it and look along +z.</summary>
    static readonly Vector3 place = new(10.4f, 0, -8.2f);

    const float Apart = 1.22f, Behind = 0.62f, Distance = 5.6f, Above = 2, Wide = 1.75f;

    /// <summary>The middle of a picture, to the side and up from whom it is about, and how high it is: in metres.</summary>
    static readonly Vector3
        speaker = new(0, 1.12f, 1.97f), allThree = new(0, 1.02f, 2.15f), oneJudge = new(0, 1.055f, 1.14f),
        faces = new(0.13f, 1.00f, 1.00f), facesNearer = new(0.13f, 1.02f, 0.92f),
        leap = new(0.195f, 1.13f, 2.72f), hug = new(0.13f, 0.93f, 1.22f);

    readonly VimoRoleEntity[] judges = new VimoRoleEntity[3];
    SceneObject hall = null!, table = null!;
    Camera eye = null!;
    VimoRoleEntity her = null!;
    VimoRoleEntity? coach;
    Lamps? lamps;
    Audience? crowd;
    SceneObject? beam;
    Vector3 shown;
    Routine? showing;
    bool joy, fallen;

    /// <summary>The group of her hardest move.</summary>
    int hardest;

    /// <summary>Brings the judges to their table while she is still with her coach.</summary>
    public static MarksFilm Begin(SceneObject hall, Camera eye, VimoRoleEntity her, VimoRoleEntity? coach, int hardest, bool fallen = false)
    {
        var table = new SceneObject("Jury") { LocalPosition = place, Active = false };
        var whole = new SceneObject("MarksFilm", table);
        hall.Add(whole);
        return whole.Add<MarksFilm>(film =>
        {
            film.hall = hall;
            film.table = table;
            film.eye = eye;
            film.her = her;
            film.coach = coach;
            (film.hardest, film.fallen) = (hardest, fallen);
            film.lamps = hall.GetBelow<Lamps>(inactive: true);
            film.crowd = hall.GetBelow<Audience>(inactive: true);
            film.beam = hall.Find("BalanceParent");
        });
    }

    protected override void OnStart() => StartRoutine(SitDown());

    IEnumerator SitDown()
    {
        for (var i = 0; i < judges.Length; i++)
        {
            judges[i] = Judges.Bring((Judge)i, table);
            judges[i].Object.LocalPosition = Seat(i) + new Vector3(0, i == (int)Judge.Warm ? 0.14f : 0, 0);
            yield return null;
        }
    }

    /// <summary>One of them speaks. Right after her show they still feel what they have seen.</summary>
    public void Speak(bool ofHerShow)
    {
        SeeJudges();
        for (var i = 0; i < judges.Length; i++)
        {
            var judge = (Judge)i;
            Judges.FeelForAWhile(judges[i], judge, ofHerShow && Judges.Admires(judge, hardest) ? Mood.Perfect : judge == Judge.Warm && ofHerShow ? Mood.Mark : Mood.Waiting);
        }
        Cut(table, Whole(allThree));
        Go(table, Whole(speaker), 0.5f);
    }

    /// <summary>The judges leave the picture, which is about her and her coach again.</summary>
    public void Leave()
    {
        Tweens.Cancel(eye);
        SeeHer(true);
        if (beam != null) beam.Active = true;
        ShineOn(her.Object);
    }

    /// <summary>Shows the judges while they think about what she has done.</summary>
    public void Think()
    {
        SeeJudges();
        Excite(0);
        Go(table, At(0), 2);
    }

    void SeeJudges()
    {
        SeeHer(false);
        // It would grow out of a judge's head.
        if (beam != null) beam.Active = false;
        ShineOn(judges[1].Object);
    }

    /// <summary>Makes a picture of all three judges larger in a narrow window, so that they fit in.</summary>
    Vector3 Whole(Vector3 frame) => frame * new Vector3(1, 1, Math.Max(1, Wide / eye.Aspect));

    static Vector3 Seat(int i) => new((1 - i) * Apart, 0, -Behind);

    static Vector3 At(int judge) => oneJudge with { X = Seat(judge).X * 0.9f };

    /// <summary>Shows either her and her coach or the judges. Whoever isn't in the picture isn't drawn.</summary>
    void SeeHer(bool on)
    {
        table.Active = !on;
        her.Object.Active = on;
        if (coach != null) coach.Object.Active = on;
    }

    /// <summary>In the dark hall the pool of light lies on whom the picture is about.</summary>
    void ShineOn(SceneObject whom)
    {
        if (lamps is not { Level: > 0 }) return;
        lamps.GoOn(whom);
        lamps.PoolWidth = 3.3f;
    }

    void Excite(float by) { if (crowd != null) crowd.Excitement = by; }

    // ------------------------------------------------------------------ the camera

    void Cut(SceneObject whom, Vector3 frame)
    {
        Tweens.Cancel(eye);
        Look(whom, frame);
        eye.Object.Jump();
    }

    void Go(SceneObject whom, Vector3 frame, float seconds)
    {
        var from = shown;
        Tweens.Cancel(eye);
        Tweens.Value(eye, 0, 1, seconds, t => Look(whom, Vector3.Lerp(from, frame, t))).With(Ease.InOutSine);
    }

    void Look(SceneObject whom, Vector3 frame)
    {
        shown = frame;
        var at = whom.ToWorld(frame with { Z = 0 });
        eye.Object.Position = at + Vector3.Transform(new(0, Distance * MathF.Sin(float.DegreesToRadians(Above)), Distance), whom.Rotation);
        eye.Object.LookAt(at);
        eye.FieldOfView = Camera.FieldFor(frame.Z, Distance);
    }

    // ------------------------------------------------------------------ the marks

    /// <summary>Shows one judge after the other with her card. FinalScorePopup writes their marks below, 1.1 seconds apart: the camera is there
    /// before that, and the card nearly up.</summary>
    public void Show(int[] marks) => showing = StartRoutine(Tell(marks));

    IEnumerator Tell(int[] marks)
    {
        // After so many seconds the hall has read a card.
        const float read = 0.2f;
        for (var i = 0; i < judges.Length; i++)
        {
            if (i > 0)
            {
                Go(table, At(i), 0.38f);
                yield return Wait.Seconds(0.35f);
            }
            MarkCard.Raise(judges[i], (Judge)i, marks[i], Seat(i));
            var mood = marks[i] >= ShowNpcMedal.Perfect || Judges.Admires((Judge)i, hardest) ? Mood.Perfect : Mood.Mark;
            Judges.Feel(judges[i], (Judge)i, mood);
            VimoAudio.PlaySound($"voice/judge_{(Judge)i}_{mood}".ToLowerInvariant());
            yield return Wait.Seconds(read);
            Excite(marks[i] / 100f);
            yield return Wait.Seconds((i == 0 ? 0.60f : i == 1 ? 0.75f : 0.85f) - read);
            Excite(0);
        }
        HoldBreath();
    }

    /// <summary>All marks are there but not their sum: she doesn't dare to look.</summary>
    void HoldBreath()
    {
        Feel();
        her.Animation.Play(new VXAnimationData("marks_breath", wrapMode: WrapMode.Loop));
        Cut(her.Object, faces);
        Go(her.Object, facesNearer, 1.1f);
        // The last judge has just said her word.
        Stage.After(0.08f, this, () => her.Say("show_breath"));
    }

    void Feel()
    {
        SeeHer(true);
        ShineOn(her.Object);
        her.Animation.SetAnimatorController("contest_end_animator");
        her.Animation.m_CrossEnable = true;
    }

    /// <summary>After so many seconds she and her coach have landed from their jump, and hold each other.</summary>
    const float Hug = 1.9f;

    /// <summary>Both jump, and then hold each other. When she has fallen they do that at once.</summary>
    public void Rejoice()
    {
        if (joy || her == null) return;
        joy = true;
        showing?.Stop();
        Feel();
        if (fallen) HoldEachOther();
        else Leap();
        // Paper falls behind them, and all who can stand up do.
        her.Object.Parent?.Add(Slips.Build(new(0.2f, 2, -1.3f), new(2, 0.9f, 0.6f), 80), Slips.Build(new(0.2f, 2.9f, -1.3f), new(2, 0.1f, 0.6f), 0, rate: 16, seconds: 4));
        if (lamps != null) lamps.Flash();
        Excite(1);
        her.Say("show_joy");
        Stage.After(fallen ? 0.5f : Hug, this, () => VimoAudio.PlaySound("voice/coach_hug"));
        Cut(her.Object, fallen ? faces : leap);
        Go(her.Object, hug, 3.2f);
    }

    void Leap()
    {
        her.Animation.PlayList([new("marks_joy"), new("marks_glad", wrapMode: WrapMode.Loop)]);
        if (coach == null) return;
        coach.Animation.PlayList([new("coach_joy"), new("coach_glad", wrapMode: WrapMode.Loop)]);
        MakeRoom(coach.Object);
        if (coach.Object.Get<ArmRound>() is not { } arm) return;
        arm.Free = true;
        Stage.After(Hug, coach, () => (arm.Free, arm.Mutual) = (false, true));
    }

    void HoldEachOther()
    {
        her.Animation.Play(new VXAnimationData("marks_glad", wrapMode: WrapMode.Loop));
        if (coach == null) return;
        coach.Animation.Play(new VXAnimationData("coach_glad", wrapMode: WrapMode.Loop));
        if (coach.Object.Get<ArmRound>() is { } arm) arm.Mutual = true;
    }

    /// <summary>Moves the coach aside and back while both are in the air, so that nobody has an arm in her face, and no arm that comes down goes
    /// through her.</summary>
    static void MakeRoom(SceneObject coach)
    {
        var beside = coach.LocalPosition;
        coach.MoveTo(beside + new Vector3(0.26f, 0, -0.22f), 0.18f);
        Stage.After(1.75f, coach, () => coach.MoveTo(beside, 0.4f).With(Ease.InOutSine));
    }

    /// <summary>Takes the judges away and leaves the hall as it was.</summary>
    public void End()
    {
        if (beam != null) beam.Active = true;
        Object.Destroy();
    }
}
