namespace Engine;

/// <summary>Marks what each tap turns on or off, open or shut. Of two quick taps only the first counts, or nothing would have changed.</summary>
public sealed class Flips : Component;
