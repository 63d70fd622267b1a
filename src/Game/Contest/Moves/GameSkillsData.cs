namespace Game;

/// <summary>How a move on the floor travels: to the opposite corner, to the next one, to the middle, or not at all.
/// Saved films keep these numbers; what is new comes last.</summary>
public enum SkillMoveType { Diagonaphal = 0, Sideline = 1, Center = 2, Stay = 3, None = 4 }

/// <summary>What the table of each apparatus says of a move.</summary>
abstract record MoveRow(int Index, string Icon, float Highlight, int Group, VimoLockType Lock);

/// <summary>A move as it is offered, placed in a routine and kept with its film.</summary>
public sealed class GameSkillsData
{
    /// <summary>Its number on its apparatus.</summary>
    public int m_Index;
    public string m_IconPath = "";

    /// <summary>The number of its group, from 0 to 11; each apparatus has three.</summary>
    public int m_LockLevel;
    public VimoLockType m_LockType;

    /// <summary>How long it lasts, in seconds.</summary>
    public float m_AniTime;
    public string m_AniCameraPath = "";
    public VXAnimationData? animData;

    /// <summary>Her highlight, in seconds. On the floor the hall cheers then; on bars and beam it does so at the `CheerTime` of a piece.</summary>
    public float cheerTime;

    public SkillMoveType m_moveType = SkillMoveType.None;
    public UnevenBarAnimType UnevenBarAnimType;
    public BalanceAnimType BalanceAnimType;

    public GameSkillsData() { }

    internal GameSkillsData(MoveRow row)
    {
        m_Index = row.Index;
        m_IconPath = row.Icon;
        cheerTime = row.Highlight;
        m_LockLevel = row.Group;
        m_LockType = row.Lock;
    }
}
