using System.Diagnostics.CodeAnalysis;

namespace Quorvel;

public static class Debugger
{
    /// What must hold for the caller to go on: otherwise the text is logged, then thrown.
    public static void Assert([DoesNotReturnIf(false)] bool condition, string text)
    {
        if (condition) return;
        CoreLogger.LogError(text);
        throw new InvalidOperationException(text);
    }
}
