namespace Game;

/// <summary>A mirror in the room: on its object's own mesh, whose materials show what they get as _Ref. The room is drawn once more for
/// it, from the other side of the glass.</summary>
public sealed class Mirror : Component
{
    /// <summary>How many pixels high its picture is. It has the window's shape.</summary>
    public int m_TextureSize = 256;

    /// <summary>How far the glass lies before its mesh, in metres.</summary>
    public float m_ClipPlaneOffset = 0.07f;

    /// <summary>True if it looks where its object's up points. A round one always looks at us.</summary>
    public bool m_IsFlatMirror = true;
    public uint m_ReflectLayers = uint.MaxValue;

    // Never to be seen in a mirror.
    const uint WaterLayer = 1 << 4;

    Camera? behind;
    RenderTarget? m_ReflectionTexture;

    protected override void OnEnabled()
    {
        behind = new SceneObject($"Mirror Refl Camera {Object.Name}").With<Camera>().Enter().Get<Camera>();
        OnLateUpdate();
    }

    protected override void OnDisabled()
    {
        behind!.Object.Destroy();
        m_ReflectionTexture?.Release();
        m_ReflectionTexture = null;
    }

    protected override void OnLateUpdate()
    {
        if (Camera.Main is not { } eye || Get<MeshRenderer>() is not { } glass || behind == null) return;
        CreateMirrorObjects(eye, glass);

        var (place, from) = (Object.Position, eye.Object.Position);
        var normal = Vector3.Normalize(m_IsFlatMirror ? Vector3.Transform(Vector3.UnitY, Object.Rotation) : from - place);
        var plane = new Vector4(normal, -Vector3.Dot(normal, place) - m_ClipPlaneOffset);
        behind.CopyFrom(eye);
        behind.Layers = m_ReflectLayers & ~WaterLayer;
        behind.Depth = eye.Depth - 1;
        behind.Cut = plane;
        behind.Object.Position = from - 2 * (Vector3.Dot(normal, from) + plane.W) * normal;
        behind.Object.Rotation = Turn.Looking(Vector3.Reflect(eye.Object.Forward, normal), Vector3.Reflect(Vector3.Transform(Vector3.UnitY, eye.Object.Rotation), normal));
    }

    void CreateMirrorObjects(Camera eye, MeshRenderer glass)
    {
        var width = Math.Max(1, (int)(m_TextureSize * eye.Aspect));
        if (m_ReflectionTexture?.Width == width && m_ReflectionTexture.Height == m_TextureSize) return;
        m_ReflectionTexture?.Release();
        behind!.Target = m_ReflectionTexture = new(width, m_TextureSize);
        foreach (var material in glass.Materials) material.Set("_Ref", m_ReflectionTexture);
    }
}
