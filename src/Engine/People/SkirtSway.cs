namespace Engine;

/// <summary>A skirt with weight. It hangs on columns round the hips, each with a second joint half-way down, and each is a pendulum:
/// it lags behind when she starts and swings on when she stops. Legs lift it as far as they like; its own weight opens it
/// only like a tulip when she is upside down.</summary>
sealed class SkirtSway : Component
{
    public const string Column = "skirt_";

    // How far a skirt stands off where it hangs quietly, and how much further its own weight may open both halves.
    const float Hanging = 0.23f, OpenAbove = 0.62f, OpenBelow = 1.17f;
    const float ToShape = 26, ToNeighbours = 60, Damping = 5.5f, Sideways = 90, MostSideways = 0.35f;
    const float Weight = 0.62f, Gravity = 9.81f, MostPush = 26, Air = 1.6f;
    const int Steps = 4;

    /// <summary>Radians by which a column is lifted at a time until it is clear of her legs, and at most.</summary>
    const float Step = 0.07f, Most = 2.4f;

    readonly record struct Limb(SceneObject From, SceneObject To, float Thick, float Thin);

    /// <summary>How far from its quiet place, and how fast that changes.</summary>
    struct Swing
    {
        public float Angle, Speed;

        public void Move(float pull, float spring, float seconds)
        {
            Speed += (pull - spring * Angle - Damping * Speed) * seconds;
            Angle += Speed * seconds;
        }

        public void Keep(float least, float most)
        {
            if (Angle < least)
            {
                Angle = least;
                Speed = MathF.Max(Speed, 0);
            }
            if (Angle > most)
            {
                Angle = most;
                Speed = MathF.Min(Speed, 0);
            }
        }
    }

    /// <summary>A column of cloth, with the joint at her hips and the one half-way down.</summary>
    sealed class Hanger(SceneObject top, SceneObject hem)
    {
        public readonly SceneObject Top = top, Hem = hem;
        public readonly Vector3 Outwards = Vector3.Normalize(top.LocalPosition with { Y = 0 });
        public Swing Above, Below, Aside;
        public Vector3 Place, Speed, Pull;
        public float LiftedAbove, LiftedBelow;
    }

    SceneObject hips = null!;
    Hanger[] all = [];
    Limb[] legs = [], arms = [];
    float[] lifted = [];
    float size = 1;
    bool moving;

    readonly Vector4[] limbs = new Vector4[16];

    /// <summary>Legs and arms as they stand in the world, two rows each: from where and how thick, to where and how thin.</summary>
    public ReadOnlySpan<Vector4> Limbs => limbs;

    protected override void OnStart()
    {
        var joints = Object.Subtree()
            .Where(thing => thing.Name.StartsWith(Column, StringComparison.Ordinal))
            .OrderBy(thing => thing.Name, StringComparer.Ordinal)
            .ToLookup(thing => thing.Name.EndsWith("_hem", StringComparison.Ordinal));
        if (!joints[false].Any() || joints[false].Count() != joints[true].Count()) { Enabled = false; return; }
        all = [.. joints[false].Zip(joints[true], (top, hem) => new Hanger(top, hem))];
        lifted = new float[all.Length];
        hips = all[0].Top.Parent!;
        size = all[0].Hem.LocalPosition.Length() / 0.085f;

        Limb Between(string side, string from, string to, float thick, float thin) =>
            new(Object.Find($"Bip001 {side} {from}")!, Object.Find($"Bip001 {side} {to}")!, thick * size, thin * size);
        legs = [.. ((string[])["L", "R"]).SelectMany(side => (Limb[])[Between(side, "Thigh", "Calf", 0.057f, 0.049f), Between(side, "Calf", "Foot", 0.039f, 0.026f)])];
        arms = [.. ((string[])["L", "R"]).SelectMany(side => (Limb[])[Between(side, "Forearm", "Hand", 0.027f, 0.020f), Between(side, "Hand", "Finger2", 0.030f, 0.028f)])];
    }

    protected override void OnLateUpdate()
    {
        if (!Matrix4x4.Invert(hips.World, out var home)) return;
        PlaceLimbs(home);
        Lift();
        if (Clock.Delta > 0) Fall(home, Clock.Delta);
        foreach (var one in all)
        {
            var axis = Vector3.Normalize(Vector3.Cross(-Vector3.UnitY, one.Outwards));
            one.Top.LocalRotation = Quaternion.CreateFromAxisAngle(one.Outwards, one.Aside.Angle) * Quaternion.CreateFromAxisAngle(axis, one.Above.Angle);
            one.Hem.LocalRotation = Quaternion.CreateFromAxisAngle(axis, one.Below.Angle - one.Above.Angle);
        }
    }

    // ------------------------------------------------------------------ legs

    readonly (Vector3 From, Vector3 To, float Thick, float Thin)[] inside = new (Vector3, Vector3, float, float)[4];

    void PlaceLimbs(Matrix4x4 home)
    {
        for (var i = 0; i < 8; i++)
        {
            var limb = i < 4 ? legs[i] : arms[i - 4];
            Vector3 from = limb.From.Position, to = limb.To.Position;
            limbs[i * 2] = new(from, limb.Thick);
            limbs[i * 2 + 1] = new(to, limb.Thin);
            if (i < 4) inside[i] = (Vector3.Transform(from, home), Vector3.Transform(to, home), limb.Thick - 0.003f * size, limb.Thin + 0.002f * size);
        }
    }

