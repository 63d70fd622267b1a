using Engine;
using Studio.People;

namespace Studio.Motion;

/// <summary>A movement as the game plays it.</summary>
static class Recording
{
    public static Clip Of(Mover mover)
    {
        const int every = Mover.Rate / Clip.FramesPerSecond;
        var plan = mover.Plan;
        var count = (int)MathF.Ceiling(plan.Length * Clip.FramesPerSecond - .01f) + 1;
        T[] Frames<T>(Func<Stance, T> of) => [.. Enumerable.Range(0, count).Select(i => of(mover[Math.Min(i * every, mover.Frames - 1)]))];

        // Every clip says how large arms and legs are, or they would stay as the last one left them.
        Vector3[] Sizes(int bone)
        {
            var limb = Array.IndexOf(Body.Limbs, Skeleton.Bones[bone].Name);
            if (limb < 0) return [];
            var sizes = Frames(stance => new Vector3(MathF.Round(stance.Sizes[limb], 3)));
            return sizes.All(size => size == sizes[0]) ? [sizes[0]] : sizes;
        }

        var tracks = new List<Track>();
        for (var bone = 0; bone < Skeleton.Bones.Length; bone++)
        {
            if (!Skeleton.Bones[bone].Name.StartsWith("Bip001")) continue;
            var finger = Skeleton.Bones[bone].Name.Contains("Finger");
            var whole = Skeleton.HalfOf(Skeleton.Bones[bone].Name) is { } other ? Skeleton.Index(other) : -1;
            var turns = Frames(stance => Rounded(whole < 0 ? stance.Turns[bone] : Quaternion.Slerp(Quaternion.Identity, stance.Turns[whole], .5f), finger ? 512 : 4096));
            if (turns.All(turn => turn == turns[0])) turns = [turns[0]];
            tracks.Add(new(Skeleton.Bones[bone].Name, bone == Body.Pelvis ? Frames(stance => stance.Hips * plan.Size) : [], turns, Sizes(bone)));
        }

        return new Clip
        {
            Length = plan.Length,
            Loop = plan.Loop,
            Tracks = [.. tracks],
            Shapes = [.. Acting.Of(mover, count, every), .. Eyes.Of(mover, count, every)],
        };
    }

    /// <summary>Steps of a fiftieth of a degree, of a fifth for fingers, are invisible and pack far better.</summary>
    static Quaternion Rounded(Quaternion turn, float steps)
    {
        if (turn.W < 0) turn = -turn;
        return new(MathF.Round(turn.X * steps) / steps, MathF.Round(turn.Y * steps) / steps, MathF.Round(turn.Z * steps) / steps, MathF.Round(turn.W * steps) / steps);
    }
}
