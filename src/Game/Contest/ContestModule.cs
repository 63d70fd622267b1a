namespace Game;

/// <summary>What comes and goes with a contest: how far it is, and the signals that lead through it.</summary>
public sealed class ContestSceneModule : VimoSceneModuleBase
{
    protected override void InitSignals()
    {
        Bind<ContestStepControlSignal>();
        Bind<GameTalkDialogCloseSignal>();
        Bind<GameDanceSkillItemBtnClickSignal>();
    }

    protected override void InitDatas()
    {
        Bind<ContestData>();
        Bind<ContestSteps>();
    }

    protected override void InitSubModules() => BindSubModule<GameVideoModule>();
}
