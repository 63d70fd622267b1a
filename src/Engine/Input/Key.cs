namespace Engine;

/// <summary>The keys that the game listens to. Letters and digits have the number of their sign: (Key)'P'.</summary>
public enum Key
{
    Back = 256, Enter = 257, Tab = 258, Backspace = 259, Delete = 261,
    Right = 262, Left = 263, Home = 268, End = 269, F11 = 300,
}