    /// <summary>How far each column must stand off to be clear of both legs; its lower half falls back until it rests on one.</summary>
    void Lift()
    {
        foreach (var one in all)
        {
            var (from, half) = (one.Top.LocalPosition, one.Hem.LocalPosition.Length());
            var above = Hanging;
            while (above < Most && !Clear(from, one.Outwards, above, half * 2)) above += Step;
            var knee = from + Way(one.Outwards, above) * half;
            var below = above;
            while (below > Hanging && Clear(knee, one.Outwards, below - Step, half)) below -= Step;
            one.LiftedAbove = above - Hanging;
            one.LiftedBelow = below - Hanging;
        }
        Even(static one => one.LiftedAbove, static (one, angle) => one.LiftedAbove = angle);
        Even(static one => one.LiftedBelow, static (one, angle) => one.LiftedBelow = angle);
    }

    static Vector3 Way(Vector3 out_, float angle)
    {
        var (sin, cos) = MathF.SinCos(angle);
        return out_ * sin - Vector3.UnitY * cos;
    }

    /// <summary>Whether a column lifted by this angle is clear of her legs, with the cloth that reaches half-way to the next column on both
    /// sides.</summary>
    bool Clear(Vector3 from, Vector3 out_, float angle, float length)
    {
        var way = Way(out_, angle);
        var side = Vector3.Cross(out_, Vector3.UnitY) * (0.030f * size);
        for (var k = 1; k <= 4; k++)
            for (var s = -1; s <= 1; s++)
            {
                var at = from + way * (length * k / 4) + side * s;
                foreach (var (start, end, thick, thin) in inside)
                {
                    var along = end - start;
                    var share = Math.Clamp(Vector3.Dot(at - start, along) / along.LengthSquared(), 0, 1);
                    var reach = float.Lerp(thick, thin, share);
                    if (Vector3.DistanceSquared(at, start + along * share) < reach * reach) return false;
                }
            }
        return true;
    }

    // A lifted column takes its neighbours along, and they theirs a little.
    void Even(Func<Hanger, float> angle, Action<Hanger, float> set)
    {
        var count = all.Length;
        for (var i = 0; i < count; i++) lifted[i] = MathF.Max(angle(all[i]), MathF.Max(angle(all[(i + count - 1) % count]), angle(all[(i + 1) % count])) * 0.85f);
        for (var i = 0; i < count; i++) set(all[i], MathF.Max(angle(all[i]), (lifted[(i + count - 1) % count] + 2 * lifted[i] + lifted[(i + 1) % count]) / 4));
    }

    // ------------------------------------------------------------------ weight

    void Fall(Matrix4x4 home, float seconds)
    {
        foreach (var one in all)
        {
            var place = one.Hem.Position;
            var speed = moving ? (place - one.Place) / seconds : default;
            var push = moving ? (speed - one.Speed) / seconds : default;
            if (push.Length() > MostPush) push *= MostPush / push.Length();
            one.Place = place;
            one.Speed = speed;
            // A skirt that hangs quietly has its shape from its weight already, so only the difference counts.
            var pull = (-Vector3.UnitY * Gravity - push * 0.8f - speed * Air) * Weight;
            one.Pull = Vector3.TransformNormal(pull, home) * hips.WorldScale.X + Vector3.UnitY * (Gravity * Weight);
        }
        moving = true;

        var half = 0.085f;
        for (var step = 0; step < Steps; step++)
        {
            var count = all.Length;
            for (var i = 0; i < count; i++)
            {
                var one = all[i];
                var left = all[(i + count - 1) % count];
                var right = all[(i + 1) % count];
                float Pull(float angle)
                {
                    var (sin, cos) = MathF.SinCos(Hanging + angle);
                    return Vector3.Dot(one.Pull, one.Outwards * cos + Vector3.UnitY * sin) / (2 * half);
                }
                one.Above.Move(Pull(one.Above.Angle) + ToNeighbours * (left.Above.Angle + right.Above.Angle - 2 * one.Above.Angle), ToShape, seconds / Steps);
                one.Below.Move(Pull(one.Below.Angle) + ToNeighbours * (left.Below.Angle + right.Below.Angle - 2 * one.Below.Angle), ToShape, seconds / Steps);
                one.Aside.Move(Vector3.Dot(one.Pull, Vector3.Cross(one.Outwards, -Vector3.UnitY)) / (2 * half), Sideways, seconds / Steps);
                one.Above.Keep(one.LiftedAbove, MathF.Max(OpenAbove, one.LiftedAbove));
                one.Below.Keep(one.LiftedBelow, MathF.Max(OpenBelow, one.LiftedBelow));
                one.Aside.Keep(-MostSideways, MostSideways);
            }
        }
    }

    /// <summary>Last of all no point of the cloth may lie within a leg, an arm or a hand. Shaders/sway.glsl says the same: change both.</summary>
    internal Vector3 Outside(Vector3 at)
    {
        for (var i = 0; i < limbs.Length; i += 2)
        {
            Vector3 from = limbs[i].AsVector3(), along = limbs[i + 1].AsVector3() - from;
            var share = Math.Clamp(Vector3.Dot(at - from, along) / MathF.Max(along.LengthSquared(), 1e-6f), 0, 1);
            var off = at - from - along * share;
            float near = off.Length(), reach = float.Lerp(limbs[i].W, limbs[i + 1].W, share);
            if (near < reach && near > 1e-4f) at += off / near * (reach - near);
        }
        return at;
    }
}
