using Game.Places;

namespace Game;

/// What is seen above the marks: the three judges at their table, each with a card; then her face beside her coach's, and their joy.
public sealed class MarksFilm : Component
{
    /// Of the table in the hall. They sit behind it and look along +z.
    static readonly Vector3 table = new(10.4f, 0, -8.2f);

    /// Where her coach stands, from her.
    static readonly Vector3 beside = new(0.55f, 0, -0.14f);

    const float Apart = 1.22f, Behind = 0.62f, CardHeight = 0.93f, CardRises = 0.28f, Lens = 22, AllThree = 1.6f;

    static readonly Hue[] colors = [Hue.Pink, Hue.Violet, Hue.Teal];

    readonly VimoRoleEntity[] judges = new VimoRoleEntity[3];
    SceneObject hall = null!, place = null!;
    Camera eye = null!;
    VimoRoleEntity her = null!;
    VimoRoleEntity? coach;
    Lamps? lamps;
    SceneObject? beam;
    bool joy;

    public static MarksFilm Begin(SceneObject hall, Camera eye, VimoRoleEntity her, VimoRoleEntity? coach)
    {
        var place = new SceneObject("Jury") { LocalPosition = table };
        hall.Add(place);
        return place.Add<MarksFilm>(film =>
        {
            film.hall = hall;
            film.place = place;
            film.eye = eye;
            film.her = her;
            film.coach = coach;
            film.lamps = hall.GetBelow<Lamps>(inactive: true);
        });
    }

    protected override void OnStart()
    {
        // It would grow out of a judge's head.
        beam = hall.Find("BalanceParent");
        if (beam != null) beam.Active = false;
        for (var i = 0; i < judges.Length; i++)
        {
            judges[i] = Judges.Bring((Judge)i, place);
            judges[i].Object.LocalPosition = Seat(i) + new Vector3(0, i == (int)Judge.Warm ? 0.14f : 0, -Behind);
        }
        // The lower third belongs to the marks.
        eye.Look(place.ToWorld(new(0, 0.90f, 0)), place, far: 5.2f, above: 2, Lens);
        ShineOn(judges[1].Object);
        // All three are seen in narrow windows, too.
        var wider = Math.Max(1, AllThree / eye.Aspect);
        Tweens.Value(eye, Lens + 1.6f, Lens - 0.6f, 7, lens => { if (!joy) eye.FieldOfView = lens * wider; }).With(Ease.OutSine);
    }

    /// In the dark hall the pool of light lies on whom the picture is about.
    void ShineOn(SceneObject whom)
    {
        if (lamps is not { Level: > 0 }) return;
        lamps.GoOn(whom);
        lamps.PoolWidth = 3.3f;
    }

    static Vector3 Seat(int i) => new((1 - i) * Apart, 0, 0);

    /// A judge has decided.
    public void Show(int judge, int mark)
    {
        if (judges[judge] == null) return;
        Judges.Feel(judges[judge], (Judge)judge, mark >= ShowNpcMedal.Perfect ? Mood.Perfect : Mood.Mark);
        var card = new SceneObject("Card") { LocalPosition = Seat(judge) + new Vector3(0, CardHeight - 0.3f, 0.2f), LocalAngles = new(0, 180, 0) }.With<SpaceSprite>(sprite =>
        {
            sprite.Texture = Photograph(colors[judge], ShowNpcMedal.Word(mark));
            sprite.Height = 0.3f;
        });
        place.Add(card);
        card.MoveY(CardHeight, CardRises).With(Ease.OutBack);
    }

    /// Cards are written in the game's own letters.
    static Picture Photograph(Hue hue, string mark)
    {
        const float width = 1040, height = 768;
        var paper = Canvas.Build("Card", 0, Kit.Panel(hue, width - 90, height - 90), Kit.Label(mark, hue, 430, width - 220, height - 120).At(0, 12));
        paper.LocalPosition = new(0, -500, 0);
        paper.Enter();
        try { return paper.Get<Canvas>()!.Camera.TakePicture(520, 384); }
        finally { paper.Destroy(); }
    }

    /// Her face, and the whole of her once she has understood.
    public void Rejoice()
    {
        if (joy || her == null) return;
        joy = true;
        ShineOn(her.Object);
        her.Animation.SetAnimatorController("contest_end_animator");
        her.Animation.m_CrossEnable = true;
        her.Animation.PlayList([new("dance_pose"), new("comon_looka", wrapMode: WrapMode.Loop)]);
        if (coach != null)
        {
            coach.Animation.SetAnimatorController("ContestTempRoleAnimator");
            coach.Animation.Play(new VXAnimationData("rival_cheer_warm", wrapMode: WrapMode.Loop));
            coach.Object.LocalPosition = her.Object.LocalPosition + beside;
        }
        // Paper falls behind them, and all who can stand up do.
        her.Object.Parent?.Add(Slips.Build(new(0.2f, 2, -1.3f), new(2, 0.9f, 0.6f), 80), Slips.Build(new(0.2f, 2.9f, -1.3f), new(2, 0.1f, 0.6f), 0, rate: 16, seconds: 4));
        if (lamps != null) lamps.Flash();
        if (hall.GetBelow<Audience>(inactive: true) is { } crowd) crowd.Excitement = 1;
        eye.Look(her.Object.ToWorld(new(beside.X / 2, 0.70f, 0)), her.Object, far: 5.6f, above: 3, Lens);
        Tweens.Value(eye, Lens - 4, Lens + 2, 3, lens => eye.FieldOfView = lens).With(Ease.InOutSine);
    }

    /// The hall is as it was.
    public void End()
    {
        if (beam != null) beam.Active = true;
        Object.Destroy();
    }
}
