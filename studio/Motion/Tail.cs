using Studio.People;

namespace Studio.Motion;

/// The pony tail: three links that fall, swing and never enter head or back.
static class Tail
{
    static readonly int[] links = [Skeleton.Index("Bip001 Tail"), Skeleton.Index("Bip001 Tail1"), Skeleton.Index("Bip001 Tail2")];
    static readonly Vector3 tip = new(0, -.12f, .012f);
    const int Steps = 2;

    /// How stiff the links are: less upside down, where her hair must know where down is.
    static readonly float[] upright = [230, 110, 70], hanging = [60, 14, 5];

    /// So many times as heavy as it would be, or it would fly up at every step.
    const float Heavy = 1.8f;

    /// From its middle to what it lies on.
    const float Thick = .03f;

    /// Metres a second next to the head.
    const float Fastest = 1.9f, Whipping = 3.3f;

    public static void Swing(Stance[] stances, int[] joins, Func<Vector3, float> under)
    {
        Vector3[] rests = [Skeleton.Bones[links[1]].Place, Skeleton.Bones[links[2]].Place, tip];
        var at = new Vector3[3];
        var speed = new Vector3[3];
        Start(stances[0]);

        void Start(Stance stance)
        {
            var from = stance.Places[links[0]];
            for (var i = 0; i < 3; i++) at[i] = from += Vector3.Transform(rests[i], stance.World[Body.Head]);
        }

        // It hangs still before the first frame moves.
        for (var i = 0; i < Mover.Rate * 2; i++) Step(stances[0], stances[0], .9f);
        for (var f = 0; f < stances.Length; f++)
        {
            for (var i = 0; i < Steps; i++) Step(stances[Math.Max(f - 1, 0)], stances[f], (i + 1f) / Steps);
            Turn(stances[f]);
        }

        // Where clips meet it hangs still, so that any other can take over.
        foreach (var join in joins)
        {
            var stance = stances[join];
            Array.Clear(speed);
            Start(stance);
            for (var i = 0; i < Mover.Rate * 2; i++) Step(stance, stance, 1);
            var still = new Stance();
            stance.Turns.CopyTo(still.Turns, 0);
            still.Hips = stance.Hips;
            still.Settle();
            Turn(still);
            var fade = Math.Min(stances.Length * 9 / 20, (int)(.45f * Mover.Rate));
            for (var f = Math.Max(join - fade, 0); f < Math.Min(join + fade, stances.Length); f++)
            {
                foreach (var link in links) stances[f].Turns[link] = Quaternion.Slerp(stances[f].Turns[link], still.Turns[link], Curves.Ease(1 - MathF.Abs(f - join) / fade));
                stances[f].Settle(links[0]);
            }
        }

        void Step(Stance last, Stance now, float part)
        {
            const float time = 1f / Mover.Rate / Steps;
            var head = Quaternion.Slerp(last.World[Body.Head], now.World[Body.Head], part);
            var root = Vector3.Lerp(last.Places[links[0]], now.Places[links[0]], part);
            var carried = (now.Places[links[0]] - last.Places[links[0]]) * Mover.Rate;
            var middle = Vector3.Lerp(last.Places[Body.Head], now.Places[Body.Head], part) + Vector3.Transform(new(0, .09f, .005f), head);
            var back = Vector3.Lerp(last.Places[Body.Chest], now.Places[Body.Chest], part) + Vector3.Transform(new(0, .03f, -.005f), now.World[Body.Chest]);
            var over = Curves.Ease(.5f - head.Up().Y);
            var side = Vector3.Transform(Vector3.UnitX, head);
            var from = root;
            Vector3 before = default;
            for (var i = 0; i < 3; i++)
            {
                var ease = from + Vector3.Transform(rests[i], head);
                var pull = new Vector3(0, -9.81f * Heavy, 0) + (ease - at[i]) * float.Lerp(upright[i], hanging[i], over) - (speed[i] - carried) * float.Lerp(10, 5, over);
                // From ear to ear it is stiffer, or it would whip at every step.
                pull += side * Vector3.Dot((ease - at[i]) * 60 - (speed[i] - carried) * 9, side) * (1 - over);
                speed[i] += time * pull;
                var old = at[i];
                at[i] += speed[i] * time;
                Push(ref at[i], middle, .135f);
                Push(ref at[i], back, .1f);
                at[i].Y = MathF.Max(at[i].Y, under(at[i]) + Thick);

                // No link turns further than hair does, from its rest or from the one before.
                var way = Vector3.Normalize(at[i] - from);
                var rest = i == 0 ? Vector3.Normalize(Vector3.Transform(rests[0], head)) : before;
                var most = float.DegreesToRadians(i == 0 ? 72 : 54);
                var angle = MathF.Acos(Math.Clamp(Vector3.Dot(way, rest), -1, 1));
                if (angle > most) way = Vector3.Transform(way, Quaternion.Slerp(Quaternion.Identity, Body.Shortest(way, rest), 1 - most / angle));
                at[i] = from + way * rests[i].Length();
                speed[i] = (at[i] - old) / time;
                var past = speed[i] - carried;
                if (past.Length() > Fastest) speed[i] = carried + past * (Fastest / past.Length());
                before = way;

                // Whatever pushed it, it never whips.
                var moved = at[i] - old - carried * time;
                if (moved.Length() > Whipping * time) at[i] = old + carried * time + moved * (Whipping * time / moved.Length());

                // And it lies on the floor, not in it.
                at[i] = Lying(from, at[i], rests[i].Length(), under(at[i]) + Thick);
                from = at[i];
            }
        }

        static Vector3 Lying(Vector3 from, Vector3 to, float length, float ground)
        {
            var down = Math.Clamp((ground - from.Y) / length, -1, 1);
            var way = Vector3.Normalize(to - from);
            if (way.Y >= down) return to;
            var flat = way with { Y = 0 };
            flat = flat.LengthSquared() < 1e-6f ? Vector3.UnitX : Vector3.Normalize(flat);
            return from + length * (flat * MathF.Sqrt(1 - down * down) + Vector3.UnitY * down);
        }

        static void Push(ref Vector3 point, Vector3 middle, float radius)
        {
            var way = point - middle;
            if (way.LengthSquared() < radius * radius) point = middle + Vector3.Normalize(way) * radius;
        }

        void Turn(Stance stance)
        {
            var parent = stance.World[Body.Head];
            var from = stance.Places[links[0]];
            for (var i = 0; i < 3; i++)
            {
                var way = Vector3.Transform(at[i] - from, Quaternion.Inverse(parent));
                stance.Turns[links[i]] = Body.Shortest(rests[i], way);
                parent *= stance.Turns[links[i]];
                from = at[i];
            }
            stance.Settle(links[0]);
        }
    }
}
