/*
 * Sends the old main camera's drawing into a texture of the window's size and lays that over the
 * screen, opaque during Out and Limbo, then as strong as Cover says.
 */
namespace Quorvel;

/// <summary>The old scene's last picture fades over the new one.</summary>
public sealed class SceneCrossfade : SceneTransition
{
    RenderTarget? _targetTexture;
    RawImage? sheet;

    protected override void OnActivate()
    {
        _targetTexture = new((int)Window.Size.X, (int)Window.Size.Y);
        base.OnActivate();
    }

    protected override void OnStartTransitionOut()
    {
        // Without a main camera there is no sheet, and OnLateUpdate then has nothing to fade.
        if (Camera.Main is not { } eye) return;
        eye.Target = _targetTexture;
        sheet = Lay<RawImage>();
        sheet.Texture = _targetTexture;
    }

    protected override void OnLateUpdate()
    {
        if (sheet != null) sheet.Alpha = _stage is Stage.Out or Stage.Limbo ? 1 : Cover;
    }

    protected override void OnDestroyed() => _targetTexture?.Release();
}
