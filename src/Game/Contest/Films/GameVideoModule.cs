namespace Game;

/// <summary>Brings films to a scene: to the contest, and to the town.</summary>
public sealed class GameVideoModule : VimoModuleBase
{
    GameRecordManage m_RecordManager = null!;

    protected override void InitObjects() => BindValue(m_RecordManager = VimoLoad.Instantiate<GameRecordManage>("ModulObject/recordViedoModule", Object)!);

    protected override void CleanObjects() => m_RecordManager.Object.Destroy();
}
