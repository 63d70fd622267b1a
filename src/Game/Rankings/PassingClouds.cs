namespace Game;

/// <summary>Clouds between the world and the ladder. They sink while the places in view rise: so high does she climb.</summary>
public sealed class PassingClouds : Component
{
    /// <summary>Units that a cloud sinks from the last place to the first, and how quickly it catches up.</summary>
    const float Way = 9000, Quickness = 3.5f;

    /// <summary>Room above and below the window in which they turn back.</summary>
    const float Beyond = 90;

    //                             across  height  size
    static readonly (float X, float Y, float Size)[] clouds = [(0.02f, 0.1f, 1), (0.69f, 0.35f, 0.6f), (0.97f, 0.62f, 1.15f), (0.3f, 0.8f, 0.8f)];

    static readonly Color[] colours = [Color.Hex("#C6A2EE"), Color.Hex("#FFB3D9"), Color.White, Color.White];

    readonly Image[] images = new Image[clouds.Length];
    float wanted = -1, passed;
    Color colour;

    public static SceneObject Build() => new SceneObject("Clouds").With<Rectangle>(part => part.Fill()).With<PassingClouds>(part =>
    {
        for (var i = 0; i < clouds.Length; i++)
            part.Object.Add(Kit.Picture($"Map/cloud_{i % 3 + 1}", 217 * clouds[i].Size, 84 * clouds[i].Size).Is(out part.images[i]));
    });

    /// <summary>Takes the place in view, from 0 for the best to 1, and the number of the world behind it.</summary>
    public void Pass(float place, int world)
    {
        if (wanted < 0) (passed, colour) = (place, colours[world]);
        wanted = place;
        var near = 1 - MathF.Exp(-Quickness * Clock.Delta);
        passed += (wanted - passed) * near;
        colour = Color.Lerp(colour, colours[world], near);
        var window = Object.Rectangle!.Size;
        var height = window.Y + 2 * Beyond;
        for (var i = 0; i < clouds.Length; i++)
        {
            var (x, y, size) = clouds[i];
            var down = (y + (1 - passed) * Way * size / height) % 1;
            images[i].Object.LocalPosition = new((x - 0.5f) * window.X + 14 * MathF.Sin((float)Clock.RealTime * 0.25f + i), (0.5f - down) * height, 0);
            // Below them lie hills and roofs.
            images[i].Color = colour with { A = 0.85f * Math.Clamp((0.72f - down) * 5, 0, 1) };
        }
    }
}
