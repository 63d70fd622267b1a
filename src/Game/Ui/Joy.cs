namespace Game;

/// <summary>How great a joy is. Stars fly from `Chosen` on, and paper falls only when something is won.</summary>
public enum JoyStep { Touch, Chosen, PieceDone, NewLook, RoomDone, Present, GoldMedal }

/// <summary>Stars, hearts and paper for every room, in its interface. They fly behind whatever stands after them in the tree.</summary>
public static class Joy
{
    static readonly Color[] bright = [Color.Hex("#FF5C93"), Color.Hex("#FFC62E"), Color.Hex("#3FB2F7"), Color.Hex("#62CB3D"), Color.Hex("#C79BFF"), Color.White];
    static readonly Color[] golden = [Color.Hex("#FFC62E"), Color.Hex("#FFB01F"), Color.Hex("#FFE489"), Color.White];

    /// <summary>How many stars fly, and how far; how many hearts; how many slips of paper; how many more rain each second, and for how many
    /// seconds.</summary>
    readonly record struct Amounts(int Stars, float Reach, int Hearts, int Paper, float Rain, float Seconds);

    static readonly Amounts[] steps =
    [
        //                 stars  reach  hearts  paper  rain  seconds
        /* Touch     */ new(0,    0,     0,      0,     0,    0),
        /* Chosen    */ new(10,   130,   0,      0,     0,    0),
        /* PieceDone */ new(16,   180,   3,      0,     0,    0),
        /* NewLook   */ new(34,   260,   0,      0,     0,    0),
        /* RoomDone  */ new(16,   260,   0,      60,    0,    0),
        /* Present   */ new(22,   340,   0,      80,    16,   4),
        /* GoldMedal */ new(34,   420,   0,      140,   60,   4),
    ];

    /// <summary>Lets joy burst at the middle of a thing: stars, hearts and paper, as many as the step has.</summary>
    public static void At(SceneObject thing, JoyStep step)
    {
        var amounts = steps[(int)step];
        var home = Build(step, Ring());
        home.Add<RoundHerFace>();
        thing.Parent!.Add(home);
        home.Position = thing.Position;
        home.SiblingIndex = thing.SiblingIndex;

        if (amounts.Rain == 0 || thing.GetAbove<Canvas>() is not { } canvas) return;
        var screen = canvas.Object.Rectangle!.Size;
        home.Add(Rain(amounts.Rain, amounts.Seconds, screen.X / 2));
        home.Children[^1].Position = canvas.Object.ToWorld(new(0, screen.Y / 2 + 20, 0));
        if (step == JoyStep.GoldMedal) Fireworks(canvas.Object, amounts.Seconds);
    }

    /// <summary>A ring of light and stars alone, to be put anywhere.</summary>
    public static SceneObject Burst(string name, int stars, float reach) => new SceneObject(name, Ring(), Stars(stars, reach)).With<GoesAfterwards>();

    /// <summary>Lets joy burst in her room instead of the interface, so that it can be behind her.</summary>
    public static void In(SceneObject room, Vector3 place, float unitsPerMetre, JoyStep step)
    {
        var home = Build(step);
        home.LocalScale = new(1 / unitsPerMetre);
        room.Add(home);
        home.LocalPosition = place;
    }

    static SceneObject Build(JoyStep step, params SceneObject[] first)
    {
        var amounts = steps[(int)step];
        var home = new SceneObject("Joy", first).With<GoesAfterwards>(joy => joy.Seconds = amounts.Seconds + 4.5f);
        if (amounts.Paper > 0) home.Add(Paper(amounts.Paper));
        if (amounts.Stars > 0) home.Add(Stars(amounts.Stars, amounts.Reach));
        if (amounts.Hearts > 0) home.Add(Hearts(amounts.Hearts));
        return home;
    }

    internal static SceneObject Ring(float radius = 52, float seconds = 0.26f) => Flying("ring", 1, ring =>
    {
        ring.Speed = (0, 0);
        ring.Life = (seconds, seconds);
        ring.Size = (radius, radius);
        ring.SizeOverLife = [0.35f, 0.8f, 1];
    });

