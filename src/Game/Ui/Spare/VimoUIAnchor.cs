namespace Game;

/// <summary>Keeps its object at a corner, an edge or the middle of its parent, so that other things can hang there.</summary>
public sealed class VimoUIAnchor : Component
{
    public enum AnchorPos { TopLeft = 1, Top, TopRight, MiddleLeft, Middle, MiddleRight, BottomLeft, Bottom, BottomRight }

    public AnchorPos anchorPos = AnchorPos.Middle;

    readonly VimoDetectableValue<AnchorPos> m_DetectableAnchorPos = new(AnchorPos.Middle);

    public AnchorPos UIAnchorPos { get => m_DetectableAnchorPos.Value; set => m_DetectableAnchorPos.Value = value; }

    protected override void OnStart()
    {
        UpdateAnchor(anchorPos);
        m_DetectableAnchorPos.Value = anchorPos;
        m_DetectableAnchorPos.onValueChanged = UpdateAnchor;
    }

    protected override void OnUpdate() => UIAnchorPos = anchorPos;

    public void UpdateAnchor(AnchorPos pos)
    {
        if (Object.Rectangle is not { } own) return;
        var (column, row) = (((int)pos - 1) % 3, ((int)pos - 1) / 3);
        own.PinTo(column / 2f, 1 - row / 2f).ExtraSize = default;
        Object.Name = $"Anchor_{pos}";
    }
}
