/*
 * Shows a girl who holds still and whose head carries a Brush, which draws into a clear picture
 * laid over her skin as a material layer. Screen points become paint by way of a ray from the main
 * camera, the head's mesh collider and the texture coordinates of the hit. Start uses that same
 * path to draw the heart, so it tests what a finger does later.
 */
namespace Robot;

/// <summary>Paint on her face where the pointer touches it. A heart is there already.</summary>
static class Painting
{
    [Scene("gallery/painting")]
    static IEnumerable<SceneObject> Build()
    {
        yield return Studio.Eye(new(0, 1.22f, 1.6f), 14);
        yield return new SceneObject("room").With<Backdrop>();
        var girl = Girl.Make("com_standby", "hair_004_001");
        girl.Get<MotionPlayer>()!.Speed = 0;
        // Brush looks up the collider and the skinned renderer on its own object, so all three
        // must sit on the head.
        girl.Find("Head")?.With<MeshCollider>().With<Brush>();
        yield return girl;
    }

    sealed class Brush : Component
    {
        readonly Picture paint = new(512, 512, Color.Clear);

        protected override void OnStart()
        {
            Get<SkinnedRenderer>()!.Material!.Set("_LayerTex1", paint);
            // The 180 points of a heart curve: at turn 0 up is 13 - 5 - 2 = 6, the notch, and at
            // 180 it is -13 - 5 + 2 = -16, the tip.
            for (var turn = 0f; turn < 360; turn += 2)
            {
                var (sin, cos) = MathF.SinCos(float.DegreesToRadians(turn));
                var across = 16 * sin * sin * sin;
                var up = 13 * cos - 5 * MathF.Cos(float.DegreesToRadians(turn * 2)) - 2 * MathF.Cos(float.DegreesToRadians(turn * 3));
                Touch(Window.Size * new Vector2(0.605f, 0.50f) + new Vector2(across, up) * 2.2f, Color.Hex("#F0207F"));
            }
        }

        protected override void OnUpdate()
        {
            if (Input.Touches.Count > 0) Touch(Input.Position, Color.Hex("#7B4FE0"));
        }

        void Touch(Vector2 screen, Color color)
        {
            // A ray that misses the head leaves the paint as it was.
            if (!Get<MeshCollider>()!.Find(Camera.Main!.RayThrough(screen), out var hit)) return;
            var middle = hit.Uv * new Vector2(paint.Width, paint.Height);
            // Walks a square around the hit; the distance makes the dab round, and the bounds keep
            // a dab at the texture's edge from writing outside it.
            for (var y = (int)middle.Y - 4; y <= middle.Y + 4; y++)
                for (var x = (int)middle.X - 4; x <= middle.X + 4; x++)
                    if (Vector2.Distance(new(x, y), middle) < 3.5f && x >= 0 && y >= 0 && x < paint.Width && y < paint.Height) paint[x, y] = color.Packed;
            paint.Apply();
        }
    }
}
