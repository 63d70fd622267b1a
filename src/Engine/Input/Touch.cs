namespace Engine;

public enum TouchPhase { Begun, Held, Ended }

/// One finger on the screen, in pixels from the lower left corner.
public readonly record struct Touch(int Finger, Vector2 Position, Vector2 Movement, TouchPhase Phase);
