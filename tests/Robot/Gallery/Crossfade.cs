/*
 * Fades from one picture to another in a loop: Fader captures the camera's view at the start, then
 * changes the background and hands the capture to the shader.
 */
using Game;

namespace Robot;

/// <summary>What the camera saw before turns into what it sees now, over and over.</summary>
static class Crossfade
{
    [Scene("gallery/crossfade")]
    static IEnumerable<SceneObject> Build()
    {
        yield return Studio.Eye(new(0, 1.05f, 6.2f), 26).With<Fader>().With<ShaderProcessor>();
        yield return new SceneObject("light").With<StageLight>();
        var doll = Doll.Make(48).Build();
        Doll.Stand(doll);
        yield return doll;
        yield return Canvas.Build("words", 1, Kit.Words("Now", 60).At(0, -300));
    }

    sealed class Fader : Component
    {
        protected override void OnStart()
        {
            var eye = Get<Camera>()!;
            var before = new CaptureCamera(eye);
            before.Capture();
            // Must come after the capture, or both pictures would have the same background.
            eye.Background = Color.Hex("#4060C0");
            var material = Get<ShaderProcessor>()!.material = new Material("crossfade");
            material.Set("_tex1", before.Texture);
            material.Set("_endTime", 2);
        }

        /// <summary>
        /// Runs from 0 to 3, so each round goes on for a second beyond _endTime.
        /// </summary>
        protected override void OnUpdate() => Get<ShaderProcessor>()!.material!.Set("_now", Clock.Time % 3);
    }
}
