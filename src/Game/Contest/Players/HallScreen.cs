using Game.Places;

namespace Game;

/// <summary>The large screens over the stands show her, as the camera has just seen her. Every wall of the hall has one, since nobody knows
/// which way she will be filmed.</summary>
public static class HallScreen
{
    const int Wide = 460, High = 252;
    const string Name = "HerOnTheScreen";

    const float Turned = 8, BeforeIt = 0.4f;

    /// <summary>Where the large screen stands, in the hall and on the beach.</summary>
    public static readonly Vector3 Place = new(17, 7.4f, -29);

    //                                                       where           turned  high
    static readonly (Vector3 Place, float Turn, float High)[] walls =
    [
        (new( -5.5f, 8.6f,  28), 0,   3.2f),
        (new( 25.5f, 8.6f,  -2), 90,  3.2f),
        (new(-22,    8.6f,  -5), -90, 3.2f),
    ];

    /// <summary>So many seconds after the film of her entrance has begun, her face fills the picture.</summary>
    const float FaceSeen = 3.2f;

    /// <summary>The screens in a hall that show her. Null until she has been filmed.</summary>
    public static SceneObject? In(SceneObject hall) => hall.Find(Name);

    /// <summary>Called when the film of her entrance begins: as soon as it shows her face, that comes onto the screens. `late` are the seconds that
    /// are left out at its beginning.</summary>
    public static void WaitForHerFace(Component show, SceneObject hall, float late)
    {
        if (GameCameraAniControl.mainCamera is { } eye) Stage.After(FaceSeen - late, show, () => show.StartRoutine(ShowHer(hall, eye)));
    }

    static IEnumerator ShowHer(SceneObject hall, Camera eye)
    {
        yield return Wait.EndOfFrame;
        var picture = eye.TakePicture(Wide, High);
        if (In(hall) is { } before) before.Destroy();
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Turned));
        var screens = new SceneObject(Name, Screen(picture, Place + new Vector3(sin, 0, cos) * BeforeIt, 180 + Turned, 4.1f));
        // On the beach there is only the one between the palms.
        if (hall.Name != BeachArena.Name)
            foreach (var (at, turn, high) in walls) screens.Add(Framed(Screen(picture, at, turn, high), high));
        hall.Add(screens);
    }

    static SceneObject Screen(Picture picture, Vector3 at, float turn, float high) => new SceneObject("Screen") { LocalPosition = at, LocalAngles = new(0, turn, 0) }.With<SpaceSprite>(screen =>
    {
        screen.Texture = picture;
        screen.Height = high;
        screen.Queue = 2610;
    }).With<BehindHer>();

    /// <summary>Hangs a curtain before the screen at which all look when another girl's show begins, or takes it away.</summary>
    public static void Cover(SceneObject hall, bool on)
    {
        const string curtain = "Curtain";
        if (In(hall)?.Children[0] is not { } screen) return;
        if (screen.Find(curtain) is { } old) old.Destroy();
        if (!on) return;
        // Over its edges: seen from the side, a thin line of the screen would be left beside it.
        const float over = 0.14f;
        var high = screen.Get<SpaceSprite>()!.Height;
        var half = high * Wide / High / 2 + over;
        // In the middle one half lies over the other.
        var more = half * 0.04f;
        screen.Add(new SceneObject(curtain, Half("left", -1), Half("right", 1)));

        SceneObject Half(string side, float way) => new SceneObject(side) { LocalPosition = new(way * (half - more) / 2, 0, 0) }.With<SpaceSprite>(cloth =>
        {
            cloth.Texture = Resources.Load<Picture>("Curtain/" + side);
            (cloth.Width, cloth.Height) = (half + more, high + 2 * over);
            cloth.Queue = 2620;
        });
    }

    static SceneObject Framed(SceneObject screen, float high) => screen.Add(new SceneObject("Frame").At(0, 0, 0.1f).With<SpaceSprite>(frame =>
    {
        frame.Texture = Textures.White;
        frame.Height = high + 0.4f;
        frame.Width = high * Wide / High + 0.4f;
        frame.Color = Color.Hex("#6A4BC0");
        frame.Queue = 2600;
    }));

    /// <summary>Lets a screen fade when she comes before it. Otherwise she would look out from behind herself. It returns with a cut: on the bars
    /// she swings past it again and again. It also goes where the window would cut off her head.</summary>
    sealed class BehindHer : Component
    {
        const float FadeSeconds = 0.3f;

        /// <summary>How far she reaches from her middle, to each side and up and down.</summary>
        static readonly Vector2 reach = new(0.6f, 1);

        /// <summary>The eye has jumped when it is so many metres away from where it was, or looks elsewhere: then the cosine between its old way
        /// and its new one is smaller than this.</summary>
        const float Cut = 1, SameWay = 0.9f;

        SpaceSprite picture = null!;
        SpaceSprite[] parts = [];
        Vector3 seenFrom, looked;

        /// <summary>It isn't wanted until the next cut. Half faded it would hang in the air when she has passed it.</summary>
        bool goes;

        protected override void OnWake() => (picture, parts) = (Get<SpaceSprite>()!, [.. Object.Subtree().Select(part => part.Get<SpaceSprite>()!)]);

        protected override bool FollowsTheEye => true;

        protected override void OnLateUpdate()
        {
            var (eye, star) = (GameCameraAniControl.mainCamera, GameCameraAniControl.Star);
            if (eye == null) return;
            var from = eye.Object.Position;
            var cut = Vector3.Distance(from, seenFrom) > Cut || Vector3.Dot(eye.Object.Forward, looked) < SameWay;
            (seenFrom, looked) = (from, eye.Object.Forward);
            if (cut) goes = false;
            goes |= ShowsNoFace(eye) || star != null && Hides(from, star.Body.GetBone(VimoRoleBoneID.Body)!.Position);
            var seen = !goes ? 1 : cut ? 0 : Math.Max(picture.Color.A - Clock.Delta / FadeSeconds, 0);
            foreach (var part in parts) part.Color = part.Color.WithAlpha(seen);
        }

        /// <summary>Whether the window's upper edge leaves only what is below her face. What lies beside the window isn't seen at all.</summary>
        bool ShowsNoFace(Camera eye)
        {
            const float face = 0.15f, lowerEdge = -0.5f;
            var (corner, size) = eye.Area;
            Vector2 Seen(float part) => (eye.ToScreen(Object.ToWorld(new(0, part * picture.Height, 0))).AsVector2() - corner) / size;
            return Seen(face) is { X: > 0 and < 1, Y: > 1 } && Seen(lowerEdge).Y < 1;
        }

        /// <summary>Whether somebody who stands there is seen before the picture.</summary>
        bool Hides(Vector3 eye, Vector3 her)
        {
            var (from, to) = (Object.ToLocal(eye), Object.ToLocal(her));
            var larger = from.Z / (from.Z - to.Z);
            if (larger <= 1) return false;
            var there = Vector3.Abs(Vector3.Lerp(from, to, larger));
            return there.X < picture.Height * Wide / High / 2 + reach.X * larger && there.Y < picture.Height / 2 + reach.Y * larger;
        }
    }
}
