using Raylib_cs;

namespace Engine;

/// <summary>What a system tells of the mouse. The watching thread asks it, and the game's own, but never both at once.</summary>
abstract class SystemMouse
{
    /// <summary>Answers false where nothing can be heard.</summary>
    public virtual bool Begin() => true;

    public virtual void End() { }

    /// <summary>Tells the watched mouse which buttons went down and up since the last call, and where it went.</summary>
    public abstract void Ask();

    /// <summary>In the system's pixels from the upper left corner.</summary>
    public abstract Vector2 Place();

    /// <summary>Whether the mouse is over the window.</summary>
    public virtual bool OverWindow => Raylib.IsCursorOnScreen();

    /// <summary>It also hears of each press that the window is told. All others may concern any program.</summary>
    public virtual bool HearsWindow => false;

    /// <summary>Where the window believes the mouse to be. On Windows that is another place while the mouse rests outside.</summary>
    public virtual Vector2 PlaceForWindow() => Place();
}
