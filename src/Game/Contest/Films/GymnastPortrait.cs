namespace Game;

/// Photographs of somebody's face: as she looks at us, and as she laughs.
public static class GymnastPortrait
{
    // From far away with a narrow lens her nose stays small.
    const int Pixels = 256;
    const float Away = 6, Seen = 0.43f, FaceAbove = 0.1f;

    static readonly (string Shape, float Weight)[] calm = [("smile", 45)], glad = [("smile", 100), ("open", 75), ("wide", 25)];

    /// None without a window.
    public static (Sprite? Calm, Sprite? Glad) Take(VimoRoleEntity girl)
    {
        if (!Window.IsOpen || girl.Body.GetBone(VimoRoleBoneID.Head) is not { } head) return default;
        var stand = new SceneObject("Portrait Camera").With<Camera>(camera =>
        {
            camera.Enabled = false;
            camera.Background = default(Color);
            camera.Layers = 1u << girl.Object.Layer;
            camera.FieldOfView = Camera.FieldFor(Seen, Away);
        }).Enter();
        var face = head.ToWorld(new(0, FaceAbove, 0));
        stand.Position = face + Vector3.Normalize(head.Forward with { Y = 0 }) * Away;
        stand.LookAt(face);
        var pictures = (Laugh(girl, calm, stand), Laugh(girl, glad, stand));
        stand.Destroy();
        return pictures;
    }

    static Sprite Laugh(VimoRoleEntity girl, (string Shape, float Weight)[] mood, SceneObject stand)
    {
        foreach (var (shape, weight) in mood) girl.Animation.Player.SetShape?.Invoke(shape, weight);
        var picture = CharacterAvatar.CutRound(stand.Get<Camera>()!.TakePicture(Pixels, Pixels));
        foreach (var (shape, _) in mood) girl.Animation.Player.SetShape?.Invoke(shape, 0);
        return Sprite.From(picture);
    }
}
