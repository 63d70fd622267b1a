namespace Game;

/// <summary>Something that she trains. While it runs, prompts come; after three misses she tumbles, laughs, and begins again.</summary>
public abstract class GymExercise : GameView
{
    const int MostMisses = 2;

    /// <summary>After so many seconds the exercise waits no longer for her fall.</summary>
    const float Patience = 6;

    protected bool isGaming, willShowFail;
    protected int missCount;

    /// <summary>Her movements, for as long as the exercise runs; else null.</summary>
    protected GymAnimator? charaterAnimator;

    Routine? starting, ending;

    [Inject] protected GymData gymData { get; set; } = null!;

    /// <summary>The exercise's name in what she is told, like "Rotate" in "RotateFailed" and "RotateEnd".</summary>
    protected abstract string Called { get; }

    /// <summary>Seconds from the beginning of her fall until she laughs, and from there until the next try.</summary>
    protected abstract (float UntilLaugh, float UntilNext) Falls { get; }

    protected override void AddListeners()
    {
        base.AddListeners();
        gymData.gymMissSignal.AddListener(OnMissHandler);
    }

    public void OnMissHandler()
    {
        if (!isGaming) return;
        missCount++;
        if (missCount > MostMisses) willShowFail = true;
    }

    protected override void OnUpdate()
    {
        if (!isGaming || !willShowFail || charaterAnimator == null || !CanFall) return;
        Fall();
        Tell(Called + "Failed", true);
        ending = StartRoutine(EndGame());
    }

    // ------------------------------------------------------------------ from beginning to end

    public void LaunchGame() => StartRoutine(OnBuildGame());
    public void TerminateGame() => StartRoutine(OverGame());

    public virtual IEnumerator OnBuildGame()
    {
        yield return null;
        TakeAnimator();
        Begin();
        Arm();
    }

    protected void TakeAnimator() => charaterAnimator = gymData.m_CharacterControl?.Moves;

    /// <summary>Starts her first movement.</summary>
    protected abstract void Begin();

    protected void Arm() => starting = StartRoutine(StartGame());

    protected IEnumerator StartGame()
    {
        missCount = 0;
        isGaming = gymData.isCanCreateGymBtn = true;
        yield return null;
    }

    protected IEnumerator EndGame()
    {
        isGaming = gymData.isCanCreateGymBtn = false;
        var since = Clock.Time;
        while (charaterAnimator != null && !HasFallen)
        {
            if (Clock.Time - since > Patience)
            {
                Log.Warning($"{GetType().Name}: she doesn't fall, but stays in {charaterAnimator.State}.");
                break;
            }
            yield return null;
        }
        yield return Wait.Seconds(Falls.UntilLaugh);
        const string laughs = "voice/gym_common_miss";
        VimoAudio.PlaySound(gymData.m_CharacterControl?.role?.Voice(laughs) ?? laughs);
        yield return Wait.Seconds(Falls.UntilNext);
        Tell(Called + "Failed", false);
        Recover();
    }

    public IEnumerator OverGame()
    {
        starting?.Stop();
        ending?.Stop();
        isGaming = gymData.isCanCreateGymBtn = false;
        Fall();
        Tell(Called + "End", true);
        yield return null;
        charaterAnimator = null;
    }

    protected void Reset() => (missCount, willShowFail) = (0, false);

    protected virtual void Tell(string what, bool on) => charaterAnimator?.SetBool(what, on);

    // ------------------------------------------------------------------ where they differ

    /// <summary>Whether she does something that she can fall from, and whether she has begun to fall.</summary>
    protected abstract bool CanFall { get; }
    protected abstract bool HasFallen { get; }

    /// <summary>Called before she falls, and at the exercise's end: stops what would go on by itself.</summary>
    protected virtual void Fall() { }

    protected virtual void Recover()
    {
        Reset();
        Arm();
    }
}

/// <summary>An exercise in which she repeats one movement.</summary>
public abstract class GymRound : GymExercise
{
    protected abstract string Movement { get; }

    protected override bool CanFall => charaterAnimator!.State == Movement;
    protected override bool HasFallen => charaterAnimator!.State != Movement;
    protected override void Begin() => charaterAnimator?.Play(Movement);
}

/// <summary>An exercise in which movements of several kinds follow each other by chance.</summary>
public abstract class GymMedley : GymExercise
{
    Routine? going;
    bool goes;

    protected abstract (string Name, float Seconds)[] Movements { get; }
    protected abstract string Fallen { get; }

    protected override bool CanFall => goes;
    protected override bool HasFallen => charaterAnimator!.State == Fallen;
    protected override void Begin() => going = StartRoutine(GoRound());

    protected virtual IEnumerator GoRound()
    {
        goes = true;
        while (goes)
        {
            var (name, seconds) = Movements[Chance.Index(Movements.Length)];
            charaterAnimator?.Play(name);
            yield return Wait.Seconds(seconds);
        }
    }

    protected override void Fall()
    {
        goes = false;
        going?.Stop();
    }
}
