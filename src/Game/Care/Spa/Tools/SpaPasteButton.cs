namespace Game;

/// A slice of cucumber on the tray. Wherever it is dropped, it finds an eye.
public sealed class SpaPasteButton : SpaDragButton
{
    /// Where the free places are counted from: her eyes' middle, as seen from there.
    static readonly Vector3 eyes = new(-264.5f, 376, 0);

    const float Flight = 0.3f;

    bool landed;
    Vector3 spot;

    protected override bool OpensEyes => false;

    protected override void Begin() => Data.isPasteMask = true;

    protected override void Work(Vector2 screen) { }

    protected override IEnumerator WayHome() => Abandoned ? base.WayHome() : WayToHer();

    IEnumerator WayToHer()
    {
        var mask = Object.GetAbove<SpaMaskControl>()!;
        var from = (m_DragTrans.Position - mask.EyesMiddle) * Canvas.UnitsPerMetre;
        spot = Data.GetCucumberNearPos(eyes + from);
        var (parent, place) = (m_DragTrans.Parent!, m_DragTrans.SiblingIndex);
        m_DragTrans.SetParent(m_ScrollView!.DragRootObj);
        yield return m_DragTrans.FlyTo(mask.EyeAt(Left), Flight, 0.9f, 0.5f);
        m_DragTrans.SetParent(parent);
        m_DragTrans.SiblingIndex = place;
        landed = true;
    }

    /// Her left eye, at the right of the picture.
    bool Left => spot.X > eyes.X;

    public override void OnMoveBackFinish()
    {
        base.OnMoveBackFinish();
        if (!landed) return;
        Object.Active = false;
        Object.GetAbove<SpaMaskControl>()!.AddCucumber(Left);
    }
}
