using Engine;

namespace Studio.Motion;

/// <summary>Eyes lead the head, rest on whoever she looks at, and never stand quite still.</summary>
static class Eyes
{
    /// <summary>Degrees at which the shapes of the eyes are full.</summary>
    const float Aside = 26, Up = 18;

    public static IEnumerable<ShapeTrack> Of(Mover mover, int count, int every)
    {
        var dice = new Random(Live.Seed(mover.Plan.Name) ^ 5);
        Vector2 darting = default;
        float until = 0;
        var aside = new float[count];
        var up = new float[count];
        for (var i = 0; i < count; i++)
        {
            var frame = Math.Min(i * every, mover.Frames - 1);
            var time = i * every / (float)Mover.Rate;
            if (time >= until)
            {
                darting = new((dice.NextSingle() - .5f) * 9, (dice.NextSingle() - .5f) * 5);
                until = time + .5f + dice.NextSingle() * 1.6f;
            }
            var head = mover[frame].World[Body.Head];
            var back = Quaternion.Inverse(head);
            var toward = Vector3.Transform(Vector3.UnitZ, back * mover[Math.Min(frame + (int)(.16f * Mover.Rate), mover.Frames - 1)].World[Body.Head]);
            // With her head bowed she looks at what she bows over: eyes that stay up would stare from under her brows.
            var bowed = Curves.Ease((-Vector3.Transform(Vector3.UnitZ, head).Y - .2f) * 5);
            if (mover.Plan.Eyes is { } somebody)
            {
                var seen = Vector3.Normalize(Vector3.Transform(somebody - mover[frame].Places[Body.Head], back));
                if (seen.Z > .5f) toward = Vector3.Normalize(toward + 2 * (1 - bowed) * seen);
            }
            var upright = Curves.Ease((head.Up().Y - .4f) * 3) * Curves.Ease(MathF.Min(time, mover.Plan.Length - time) / .25f);
            if (mover.Plan.Still) upright = 0;
            var way = Sight.Angles(toward);
            aside[i] = Math.Clamp((float.RadiansToDegrees(way.X) + darting.X) * upright / Aside, -1, 1);
            // Lowered lids look sleepy: she rather nods.
            up[i] = Math.Clamp((float.RadiansToDegrees(way.Y) + darting.Y - 14 * bowed) * upright / Up, -.4f - .35f * bowed, 1);
        }
        float[] Weights(float[] values, int sign) => [.. Curves.Blurred(values, .7f).Select(value => MathF.Round(100 * MathF.Max(value * sign, 0)))];
        yield return new("lookRight", Weights(aside, 1));
        yield return new("lookLeft", Weights(aside, -1));
        yield return new("lookUp", Weights(up, 1));
        yield return new("lookDown", Weights(up, -1));
    }
}
