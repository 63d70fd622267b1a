/*
 * Builds a scene with a doll, three blocks and two cameras, and above it a row of empty frames,
 * one for each way of taking a picture. After a short wait Photographer goes through the same
 * table, takes each picture and puts it into the frame of that name. The table thus drives both
 * the layout and the work, and a new entry needs nothing else but room in the row.
 */
using Game;

namespace Robot;

/// <summary>Every way to take a picture of what a camera sees; and blocks that are solid, like glass and like glass before all others.</summary>
static class Shots
{
    /// <summary>
    /// The name is the caption and also the key by which Photographer finds the frame's image, so
    /// it must be unique in the scene.
    /// </summary>
    static readonly (string Name, Func<Camera, Camera, Picture?> Take)[] all =
    [
        ("all",           (eye, _) => VXShot.GetScreenShot(0.5f)),
        ("band",          (eye, _) => VXShot.GetScreenShotWithWidth(300)),
        ("two cameras",   (eye, other) => VXShot.CaptureCameras(0, 0, Window.Size.X, Window.Size.Y, eye, null, other)),
        ("made larger",   (eye, _) => VXShot.ScaleTexture(VXShot.GetScreenShot(0.05f)!, 400, 225)),
        ("part",          (eye, _) => VimoShot.CaptureScreen(Middle(0.4f), eye, 2)),
        ("nothing behind", (eye, _) => VimoShot.CaptureScreen(Middle(0.7f), eye, format: TextureFormat.RGBA32, fixAlpha: true)),
    ];

    /// <summary>
    /// A box around the window's centre: 0.4 gives the corners at 0.3 and 0.7 of width and height.
    /// </summary>
    static Box Middle(float part) => new(Window.Size * (0.5f - part / 2), Window.Size * (0.5f + part / 2));

    [Scene("gallery/shots")]
    static IEnumerable<SceneObject> Build()
    {
        yield return Studio.Eye(new(0, 0.95f, 5), 26);
        // Photographer looks this camera up by its name. Its viewport covers 0.02 to 0.32 of the
        // width and 0.6 to 0.95 of the height.
        yield return new SceneObject("small eye") { LocalAngles = new(5, 180, 0) }.At(0, 1.5f, 2).With<Camera>(eye =>
        {
            eye.Depth = -1;
            eye.Viewport = new(0.02f, 0.6f, 0.3f, 0.35f);
        });
        yield return new SceneObject("light").With<StageLight>();
        var doll = Doll.Make(48).Build();
        Doll.Stand(doll);
        yield return doll;
        // The first block has no shader type and keeps the material it was made with. The cast in
        // the last entry gives the array a nullable type, so that the null fits in.
        foreach (var (x, color, type) in new[] { (-1.1f, "#F0408F", null), (0.75f, "#40A0F0A0", VXShaderType.Transparent_Non), (1.1f, "#40F0A080", (VXShaderType?)VXShaderType.Transparent_Half) })
        {
            var block = Layers.Block("block", new(x, 0.5f, 0.5f - x / 2), new(0.5f), color, far: false);
            if (type is { } glass) VXShader.Set(block.Get<MeshRenderer>(), glass);
            yield return block;
        }
        // Six frames at steps of 205 run from -512 to 513, so the row is centred.
        yield return Kit.Screen(Kit.Corner(0.5f, 1, [.. all.Select((shot, i) =>
            new SceneObject("Frame").With<Image>(frame => frame.Rectangle.Size = new(196, 126))
                .Add(new SceneObject(shot.Name).With<RawImage>(image => image.Rectangle.Size = new(190, 120)), Kit.Words(shot.Name, 20).At(0, -80)).At(i * 205 - 512, -80))])).With<Photographer>();
    }

    sealed class Photographer : Component
    {
        protected override void OnStart() => StartRoutine(Work());

        IEnumerator Work()
        {
            // Lets the scene run for half a second before the cameras are read.
            yield return Wait.Seconds(0.5f);
            var other = Camera.All.First(camera => camera.Object.Name == "small eye");
            foreach (var (name, take) in all)
            {
                // A way that yields no picture leaves its frame empty, and the others still get
                // their turn.
                if (take(Camera.Main!, other) is not { } picture) continue;
                var image = Find(name)!.Get<RawImage>()!;
                image.Texture = picture;
                // Fits the picture into 190 by 120 without distortion: for 400 by 225 the smaller
                // factor is 0.475, which gives 190 by about 107.
                image.Rectangle.Size = new Vector2(picture.Width, picture.Height) * Math.Min(190f / picture.Width, 120f / picture.Height);
            }
        }
    }
}
