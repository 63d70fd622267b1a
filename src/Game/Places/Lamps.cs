namespace Game.Places;

/// <summary>The lamps of the hall. By day they are off; for a show everything goes dark but the pool of light that follows her.</summary>
public class Lamps : Component
{
    const float SecondsToDim = 0.9f;
    const int Glimmers = 100;

    /// <summary>From nearer a flash would fill the picture, and no camera is ready again so soon: metres and seconds.</summary>
    const float Nearest = 10, Ready = 1;

    /// <summary>Whoever stands so near to a camera that has just flashed might be the same one.</summary>
    const float SameSeat = 0.5f;

    /// <summary>Lights and cameras are held over the heads, as a part of a person's height: none burns on a forehead.</summary>
    const float HeldUp = 0.97f;

    static readonly Random dice = new(1);

    /// <summary>Where cameras have flashed in the last second, the oldest first.</summary>
    readonly Queue<(Vector3 Place, double Time)> flashed = [];

    protected StageLight light = null!;
    Audience? audience;
    LightBeam[] beams = [];
    Particles glimmer = null!, flashes = null!, stars = null!;
    SceneObject? her, hips;
    Camera? eye;
    SceneObject[] daylight = [];
    float flashing, perSecond, due;

    /// <summary>0 by day, 1 for a show.</summary>
    public float Level { get; private set; }

    /// <summary>How dark it is while she tries her moves: half as dark as a show, since ribbons and skin drown in daylight.</summary>
    public virtual float Rehearsal => 0.55f;

    /// <summary>The level that it comes to once they are on.</summary>
    public float Goal = 1;

    /// <summary>How wide the pool of light is: more for three on a podium.</summary>
    public float PoolWidth { set => light.PoolWidth = value; }

    protected override void OnWake()
    {
        light = Object.Get<StageLight>()!;
        audience = Object.GetBelow<Audience>(inactive: true);
        // Tiny coloured lights in the stands, and the cameras of those who want to remember the moment.
        glimmer = Sparks("Glimmer", null, (1.6f, 3), (0.05f, 0.11f), [Color.Clear, Color.White, Color.White.WithAlpha(0.5f), Color.White, Color.Clear]);
        glimmer.Colors = [Color.Hex("#FF9BD2"), Color.Hex("#9BE3FF"), Color.Hex("#FFE39B"), Color.Hex("#D9B8FF")];
        flashes = Sparks("Flashes", null, (0.1f, 0.2f), (0.5f, 0.95f), [Color.White, Color.White.WithAlpha(0.4f), Color.Clear]);
        stars = Sparks("Stars", Resources.Load<Picture>("Particles/sparkle"), (0.1f, 0.2f), (0.22f, 0.42f), [Color.White, Color.White.WithAlpha(0.4f)]);
    }

    Particles Sparks(string name, Picture? picture, (float, float) life, (float, float) size, Color[] colors)
    {
        var sparks = new SceneObject(name).With<Particles>(sparks =>
        {
            sparks.Texture = picture;
            sparks.Life = life;
            sparks.Size = size;
            sparks.ColorOverLife = colors;
            sparks.Speed = (0, 0);
            sparks.Glows = true;
            sparks.PlayOnStart = false;
        });
        Object.Add(sparks);
        return sparks.Get<Particles>()!;
    }

    /// <summary>It gets dark, and the light waits for her. In a film it has been dark before, and another camera than the scene's sees her.</summary>
    public void GoOn(SceneObject gymnast, bool atOnce = false, Camera? seenBy = null)
    {
        (her, eye) = (gymnast, seenBy);
        if (atOnce) Level = 1;
        hips = gymnast.Subtree().FirstOrDefault(bone => bone.Name.EndsWith(" Pelvis", StringComparison.Ordinal));
        light.Pool = Middle;
        Prepare();
    }

