namespace Quorvel;

// Whoever builds the game may want to know what is earned and spent. So far nobody is told.
public sealed class CurrencyIncreasingCommand : Command
{
    public override void Execute() { }
}

public sealed class CurrencyDecreasingCommand : Command
{
    public override void Execute() { }
}
