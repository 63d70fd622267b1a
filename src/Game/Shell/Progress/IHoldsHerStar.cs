namespace Game;

/// Something that her star would cut short, like her joy at being well: it waits in the full bar meanwhile. It has been hers since the
/// bar's last point was won.
public interface IHoldsHerStar
{
    bool HoldsStar { get; }
}