    protected virtual void Prepare()
    {
        // Sunbeams, and the lamps that burn by day.
        daylight = [.. Object.Subtree().Where(thing => thing.Name is "sunbeams" or "lamp glow")];
        if (beams.Length > 0) return;
        beams = [.. new[] { Color.Hex("#FFB3DC"), Color.Hex("#B8E4FF") }.Select(color => new SceneObject("Beam").With<LightBeam>(beam => beam.Color = color).Get<LightBeam>()!)];
        Object.Add([.. beams.Select(beam => beam.Object)]);
    }

    /// <summary>Cameras flash in the stands.</summary>
    public void Flash(float seconds = 1.8f, float eachSecond = 26) => (flashing, perSecond) = (seconds, eachSecond);

    Vector3 Middle => (hips ?? her!).Position;

    Camera? Eye => eye != null ? eye : Camera.Main;

    protected override void OnLateUpdate()
    {
        if (her == null) return;
        Level += Math.Clamp(Goal - Level, -Clock.Delta / SecondsToDim, Clock.Delta / SecondsToDim);
        var dark = Level * Level * (3 - 2 * Level);
        // After a cut she may be somewhere else.
        var far = Vector3.Distance(Middle, light.Pool) > 3;
        light.Pool = far ? Middle : Vector3.Lerp(light.Pool, Middle, 0.2f);
        Shine(dark);
        ShowSparks(dark);
    }

    /// <summary>Sets the light of the hall, from 0, day, to 1, a show.</summary>
    protected virtual void Shine(float dark)
    {
        light.Lamps = dark;
        foreach (var thing in daylight) thing.Active = Level < 0.5f;
        ShowBeams();
    }

    void ShowBeams()
    {
        if (Eye is not { } camera) return;
        // They end a little behind her, so that nothing pales her colours.
        var behind = Vector3.Normalize(camera.Object.Forward with { Y = 0 } + new Vector3(0, 0, -0.001f)) * 0.9f;
        for (var i = 0; i < beams.Length; i++)
        {
            beams[i].To = light.Pool with { Y = 0 } + behind;
            beams[i].From = beams[i].To + new Vector3(i * 14 - 7, 13, -7.5f);
            beams[i].Color = beams[i].Color.WithAlpha(0.55f * light.Lamps);
        }
    }

    void ShowSparks(float dark)
    {
        if (audience == null) return;
        if (glimmer.Each.Length < Glimmers * dark) Light(glimmer, audience.SomebodysFace(dice, HeldUp));
        if ((flashing -= Clock.Delta) <= 0 || Eye is not { } camera) return;
        while (flashed.TryPeek(out var oldest) && Clock.Time - oldest.Time >= Ready) flashed.Dequeue();
        for (due += perSecond * Clock.Delta; due >= 1; due--)
        {
            if (FindCamera(camera.Object) is not { } face) continue;
            flashed.Enqueue((face, Clock.Time));
            Light(flashes, face);
            Light(stars, face);
        }
    }

    /// <summary>Finds a camera in the stands that can flash, where one looks. Null when all of them are too near or have just flashed.</summary>
    Vector3? FindCamera(SceneObject eye)
    {
        const float inView = 0.88f;
        for (var tries = 0; tries < 20; tries++)
        {
            var face = audience!.SomebodysFace(dice, HeldUp);
            var way = face - eye.Position;
            var far = way.Length();
            if (far >= Nearest && Vector3.Dot(way / far, eye.Forward) >= inView && !HasJustFlashed(face)) return face;
        }
        return null;
    }

    bool HasJustFlashed(Vector3 face)
    {
        foreach (var (place, _) in flashed)
            if (Vector3.DistanceSquared(place, face) < SameSeat * SameSeat) return true;
        return false;
    }

    static void Light(Particles sparks, Vector3 place)
    {
        var before = sparks.Each.Length;
        sparks.Emit(1);
        if (sparks.Each.Length > before) sparks.Each[^1].Place = place;
    }
}
