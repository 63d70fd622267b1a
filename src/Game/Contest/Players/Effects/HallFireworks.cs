/*
 * Fires a fixed number of bursts, one after another, into the picture of the camera that is
 * watching. OnWake builds a single particle object below this one, and the routine begun in
 * OnStart moves, colours and fires it anew for each burst.
 */
namespace Game;

/// <summary>Rockets burst before the stands, where one looks.</summary>
public sealed class HallFireworks : Component
{
    /// <summary>
    /// The whole show lasts 14 times 0.34, about 4.8 seconds.
    /// </summary>
    const int Rockets = 14, Sparks = 70;
    const float Apart = 0.34f, Far = 13;

    // What only pleases the eye leaves the game's own chance alone.
    static readonly Random dice = new(3);
    static readonly Color[] colors = [Color.Hex("#FF7EB3"), Color.Hex("#FFD34D"), Color.Hex("#6EC8FF"), Color.Hex("#8BE36B"), Color.Hex("#C79BFF")];

    Particles sparks = null!;

    protected override void OnWake()
    {
        var flying = new SceneObject("Sparks").With<Particles>(sparks =>
        {
            sparks.Texture = Resources.Load<Picture>("Particles/sparkle");
            sparks.PlayOnStart = false;
            // Sparks live up to 1.6 seconds, so at most five bursts overlap, which is 350 sparks.
            sparks.Most = 700;
            sparks.Speed = (1, 4.2f);
            sparks.Spread = 180;
            sparks.Drag = 1.8f;
            sparks.Pull = new(0, -1.1f, 0);
            sparks.Life = (0.9f, 1.6f);
            sparks.Size = (0.07f, 0.17f);
            sparks.Glows = true;
            sparks.ColorOverLife = [Color.White, Color.White, Color.White.WithAlpha(0.6f), Color.White.WithAlpha(0)];
        });
        Object.Add(flying);
        sparks = flying.Get<Particles>()!;
    }

    protected override void OnStart() => StartRoutine(Fire());

    IEnumerator Fire()
    {
        for (var i = 0; i < Rockets; i++)
        {
            if (GameCameraAniControl.Watching is { } camera)
            {
                var screen = camera.SurfaceSize;
                // Chosen in shares of the picture, from 0.12 to 0.78 of its width and 0.66 to 0.9
                // of its height, then brought into the world at depth Far.
                sparks.Object.Position = camera.ToWorld(new(screen.X * (0.12f + 0.66f * dice.NextSingle()), screen.Y * (0.66f + 0.24f * dice.NextSingle()), Far));
                sparks.Colors = [colors[dice.Next(colors.Length)], Color.White];
                sparks.Emit(Sparks);
                if (i % 3 == 0) VimoAudio.PlaySound("sound_effect/rocket");
            }
            // Stands outside the condition, so a rocket without a camera is skipped but still
            // takes its time.
            yield return Wait.Seconds(Apart);
        }
    }
}
