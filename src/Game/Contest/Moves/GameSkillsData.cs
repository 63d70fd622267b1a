namespace Game;

/// <summary>How a move on the floor travels: to the opposite corner, to the next one, to the middle, or not at all.
/// Saved films keep these numbers; what is new comes last.</summary>
public enum SkillMoveType { Diagonaphal = 0, Sideline = 1, Center = 2, Stay = 3, None = 4 }

/// <summary>A move as it is offered, placed in a routine and kept with its film.</summary>
public sealed class GameSkillsData
{
    /// <summary>Its number on its apparatus.</summary>
    public int m_Index;
    public string m_IconPath = "";

    /// <summary>The number of its group, from 0 to 11; each apparatus has three.</summary>
    public int m_LockLevel;
    public VimoLockType m_LockType;

    /// <summary>How long it lasts, in seconds. At cheerTime the hall cheers.</summary>
    public float m_AniTime;
    public string m_AniCameraPath = "";
    public VXAnimationData? animData;
    public float cheerTime;

    public SkillMoveType m_moveType = SkillMoveType.None;
    public UnevenBarAnimType UnevenBarAnimType;
    public BalanceAnimType BalanceAnimType;
}
