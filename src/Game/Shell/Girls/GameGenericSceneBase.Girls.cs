namespace Game;

// The four girls whom she can be, for scenes in which she chooses.
public abstract partial class GameGenericSceneBase
{
    const string Together = "Character", TheirCamera = "SelectRoleCamera";

    /// <summary>They stand away from everything else, so that only their own camera sees them.</summary>
    static readonly Vector3 away = new(0, -400, 0);

    static readonly (GameRoleID Who, float X, string FirstClip)[] selectable =
    [
        (GameRoleID.Ava,  0.97f,  "com_standby"),
        (GameRoleID.Mary, 0.33f,  "du_pose01"),
        (GameRoleID.Judi, -0.3f,  "du_pose02"),
        (GameRoleID.Cate, -0.93f, "du_pose03"),
    ];

    /// <summary>The place where the four girls stand, with the camera that shows them in a popup. A scene that offers the choice builds it
    /// in.</summary>
    protected static SceneObject SelectablePlace() => new(Together,
        new SceneObject(TheirCamera) { LocalPosition = new(0, 1, 8), LocalAngles = new(0, 180, 0) }.With<Camera>(camera =>
        {
            camera.Background = Color.Clear;
            camera.OwnShadow = false;
            camera.Enabled = false;
        })) { LocalPosition = away };

    /// <summary>The camera that shows the four girls; null where nobody can be chosen.</summary>
    public static Camera? SelectRoleCamera => Scenes.Find(Together)?.Find(TheirCamera)?.Get<Camera>();

    /// <summary>Creates one girl a frame, so that the curtain doesn't stop.</summary>
    protected IEnumerator initOtherRoles(Action<VimoRoleEntity>? ready = null)
    {
        if (gameGlobalData.AllSelectCharacters != null || Scenes.Find(Together) is not { } place) yield break;
        if (SelectRoleCamera is { } camera) camera.Enabled = false;
        var girls = gameGlobalData.AllSelectCharacters = [];
        foreach (var (who, x, firstClip) in selectable)
        {
            var name = GameGlobalData.GetRoleConfigID(who);
            if (roleControl.CreateTempRole(name, name, place, recordDress: false) is not { } girl) continue;
            girl.Object.LocalPosition = new(x, 0, 0);
            girl.Dress.AddDressItem(roleControl.GetRoleInitDressItemIds(name, name) ?? []);
            shapingRoleData.SetRoleData(girl, gameGlobalData.roleInfosOrBasic(who));
            HairSalonRoleControl.DealRoleHair(girl);
            MakeupRoleControl.DealRoleMakeup(girl);
            girl.Animation.SetAnimatorController("RoleSelectAnimator");
            girl.Animation.m_AniData = new RoleSelectAnimationData { random_count = who == GameRoleID.Ava ? 0 : Chance.Range(1, 3) };
            girl.Animation.m_CrossEnable = false;
            girl.Animation.Play(firstClip);
            girls.Add(girl);
            ready?.Invoke(girl);
            yield return Wait.EndOfFrame;
        }
    }

    /// <summary>Gives the player's own girl among the four her present face, which may have changed since they came.</summary>
    protected void ShowHerAsSheIsNow()
    {
        var name = GameGlobalData.GetRoleConfigID(gameGlobalData.GetRoleId);
        if (gameGlobalData.AllSelectCharacters?.Find(girl => girl.Object.Name == name) is { } her)
            shapingRoleData.SetRoleData(her, gameGlobalData.curRoleInfos);
    }

    protected void CleanSelectCharacters()
    {
        foreach (var girl in gameGlobalData.AllSelectCharacters ?? [])
        {
            if (girl == null) continue;
            HairSalonRoleControl.DestroyHairTexture(girl);
            MakeupRoleControl.DestroyMakeupTexture(girl);
            girl.Object.Destroy();
        }
        gameGlobalData.AllSelectCharacters = null;
    }
}

/// <summary>What a girl does while she waits to be chosen: a pose, then once or twice nothing, and never the same pose again at once.</summary>
public sealed class RoleSelectAnimationData : ISceneAnimationData
{
    /// <summary>No jump is among them: most pictures of her have no room for it, and her head would leave them.</summary>
    static readonly string[] m_PoseData = ["du_pose01", "du_pose02"];

    /// <summary>How many times she only stands before the next pose.</summary>
    public int random_count;
    int oldIndex = -1;

    /// <summary>For whoever stands before others: in the other pose her arms would reach over their faces.</summary>
    public bool OnlyWaves;

    public VXAnimationData GetNextAnimData()
    {
        if (random_count-- > 0) return new("com_standby");
        random_count = Chance.Range(1, 3);
        if (OnlyWaves) return new(m_PoseData[0]);
        int index;
        do index = Chance.Index(m_PoseData.Length);
        while (index == oldIndex);
        return new(m_PoseData[oldIndex = index]);
    }
}
