namespace Engine;

public enum TouchPhase { Begun, Held, Ended }

/// <summary>One finger on the screen, in pixels from the lower left corner.</summary>
public readonly record struct Touch(int Finger, Vector2 Position, Vector2 Movement, TouchPhase Phase)
{
    /// <summary>True for a finger that lay still when another one came: it only holds the tablet, and makes no gestures until it is lifted.</summary>
    public bool Resting { get; init; }

    /// <summary>Where it has come to rest, apart from trembling, and since when.</summary>
    internal (Vector2 Place, double Since) Still { get; init; } = (Position, Clock.RealTime);

    /// <summary>Where it was put down, and where it had gone too far from there for mere trembling.</summary>
    internal Vector2 Start { get; init; } = Position;
    internal Vector2? Left { get; init; }
}
