namespace Game;

/// <summary>The handle at the border of the chosen sticker. Whoever drags it turns and sizes the sticker.</summary>
public sealed class BoaderDragControl : GameView, IDragHandler
{
    /// <summary>How far from a sticker's middle it stands at least, so that a finger still finds a small one; and half its size.</summary>
    const float Off = 84, Round = 40;

    /// <summary>How far inside the border's picture the line runs.</summary>
    const float Edge = 16;

    /// <summary>Where it may stand, the usual corner first.</summary>
    static readonly Vector2[] corners = [new(1, -1), new(-1, -1), new(1, 1), new(-1, 1)];

    Vector2 startPos;

    /// <summary>Called during a drag, with the place where it has begun.</summary>
    public Action<PointerEvent, Vector2> OnDragMoveUpdate = (_, _) => { };
    public Action OnDrageEndCallBack = () => { };

    void IDragHandler.OnDragBegun(PointerEvent pointer) => startPos = pointer.Position;
    void IDragHandler.OnDragged(PointerEvent pointer) => OnDragMoveUpdate(pointer, startPos);
    void IDragHandler.OnDragEnded(PointerEvent pointer) => OnDrageEndCallBack();

    /// <summary>Keeps it upright and the same size, however the sticker lies, and puts it where a finger reaches it.</summary>
    public void Lay(SceneObject sticker)
    {
        var border = Object.Parent!;
        var unit = 1 / (sticker.LocalScale.X * border.LocalScale.X);
        Tweens.Cancel(Object);
        Object.LocalScale = new(0.8f * unit);
        Object.LocalAngles = -sticker.LocalAngles;
        var corner = border.Rectangle!.Size / 2 - new Vector2(Edge);
        var off = Math.Max(1, Off * unit / corner.Length());
        Object.LocalPosition = corners.Select(side => new Vector3(side * corner * off, 0)).MinBy(place => InItsWay(sticker, border.ToWorld(place)));
    }

    /// <summary>How many other stickers it would hide there; very many where it couldn't be touched itself.</summary>
    int InItsWay(SceneObject sticker, Vector3 place)
    {
        var screen = Object.GetAbove<ImageEditorPopup>()!.Object;
        var (seen, end) = (screen.ToLocal(place), screen.Rectangle!.Size / 2 - new Vector2(Round));
        if (seen.X < -end.X || seen.X > end.X - BesideShelf.Shelf || MathF.Abs(seen.Y) > end.Y) return int.MaxValue;
        var page = sticker.Parent!;
        var onPage = page.ToLocal(place);
        return page.Children.Count(other => other != sticker && !other.Destroyed
            && Vector3.Distance(other.LocalPosition, onPage) < Round + other.LocalScale.X * other.Rectangle!.Height / 2);
    }
}
