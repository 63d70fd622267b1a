namespace Game;

/// <summary>Films the podium with a long lens that never changes. For a nearer picture the camera itself comes nearer.</summary>
public sealed class PodiumFilm : Component
{
    const float Lens = 20;

    /// <summary>How many metres the picture is high, at what height its middle lies, how far from the side (metres) and from below (degrees)
    /// it is taken, and whom it is about: all three at 0, her alone at 1.</summary>
    public readonly record struct Frame(float High, float Middle, float Aside, float FromBelow, float Hers);

    public readonly record struct Shot(float Seconds, Frame From, Frame To);

    /// <summary>From low beside the third place to all three.</summary>
    public static readonly Shot[] Coming =
    [
        new(4.0f, new(1.9f, 1.00f, -2.6f, 7, 0.0f), new(3.05f, 1.12f, 0, 0, 0.3f)),
    ];

    /// <summary>The medal comes down over her head; her face; she jumps; the picture to keep; everybody.</summary>
    public static readonly Shot[] Crowning =
    [
        new(0.3f, new(3.0f,  1.12f, 0.0f, 0.0f, 0.3f), new(2.9f,  1.12f, 0, 0.0f, 0.4f)),
        new(0.7f, new(0.98f, 1.55f, 0.1f, 2.0f, 1.0f), new(0.88f, 1.55f, 0, 2.0f, 1.0f)),
        new(0.8f, new(0.88f, 1.55f, 0.0f, 2.0f, 1.0f), new(0.82f, 1.62f, 0, 3.0f, 1.0f)),
        new(1.3f, new(1.95f, 1.56f, 0.0f, 4.6f, 1.0f), new(1.70f, 1.58f, 0, 4.6f, 1.0f)),
        new(0.7f, new(1.19f, 1.74f, 0.0f, 4.6f, 1.0f), new(1.16f, 1.74f, 0, 4.6f, 1.0f)),
        new(2.0f, new(2.9f,  1.12f, 0.0f, 0.0f, 0.3f), new(3.0f,  1.12f, 0, 0.0f, 0.3f)),
    ];

    /// <summary>A picture that shows less than `Alone`, in metres from top to bottom, is of her alone, also in a wide window. In a narrow window all
    /// others show more, up to `Together`, so that all three girls fit in.</summary>
    const float Alone = 1.2f, Together = 2.3f, Usual = 16f / 9;

    /// <summary>In a window narrower than this, not quite 4:3, there is no room for three, and the picture is about her.</summary>
    const float Narrow = 1.3f;

    /// <summary>The height of the first step. The heights of all pictures are meant for a girl who stands there.</summary>
    const float FirstStep = 0.591f;

    Camera eye = null!;
    Vector3 her;
    Shot[] shots = [];
    float time;
    int current;

    /// <summary>Who stands beside her.</summary>
    public IReadOnlyList<SceneObject> Others = [];

    public static PodiumFilm On(SceneObject podium, Camera eye, Vector3 herStep)
    {
        eye.Object.Add([.. lamps.Select(lamp => Lamp(lamp, eye.Aspect))]);
        return podium.Add<PodiumFilm>(film =>
        {
            film.eye = eye;
            film.her = herStep;
        });
    }

    // ------------------------------------------------------------------ lamps out of focus

    /// <summary>Blurred lamps in the picture's corners: how far from its middle to the side and up, in halves of its width and height, and how high
    /// each of them is.</summary>
    static readonly (float X, float Y, float Size, string Color)[] lamps =
    [
        (-1.00f,  0.86f, 0.30f, "#FFB98A"),
        (-0.84f,  1.02f, 0.20f, "#FF9BD2"),
        ( 0.90f,  1.00f, 0.22f, "#FFC9A0"),
        ( 1.02f,  0.74f, 0.34f, "#D9A0FF"),
        (-1.03f, -0.30f, 0.20f, "#C79BFF"),
        (-0.97f, -0.82f, 0.36f, "#FF9BD2"),
        (-0.78f, -1.04f, 0.24f, "#FFC9A0"),
        ( 1.03f, -0.36f, 0.18f, "#FFB98A"),
        ( 0.98f, -0.86f, 0.32f, "#C79BFF"),
        ( 0.80f, -1.05f, 0.22f, "#FF9BD2"),
    ];

    static SceneObject Lamp((float X, float Y, float Size, string Color) lamp, float aspect)
    {
        const float near = 1.2f;
        var half = near * MathF.Tan(float.DegreesToRadians(Lens / 2));
        return new SceneObject("Lamp").At(lamp.X * half * aspect, lamp.Y * half, near).With<SpaceSprite>(disc =>
        {
            disc.Texture = Resources.Load<Picture>("UI/circle");
            disc.Height = lamp.Size * half * 2;
            disc.Color = Color.Hex(lamp.Color).WithAlpha(0.15f);
            disc.FacesCamera = disc.Glows = true;
        });
    }

    // ------------------------------------------------------------------ filming

    public void Play(Shot[] shots)
    {
        this.shots = shots;
        (time, current) = (0, -1);
        Place();
    }

    protected override void OnLateUpdate()
    {
        time += Clock.Delta;
        Place();
    }

    void Place()
    {
        if (shots.Length == 0) return;
        var (i, t) = (0, time);
        while (i < shots.Length - 1 && t >= shots[i].Seconds) t -= shots[i++].Seconds;
        var (from, to, share) = (shots[i].From, shots[i].To, Ease.InOutSine.At(Math.Min(t / shots[i].Seconds, 1)));
        float Mix(float a, float b) => a + (b - a) * share;

        var hers = eye.Aspect < Narrow ? 1 : Mix(from.Hers, to.Hers);
        var aim = new Vector3(her.X * hers, Mix(from.Middle, to.Middle) + (her.Y - FirstStep) * hers, 0);
        var high = Mix(from.High, to.High);
        var alone = from.High < Alone;
        if (!alone) high = Math.Max(high, Math.Min(high * Usual / eye.Aspect, Together));
        var far = high / 2 / MathF.Tan(float.DegreesToRadians(Lens / 2));
        var below = float.DegreesToRadians(Mix(from.FromBelow, to.FromBelow));
        eye.Object.Position = aim + new Vector3(Mix(from.Aside, to.Aside), -far * MathF.Sin(below), far * MathF.Cos(below));
        eye.Object.LookAt(aim);
        eye.FieldOfView = Lens;
        // A cut.
        if (current != i)
        {
            eye.Object.Jump();
            foreach (var other in Others) other.Active = !alone;
        }
        current = i;
    }
}
