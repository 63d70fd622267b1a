namespace Quorvel;

// The place to report what is earned and spent. So far it isn't reported.
public sealed class CurrencyIncreasingCommand : Command
{
    public override void Execute() { }
}

public sealed class CurrencyDecreasingCommand : Command
{
    public override void Execute() { }
}
