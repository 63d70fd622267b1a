namespace Game;

/// <summary>Which tabs of the salons are open. What she has unwrapped is wrapped again when she leaves.</summary>
public sealed class NailStateData : VimoLockableStateData
{
    public override string GetStateName() => "nailStateData";
}

public sealed class NailStateModel : VimoLockableStateModel<NailStateData>;
