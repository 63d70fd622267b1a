namespace Game;

/// <summary>When a material is drawn: a place in the queue with a name, and a few steps from there.</summary>
public sealed class VimoRenderQueue(VimoRenderQueue.Named queue = VimoRenderQueue.Named.Transparent, int offset = 0)
{
    public enum Named { Background = 1000, Geometry = 2000, AlphaTest = 2450, GeometryLast = 2500, Transparent = 3000, Overlay = 4000 }

    public Named Queue { get; private set; } = queue;
    public int Offset { get; private set; } = offset;
    public int Value => GetQueueValue(Queue) + Offset;

    public void Set(Named queue, int offset) => (Queue, Offset) = (queue, offset);

    public static int GetQueueValue(Named queue) => (int)(queue is Named.Background or Named.AlphaTest or Named.Transparent or Named.Overlay ? queue : Named.Geometry);
}

/// <summary>Gives a material its place in the queue: its own, or that of the mesh on the same object.</summary>
public sealed class VimoRenderQueueSetter : Component
{
    public bool m_ExecuteOnStart = true;
    public Material? m_TargetMaterial;
    public VimoRenderQueue m_TargetQueue = new();

    public Material? TargetMaterial => m_TargetMaterial ??= Get<MeshRenderer>()?.Material;

    protected override void OnStart()
    {
        if (m_ExecuteOnStart) Execute();
    }

    public void Execute()
    {
        if (TargetMaterial is { } material) material.Queue = m_TargetQueue.Value;
    }

    public void SetQueue(VimoRenderQueue.Named queue, int offset)
    {
        m_TargetQueue = new(queue, offset);
        Execute();
    }
}
