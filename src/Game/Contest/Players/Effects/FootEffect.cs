namespace Game;

/// <summary>Bursts under each foot that comes down.</summary>
public sealed class FootEffect : ContestEffect
{
    /// <summary>Her toes' joints lie so high when she stands.</summary>
    public float GroundPosY = 0.05f;

    float[] m_RecordLastFlowerPosY = [];

    protected override void OnStart()
    {
        base.OnStart();
        // The caller that brought it in has started all particles on it.
        foreach (var particles in Object.GetAll<Particles>(inactive: true))
        {
            particles.Stop();
            particles.Clear();
        }
        m_RecordLastFlowerPosY = new float[flowerObject.Length];
    }

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        for (var i = 0; i < m_RecordLastFlowerPosY.Length; i++)
        {
            var height = flowerObject[i].Position.Y;
            var lands = m_RecordLastFlowerPosY[i] > GroundPosY && height <= GroundPosY;
            foreach (var thing in flowerObject[i].ChildSpan)
                if (thing.Get<Particles>() is { } burst && (flowY ? lands : !burst.Playing)) burst.Play();
            m_RecordLastFlowerPosY[i] = height;
        }
    }
}
