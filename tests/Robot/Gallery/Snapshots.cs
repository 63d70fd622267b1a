/*
 * Sets a dancer before the camera and lays a canvas over her, with two empty frames on one side
 * and pictures with one effect each on the other. Photographer sits on the frames' parent and runs
 * an endless routine that cuts two rectangles out of the screen, writes them to files and loads
 * them back into the frames. The names "all" and "part" tie frame, shot and file together, so
 * Build and Work have to agree on them.
 */
using Game;

namespace Robot;

/// <summary>She dances; every second a picture of all and one of a part is taken, kept and shown. Around it, what never rests.</summary>
static class Snapshots
{
    [Scene("gallery/snapshots")]
    static IEnumerable<SceneObject> Build()
    {
        yield return Studio.Eye(new(0, 0.83f, 4.4f), 21);
        yield return new SceneObject("room").With<Backdrop>();
        yield return Girl.Make("dance_short_09");
        yield return Kit.Screen(
            Kit.Corner(0, 0.5f, Frame("all").At(180, 150), Frame("part").At(180, -90)).With<Photographer>(),
            Kit.Corner(1, 0.5f,
                Kit.Picture("UI/hand_1").With<TweenPosition>(hand => hand.Init(new(-260, 200, 0), new(-120, 200, 0), 0.5f)),
                Kit.Picture("UI/star", 90, 90).At(-190, 70).With<TweenScale>(star => star.EndScale = new(1.5f)),
                Kit.Picture("UI/emblem_sun", 110, 110).At(-260, -70).With<TweenAlpha>(),
                Kit.Picture("UI/emblem_sun", 110, 110).At(-120, -70).With<VXRotate>(sun => (sun.speed, sun.m_Rotate_Z) = (90, true)),
                Kit.Picture("UI/star", 110, 110, more: star => star.Fill = ImageFill.Round).At(-260, -210).With<CircularProgressBar>(ring => ring.progressBarFront = ring.Get<Image>()!),
                Dark(Kit.Picture("UI/star", 110, 110)).At(-120, -210)));
    }

    /// <summary>
    /// Returns the picture it was given, so that the call fits into the argument list above.
    /// </summary>
    static SceneObject Dark(SceneObject picture)
    {
        VXDark.SetImage(picture);
        return picture;
    }

    static SceneObject Frame(string name) => new SceneObject(name).With<Image>(image => image.Rectangle.Size = new(280, 200));

    sealed class Photographer : Component
    {
        protected override void OnStart() => StartRoutine(Work());

        IEnumerator Work()
        {
            while (true)
            {
                // The wait comes first, so the frames stay empty for the first second.
                yield return Wait.Seconds(1);
                Keep("all", VXShot.GetScreenShotWithRect(0, 0, 696, 416.4f));
                // Centred across but not in height: in a window 1280 wide it spans 520 to 760,
                // while upright it starts at the middle.
                Keep("part", VXShot.GetScreenShotWithRect(Window.Size.X / 2 - 120, Window.Size.Y / 2, 240, 240));
            }
        }

        void Keep(string name, Picture? picture)
        {
            // Saving has to come before the next line, which reads the same name back from
            // storage.
            VXShot.SaveTextureToPersistentDataPath(picture!, name);
            VXTool.SetImageSprite(Find(name)!.Get<Image>(), VXShot.GetTexturePersistentDataPath(name), new(280, 200));
        }
    }
}
