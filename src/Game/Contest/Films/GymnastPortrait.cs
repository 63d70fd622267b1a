namespace Game;

/// <summary>Photographs of somebody's face: as she looks at us, and as she laughs.</summary>
public static class GymnastPortrait
{
    // From far away with a narrow lens her nose stays small.
    const int Pixels = 256;
    const float Away = 6, Seen = 0.43f, FaceAbove = 0.1f;

    static readonly (string Shape, float Weight)[] calm = [("smile", 45)], glad = [("smile", 100), ("open", 75), ("wide", 25)];

    /// <summary>None without a window.</summary>
    public static (Sprite? Calm, Sprite? Glad) Take(VimoRoleEntity girl)
    {
        if (!Window.IsOpen) return default;
        var face = girl.Head.ToWorld(new(0, FaceAbove, 0));
        var from = face + Vector3.Normalize(girl.Head.Forward with { Y = 0 }) * Away;
        // Beside the pool of a show's lamps her skin would look darker than in her film.
        var daylight = new SceneObject("Daylight") { Layer = girl.Object.Layer }.With<StageLight>().Enter();
        try { return (Laugh(girl, calm, from, face), Laugh(girl, glad, from, face)); }
        finally
        {
            daylight.Active = false;
            daylight.Destroy();
        }
    }

    static Sprite Laugh(VimoRoleEntity girl, (string Shape, float Weight)[] mood, Vector3 from, Vector3 face)
    {
        foreach (var (shape, weight) in mood) girl.Animation.Player.SetShape?.Invoke(shape, weight);
        var picture = CharacterAvatar.CutRound(Camera.Photograph(from, face, Seen, Pixels, layers: 1u << girl.Object.Layer));
        foreach (var (shape, _) in mood) girl.Animation.Player.SetShape?.Invoke(shape, 0);
        return Sprite.From(picture);
    }
}
