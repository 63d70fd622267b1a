/*
 * Lets the lamps flash as fast as they can while the camera turns through eight directions, three
 * seconds in each. Each flash is checked for its distance when first met, and against the earlier
 * ones for its place and time.
 */
using Game.Places;
using Tests.Ui;

namespace Tests.Places;

public sealed class LampsTests : GameTest
{
    /// <summary>However much is flashed: nobody's camera does it twice in a second, and none fills the picture.</summary>
    [Theory]
    [InlineData("Places/GymHall")]
    [InlineData("Places/BeachArena")]
    public void Cameras_flash_here_and_there_and_far_away(string place)
    {
        Templates.RegisterAll(typeof(GymHall).Assembly);
        var hall = Resources.Load<Template>(place)!.Build().Enter();
        var eye = new SceneObject("eye") { Tag = Camera.MainTag }.With<Camera>().Enter();
        var lamps = hall.GetBelow<Lamps>()!;
        lamps.GoOn(new SceneObject("she").Enter(), atOnce: true);
        var flashes = hall.Find("Flashes")!.Get<Particles>()!;
        var seen = new List<(Vector3 Place, float Time)>();
        for (var turn = 0; turn < 360; turn += 45)
        {
            (eye.Position, eye.Angles) = (new(0, 1.2f, 0), new(-8, turn, 0));
            for (var frame = 0; frame < 3 * Clock.FramesPerSecond; frame++)
            {
                // As quickly as a finger can tap.
                lamps.Flash(0.7f, 40);
                Steps(1);
                // A flash lives for several frames, so the same place within 0.25 seconds of its
                // first sighting counts as the same flash.
                foreach (var flash in flashes.Each)
                {
                    if (seen.Exists(known => known.Place == flash.Place && Clock.Time - known.Time < 0.25f)) continue;
                    Assert.True(Vector3.Distance(flash.Place, eye.Position) >= 10, $"A camera flashes {Vector3.Distance(flash.Place, eye.Position):0.0} metres away.");
                    // The same camera flashing again after 0.5 seconds fails here; after 1 second
                    // it passes.
                    Assert.DoesNotContain(seen, before => Clock.Time - before.Time < 0.95f && Vector3.Distance(before.Place, flash.Place) < 0.3f);
                    seen.Add((flash.Place, (float)Clock.Time));
                }
            }
        }
        // Without a single flash the checks above would never have run.
        Assert.NotEmpty(seen);
    }
}
