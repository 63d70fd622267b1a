/*
 * Builds the spa's particle emitters as children of the camera's object and plays them at points
 * of the screen. Build makes and tunes them once, all with PlayOnStart off, and OnWake puts the
 * control into SpaData, where the rest of the spa finds it. After that, callers pass a screen
 * point, which Place turns into a world position at a fixed depth before the emitter is started.
 * The celebration emitters are the exception: they keep a fixed place farther from the camera.
 */
namespace Game;

/// <summary>Steam, scent, bubbles and powder, wherever a point of the screen shows her.</summary>
public sealed class SpaParticleControl : Component
{
    /// <summary>Just before her face, as the long lens sees it.</summary>
    const float Depth = 5.74f;

    static readonly Color[] petals = [Color.Hex("#FF8FB0"), Color.Hex("#FFC3D8"), Color.Hex("#C9A6F7"), Color.White];

    public Particles m_pimple = null!, m_Steam = null!, m_Perfume = null!, Bubbles = null!, Powder = null!, Drops = null!;
    /// <summary>
    /// Index 0 holds the bubbles, index 1 the petals; Build fills both.
    /// </summary>
    readonly Particles[] feast = new Particles[2];
    public Camera m_Camera = null!;
    /// <summary>
    /// Must change together with m_Steam: while it is true, ShowSteam only moves the steam and
    /// doesn't start it.
    /// </summary>
    public bool InShowSteam { get; private set; }

    public static void Build(SceneObject eye)
    {
        // The object passed in must already carry a Camera, since Place converts every screen
        // point through it.
        var control = new SpaParticleControl { m_Camera = eye.Get<Camera>()! };
        eye.Add(control);
        // The settings in the callback win over those of Add: the cloud replaces the puff picture,
        // and the turn narrows from 180 degrees either way to 14.
        control.m_Steam = Add("puff", 13, (1.4f, 2.1f), (0.016f, 0.026f), (0.09f, 0.16f), 26, steam =>
        {
            steam.Texture = Resources.Load<Picture>("Spa/cloud");
            steam.Turn = (-14, 14);
            steam.SizeOverLife = [0.5f, 1, 1.3f, 1.5f];
            steam.ColorOverLife = [Color.Clear, Color.White, Color.White.WithAlpha(0.8f), Color.Clear];
            steam.Area = new(0.012f, 0.006f, 0);
        });
        control.m_Perfume = Add("petal", 26, (0.9f, 1.5f), (0.007f, 0.012f), (0.16f, 0.34f), 58, scent =>
        {
            scent.Colors = petals;
            scent.Drag = 1.6f;
            scent.Pull = new(0, -0.05f, 0);
            scent.Spin = (-160, 160);
        });
        control.Bubbles = Add("bubble", 26, (0.7f, 1.5f), (0.005f, 0.017f), (0.05f, 0.16f), 70, bubbles => bubbles.Pull = new(0, 0.12f, 0));
        control.Powder = Add("soft", 34, (0.4f, 0.8f), (0.008f, 0.020f), (0.03f, 0.10f), 180, powder =>
        {
            powder.SizeOverLife = [0.6f, 1.4f, 2];
            powder.ColorOverLife = [Color.White.WithAlpha(0.75f), Color.Clear];
            powder.Colors = [Color.Hex("#FFD9DF"), Color.Hex("#FFEBDD")];
        });
        // Made without Add, so the drops get neither its random turn nor its fade at the end of
        // life.
        eye.Add(new SceneObject("Drops").With<Particles>(drops =>
        {
            // They fly too fast to have a shape.
            drops.Texture = Resources.Load<Picture>("Particles/dot");
            drops.Colors = [Color.White, Color.Hex("#D8F1FF")];
            drops.PlayOnStart = false;
            drops.Rate = 150;
            drops.Life = (0.18f, 0.45f);
            drops.Size = (0.0006f, 0.0018f);
            drops.Speed = (0.12f, 0.45f);
            drops.Spread = 85;
            drops.Pull = new(0, -1.5f, 0);
        }).Is(out control.Drops));
        // With a rate of 0 the stars come from the burst alone, nine for each Play.
        control.m_pimple = Add("sparkle", 0, (0.35f, 0.7f), (0.006f, 0.013f), (0.06f, 0.18f), 180, stars =>
        {
            stars.Burst = 9;
            stars.Duration = 0.1f;
            stars.Colors = [Color.Hex("#FFC62E"), Color.White, Color.Hex("#FFE489")];
            stars.Spin = (-200, 200);
        });

        // Behind her, from the water up.
        var feast = new SceneObject("Feast") { LocalPosition = new(0, -0.42f, 6.8f) };
        // At 6.8 from the camera this lies beyond Depth, 5.74, where the other effects are placed.
        eye.Add(feast);
        for (var i = 0; i < 2; i++)
        {
            control.feast[i] = Add(i == 0 ? "bubble" : "petal", 34, (2.4f, 3.8f), i == 0 ? (0.008f, 0.030f) : (0.010f, 0.018f), (0.16f, 0.36f), 24, all =>
            {
                all.Duration = 3.5f;
                all.Area = new(0.62f, 0.02f, 0);
                all.Spin = (-90, 90);
            });
            // Add has hung the emitter on the camera's object. Keeping its local position lets it
            // take over the offset of the feast.
            control.feast[i].Object.SetParent(feast, Placement.KeepLocal);
        }
        control.feast[1].Colors = petals;

        // Runs the callback last, so that an emitter can override any of the shared settings.
        Particles Add(string picture, float rate, (float, float) life, (float, float) size, (float, float) speed, float spread, Action<Particles> more)
        {
            eye.Add(new SceneObject(picture).With<Particles>(all =>
            {
                all.Texture = Resources.Load<Picture>("Particles/" + picture);
                all.PlayOnStart = false;
                all.Rate = rate;
                all.Life = life;
                all.Size = size;
                all.Speed = speed;
                all.Spread = spread;
                all.Turn = (-180, 180);
                all.ColorOverLife = [Color.White, Color.White, Color.White, Color.Clear];
                more(all);
            }).Is(out Particles made));
            return made;
        }
    }

