namespace Engine;

/// <summary>The rules move things thirty times a second; pictures may come more often. For a picture between two steps all that
/// moved is put back on its way, and afterwards where the step has brought it.</summary>
static class Midway
{
    const float FarthestWay = 0.25f, LargestTurn = 100, LargestGrowth = 0.25f;

    static readonly List<Way> ways = [];
    static bool cut, shown;

    /// <summary>On while the window shows more than one picture a step.</summary>
    public static bool On
    {
        get;
        set
        {
            field = value;
            ways.Clear();
            shown = false;
        }
    }

    /// <summary>The number of the step. What the game moves after a step's last picture belongs to the next one.</summary>
    public static int Step { get; private set; } = 1;

    /// <summary>True while components hear of the finger: what they move then follows it.</summary>
    public static bool Held;

    /// <summary>How many seconds of game time the picture that is being drawn lies behind the last step.</summary>
    public static float Ago { get; private set; }

    /// <summary>An object's place next to its parent.</summary>
    internal readonly record struct Place(Vector3 Position, Quaternion Rotation, Vector3 Scale);

    /// <summary>How an object moves; it stays with the object, so that steady frames allocate nothing.</summary>
    internal sealed class Way(SceneObject thing)
    {
        public readonly SceneObject Thing = thing;
        public Place From, To;
        public int Step;
        public bool Held, Jumps;
        float length, turn, growth;
        int measured;

        /// <summary>Finds out how far the last step has moved the object, and whether it glided or jumped: it has jumped when it went further than
        /// anything glides, unless it was about as quick already.</summary>
        public void Measure()
        {
            var (lastLength, lastTurn, lastGrowth) = measured == Step - 1 ? (length, turn, growth) : default;
            To = Thing.Local;
            length = From.Position == To.Position ? 0 : Vector3.Distance(From.Position, To.Position) * (Thing.Parent?.WorldScale.X ?? 1);
            turn = From.Rotation == To.Rotation ? 0 : Angle(From.Rotation, To.Rotation);
            growth = Vector3.Distance(From.Scale, To.Scale);
            measured = Step;
            Jumps = Thing.PutInStep == Step || Leaps(length, lastLength, FarthestWay) || Leaps(turn, lastTurn, LargestTurn) || Leaps(growth, lastGrowth, LargestGrowth);
        }

        static bool Leaps(float now, float before, float most) => now > most && before < now / 4;
    }

    /// <summary>How a camera moves through the world, whatever carries it.</summary>
    internal struct Gaze
    {
        Vector3 place, way;
        Quaternion rotation;
        float turn;
        int step;

        public bool Cuts(SceneObject eye)
        {
            var lastPlace = place;
            var lastWay = way;
            var lastRotation = rotation;
            var lastTurn = turn;
            var wasOn = step == Step - 1;
            place = eye.Position;
            rotation = eye.Rotation;
            step = Step;
            (way, turn) = wasOn ? (place - lastPlace, Angle(lastRotation, rotation)) : default;
            return !wasOn || Vector3.Distance(way, lastWay) > 0.03f + lastWay.Length() || turn > 1.5f + 2 * lastTurn;
        }
    }

    static float Angle(Quaternion a, Quaternion b) => float.RadiansToDegrees(2 * MathF.Acos(Math.Min(MathF.Abs(Quaternion.Dot(a, b)), 1)));

    /// <summary>Called before an object moves: notes where its way begins. What is moved while pictures are drawn is there at once.</summary>
    public static void Remember(SceneObject thing)
    {
        if (shown) return;
        var way = thing.Way ??= new(thing);
        if (way.Step == Step) return;
        way.Step = Step;
        way.From = thing.Local;
        way.Held = Held;
        ways.Add(way);
    }

    /// <summary>Called when a step is done, before its first picture: measures the way of everything that has moved in it.</summary>
    public static void Measure()
    {
        foreach (var way in ways) way.Measure();
        (cut, shown) = (false, true);
        foreach (var camera in Camera.All)
            if (camera.HalfHeight is null) cut |= camera.Gaze.Cuts(camera.Object);
    }

    /// <summary>Shows everything as it is at a part of the step, from 0 to 1. What the finger holds goes on with it.</summary>
    public static void Show(float part)
    {
        if (cut) part = 1;
        Ago = (1 - part) * Clock.Delta;
        var ahead = Input.Ahead;
        foreach (var way in ways)
            way.Thing.Local = way.Held ? Mix(way, way.Jumps ? 1 : 1 + ahead) : way.Jumps || part == 1 ? way.To : Mix(way, part);
    }

    static Place Mix(Way way, float part) => part == 1 ? way.To : new(
        Vector3.Lerp(way.From.Position, way.To.Position, part),
        Quaternion.Slerp(way.From.Rotation, way.To.Rotation, part),
        Vector3.Lerp(way.From.Scale, way.To.Scale, part));

    /// <summary>Puts everything where the step has brought it, so that the game can go on from there.</summary>
    public static void Arrive()
    {
        foreach (var way in ways) way.Thing.Local = way.To;
        ways.Clear();
        shown = false;
        Ago = 0;
        Step++;
    }
}
