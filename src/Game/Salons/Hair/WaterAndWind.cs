namespace Game;

/// <summary>What comes out of the hairdresser's tools: bubbles, water and wind. Her hair blows in it, and she shuts her eyes against the water.</summary>
sealed class WaterAndWind
{
    /// <summary>How soon wind comes up and goes down again.</summary>
    const float WindRises = 0.5f, WindFalls = 0.8f, Strength = 0.11f;

    /// <summary>Water: metres a second, and how long it is seen where nothing is in its way.</summary>
    const float Falling = 1.7f, Long = 0.36f;

    readonly VimoRoleEntity girl;
    readonly SceneObject head;
    readonly Particles bubbles, threads, splash, air;
    float wind, blink;
    Vector3 blowing;

    public WaterAndWind(VimoRoleEntity girl)
    {
        this.girl = girl;
        head = girl.Head;
        bubbles = Fly("Bubbles", "Particles/bubble", all =>
        {
            all.Rate = 16;
            all.Life = (1.4f, 2.6f);
            all.Size = (0.004f, 0.018f);
            all.Speed = (0.03f, 0.12f);
            all.Area = new(0.13f, 0.04f, 0.10f);
            all.Spread = 60;
            all.SizeOverLife = [0.3f, 1, 1, 1.15f];
            all.ColorOverLife = [Color.White, Color.White, Color.White, Color.Clear];
        });
        threads = Fly("Threads", "hair/thread", all =>
        {
            all.Rate = 420;
            all.Life = (Long, Long);
            all.Size = (0.020f, 0.036f);
            all.Speed = (Falling, Falling * 1.1f);
            all.Most = 400;
            all.Area = new(0.040f, 0.004f, 0.045f);
            all.Spread = 2;
            all.ColorOverLife = [Color.White, Color.White, Color.White, Color.Clear];
        });
        threads.Object.LocalAngles = new(180, 0, 0);
        splash = Fly("Splash", "Particles/dot", all =>
        {
            all.Rate = 170;
            all.Life = (0.2f, 0.45f);
            all.Size = (0.0012f, 0.0032f);
            all.Speed = (0.3f, 0.85f);
            all.Pull = new(0, -3.2f, 0);
            all.Colors = [Color.White, Color.Hex("#BFE6FF")];
            all.Area = new(0.05f, 0.01f, 0.05f);
            all.Spread = 75;
            all.ColorOverLife = [Color.White, Color.White, Color.Clear];
        });
        air = Fly("Air", "hair/wind", all =>
        {
            all.Rate = 26;
            all.Life = (0.25f, 0.4f);
            all.Size = (0.030f, 0.055f);
            all.Speed = (0.7f, 1.1f);
            all.Area = new(0.02f);
            all.Spread = 16;
            all.ColorOverLife = [Color.Clear, Color.White, Color.Clear];
        });
    }

    Particles Fly(string name, string picture, Action<Particles> how)
    {
        var made = new SceneObject(name).With<Particles>(all =>
        {
            all.Texture = Resources.Load<Picture>(picture);
            all.PlayOnStart = false;
            how(all);
        }).Enter();
        made.Position = head.ToWorld(new(0, 0.2f, 0));
        return made.Get<Particles>()!;
    }

    // ------------------------------------------------------------------ while a tool works

    public void Foam()
    {
        if (!bubbles.Playing) bubbles.Play();
    }

    /// <summary>Lets water fall from the shower. What hits her head ends there: the rest of it is hidden in her hair.</summary>
    public void Pour(Vector3 nozzle, HandTool tool)
    {
        threads.Object.Position = nozzle with { Z = head.Position.Z + 0.01f };
        var crown = head.ToWorld(new(0, 0.27f, 0));
        var hits = MathF.Abs(nozzle.X - crown.X) < 0.12f && nozzle.Y > crown.Y - 0.06f;
        splash.Object.Position = crown with { X = nozzle.X, Y = crown.Y - 1.6f * (nozzle.X - crown.X) * (nozzle.X - crown.X) };
        // Fast enough to be there in so many seconds, and no farther.
        var way = hits ? Math.Clamp((nozzle.Y - splash.Object.Position.Y + 0.05f) / Falling, 0.05f, Long) : Long;
        threads.Life = (way, way * 1.1f);
        if (!threads.Playing) Run(threads, tool, "sound_effect/hair_02_water");
        if (hits && !splash.Playing) splash.Play();
        if (!hits) splash.Stop();
        blink = MathF.Min(1, blink + Clock.Delta * (hits ? 8 : -4));
    }

    /// <summary>Lets the dryer blow where it points, and a little down.</summary>
    public void Blow(Vector3 nozzle, HandTool tool)
    {
        var way = new Vector3(tool.Side, -0.35f, 0);
        blowing = way * new Vector3(1, 0.3f, 1);
        air.Object.Position = nozzle with { Z = head.Position.Z };
        var angle = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
        air.Object.LocalAngles = new(0, 0, angle - 90);
        air.Turn = (-angle, -angle);
        if (!air.Playing) Run(air, tool, "sound_effect/hair_03_dryer");
    }

    static void Run(Particles flow, HandTool tool, string sound)
    {
        VimoAudio.PlayOnTarget(tool.Object, sound, loop: true);
        flow.Play();
    }

    public void Stop()
    {
        foreach (var all in (Particles[])[threads, splash, air, bubbles]) all.Stop();
    }

    // ------------------------------------------------------------------ what it does to her

    /// <summary>Lets her feel what comes out of the tool of this step, or how it fades when none is held.</summary>
    public void ReachHer(HairsalonCategory step)
    {
        wind = Math.Clamp(wind + Clock.Delta * (step == HairsalonCategory.Direr ? 1 / WindRises : -1 / WindFalls), 0, 1);
        SetWind(blowing * (Strength * wind));
        if (step != HairsalonCategory.Shower) blink = MathF.Max(0, blink - Clock.Delta * 4);
        if (blink <= 0) return;
        girl.Animation.Player.SetShape?.Invoke("blink", 100 * blink);
        girl.Animation.Player.SetShape?.Invoke("smile", 90 * blink);
    }

    /// <summary>Lets her hair hang still at once.</summary>
    public void Calm() => SetWind(default);

    void SetWind(Vector3 way)
    {
        if (girl.Dress.RootBone!.Get<HairSway>() is { } sway) sway.Wind = way;
    }
}
