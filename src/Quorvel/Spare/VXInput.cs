namespace Quorvel;

/// <summary>The game is played by touch alone: no key ever counts.</summary>
public static class VXInput
{
    public static bool GetKeyDown(Key keyCode) => false;
    public static bool Test() => false;
}
