using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>While a finger rests on the screen, Windows waits whether it means a long press, and tells the game nothing. But a child's
/// finger rests on a button, and holds a tool.</summary>
static unsafe class TouchScreen
{
    const string Wishes = "MicrosoftTabletPenServiceProperty";
    const int NoLongPress = 0x1, NoRings = 0x8 | 0x10, NoFlicks = 0x10000;

    public static void TellAtOnce()
    {
        if (!OperatingSystem.IsWindows()) return;
        try
        {
            var name = GlobalAddAtomW(Wishes);
            SetPropW((nint)Raylib.GetWindowHandle(), Wishes, NoLongPress | NoRings | NoFlicks);
            GlobalDeleteAtom(name);
        }
        catch (Exception fault) when (fault is DllNotFoundException or EntryPointNotFoundException) { }
    }

    [DllImport("kernel32.dll", CharSet = CharSet.Unicode)] static extern ushort GlobalAddAtomW(string name);
    [DllImport("kernel32.dll")] static extern ushort GlobalDeleteAtom(ushort name);
    [DllImport("user32.dll", CharSet = CharSet.Unicode)] static extern int SetPropW(nint window, string name, nint value);
}
