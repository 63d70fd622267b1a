namespace Game;

/// <summary>The gymnast in the gym: where she stands, what she can do, and how her whole body answers a tap.</summary>
public sealed class GymCharacterController : GameView
{
    /// <summary>A tap makes her taller for two steps, then a little shorter than she is: seconds until she is at rest. And her hop: its seconds and
    /// metres.</summary>
    const float Answers = 0.27f, Hops = 0.22f, HopHeight = 0.055f;

    public Vector3 localPosition, oriEulerAngles;
    public VimoRoleEntity? role;
    public VXCharacterAnimation gymAnimtion = null!;

    /// <summary>A miss: a blink and a wobble, no more.</summary>
    const float Winces = 0.5f;

    float sinceTap = 9, sincePlop = 9, sinceMiss = 9, joy;
    bool perfect, hopping;

    [Inject] VimoRoleControl roleControl { get; set; } = null!;
    [Inject] GymData gymData { get; set; } = null!;

    public GymAnimator Moves { get; private set; } = null!;

    protected override void AddListeners()
    {
        base.AddListeners();
        gymData.gymClickButtonSignal.AddListener(OnTap);
        gymData.gymClickPerfectSignal.AddListener(OnPerfect);
        gymData.gymMissSignal.AddListener(OnMiss);
    }

    public void Init() => InitCharacter();

    public void InitCharacter()
    {
        role = roleControl.CurRole!;
        role.Object.LocalPosition = localPosition;
        role.Object.LocalAngles = oriEulerAngles;
        role.Object.Active = true;
        gymAnimtion = role.Animation;
        gymAnimtion.Stop();
        gymAnimtion.SetAnimatorController("GymCharacterController");
        Moves = new(gymAnimtion.Player);
        Moves.Play(GymAnimator.Ready);
        StartRoutine(Noises.Follow(role, sound => VimoAudio.PlaySound(sound), what => what is Noises.Land or Noises.Drop));
    }

    /// <summary>Gives her back as she was before, for the other rooms.</summary>
    public void Leave()
    {
        if (role == null) return;
        role.Object.LocalScale = Vector3.One;
        role.Object.LocalAngles = oriEulerAngles;
        gymAnimtion.Player.Speed = 1;
        role = null;
    }

    // ------------------------------------------------------------------ her answers

    void OnPerfect() => perfect = true;

    void OnTap(int score, Vector3 place)
    {
        // For a perfect tap, `OnPerfect` has been called before.
        (sinceTap, joy) = (0, perfect ? 1 : 0.6f);
        hopping = perfect;
        perfect = false;
    }

    /// <summary>Called for a miss: she winces, but not while she sits on the floor.</summary>
    void OnMiss() { if (gymData.isCanCreateGymBtn) sinceMiss = 0; }

    public void Greet()
    {
        if (Moves.State == GymAnimator.Ready) Moves.Play("gym_hello");
        else (sinceTap, joy, hopping) = (0, 0.8f, true);
    }

    /// <summary>Squeezes her for a moment, as she lands on the floor.</summary>
    public void Plop() => sincePlop = 0;

    protected override void OnUpdate()
    {
        if (role == null) return;
        Moves.Step();
        sinceTap += Clock.Delta;
        sincePlop += Clock.Delta;
        sinceMiss += Clock.Delta;
        var tall = sincePlop < 0.2f ? -0.17f * (1 - sincePlop / 0.2f)
            : sinceTap < 0.07f ? 0.06f
            : sinceTap < Answers ? 0.06f * MathF.Cos((sinceTap - 0.07f) / (Answers - 0.07f) * 2.2f) * (1 - sinceTap / Answers) * 1.4f - 0.02f * Motions.Hop(sinceTap / Answers) : 0;
        role.Object.LocalScale = new(1 - tall * 0.4f, 1 + tall, 1 - tall * 0.4f);
        role.Object.LocalAngles = oriEulerAngles + new Vector3(0, 0, sinceMiss < Winces ? 3.5f * (1 - sinceMiss / Winces) * MathF.Sin(sinceMiss * 30) : 0);
        role.Object.LocalPosition = localPosition + new Vector3(0, hopping ? HopHeight * Motions.Hop(sinceTap / Hops) : 0, 0);
    }

    /// <summary>Shows hits and misses on her face: her mouth opens with each hit.</summary>
    protected override void OnLateUpdate()
    {
        if (role == null) return;
        void Shape(string name, float weight) => gymAnimtion.Player.SetShape?.Invoke(name, weight);
        if (sinceMiss < Winces)
        {
            var strong = 1 - sinceMiss / Winces;
            Shape("browWorried", 100 * strong);
            Shape("blink", 100 * Math.Min(1, strong * 1.6f));
            Shape("smile", 30);
        }
        else if (joy > 0.02f)
        {
            Shape("open", 90 * joy);
            Shape("smile", 100 * joy);
            joy *= 0.93f;
        }
    }
}
