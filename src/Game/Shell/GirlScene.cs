namespace Game;

/// <summary>A scene about the player's own girl: she stands at her place from the beginning.</summary>
public abstract class GirlScene : GameGenericSceneBase
{
    public SceneObject GirlPlace = null!;

    protected VimoRoleEntity Girl => m_CurRole;

    protected override void initCharacter()
    {
        base.initCharacter();
        Girl.Object.SetParent(GirlPlace, Placement.KeepLocal);
        Girl.Object.Active = true;
    }
}
