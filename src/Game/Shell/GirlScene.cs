using Quorvel;

namespace Game;

/// A scene about the player's own girl: she comes as she has been made, and lives on when the scene goes.
public abstract class GirlScene : VimoGenericSceneBase
{
    [Inject] protected VimoRoleControl roleControl { get; set; } = null!;
    [Inject] protected GameGlobalData gameGlobalData { get; set; } = null!;
    [Inject] protected ShapingRoleData shaping { get; set; } = null!;

    public SceneObject GirlPlace = null!;

    protected VimoRoleEntity Girl { get; private set; } = null!;

    protected override void initCharacter()
    {
        var id = gameGlobalData.GetRoleId;
        Girl = roleControl.GetOrCreateMainRole(id.ToString(), id.ToString(), recordDress: true)!;
        roleControl.CurRole = Girl;
        Girl.Object.Active = true;
        Girl.Object.SetParent(GirlPlace, Placement.KeepLocal);
        (Girl.Object.LocalPosition, Girl.Object.LocalAngles) = (Vector3.Zero, Vector3.Zero);
        shaping.SetRoleData(Girl, id, isBaiscInfo: false);
    }

    protected override void cleanCharacter()
    {
        Girl.Animation.Stop();
        Girl.Object.SetParent(roleControl.Object, Placement.KeepLocal);
        Girl.Object.Active = false;
    }
}
