namespace Game;

/// <summary>A thing that is left with her: wherever it is dropped, it flies to its place on her. Only a treatment that is left sends it
/// home.</summary>
public abstract class SpaLandingButton : SpaDragButton
{
    const float Flight = 0.3f;

    bool landed;

    protected override void OnWake()
    {
        base.OnWake();
        Stays = false;
    }

    /// <summary>Touch is locked while it flies, so that such things come one after the other.</summary>
    protected override bool GoesQuietly => false;

    /// <summary>Lets it fly to her after a mere tap.</summary>
    protected override void OnClick()
    {
        PlayTapSound();
        if (LiftAlone()) PutBack();
    }

    protected override void Work(Vector2 screen) { }

    protected override IEnumerator WayHome() => Abandoned ? base.WayHome() : WayToHer();

    /// <summary>Its place on the canvas, how large it is there, and how far its bow leads aside.</summary>
    protected abstract (Vector3 Place, float Size, float Aside) Goal();

    protected abstract void Land();

    IEnumerator WayToHer()
    {
        var (goal, size, aside) = Goal();
        var (parent, place) = (m_DragTrans.Parent!, m_DragTrans.SiblingIndex);
        m_DragTrans.SetParent(m_ScrollView!.DragRootObj);
        yield return m_DragTrans.FlyTo(goal, Flight, size, aside);
        m_DragTrans.SetParent(parent);
        m_DragTrans.SiblingIndex = place;
        landed = !Abandoned;
    }

    public override void OnMoveBackFinish()
    {
        base.OnMoveBackFinish();
        if (!landed) return;
        Object.Active = false;
        Land();
    }
}
