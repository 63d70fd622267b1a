/*
 * Turns presses and drags into a number from Least to Most: the handlers pass the pointer to
 * Follow, which sets Value, whose setter moves the knob before it raises Changed.
 */
namespace Engine;

/// <summary>A knob on a line, from left to right. A tap beside the knob brings it there.</summary>
public sealed class Slider : Component, IPressHandler, IDragHandler
{
    float value;

    public SceneObject Knob = null!;
    public float Least, Most = 1;
    public bool Usable = true;

    public event Action<float>? Changed;

    public float Value
    {
        get => value;
        set
        {
            // Math.Clamp throws if its upper bound is below the lower, so a Most under Least
            // counts as Least.
            var wanted = Math.Clamp(value, Least, Math.Max(Least, Most));
            // A listener that writes the same value back ends here, without another event.
            if (wanted == this.value) return;
            this.value = wanted;
            Show();
            Changed?.Invoke(wanted);
        }
    }

    protected override void OnWake() => Show();

    void Show()
    {
        if (Knob is null) return;
        // Equal limits would divide by zero; the knob then stands at the left.
        var part = Most > Least ? (value - Least) / (Most - Least) : 0;
        (Knob.Rectangle ?? Knob.Add<Rectangle>()).PinTo(part, 0.5f);
    }

    void Follow(PointerEvent pointer)
    {
        if (!Usable || Object.Rectangle is not { } line || line.Width <= 0) return;
        var x = Object.ToLocal(pointer.World).X - line.Bounds.Min.X;
        Value = Least + (Most - Least) * Math.Clamp(x / line.Width, 0, 1);
    }

    void IPressHandler.OnPressed(PointerEvent pointer) => Follow(pointer);
    void IPressHandler.OnReleased(PointerEvent pointer) { }
    void IDragHandler.OnDragBegun(PointerEvent pointer) => Follow(pointer);
    void IDragHandler.OnDragged(PointerEvent pointer) => Follow(pointer);
    void IDragHandler.OnDragEnded(PointerEvent pointer) { }
}
