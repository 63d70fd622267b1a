namespace Game;

/// <summary>Something that her star would cut short, like her joy at being well. The star, though hers already, waits in the full bar
/// meanwhile.</summary>
public interface IHoldsHerStar
{
    bool HoldsStar { get; }
}
