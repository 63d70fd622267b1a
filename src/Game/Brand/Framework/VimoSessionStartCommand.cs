namespace Game;

/// Nothing comes before she has begun to play.
public sealed class VimoSessionStartCommand : ShowSessionStartCommand
{
    public override void Execute()
    {
        if (VimoGlobalData.m_GamePlayIsStarted) base.Execute();
    }
}
