namespace Game;

/// <summary>Shows what the publisher has for the start of a visit, but nothing before she has begun to play.</summary>
public sealed class VimoSessionStartCommand : ShowSessionStartCommand
{
    public override void Execute()
    {
        if (VimoGlobalData.m_GamePlayIsStarted) base.Execute();
    }
}
