namespace Game;

/// The strip on its tray. Wherever it is dropped, it lands on her nose.
public sealed class SpaNosestripButton : SpaDragButton
{
    const float Flight = 0.3f;

    bool landed;

    SpaNosestripControl Control => Object.GetAbove<SpaNosestripControl>()!;

    protected override void Begin() => Control.StopsGuide();
    protected override void Work(Vector2 screen) { }

    protected override IEnumerator WayHome() => Abandoned ? base.WayHome() : WayToHer();

    IEnumerator WayToHer()
    {
        var (parent, place) = (m_DragTrans.Parent!, m_DragTrans.SiblingIndex);
        m_DragTrans.SetParent(m_ScrollView!.DragRootObj);
        VimoAudio.PlaySound("sound_effect/spa_05_nosepaste_up");
        yield return m_DragTrans.FlyTo(Control.Nose, Flight, 0.6f, 0.4f);
        m_DragTrans.SetParent(parent);
        m_DragTrans.SiblingIndex = place;
        landed = true;
    }

    public override void OnMoveBackFinish()
    {
        base.OnMoveBackFinish();
        if (!landed) return;
        Object.Active = false;
        Control.OnMoveEnd(onNose: true);
    }
}
