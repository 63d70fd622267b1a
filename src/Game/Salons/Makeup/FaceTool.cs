namespace Game;

/// <summary>A tool for her face. On the shelf it is a small picture of itself or of what it does; in the hand it is large, with its tip at the upper
/// left.</summary>
public abstract class FaceTool : HandTool
{
    const float Small = 98, Large = 132;
    static readonly Vector2 tip = new(-0.70f, 0.77f);

    public VimoMakeupCategory CurCategory;

    /// <summary>Called when the tool flies home, and when it was only tapped.</summary>
    public Action LetGo = delegate { }, Tapped = delegate { };

    /// <summary>True if the tool had to be unwrapped before she could use it.</summary>
    public bool WasWrapped;

    protected static SceneObject Build<T>(string name, string lying, string inHand, Action<T> more) where T : FaceTool, new() => Kit.Item<T>(lying, more: tool =>
    {
        tool.Object.Name = name;
        var picture = tool.Object.Children[0].Get<Image>()!;
        Kit.FitInto(picture, Small);
        tool.Held = Resources.Load<Sprite>(inHand);
        tool.InHand = Large / Small;
        tool.Point = tip * Small / 2;
        tool.Stays = true;
        more(tool);
    });

    protected override void OnClick()
    {
        base.OnClick();
        GameFlurry.DeltaDNA_UIInteraction(Object.Name, UIType.Item);
        // A tool that hangs in the air shows by itself where it belongs.
        if (!Object.ItemIsLocked() && !Hangs) Tapped();
    }

    protected override bool MayCome => !Object.ItemIsLocked();

    protected override void OnStartDarg()
    {
        GameFlurry.DeltaDNA_UIInteraction(Object.Name, UIType.Item, isClick: false);
        if (Object.ItemIsLocked()) PutBack();
        else base.OnStartDarg();
    }

    public override void OnVXDragEnd(PointerEvent? pointer)
    {
        var used = InUse;
        base.OnVXDragEnd(pointer);
        if (used) LetGo();
    }
}
