using Engine;

namespace Studio.Motion;

/// <summary>What moves because she does: beam, bars and board give way under her and swing on; the prize hangs round her neck.</summary>
public static class Props
{
    /// <summary>Metres for each time her own weight, and how the thing swings back.</summary>
    static readonly Dictionary<string, (float Gives, float Turns, float Stops)> supports = new()
    {
        ["beam"] = (.0022f, 9, .12f), ["low"] = (.0024f, 6.5f, .08f), ["high"] = (.0024f, 6, .08f), ["board"] = (.007f, 8, .2f), ["table"] = (.001f, 12, .3f),
    };

    public static Clip Bending(Mover mover)
    {
        const int every = Mover.Rate / Clip.FramesPerSecond;
        var count = (int)MathF.Ceiling(mover.Plan.Length * Clip.FramesPerSecond - .01f) + 1;
        var middles = new Vector3[mover.Frames];
        for (var f = 0; f < middles.Length; f++) middles[f] = Body.Middle(mover[f]);
        var axes = Enumerable.Range(0, 3).Select(axis => Curves.Blurred([.. middles.Select(middle => middle[axis])], .03f * Mover.Rate)).ToArray();
        Vector3 Middle(int f) => new(axes[0][f], axes[1][f], axes[2][f]);

        var tracks = new List<Track>();
        foreach (var (name, (gives, turns, stops)) in supports)
        {
            if (!mover.Plan.Keys.Exists(key => key.On?.Name == name)) continue;
            Vector3 at = default, speed = default;
            var places = new Vector3[count];
            var swing = turns * MathF.Tau;
            for (var f = 0; f < mover.Frames; f++)
            {
                Vector3 load = default;
                if (mover.Leaning(f, name) && f >= 4 && f + 4 < mover.Frames)
                {
                    var step = 4f / Mover.Rate;
                    load = new Vector3(0, -1, 0) - (Middle(f - 4) - 2 * Middle(f) + Middle(f + 4)) / (step * step) / 9.81f;
                }
                if (load.Length() > 5) load = Vector3.Normalize(load) * 5;
                speed += ((load * gives - at) * swing * swing - speed * 2 * stops * swing) / Mover.Rate;
                at += speed / Mover.Rate;
                if (f % every == 0 && f / every < count) places[f / every] = new(MathF.Round(at.X, 4), MathF.Round(at.Y, 4), MathF.Round(at.Z, 4));
            }
            places[^1] = default;
            tracks.Add(new(name, places, [], []));
        }
        return new() { Length = mover.Plan.Length, Tracks = [.. tracks] };
    }

    /// <summary>The prize itself is moved, next to her: its ribbon lies round her neck. Until it is `handed` to her it is held up over her head, which no
    /// ribbon goes through; then there is a cut, and it hangs.</summary>
    public static Clip Prize(Mover mover, float handed)
    {
        const int every = Mover.Rate / Clip.FramesPerSecond;
        var count = (int)MathF.Ceiling(mover.Plan.Length * Clip.FramesPerSecond - .01f) + 1;
        var places = new Vector3[count];
        var turns = new Quaternion[count];
        for (var i = 0; i < count; i++)
        {
            var seconds = i / (float)Clip.FramesPerSecond;
            var stance = mover[Math.Min(i * every, mover.Frames - 1)];
            var up = seconds < handed;
            places[i] = up ? new(0, 1.5f + seconds, .42f) : stance.Places[Body.Neck];
            turns[i] = up ? Quaternion.Identity : stance.World[Body.Chest];
        }
        return new() { Length = mover.Plan.Length, Loop = mover.Plan.Loop, Tracks = [new("", places, turns, [])] };
    }
}
