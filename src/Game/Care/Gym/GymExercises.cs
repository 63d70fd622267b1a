namespace Game;

/// <summary>The first exercise: she lifts the bar each time the child taps. It can become too heavy in two ways.</summary>
public sealed class GymDumbbellGame : GymRound
{
    const string Failed = "gym_dumbbell_failed";

    static readonly string[] falls = [Failed, "gym_dumbbell_squat"];

    int fallen;

    public GymDumbbell dumbbellAnimator = null!;
    public SceneObject countDown = null!;

    protected override string Called => "Dumbbell";
    protected override string Movement => "gym_dumbbell_loop";
    protected override (float, float) Falls => (1.43f, 0.337f);

    public override IEnumerator OnBuildGame()
    {
        countDown.Active = true;
        yield return Wait.Seconds(countDown.Get<GymCountDownView>()!.totalTime);
        TakeAnimator();
        Begin();
        Arm();
    }

    protected override void Begin()
    {
        charaterAnimator?.Play("gym_dumbbell_start");
        dumbbellAnimator.Play("dumbbell_start");
    }

    protected override void Fall()
    {
        if (ResourceManager.Load<Clip>("Motion/" + falls[fallen++ % falls.Length]) is { } clip) charaterAnimator?.Player.Set?.Replace(Failed, clip);
    }

    protected override void Tell(string what, bool on)
    {
        base.Tell(what, on);
        dumbbellAnimator.SetBool(what, on);
    }
}

/// <summary>The exercise in which she circles her hips and arms.</summary>
public sealed class GymRotateGame : GymRound
{
    protected override string Called => "Rotate";
    protected override string Movement => "gym_rotate_success";
    protected override (float, float) Falls => (2.1f, 2.1f);
}

/// <summary>The exercise of walkovers, seen from the side.</summary>
public sealed class GymTurnAfterGame : GymRound
{
    static readonly Vector3 aside = new(-1.661f, 1.28f, 3.91f);

    protected override string Called => "TurnAfter";
    protected override string Movement => "gym_turn_after_success";
    protected override (float, float) Falls => (2.5f, 1);

    public override IEnumerator OnBuildGame()
    {
        yield return null;
        TakeAnimator();
        charaterAnimator?.Play("gym_ready_on");
        yield return Wait.Seconds(0.7f);
        if (Camera.Main is { } eye) eye.Object.MoveTo(aside, 0.8f).With(Ease.InOutSine);
        yield return Wait.Seconds(3.3f);
        Begin();
        Arm();
    }
}

/// <summary>The exercise of jumps, of three kinds.</summary>
public sealed class GymJumpGame : GymMedley
{
    protected override string Called => "Jump";
    protected override (float, float) Falls => (1.56f, 2.707f);
    protected override string Fallen => "gym_jump_failed";
    protected override (string, float)[] Movements { get; } = [("gym_jump_01", 2.3f), ("gym_jump_02", 2.167f), ("gym_jump_03", 2.267f)];

    protected override void Recover()
    {
        Begin();
        base.Recover();
    }
}

/// <summary>The exercise on one leg, on which she sometimes shakes.</summary>
public sealed class GymBalanceGame : GymMedley
{
    protected override string Called => "Balance";
    protected override (float, float) Falls => (0.333f, 1.7f);
    protected override string Fallen => "gym_balance_failed";
    protected override (string, float)[] Movements { get; } = [("gym_balance_loop", 2.633f), ("gym_balance_shaking", 2.3f)];

    /// <summary>Brings her onto one leg first. What was missed before that is forgotten.</summary>
    protected override IEnumerator GoRound()
    {
        // Seen from the side her hand would lie on a friend's eyes.
        if (Camera.Main is { } eye) eye.Object.MoveTo(GymEye.InFront, 1.5f).With(Ease.InOutSine);
        charaterAnimator?.Play("gym_balance_start");
        yield return Wait.Seconds(3.34f);
        Reset();
        Arm();
        yield return base.GoRound();
    }

    protected override void Recover() => Begin();
}