    protected override void OnWake() => SpaData.Instance.m_Particle = this;

    void Place(Particles which, Vector2 screen) => which.Object.Position = m_Camera.ToWorld(new(screen, Depth));

    /// <summary>New particles come from this place of the screen. Those in the air already don't move with it.</summary>
    public void Keep(Particles which, Vector2 screen)
    {
        Place(which, screen);
        // May be called again and again while a finger moves: an emitter that is already playing
        // is only moved, not restarted.
        if (!which.Playing) which.Play();
    }

    public void ShowSteam(Vector2 screen)
    {
        // Comes before the check, so that steam already showing still follows the point.
        Place(m_Steam, screen);
        if (InShowSteam) return;
        InShowSteam = true;
        m_Steam.Play();
    }

    public void HideSteam()
    {
        m_Steam.Stop();
        InShowSteam = false;
    }

    public void ShowPerfume(Vector2 screen) => Keep(m_Perfume, screen);
    public void HidePerfume() => m_Perfume.Stop();

    public void ShowPimple(Vector2 screen)
    {
        Place(m_pimple, screen);
        m_pimple.Play();
    }

    /// <summary>Lets bubbles and petals rise all over the bath.</summary>
    public void Celebrate()
    {
        foreach (var each in feast) each.Play();
    }

    public void StopAll()
    {
        // Goes through HideSteam to reset InShowSteam too; otherwise the next ShowSteam would
        // return without playing.
        HideSteam();
        // Sparkles and feast are left out; each has a Duration of its own, 0.1 and 3.5.
        foreach (var each in (ReadOnlySpan<Particles>)[m_Perfume, Bubbles, Powder, Drops]) each.Stop();
    }
}
