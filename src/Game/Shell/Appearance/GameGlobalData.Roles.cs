namespace Game;

// How the four girls look: as they were born, and as the player has made them.
public partial class GameGlobalData
{
    [Inject] public GameRoleStateModel m_RoleStateModel { get; set; } = null!;

    public static readonly GameRoleID[] MainRoleNames = [GameRoleID.Ava, GameRoleID.Mary, GameRoleID.Judi, GameRoleID.Cate];

    /// <summary>The name by which the wardrobe knows her.</summary>
    public static string GetRoleConfigID(GameRoleID role) => role.ToString();

    /// <summary>The girls who stand there to be chosen; null when nobody chooses.</summary>
    public List<VimoRoleEntity>? AllSelectCharacters;

    static GameRoleDB Born(GameRoleID id) => id switch
    {
        GameRoleID.Mary         => new() { roleID = id, name = "You",   eyeball = 10, eyebrow = 0, skincolor = 7, facesize = 2, eyesize = 0, nosesie = 2, mouthsize = 4, hairColorIndex = 1 },
        GameRoleID.Judi         => new() { roleID = id, name = "You",   eyeball = 7,  eyebrow = 9, skincolor = 0, facesize = 5, eyesize = 5, nosesie = 0, mouthsize = 2, hairColorIndex = 21 },
        GameRoleID.Cate         => new() { roleID = id, name = "You",   eyeball = 6,  eyebrow = 7, skincolor = 3, facesize = 0, eyesize = 2, nosesie = 5, mouthsize = 5, hairColorIndex = 16 },
        GameRoleID.Coach        => new() { roleID = id, name = "Coach", eyeball = 4,  eyebrow = 1, skincolor = 4, facesize = 0, eyesize = 2, nosesie = 3, mouthsize = 2, hairColorIndex = 2 },
        GameRoleID.Coach_Summer => new() { roleID = id, name = "Coach", eyeball = 4,  eyebrow = 1, skincolor = 4, facesize = 0, eyesize = 2, nosesie = 3, mouthsize = 2, hairColorIndex = 2 },
        _                       => new() { roleID = id, name = "You" },
    };

    List<GameRoleDB> Basics
    {
        get
        {
            if (m_RoleStateModel.roleBaiscDB.Count == 0) m_RoleStateModel.roleBaiscDB.AddRange(MainRoleNames.Select(Born));
            return m_RoleStateModel.roleBaiscDB;
        }
    }

    public GameRoleID GetRoleId
    {
        get => m_RoleStateModel.curRoleId.ToEnum(out GameRoleID id) ? id : GameRoleID.Ava;
        set => m_RoleStateModel.curRoleId = value.ToString();
    }

    /// <summary>Makes this girl the player's own. How she was born is noted first, since it decides which things are always hers.</summary>
    public void ChooseRole(GameRoleID role)
    {
        SetRoleDb(m_RoleStateModel.selectRoleDB, roleBasicInfos(role));
        GetRoleId = role;
    }

    public GameRoleDB curRoleInfos => roleInfos(GetRoleId);

    /// <summary>Until she is chosen it is that of each girl by turns: the game is for all of them.</summary>
    int IHerSkin.Skin => roleInfosOrBasic(recordStateModel.firstChooseCharater ? Turns.Next("FirstHands", MainRoleNames) : GetRoleId).skincolor;

    public string HerName => NameOf(GetRoleId);

    /// <summary>Until a girl is given a name of her own, she has the one with which she was born.</summary>
    public string NameOf(GameRoleID role) => roleInfosOrBasic(role).name is var name && name != "You" ? name : GirlNames.Spoken(role.ToString());

    /// <summary>Her own record, or else how she was born. Creates nothing.</summary>
    public GameRoleDB roleInfosOrBasic(GameRoleID role) => m_RoleStateModel.roleDB.Find(record => record.roleID == role) ?? roleBasicInfos(role);

    /// <summary>Whether a girl has a record of her own yet.</summary>
    public bool IsKnown(GameRoleID role) => m_RoleStateModel.roleDB.Exists(record => record.roleID == role);

    /// <summary>Her own record; made from how she was born when it is first asked for.</summary>
    public GameRoleDB roleInfos(GameRoleID role)
    {
        if (m_RoleStateModel.roleDB.Find(record => record.roleID == role) is { } known) return known;
        var made = SetRoleDb(new(), roleBasicInfos(role));
        m_RoleStateModel.roleDB.Add(made);
        SaveRoleInfos();
        return made;
    }

    /// <summary>How a girl was born. With `isCreate` she becomes so again, and loses all that was changed about her.</summary>
    public GameRoleDB roleBasicInfos(GameRoleID role, bool isCreate = false)
    {
        var basic = Basics.Find(record => record.roleID == role) ?? Born(role);
        if (!isCreate) return basic;
        var own = m_RoleStateModel.roleDB.Find(record => record.roleID == role) ?? new();
        m_RoleStateModel.roleDB.Remove(own);
        m_RoleStateModel.roleDB.Add(SetRoleDb(own, basic));
        SaveRoleInfos();
        return basic;
    }

    public static GameRoleDB SetRoleDb(GameRoleDB to, GameRoleDB from)
    {
        to.roleID = from.roleID;
        to.name = from.name;
        to.eyeball = from.eyeball;
        to.eyebrow = from.eyebrow;
        to.skincolor = from.skincolor;
        to.facesize = from.facesize;
        to.eyesize = from.eyesize;
        to.nosesie = from.nosesie;
        to.mouthsize = from.mouthsize;
        to.hairColorIndex = from.hairColorIndex;
        return to;
    }

    public void SaveRoleInfos() => m_RoleStateModel.PublicSave();
}
