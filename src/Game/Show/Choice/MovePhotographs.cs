namespace Game;

/// Photographs her in each move, cut out, as she looks today: everybody sees at once that it is she, and which move.
static class MovePhotographs
{
    const int Pixels = 220;
    const float Away = 12, Filled = 0.92f, Skull = 0.2f;

    /// Nobody else is on it.
    const int Alone = 9;

    /// The moment of a floor move that nobody takes for another, and from how far beside her it is seen.
    static readonly (float Second, float Side)[] floor =
    [
        (3.70f,  60), (3.35f,  60), (4.60f,  60), (2.98f,  60), (4.50f,  60),
        (6.20f,   5), (5.20f,   0), (3.40f,  60), (8.40f, 230),
        (5.30f, -30), (2.50f,  20), (1.80f,  60), (2.10f,  60),
    ];

    static readonly string[] joints = ["Head", "L Hand", "R Hand", "L Toe0", "R Toe0", "L Calf", "R Calf", "L Forearm", "R Forearm", "Pelvis"];

    public static bool Knows(ContestType apparatus) => apparatus == ContestType.Floor && Window.IsOpen;

    /// She goes on with what she did as if nothing had happened.
    public static Sprite? Take(VimoRoleEntity her, ContestData contest, GameSkillsData move)
    {
        if (move.m_Index >= floor.Length || contest.GetFloorAnim(move.m_Index) is not { } clip) return null;
        var player = her.Animation.Player;
        var before = player.State;
        var (second, side) = floor[move.m_Index];
        if (!player.Play(clip.AnimName, second / player.Length(clip.AnimName))) return null;

        var (layer, shadow) = (her.Object.Layer, her.Shadow?.Object);
        if (shadow != null) shadow.Active = false;
        her.Object.SetLayerOfAll(Alone);
        var picture = Photograph(her.Object, side);
        her.Object.SetLayerOfAll(layer);
        if (shadow != null) shadow.Active = true;
        player.Play(before);
        return Sprite.From(picture);
    }

    static Picture Photograph(SceneObject her, float side)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(side));
        Vector3 towards = new(sin, 0, cos), right = new(-cos, 0, sin);
        Vector2 least = new(float.MaxValue), most = new(float.MinValue);
        foreach (var name in joints)
        {
            var joint = her.Find("Bip001 " + name)!;
            Add(joint.Position);
            if (name == "Head") Add(joint.ToWorld(new(0, Skull, 0)));
        }
        var middle = (least + most) / 2;
        var half = Math.Max(most.X - least.X, most.Y - least.Y) / 2 + 0.06f;

        var stand = new SceneObject("Move Camera");
        stand.Add<Camera>(eye =>
        {
            eye.Enabled = false;
            eye.Background = default(Color);
            eye.Layers = 1u << Alone;
            eye.FieldOfView = 2 * MathF.Atan(half / Filled / Away) * 180 / MathF.PI;
        });
        stand.Enter();
        // Seen from the place between her outermost joints.
        var depth = Vector3.Dot(her.Find("Bip001 Pelvis")!.Position, towards);
        stand.Position = right * middle.X + Vector3.UnitY * middle.Y + towards * (depth + Away);
        stand.LookAt(stand.Position - towards);
        var picture = stand.Get<Camera>()!.TakePicture(Pixels, Pixels);
        stand.Destroy();
        return picture;

        void Add(Vector3 place)
        {
            var seen = new Vector2(Vector3.Dot(place, right), place.Y);
            least = Vector2.Min(least, seen);
            most = Vector2.Max(most, seen);
        }
    }
}
