namespace Quorvel;

/// <summary>Hands the old scene's last picture to a material that turns it into the new one. The material reads the picture _tex1, and
/// _now between _startTime and _endTime.</summary>
public sealed class ShaderSceneTransition : SceneTransition
{
    public Material? material;

    /// <summary>A part of the name of the new scene's camera that shows it; else it is the main one.</summary>
    public string targetCameraName = "<unknown>";

    readonly Dictionary<Camera, ShaderProcessor> _shaderProcessors = [];
    RenderTarget? _oldSceneTexture;

    protected override void OnStartTransitionOut()
    {
        if (material == null) return;
        _oldSceneTexture = new((int)Window.Size.X, (int)Window.Size.Y);
        foreach (var clone in CameraUtils.CloneCameras([.. Camera.All]))
        {
            clone.Enabled = false;
            clone.Target = _oldSceneTexture;
            clone.Render();
            clone.Object.Destroy();
        }
    }

    protected override void OnStartTransitionIn()
    {
        if (material == null || (Camera.All.FirstOrDefault(camera => camera.Object.Name.Contains(targetCameraName)) ?? Camera.Main) is not { } eye) return;
        var turning = material.Copy();
        turning.Set("_tex1", _oldSceneTexture);
        turning.Set("_startTime", 0);
        turning.Set("_endTime", transitionInMinimalDuration);
        turning.Set("_now", 0);
        _shaderProcessors[eye] = eye.Object.Add<ShaderProcessor>(processor => processor.material = turning);
    }

    protected override void OnUpdate()
    {
        if (_stage != Stage.In) return;
        foreach (var processor in _shaderProcessors.Values) processor.material?.Set("_now", Clock.Time - _transitionStartTime);
    }

    protected override void OnEndTransitionIn()
    {
        foreach (var processor in _shaderProcessors.Values) processor.Destroy();
        _shaderProcessors.Clear();
    }

    protected override void OnDestroyed()
    {
        OnEndTransitionIn();
        _oldSceneTexture?.Release();
    }
}
