namespace Game;

/// <summary>What is seen of a popup's coming and going. Its panel grows and shrinks in half a second: other code counts on that time, but it
/// looks slow. So this frame lies round the panel, undoes its change of size, and pops up quickly instead. It also makes the popup
/// as large as the screen allows.</summary>
public sealed class PopupFrame : Component
{
    const float Largest = 1.32f, Small = 0.6f;

    public SceneObject Panel = null!;

    float size = 1;

    SceneObject Even => Panel.Parent!;
    Group Group => Get<Group>()!;

    public static SceneObject Round(SceneObject panel) => new SceneObject("Frame", new SceneObject("Even", panel).With<Rectangle>(part => part.Fill()))
        .With<Rectangle>(part => part.Fill()).With<Group>(group => group.Alpha = 0).With<PopupFrame>(frame => frame.Panel = panel);

    public void Come()
    {
        Tweens.Cancel(this);
        Tweens.Value(this, 0, 1, 0.3f, t => size = Small + (1 - Small) * Motions.Pop(t, 0.16f)).InRealTime();
        Group.FadeTo(1, 0.08f).InRealTime();
        if (Panel.Find("Content") is not { } content) return;
        var order = 0;
        foreach (var thing in content.Children)
        {
            // Things that already change their size are left alone.
            if (thing.LocalScale == Vector3.One) thing.PopUp(0.27f).After(0.07f + 0.05f * Math.Min(order++, 8));
        }
    }

    public void Go()
    {
        Tweens.Cancel(this);
        Tweens.Cancel(Object);
        var from = size;
        Tweens.Value(this, 0, 1, 0.16f, t => size = from + (Small - from) * t * t).InRealTime();
        Group.FadeTo(0, 0.07f).After(0.09f).InRealTime();
    }

    protected override void OnLateUpdate()
    {
        Object.LocalScale = new(size * Fitting());
        var own = Panel.LocalScale.X;
        Even.LocalScale = new(own > 0.001f ? 1 / own : 0);
        // One takes away what the other adds; half-way between two steps that would not come out even.
        Panel.Jump();
        Even.Jump();
    }

    float Fitting()
    {
        if (Object.Rectangle is not { } screen || Panel.Rectangle is not { } panel) return 1;
        var (room, own) = (screen.Size, panel.Size);
        // What fills the screen isn't cut off.
        if (own.X == room.X || own.Y >= room.Y) return 1;
        var largest = Math.Min((room.X - 110) / own.X, (room.Y - 150) / own.Y);
        // A popup that was drawn large stays so, unless a narrow window cuts it off.
        return Math.Clamp(largest, Math.Min(1, (room.X - 70) / own.X), Largest);
    }
}
