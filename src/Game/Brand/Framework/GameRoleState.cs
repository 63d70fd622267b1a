namespace Game;

/// <summary>Everybody whose looks are recorded. Saved games keep these numbers; what is new comes last.</summary>
public enum GameRoleID { Ava = 0, ClinicModel = 1, Mary = 2, Judi = 3, Cate = 4, Coach = 5, Coach_Summer = 6 }

/// <summary>How a girl looks. The names are those of the saved game, misspelt ones included.</summary>
public sealed class GameRoleDB
{
    public GameRoleID roleID;
    public string name = "Ava";
    public int eyeball = 1, eyebrow, skincolor = 1, facesize = 2, eyesize, nosesie = 2, mouthsize = 4, hairColorIndex = -1;
}

/// <summary>Who she has chosen to be, and how each of them looks.</summary>
public sealed class GameRoleStateData : IStateData
{
    public string curRoleId = "Ava";
    public List<GameRoleDB> roleDB = [], roleBaiscDB = [];
    public GameRoleDB selectRoleDB = new();
    public Dictionary<string, string> roleDataDic = [];

    public string GetStateName() => "GameRoleState";
}

/// <summary>Remembers who she has chosen to be, and how each girl looks. The lists are changed in place; PublicSave keeps what was changed.</summary>
public sealed class GameRoleStateModel : StateModel<GameRoleStateData>
{
    public List<GameRoleDB> roleDB => _data.roleDB;
    public List<GameRoleDB> roleBaiscDB => _data.roleBaiscDB;
    public GameRoleDB selectRoleDB => _data.selectRoleDB;
    public IReadOnlyDictionary<string, string> roleDataDic => _data.roleDataDic;

    public string curRoleId
    {
        get => _data.curRoleId;
        set
        {
            _data.curRoleId = value;
            Save();
        }
    }

    public void UpdateRoleData(string roleId, string roleData)
    {
        _data.roleDataDic[roleId] = roleData;
        Save();
    }

    public void PublicSave() => Save();
}
