namespace Game;

/// What the other rooms have to know of the leaderboards, or tell them.
public interface ILeaderboards
{
    /// She looks at them.
    bool Open { get; }

    /// Her place among the gymnasts, by what the judges have given her.
    int GetGymnastLevel();

    /// She has been judged: the others had their contest too, and everybody's way up or down is remembered.
    void OnContest();
}