    /// <summary>Stars that shoot out and are stopped by the air at once: slower ones would only clump.</summary>
    internal static SceneObject Stars(int count, float reach, Color[]? colors = null) => Flying("star", count, stars =>
    {
        const float air = 9;
        stars.Speed = (reach * air * 0.45f, reach * air);
        stars.Drag = air;
        stars.Pull = new(0, -900, 0);
        stars.Life = (0.5f, 0.95f);
        stars.Size = (11, 22);
        stars.Spin = (-260, 260);
        stars.Colors = colors ?? golden;
    });

    static SceneObject Hearts(int count) => Flying("heart", count, hearts =>
    {
        hearts.Speed = (420, 620);
        hearts.Spread = 34;
        hearts.Drag = 4;
        hearts.Pull = new(0, 260, 0);
        hearts.Life = (1, 1.4f);
        hearts.Size = (17, 25);
        hearts.Turn = (-14, 14);
        hearts.Spin = (-20, 20);
        hearts.Colors = [Color.Hex("#FF5C93")];
    });

    static SceneObject Paper(int count) => Flying("slip", count, paper =>
    {
        paper.Speed = (500, 2700);
        paper.Spread = 80;
        paper.Drag = 3;
        paper.Pull = new(0, -460, 0);
        Flutter(paper);
    });

    /// <summary>Slips that go on falling from above when the burst is over.</summary>
    static SceneObject Rain(float rate, float seconds, float half) => Flying("slip", 0, rain =>
    {
        rain.Most = 300;
        rain.Rate = rate;
        rain.Duration = seconds;
        rain.Area = new(half, 0, 0);
        rain.Speed = (0, 120);
        rain.Drag = 1.4f;
        rain.Pull = new(0, -300, 0);
        Flutter(rain);
    });

    static void Flutter(Particles paper)
    {
        paper.Life = (2.6f, 4.2f);
        paper.Size = (15, 25);
        paper.Spin = (-420, 420);
        paper.Colors = bright;
        // It turns its narrow side now and then.
        paper.SizeOverLife = [0.5f, 1, 0.6f, 1, 0.65f, 1, 0.6f, 0.9f, 0.6f];
    }

    static SceneObject Flying(string picture, int burst, Action<Particles> how) => new SceneObject(picture).With<Particles>(all =>
    {
        all.Texture = Resources.Load<Picture>("Particles/" + picture);
        all.Burst = burst;
        all.Rate = 0;
        all.Duration = 0.1f;
        all.Spread = 180;
        all.Turn = (0, 360);
        all.InWorld = false;
        all.SizeOverLife = [0.6f, 1, 1, 0.8f, 0];
        all.ColorOverLife = [Color.White, Color.White, Color.White, Color.Clear];
        how(all);
    });

    /// <summary>Bursts one after the other, all over the screen.</summary>
    public static void Fireworks(SceneObject screen, float seconds)
    {
        const float lastOneFades = 1.5f;
        screen.Add(new SceneObject("Fireworks")
            .With<GoesAfterwards>(joy => joy.Seconds = seconds + lastOneFades)
            .With<Rockets>(rockets =>
            {
                rockets.Seconds = seconds;
                rockets.Screen = screen;
            }));
    }

    sealed class Rockets : Component
    {
        public float Seconds;
        public SceneObject Screen = null!;

        static readonly Random dice = new(7);

        protected override void OnStart() => StartRoutine(Burn());

        IEnumerator Burn()
        {
            var size = Screen.Rectangle!.Size;
            for (var number = 0; number * 0.4f < Seconds; number++)
            {
                yield return Wait.RealSeconds(0.4f);
                VimoAudio.PlaySound("sound_effect/rocket");
                var color = bright[dice.Next(bright.Length)];
                var rocket = new SceneObject("Firework", Ring(150, 0.4f), Stars(26, 230, [color, color, Color.White]));
                Object.Add(rocket);
                // Left and right by turns: in the middle are faces.
                var aside = (number % 2 == 0 ? -1 : 1) * (0.34f + 0.12f * dice.NextSingle());
                rocket.Position = Screen.ToWorld(new(aside * size.X, (0.05f + 0.38f * dice.NextSingle()) * size.Y, 0));
                var flash = Kit.Picture("UI/glow", 420, 420, more: image => image.Color = color.WithAlpha(0.7f));
                rocket.Add(flash);
                flash.Get<Image>()!.FadeTo(0, 0.35f).InRealTime();
            }
        }
    }
}
