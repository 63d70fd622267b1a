/*
 * Turns the text of the pose library into arrays of numbers, one slot for each index in Channel.
 * Poses.Add parses a line, fills an array group by group through Set and stores it under its name;
 * the indexer hands out a copy, mirrored if the name ends in "~". A pose can build on another only
 * if that one was added before. Bad names and values end in a FormatException.
 */
using System.Globalization;

namespace Studio.Motion;

/// <summary>What a pose is made of: angles as a coach would call them, in degrees, and how the face looks, from 0 to 1.
/// Left and right stand side by side, so that a pose is mirrored by swapping them.</summary>
public static class Channel
{
    /// <summary>
    /// Small numbers such as Lift, Elbow or Grip are offsets from the first slot of a limb: the
    /// right elbow is ArmRight + Elbow, 11 + 2 = 13. Both sides need the same order and length,
    /// because mirroring copies whole blocks.
    /// </summary>
    public const int
        Bend = 0, Side = 1, Twist = 2, Nod = 3, Tilt = 4, Turn = 5,
        ArmLeft = 6, ArmRight = 11, Lift = 0, Plane = 1, Elbow = 2, Wrist = 3, Roll = 4,
        LegLeft = 16, LegRight = 21, Flex = 0, Out = 1, Knee = 2, Point = 3, Turnout = 4,
        Lean = 26, PalmLeft = 27, PalmRight = 28, HandLeft = 29, HandRight = 33, Flat = 0, Ballet = 1, Grip = 2, Vee = 3,
        Smile = 37, Open = 38, Wide = 39, Shut = 40, Pant = 41, Look = 42, Lag = 43, Shrug = 44, Tip = 45, Worry = 46, Effort = 47,
        Somersault = 48, Spin = 49, Heading = 50, BalanceX = 51, BalanceZ = 52, Count = 53;

    public static int Arm(int side) => side == 0 ? ArmLeft : ArmRight;
    public static int Leg(int side) => side == 0 ? LegLeft : LegRight;
    public static int Hand(int side) => side == 0 ? HandLeft : HandRight;
}

/// <summary>The library of poses: one line each, "pose NAME [=OTHER] B bend side twist ; H nod tilt turn ; ...".</summary>
public sealed class Poses
{
    /// <summary>
    /// First slot and the most values a word may set; fewer leave the remaining slots as they were.
    /// Somersault, Spin and Heading have no word here, since Script writes them for each key.
    /// </summary>
    static readonly Dictionary<string, (int At, int Most)> numbers = new()
    {
        ["B"] = (Channel.Bend, 3), ["H"] = (Channel.Nod, 3),
        ["AL"] = (Channel.ArmLeft, 5), ["AR"] = (Channel.ArmRight, 5), ["GL"] = (Channel.LegLeft, 5), ["GR"] = (Channel.LegRight, 5),
        ["lean"] = (Channel.Lean, 1), ["palmL"] = (Channel.PalmLeft, 1), ["palmR"] = (Channel.PalmRight, 1),
        ["smile"] = (Channel.Smile, 1), ["open"] = (Channel.Open, 1), ["wide"] = (Channel.Wide, 1), ["shut"] = (Channel.Shut, 1),
        ["pant"] = (Channel.Pant, 1), ["look"] = (Channel.Look, 1), ["lag"] = (Channel.Lag, 1), ["shrug"] = (Channel.Shrug, 1), ["tip"] = (Channel.Tip, 1), ["worry"] = (Channel.Worry, 1), ["effort"] = (Channel.Effort, 1),
    };
    /// <summary>
    /// The order must match the offsets Flat, Ballet, Grip and Vee.
    /// </summary>
    static readonly string[] handShapes = ["flat", "ballet", "grip", "vee"];

    /// <summary>
    /// These arrays stay inside: callers write into the poses they get, and a shared array would
    /// change the library.
    /// </summary>
    readonly Dictionary<string, float[]> all = [];

    public IEnumerable<string> Names => all.Keys;

    /// <summary>A name with "~" behind it is the mirrored pose.</summary>
    public float[] this[string name]
    {
        get
        {
            var plain = name.TrimEnd('~');
            if (!all.TryGetValue(plain, out var pose)) throw new FormatException($"There is no pose \"{plain}\".");
            return plain == name ? (float[])pose.Clone() : Mirrored(pose);
        }
    }

    public void Add(string line)
    {
        var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries).Skip(1).ToList();
        var name = words[0];
        words.RemoveAt(0);
        var pose = new float[Channel.Count];
        pose[Channel.Lag] = 1;
        pose[Channel.Smile] = .35f;
        if (words.Count > 0 && words[0][0] == '=')
        {
            // The copy replaces the defaults set above, so lag and smile come from the other pose,
            // which may itself be asked for mirrored.
            pose = this[words[0][1..]];
            words.RemoveAt(0);
        }
        foreach (var group in string.Join(' ', words).Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = group.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            // Without a side, a word sets both. Later groups win: "A 90 ; AR 20" leaves the left
            // arm at 90 and the right at 20.
            foreach (var word in parts[0] is "A" or "G" or "palm" or "hand" ? [parts[0] + "L", parts[0] + "R"] : new[] { parts[0] })
                Set(pose, name, word, parts[1..]);
        }
        if (!all.TryAdd(name, pose)) throw new FormatException($"There are two poses \"{name}\".");
    }

    static void Set(float[] pose, string name, string word, string[] values)
    {
        if (word is "handL" or "handR")
        {
            var at = Channel.Hand(word == "handL" ? 0 : 1);
            // Half way from how a hand hangs, if a number says so.
            var share = values.Length > 1 ? float.Parse(values[1], CultureInfo.InvariantCulture) : 1;
            // A hand has one shape at a time: "grip .5" sets Grip to .5 and clears the three
            // others, even those taken over from another pose.
            for (var i = 0; i < handShapes.Length; i++) pose[at + i] = values[0] == handShapes[i] ? share : 0;
            return;
        }
        if (!numbers.TryGetValue(word, out var place) || values.Length > place.Most)
            throw new FormatException($"Pose {name}: \"{word} {string.Join(' ', values)}\" says nothing.");
        for (var i = 0; i < values.Length; i++) pose[place.At + i] = float.Parse(values[i], CultureInfo.InvariantCulture);
    }

    static float[] Mirrored(float[] pose)
    {
        var other = (float[])pose.Clone();
        void Swap(int left, int right, int count)
        {
            // Reads only from the untouched pose, so neither copy overwrites what the other still
            // needs.
            Array.Copy(pose, left, other, right, count);
            Array.Copy(pose, right, other, left, count);
        }
        Swap(Channel.ArmLeft, Channel.ArmRight, 5);
        Swap(Channel.LegLeft, Channel.LegRight, 5);
        Swap(Channel.PalmLeft, Channel.PalmRight, 1);
        Swap(Channel.HandLeft, Channel.HandRight, 4);
        // Angles of the trunk and head that point to one side change sign, so a lean of 10 becomes
        // -10. Bend and Nod are the same in a mirror and stay.
        foreach (var sided in new[] { Channel.Side, Channel.Twist, Channel.Tilt, Channel.Turn, Channel.Lean }) other[sided] = -pose[sided];
        return other;
    }
}
