namespace Engine;

public struct Particle
{
    public Vector3 Place, Speed;
    /// <summary>Half its height, how far it is turned in degrees and how fast that goes on.</summary>
    public float Size, Turn, Spin;
    public float Age, Life;
    public Color Color;
}

/// <summary>Many small pictures that fly about: sparks, stars, bubbles, confetti. All lengths are in the units of its object, so
/// the same numbers serve on a canvas. They live on without a window too.</summary>
public sealed class Particles : Visual, IDrawn
{
    // Chance that decides about the game must not depend on how many sparks fly.
    static readonly Random dice = new(1);

    Particle[] alive = new Particle[16];
    int count;
    float due, playedFor;

    /// <summary>How many come in a second, and at once when it starts.</summary>
    public float Rate;
    public int Burst;

    /// <summary>Never more than this at a time; may change while it plays.</summary>
    public int Most = 200;

    /// <summary>New ones come for so many seconds; 0 means until it is stopped.</summary>
    public float Duration;

    public (float From, float To) Life = (1, 1), Speed = (1, 1), Size = (0.05f, 0.05f), Turn = (0, 0), Spin = (0, 0);

    /// <summary>They fly along the object's y, up to so many degrees beside it; 180 is everywhere.</summary>
    public float Spread = 20;

    /// <summary>They begin anywhere within this half width, height and depth.</summary>
    public Vector3 Area;

    /// <summary>What pulls them each second, in the world's directions, and which part of their speed the air takes.</summary>
    public Vector3 Pull;
    public float Drag;

    /// <summary>Values from birth to end, evenly apart; sizes and colours are multiplied by them.</summary>
    public float[] SizeOverLife = [1];
    public Color[] ColorOverLife = [Color.White, Color.Clear];

    /// <summary>The colours of the particles: each gets one of them.</summary>
    public Color[] Colors = [Color.White];

    public Texture? Texture;
    public bool Glows;

    /// <summary>They stay where they are when the object moves on.</summary>
    public bool InWorld = true;

    /// <summary>They lie on the ground instead of facing the camera.</summary>
    public bool Lies;

    /// <summary>They fly on while the game is paused.</summary>
    public bool InRealTime;

    public bool PlayOnStart = true;

    public bool Playing { get; private set; }

    /// <summary>Still flying, or more to come.</summary>
    public bool Flying => Playing || count > 0;

    /// <summary>Those that fly now; code may move and colour them. In the world, or next to the object.</summary>
    public Span<Particle> Each => alive.AsSpan(0, count);

    public void Play()
    {
        (Playing, playedFor, due) = (true, 0, 0);
        Emit(Burst);
    }

    /// <summary>No new ones come; the others fly on.</summary>
    public void Stop() => Playing = false;

    public void Clear() => count = 0;

    /// <summary>Lets exactly so many more fly, all at once, but never more than `Most` altogether.</summary>
    public void Emit(int more)
    {
        var world = InWorld ? Object.World : Matrix4x4.Identity;
        var scale = InWorld ? Object.WorldScale.X : 1;
        for (; more > 0 && count < Most; more--)
        {
            if (count == alive.Length) Array.Resize(ref alive, count * 2);
            var place = new Vector3(Between((-1, 1)), Between((-1, 1)), Between((-1, 1))) * Area;
            alive[count++] = new()
            {
                Place = Vector3.Transform(place, world),
                Speed = Vector3.TransformNormal(Somewhere(), world) * Between(Speed),
                Size = Between(Size) * scale,
                Turn = Between(Turn),
                Spin = Between(Spin),
                Life = Math.Max(Between(Life), 0.01f),
                Color = Colors.Length == 0 ? Color.White : Colors[dice.Next(Colors.Length)],
            };
        }
    }

    static float Between((float From, float To) range) => range.From + (range.To - range.From) * dice.NextSingle();

    // Evenly over the part of a ball around y.
    Vector3 Somewhere()
    {
        var up = 1 - dice.NextSingle() * (1 - MathF.Cos(float.DegreesToRadians(Math.Clamp(Spread, 0, 180))));
        var (sin, cos) = MathF.SinCos(dice.NextSingle() * MathF.Tau);
        var side = MathF.Sqrt(Math.Max(1 - up * up, 0));
        return new(side * cos, up, side * sin);
    }

    protected override void OnStart() { if (PlayOnStart && !Playing) Play(); }

    protected override void OnLateUpdate()
    {
        var seconds = InRealTime ? Clock.RealDelta : Clock.Delta;
        if (seconds <= 0) return;
        var pull = Pull * (InWorld ? Object.WorldScale.X : 1) * seconds;
        var keep = MathF.Exp(-Drag * seconds);
        for (var i = 0; i < count; i++)
        {
            ref var one = ref alive[i];
            one.Age += seconds;
            if (one.Age >= one.Life || i >= Most)
            {
                alive[i--] = alive[--count];
                continue;
            }
            one.Speed = one.Speed * keep + pull;
            one.Place += one.Speed * seconds;
            one.Turn += one.Spin * seconds;
        }
        if (!Playing) return;
        playedFor += seconds;
        if (Duration > 0 && playedFor > Duration || Rate <= 0 && Duration <= 0) { Stop(); return; }
        due += Rate * seconds;
        Emit((int)due);
        due -= (int)due;
    }

    // ------------------------------------------------------------------ drawing

    internal override void Offer(Camera camera, DrawList to)
    {
        if (count == 0) return;
        var middle = Object.Position;
        to.Add(this, 0, Glows ? 3100 : 3000, Vector3.Dot(middle - camera.Object.Position, camera.Object.Forward));
    }

    void IDrawn.Draw(Camera camera, int part)
    {
        var (right, up) = Lies ? (Vector3.UnitX, Vector3.UnitZ) : (camera.Object.Right, camera.Object.Up);
        var world = InWorld ? Matrix4x4.Identity : Object.World;
        var scale = InWorld ? 1 : Object.WorldScale.X;
        var clearing = Lies ? default : new Clearing(camera);
        for (var i = 0; i < count; i++)
        {
            ref var one = ref alive[i];
            // A picture between two steps shows an earlier moment.
            var ago = Math.Min(Midway.Ago, one.Age);
            var t = (one.Age - ago) / one.Life;
            var size = one.Size * At(SizeOverLife, t) * scale;
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(one.Turn - one.Spin * ago));
            var place = Vector3.Transform(one.Place - one.Speed * ago, world);
            var color = one.Color * At(ColorOverLife, t);
            SpaceQuads.Add(place, (right * cos + up * sin) * size, (up * cos - right * sin) * size, color.WithAlpha(color.A * clearing.Leaves(place, size)));
        }
        SpaceQuads.Draw(camera, Texture ?? Textures.Dot, Glows);
    }

    static float At(float[] values, float t)
    {
        if (values.Length == 0) return 1;
        var (i, next, f) = Place(values.Length, t);
        return float.Lerp(values[i], values[next], f);
    }

    static Color At(Color[] values, float t)
    {
        if (values.Length == 0) return Color.White;
        var (i, next, f) = Place(values.Length, t);
        return Color.Lerp(values[i], values[next], f);
    }

    static (int, int, float) Place(int length, float t)
    {
        var at = Math.Clamp(t, 0, 1) * (length - 1);
        var i = Math.Min((int)at, length - 1);
        return (i, Math.Min(i + 1, length - 1), at - i);
    }
}
