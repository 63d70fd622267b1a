using System.Diagnostics.CodeAnalysis;

namespace Quorvel;

public static class Debugger
{
    /// <summary>Checks what must hold for the caller to go on; otherwise logs the text, then throws it.</summary>
    public static void Assert([DoesNotReturnIf(false)] bool condition, string text)
    {
        if (condition) return;
        CoreLogger.LogError(text);
        throw new InvalidOperationException(text);
    }
}
