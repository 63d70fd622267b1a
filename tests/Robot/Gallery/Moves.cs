/*
 * Lays a movement out as a grid of still girls, each frozen at a later moment of the same clip.
 * The settings MOTION and WEAR, read through Told, choose the clip, the moments and the clothes.
 */
namespace Robot;

/// <summary>A movement in one picture: the girl at sixteen moments, or at four large ones.</summary>
static class Moves
{
    [Scene("gallery/moves")]
    static IEnumerable<SceneObject> Build()
    {
        // Clip, from-to in seconds, turn in degrees, count and figure, parted by colons.
        // "com_standby:1-3:-60:4" shows four girls from second 1 to 3. Parts left out at the end
        // take their defaults.
        var words = (Told.Of("MOTION") ?? "com_standby").Split(':');
        var count = words.Length > 3 ? int.Parse(words[3]) : 16;
        var who = words.Length > 4 ? words[4] : "girl";
        yield return count > 4 ? Studio.Eye(new(0, 2.75f, 26), 9.4f) : Studio.Eye(new(0, 1.66f, 26), 4.4f);
        yield return new SceneObject("room").With<Backdrop>();
        if (Resources.Load<Clip>("Motion/" + words[0]) is not { } clip) yield break;
        var times = words.Length > 1 && words[1] != "" ? words[1].Split('-').Select(float.Parse).ToArray() : [0, clip.Length];
        var side = words.Length > 2 ? float.Parse(words[2]) : -60;
        var hips = clip.Tracks.First(track => track.Places.Length > 0).Places;
        var columns = Math.Min(count, 8);
        for (var i = 0; i < count; i++)
        {
            // The first and last girl stand exactly on the two ends: 1 to 3 with four girls gives
            // 1, 1.67, 2.33 and 3. The count must be at least 2.
            var time = times[0] + (times[1] - times[0]) * i / (count - 1);
            if ((who == "girl" ? Girl.Person() : Girl.Person("adult_", "hair_002_001")) is not { } girl) yield break;
            if (Told.Of("WEAR") is { } worn) Clothes.PutOn(girl, worn.Split('+'));
            girl.Add<MotionPlayer>(player =>
            {
                player.Set = new MotionSet([("move", clip)]);
                player.SetShape = (shape, weight) => { foreach (var one in girl.GetAll<SkinnedRenderer>()) one.SetShape(shape, weight); };
                // Play then only puts her at the given moment, and she stays there.
                player.Frozen = true;
            });
            girl.LocalAngles = new(0, side, 0);
            // The moment at the very end would fall past the last frame, so the index is held to
            // it.
            var middle = hips[Math.Min((int)(time * Clip.FramesPerSecond), hips.Length - 1)];
            // Up to eight to a row, the first row raised when there are two. Taking off the hips'
            // place keeps a travelling girl in her cell. Height is taken off only above 0.75: hips
            // at 1.2 lower her by 0.45, hips at 0.6 not at all.
            girl.LocalPosition = new Vector3((i % columns - (columns - 1) / 2f) * (count > 4 ? -.94f : -.86f), i / columns == 0 && count > columns ? 1.95f : 0, 0)
                - Vector3.Transform(middle with { Y = MathF.Max(middle.Y - .75f, 0) }, girl.LocalRotation);
            girl.Get<MotionPlayer>()!.Play("move", time / clip.Length);
            yield return girl;
        }
    }
}
