namespace Game;

/// <summary>She falls, and it is theatre: a plop, then nothing, while she stares at us; then she laughs. The little ones see it five
/// times a game, and wait for it.</summary>
public sealed class GymTumble : GameView
{
    const float LooksAround = 1.5f;

    /// <summary>After how many seconds she gets up.</summary>
    static readonly (string, float)[] falls =
    [
        ("gym_dumbbell_failed",   1.75f),
        ("gym_rotate_failed",     3.10f),
        ("gym_turn_after_failed", 2.90f),
        ("gym_jump_failed",       3.20f),
        ("gym_balance_failed",    1.25f),
    ];

    public GymSceneManager Gym = null!;

    GymCharacterController Her => Gym.characterController;

    string seen = "";
    Routine? falling;

    [Inject] GymData gymData { get; set; } = null!;

    protected override void OnUpdate()
    {
        if (Her.role == null || Her.Moves.State == seen) return;
        seen = Her.Moves.State;
        // A tap that ends the exercise ends her fall, too.
        if (falling is { Ended: false })
        {
            falling.Stop();
            GetUp();
        }
        var (name, rises) = Array.Find(falls, fall => fall.Item1 == seen);
        if (name != null) falling = StartRoutine(Fall(Noises.Of(name, Noises.Thud).FirstOrDefault(), rises));
    }

    IEnumerator Fall(float sits, float rises)
    {
        // Prompts that are still there fade a little, but can be tapped.
        Gym.Prompts.FadeTo(0.4f, 0.3f);
        yield return Wait.Seconds(Math.Max(sits - 0.17f, 0));
        Gym.Beat.Hush();
        yield return Wait.Seconds(Math.Min(0.17f, sits));
        // She may have gone home while she fell.
        if (Her.role == null) yield break;
        // Nothing lies on her face while she stares at us.
        Gym.Prompts.FadeTo(0, 0.1f);
        Gym.Answers.FadeTo(0, 0.1f);
        VimoAudio.PlaySound("sound_effect/gym_plop");
        Her.Plop();
        Gym.Eye.Shake();
        Gym.Eye.LooksDown = true;
        Gym.Friends.Wonder();
        Dust();
        Stars();
        yield return Wait.Seconds(rises - sits);
        GetUp();
    }

    /// <summary>Ends her fall: the prompts can be seen again as she rises, but not after the last exercise, for none comes back then.</summary>
    void GetUp()
    {
        if (gymData.gameState != GYMGameState.Over) Gym.Prompts.FadeTo(1, 0.5f).With(Ease.InQuad);
        Gym.Answers.FadeTo(1, 0.2f);
        Gym.Eye.LooksDown = false;
    }

    void Dust()
    {
        var dust = new SceneObject("Dust").At(0, 0.06f, 0).With<Particles>(puffs =>
        {
            puffs.Texture = Resources.Load<Picture>("Particles/puff");
            puffs.Burst = 12;
            puffs.Duration = 0.1f;
            puffs.Speed = (0.5f, 1.3f);
            puffs.Spread = 86;
            puffs.Drag = 5;
            puffs.Life = (0.35f, 0.65f);
            puffs.Size = (0.05f, 0.11f);
            puffs.ColorOverLife = [Color.White.WithAlpha(0.9f), Color.White.WithAlpha(0.5f), Color.Clear];
        });
        Her.role!.Object.Parent!.Add(dust);
        dust.Destroy(1);
    }

    /// <summary>Lets five stars circle her head.</summary>
    void Stars()
    {
        const int count = 5;
        var head = Her.role!.Head;
        var ring = new SceneObject("Stars");
        for (var i = 0; i < count; i++)
            ring.Add(new SceneObject("Star").With<SpaceSprite>(star =>
            {
                star.Texture = Resources.Load<Picture>("Particles/star");
                star.Color = Color.Hex("#FFD23F");
                star.Height = 0.085f;
                star.FacesCamera = true;
            }));
        Her.role.Object.Parent!.Add(ring);
        Tweens.Value(ring, 0, 1, LooksAround, t =>
        {
            ring.Position = head.Position + new Vector3(0, 0.29f, 0);
            var size = Motions.Pop(Math.Min(t * 8, 1), 0.3f) * Math.Min(1, (1 - t) * 6);
            for (var i = 0; i < count; i++)
            {
                var (sin, cos) = MathF.SinCos(t * 9 + i * MathF.Tau / count);
                ring.Children[i].LocalPosition = new(sin * 0.17f, 0.02f * MathF.Sin(t * 20 + i), cos * 0.17f);
                ring.Children[i].LocalScale = new(Math.Max(size, 0.01f));
            }
        }).Then(ring.Destroy);
    }
}
