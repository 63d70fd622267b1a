namespace Game;

/// A move that can be taken into the show: tapped or pulled up.
public sealed class MoveTile : VimoScrollDragButton
{
    public GameSkillsData Move = null!;
    public Action<GameSkillsData>? Taken;

    protected override void OnClick()
    {
        base.OnClick();
        Taken?.Invoke(Move);
    }

    /// A row that is all in view has nothing to scroll: its moves can be pulled any way.
    public override void OnVXDragStart(PointerEvent pointer)
    {
        var view = m_ScrollView!.ScrollRect;
        m_DefaultDragType = view.Content.Rectangle!.Width > view.Object.Rectangle!.Width ? DragMoveType.Vertical : DragMoveType.Both;
        base.OnVXDragStart(pointer);
    }

    public override void OnVXDragEnd(PointerEvent? pointer)
    {
        var given = Lifted && pointer is { Cut: false } && !IsOutFrame();
        base.OnVXDragEnd(pointer);
        if (given) Taken?.Invoke(Move);
    }
}
