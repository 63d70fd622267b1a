namespace Game;

/// <summary>Lets stars and sparks that burst beside her face fade before they reach it. What bursts right on her face stays whole.</summary>
public sealed class RoundHerFace : Component
{
    Canvas? canvas;

    protected override void OnLateUpdate()
    {
        canvas ??= Object.GetAbove<Canvas>();
        if (canvas == null) return;
        var face = HerFace.On(canvas);
        var own = canvas.Object.ToLocal(Object.Position);
        canvas.Camera.Clear = face.Empty || face.Contains(own.AsVector2()) ? null : (canvas.Object, new(face.Center, 0), face.Size.Y / 2 / Canvas.UnitsPerMetre);
    }

    protected override void OnDisabled()
    {
        if (canvas != null && canvas.Camera != null) canvas.Camera.Clear = null;
    }
}
