namespace Game;

/// <summary>Photographs her in each move, cut out, as she looks today: everybody sees at once that it is she, and which move.</summary>
static class MovePhotographs
{
    const int Pixels = 220;
    const float Away = 12, Filled = 0.92f, Skull = 0.2f;

    /// <summary>Half a photograph shows at least so many metres. From nearer a girl who is rolled up would be all hair.</summary>
    const float Least = 0.58f;

    /// <summary>Metres that are seen below her, so that her apparatus is in the picture, too.</summary>
    const float OnApparatus = 0.14f;

    /// <summary>A layer for her alone, so that the camera sees only her.</summary>
    const int Alone = 9;

    /// <summary>By a move's number: the moment that nobody takes for another, in seconds, and from how far beside her front it is seen.
    /// Those without a row here are known by their highlight, seen half from the side.</summary>
    static readonly Dictionary<ContestType, (float Second, float Side)[]> moments = new()
    {
        [ContestType.Floor] =
        [
            (3.70f,  60), (3.35f, 118), (4.45f,  62), (2.98f, -62), (4.50f,  60),
            (6.20f,   5), (5.20f,   0), (3.40f, 118), (8.40f,-118),
            (5.30f, -30), (2.50f,  20), (1.80f,  60), (2.10f,  60),
        ],
        [ContestType.UnevenBars] =
        [
            (4.85f, 118), (1.47f, -30), (4.35f, -62),
            (1.63f,  62), (0.85f, 118), (2.58f,  62),
            (1.27f, 118), (0.80f, 118), (3.77f, 118), (0.53f, -62),
        ],
        [ContestType.BalanceBeam] =
        [
            (2.22f, -60), (5.06f, 120), (6.16f, -60),
            (5.62f, 120), (3.78f, -60), (3.72f, -62),
            (2.64f, -60), (4.28f, -60), (2.38f,  62), (2.68f, -60),
        ],
        [ContestType.Vault] =
        [
            (1.60f,  62), (2.12f, -62),
            (1.83f, -62), (1.93f, -30),
            (2.35f, 100), (1.91f,  62),
        ],
    };

    static readonly string[] joints = ["Head", "L Hand", "R Hand", "L Toe0", "R Toe0", "L Calf", "R Calf", "L Forearm", "R Forearm", "Pelvis"];

    static (float Second, float Side)? RowOf(ContestType type, GameSkillsData move) => move.m_Index < moments[type].Length ? moments[type][move.m_Index] : null;
    public static float MomentOf(ContestType type, GameSkillsData move) => RowOf(type, move)?.Second ?? move.cheerTime;

    /// <summary>A photograph of her in that move. Afterwards she goes on with what she did as if nothing had happened.</summary>
    public static Sprite? Take(VimoRoleEntity her, ContestData contest, GameSkillsData move)
    {
        if (!Window.IsOpen || contest.ClipOf(move)?.AnimName is not { } clip || her.Animation.Player is not { } player || player.Length(clip) == 0) return null;
        var before = player.State;
        player.Play(clip, MomentOf(contest.CurContestType, move) / player.Length(clip));

        var side = RowOf(contest.CurContestType, move)?.Side ?? HalfBeside(her);
        var picture = contest.PropAnimator is { Destroyed: false } apparatus
            ? Framed(Photograph(her, side, [her.Object, apparatus.Object], OnApparatus), Photograph(her, side, [her.Object], OnApparatus))
            : Photograph(her, side, [her.Object]);
        player.Play(before);
        return Sprite.From(picture);
    }

    /// <summary>What she moves on ends with the card, and only she herself reaches over its rim.</summary>
    static Picture Framed(Picture whole, Picture her)
    {
        const float middle = Pixels / 2f, half = middle / MoveCard.Larger, round = half * 0.4f;
        for (var i = 0; i < her.Pixels.Length; i++)
        {
            var (x, y) = (MathF.Abs(i % Pixels - middle), MathF.Abs(i / Pixels - middle));
            if (Vector2.Max(new Vector2(x, y) - new Vector2(half - round), default).Length() < round) her.Pixels[i] = whole.Pixels[i];
        }
        return her;
    }

    /// <summary>Of her two sides the one that she turns to the hall's front.</summary>
    static float HalfBeside(VimoRoleEntity her)
    {
        const float beside = 60;
        var across = her.Bone("R UpperArm").Position - her.Bone("L UpperArm").Position;
        var facing = float.RadiansToDegrees(MathF.Atan2(-across.Z, across.X));
        return facing > 0 ? facing - beside : facing + beside;
    }

    /// <summary>Takes a photograph that nobody sees: the first one takes a graphics driver longest.</summary>
    public static void TryOut(VimoRoleEntity her) => Photograph(her, 0, [her.Object]);

    static Picture Photograph(VimoRoleEntity her, float side, SceneObject[] seen, float below = 0)
    {
        var shadow = her.Shadow?.Object;
        if (shadow != null) shadow.Active = false;
        foreach (var thing in seen) thing.SetLayerOfAll(Alone);
        var picture = Photograph(her, side, below);
        foreach (var thing in seen) thing.SetLayerOfAll(thing.Parent!.Layer);
        if (shadow != null) shadow.Active = true;
        return picture;
    }

    static Picture Photograph(VimoRoleEntity her, float side, float below)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(side));
        Vector3 towards = new(sin, 0, cos), right = new(-cos, 0, sin);
        Vector2 least = new(float.MaxValue), most = new(float.MinValue);
        foreach (var name in joints)
        {
            var joint = her.Bone(name);
            Add(joint.Position);
            if (name == "Head") Add(joint.ToWorld(new(0, Skull, 0)));
        }
        least.Y -= below;
        var middle = (least + most) / 2;
        var half = Math.Max(Math.Max(most.X - least.X, most.Y - least.Y) / 2 + 0.06f, Least);

        // The place between her outermost joints.
        var at = right * middle.X + Vector3.UnitY * middle.Y + towards * Vector3.Dot(her.Bone("Pelvis").Position, towards);
        return Camera.Photograph(at + towards * Away, at, 2 * half / Filled, Pixels, layers: 1u << Alone);

        void Add(Vector3 place)
        {
            var seen = new Vector2(Vector3.Dot(place, right), place.Y);
            least = Vector2.Min(least, seen);
            most = Vector2.Max(most, seen);
        }
    }
}
