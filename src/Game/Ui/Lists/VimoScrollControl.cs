namespace Game;

public enum DragMoveType { Both, Horizontal, Vertical, None }

/// <summary>A list whose items can be pulled out. It scrolls, closes the gap when one has gone, and makes room when one comes back.</summary>
public sealed class VimoScrollControl : Component
{
    const float SlideSeconds = 0.2f, LoadSeconds = 0.3f;

    /// <summary>The parent of items while a finger carries them: before everything else, unless the scene has a better place.</summary>
    public SceneObject? m_DragRootObj;

    /// <summary>True if an item may stay where it was dropped outside the list.</summary>
    public bool Enable_Stay_Outside = true;

    /// <summary>True if an item that comes back slides into its place. Otherwise it flies home before the list takes notice.</summary>
    public bool Enable_Insert_Action = true;

    readonly List<Tween> slides = [];
    SceneObject? ownRoot;

    /// <summary>The item that a finger is on.</summary>
    internal VimoScrollDragButton? Held;
    public bool InDrag => Held != null;

    public SceneObject DragRootObj => m_DragRootObj!;
    public ScrollView ScrollRect => Get<ScrollView>()!;
    public Grid GridGroup => Object.GetBelow<Grid>(inactive: true)!;
    SceneObject Content => GridGroup.Object;

    public DragMoveType DragType => !ScrollRect.Vertical ? DragMoveType.Horizontal : !ScrollRect.Horizontal ? DragMoveType.Vertical : DragMoveType.Both;

    // Not below the list, which shows only what is within its frame.
    protected override void OnWake()
    {
        if (m_DragRootObj is null) ownRoot = m_DragRootObj = new SceneObject("Dragroot").With<Rectangle>().Enter(Object.GetAbove<Canvas>()!.Object);
    }

    protected override void OnDestroyed() => ownRoot?.Destroy();

    /// <summary>When another popup covers the list, an item still under a finger would lie over that popup, so it returns. A list that is
    /// destroyed takes the item along.</summary>
    protected override void OnDisabled()
    {
        if (GridGroup != null) Held?.ReturnWithList();
    }

    /// <summary>Whether a place in the world lies over the list.</summary>
    public bool Contains(Vector3 place) => Object.Rectangle!.Bounds.Contains(Object.ToLocal(place).AsVector2());

    /// <summary>Where in the world it begins.</summary>
    public float LeftEdge => Object.ToWorld(new(Object.Rectangle!.Bounds.Min, 0)).X;

    // ------------------------------------------------------------------ the items

    /// <summary>Removes all items. One that a finger still carries comes back first, or it would end up among the next ones.</summary>
    public void Clear()
    {
        if (Held != null) Held.OnVXDragEnd(null);
        if (Held is HandTool { Destroyed: false } flying) flying.LeavePicture();
        Content.RemoveAllChildren();
    }

    /// <summary>Switches the order of the items on or off. While it is off, they stay where they are.</summary>
    public void SetGridEnable(bool on) => GridGroup.Enabled = on;

    /// <summary>Makes the list as long as its items need.</summary>
    public void InitSize() => GridGroup.Arrange();
    public void UpdateGridNoAnction() => UpdateGrid(animated: false);

    /// <summary>Moves every item to its place.</summary>
    public void UpdateGrid(bool animated = true)
    {
        foreach (var slide in slides) slide.Cancel();
        slides.Clear();
        var before = Content.Children.Select(item => item.LocalPosition).ToArray();
        SetGridEnable(true);
        GridGroup.Arrange();
        for (var i = 0; animated && i < before.Length; i++)
        {
            var (item, place) = (Content.Children[i], Content.Children[i].LocalPosition);
            if (place == before[i]) continue;
            item.LocalPosition = before[i];
            slides.Add(item.MoveTo(place, SlideSeconds).With(Ease.OutCubic));
        }
    }

    /// <summary>Takes an item in, from wherever it is.</summary>
    public void Insert(SceneObject item, int index)
    {
        SetGridEnable(false);
        item.SetParent(Content);
        item.SiblingIndex = index;
        UpdateGrid();
    }

    /// <summary>Takes an item in beside the one that it lies nearest to.</summary>
    public void Insert(SceneObject item)
    {
        if (DragType == DragMoveType.Both) return;
        var place = Content.ToLocal(item.Position);
        // Further along the list is to the right, or down.
        float Along(Vector3 at) => DragType == DragMoveType.Horizontal ? at.X : -at.Y;
        var nearest = Content.Children.MinBy(other => MathF.Abs(Along(other.LocalPosition) - Along(place)));
        Insert(item, nearest is null ? 0 : nearest.SiblingIndex + (Along(place) > Along(nearest.LocalPosition) ? 1 : 0));
    }

    /// <summary>Exchanges the items: the old ones sink away, the new ones rise. Nothing can be touched meanwhile.</summary>
    public IEnumerator LoadItemList(Action? loadAction)
    {
        using var quiet = TouchLock.Hold(this);
        ScrollRect.Enabled = false;
        var rest = Content.LocalPosition.Y;
        yield return Content.MoveY(rest - Canvas.UsualHeight, LoadSeconds);
        Clear();
        yield return Wait.EndOfFrame;
        SetGridEnable(true);
        loadAction?.Invoke();
        yield return Wait.EndOfFrame;
        yield return Content.MoveY(rest, LoadSeconds);
        ScrollRect.Enabled = true;
    }

    // ------------------------------------------------------------------ a finger that scrolls

    public void StopMove() => ScrollRect.StopMovement();
    public void OnDragStart(PointerEvent pointer) => ScrollRect.OnDragBegun(pointer);
    public void OnDrag(PointerEvent pointer) => ScrollRect.OnDragged(pointer);
    public void OnDragEnd() => ScrollRect.LetGo();
}
