namespace Game;

/// <summary>A rival on the podium: she stands, poses and cheers by turns, and claps when somebody else gets her medal.</summary>
public sealed class WinnerAnimControl : GameView
{
    static readonly RivalMoment?[] moments = [RivalMoment.Stand, null, RivalMoment.Cheer];

    [Inject] ContestData contestData { get; set; } = null!;

    VimoRoleEntity m_Role = null!;
    int number, drawn;
    Routine? loop;

    public void InitData(VimoRoleEntity pTarget, int pNumber, bool highest)
    {
        m_Role = pTarget;
        number = pNumber;
        // The lively ones jump when they cheer: from the highest step up to behind the words that stand there.
        drawn = highest && Tempers.Of(number).Temper == Temper.Lively ? moments.Length - 1 : moments.Length;
        loop = StartRoutine(Play());
    }

    IEnumerator Play()
    {
        for (var index = 0; ; index = Chance.Index(drawn))
        {
            if (moments[index] is { } moment) Rivals.Do(m_Role, number, moment);
            else m_Role.Animation.Play(contestData.ContestPose);
            yield return Wait.Seconds(index == 0 ? Chance.Range(2, 5) : m_Role.Animation.CurrAnimData is { } now ? m_Role.Animation.GetAnimatinClipLength(now) : 1);
            // Her pose is over, and she would stand there like her own statue.
            if (moments[index] == null) Rivals.Do(m_Role, number, RivalMoment.Stand);
            yield return Wait.Seconds(1);
        }
    }

    /// <summary>She turns to the winner a little.</summary>
    public void Applaud(Vector3 winner)
    {
        loop?.Stop();
        const float turn = 16;
        m_Role.Object.TurnTo(new(0, winner.X > m_Role.Object.Position.X ? turn : -turn, 0), 0.4f);
        m_Role.Animation.Play(new VXAnimationData("rival_cheer_warm", wrapMode: WrapMode.Loop));
    }
}
