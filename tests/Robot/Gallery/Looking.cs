/*
 * Sets up a training room to try three things at once. The main camera follows the girl and is
 * turned by LedByFinger from touches and the wheel. An oval mirror, built from two flat meshes,
 * stands beside her. A turning barbell is opened and closed over and over by ComesAndGoes, with
 * sparks handed to its fade view.
 */
using Game;

namespace Robot;

/// <summary>A camera that a finger leads round her, a mirror that shows her other side, and a barbell that comes and goes in sparks.</summary>
static class Looking
{
    [Scene("gallery/mirror")]
    static IEnumerable<SceneObject> Build()
    {
        // Built first, because the follower below takes her object as its target.
        var girl = Halls.Dressed("com_standby", 1);
        yield return girl;
        yield return Resources.Load<Template>("Places/TrainingRoom")!.Build();

        // The follower holds the limits: distance 2 to 6, sideways 50 degrees either way, height
        // from -6 to 30 degrees. LedByFinger only passes on movement and relies on these.
        yield return new SceneObject("Main") { Tag = Camera.MainTag, LocalPosition = new(0.2f, 1.3f, 5) }.With<Camera>(camera => camera.FieldOfView = 26)
            .With<VimoSceneObjectFollow>(follower =>
            {
                follower.m_FollowTargetTrans = girl;
                follower.m_FollowTargetOffset = new(0.25f, 0.78f, 0);
                follower.followDistanceRange = new(2, 6);
                follower.horizontalAngleRange = new(-50, 50);
                follower.verticalAngleRange = new(-6, 30);
            }).With<LedByFinger>();

        // The frame is the same oval, 1.08 times as large and 0.03 lower along its own up, so it
        // lies behind the glass and shows as a rim. Both lie flat until the 88 degrees about X set
        // them upright, facing the camera's side.
        var mirror = new SceneObject("Mirror", Oval("Frame", 1.08f, new Material("unlit") { Color = Color.Hex("#FF8DB6") }).At(0, -0.03f),
            Oval("Glass", 1, new Material("unlit")).With<Mirror>(glass => (glass.m_TextureSize, glass.m_ClipPlaneOffset) = (1080, 0.01f))) { LocalPosition = new(0.95f, 0.98f, -0.75f) };
        // Its up looks at us, and a little at her.
        mirror.LocalRotation = Turn.About(Vector3.UnitY, -24) * Turn.About(Vector3.UnitX, 88);
        yield return mirror;

        // The sparks do not start by themselves: they are given to the fade view as its effect,
        // with a start and an end position half a unit to either side of the barbell.
        var sparks = new SceneObject("Sparks").With<Particles>(dust =>
        {
            (dust.Texture, dust.PlayOnStart, dust.Rate, dust.Duration) = (Resources.Load<Picture>("Particles/star"), false, 140, 1);
            (dust.Area, dust.Speed, dust.Spread, dust.Size, dust.Life) = (new(0.2f, 0.05f, 0.2f), (0.1f, 0.4f), 180, (0.008f, 0.022f), (0.4f, 0.8f));
            dust.Colors = [Color.Hex("#FFC62E"), Color.White];
        });
        var barbell = Resources.Load<Model>("Places/training_bar")!.Build();
        barbell.LocalPosition = new(-0.9f, 0.62f, 0);
        yield return barbell.Add(sparks).With<VimoTransformRotate>(turning => turning.speed = 40)
            .With<VimoShowModelFadeView>(fade => (fade.effectObj, fade.initParticlePos, fade.targetParticlePos) = (sparks, new(-0.5f, 0, 0), new(0.5f, 0, 0))).With<ComesAndGoes>();
    }

    /// <summary>A flat oval that faces up, twice as long as wide.</summary>
    static SceneObject Oval(string name, float size, Material material)
    {
        const int corners = 72;
        // Point 0 is the centre and the 72 rim points follow as 1 to 72. At size 1 the oval is
        // 0.92 wide and 1.8 long: i = 0 gives (0.46, 0, 0) and i = 18 gives (0, 0, 0.9).
        Vector3[] rim = [Vector3.Zero, .. Enumerable.Range(0, corners).Select(i => MathF.SinCos(i * MathF.Tau / corners) is var (sine, cosine) ? new Vector3(0.46f * cosine, 0, 0.9f * sine) * size : default)];
        // One triangle for each rim point, with the next point named before the current one so
        // that the face looks up like its normals. For i = 71 the next is 72 % 72 + 1 = 1, which
        // closes the oval.
        int[] fan = [.. Enumerable.Range(0, corners).SelectMany(i => (int[])[0, (i + 1) % corners + 1, i + 1])];
        return new SceneObject(name).With<MeshRenderer>(shown =>
        {
            shown.Mesh = new()
            {
                Name = name,
                Positions = rim,
                Normals = [.. rim.Select(_ => Vector3.UnitY)],
                Uv = [.. rim.Select(at => new Vector2(at.X, at.Z))],
                Indices = fan,
                Parts = [new(name, [(0, fan.Length)])],
            };
            shown.SharedMaterials = [material];
        });
    }

    sealed class LedByFinger : Component
    {
        /// <summary>
        /// Needs the follower on the same object. Only the first finger counts, with its vertical
        /// movement turned round. With no finger down, a cosine of the time swings the view to and
        /// fro, about 12.6 seconds for a full swing.
        /// </summary>
        protected override void OnUpdate()
        {
            var follower = Get<VimoSceneObjectFollow>()!;
            if (Input.Touches is [var finger, ..]) follower.Rotate(new Vector2(finger.Movement.X, -finger.Movement.Y) * 0.2f);
            follower.Zoom(Input.Wheel.Y * 0.3f);
            // Without a finger it sways by itself.
            if (Input.Touches.Count == 0) follower.Rotate(new(0.4f * MathF.Cos(Clock.Time * 0.5f), 0));
        }
    }

    sealed class ComesAndGoes : Component
    {
        protected override void OnStart() => StartRoutine(Again());

        IEnumerator Again()
        {
            // Four seconds pass after opening and one and a half after closing, without end. The
            // fade view must sit on the same object.
            var fade = Get<VimoShowModelFadeView>()!;
            while (true)
            {
                fade.Open();
                yield return Wait.Seconds(4);
                fade.Close();
                yield return Wait.Seconds(1.5f);
            }
        }
    }
}
