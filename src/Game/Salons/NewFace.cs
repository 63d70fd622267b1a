namespace Game;

/// <summary>Changes her face while her eyes are closed. When she opens them, a new shape swings into its place as if it were made of rubber; skin
/// takes its new colour slowly.</summary>
public sealed class NewFace : Component
{
    const float Closing = 0.14f, Opening = 0.2f, Swinging = 0.85f, Flowing = 0.4f;

    VimoRoleEntity her = null!;
    ShapingRoleData shaping = null!;
    Action? whenSeen;
    ShapingCategory category;
    Color skin;
    int index;
    float time = float.MaxValue;

    /// <summary>Begins to change her face. `whenSeen` is called when her eyes are closed and the new shape is there.</summary>
    public static void Give(VimoRoleEntity her, ShapingRoleData shaping, ShapingCategory category, int index, Color skin, Action whenSeen)
    {
        var face = her.Object.GetOrAdd<NewFace>();
        // After a quick second tap the shape that was still swinging stays as well.
        if (face.time <= Swinging) shaping.Show(her, face.category, face.index);
        face.her = her;
        face.shaping = shaping;
        face.category = category;
        face.index = index;
        face.skin = skin;
        face.whenSeen = whenSeen;
        face.time = 0;
    }

    protected override void OnLateUpdate()
    {
        if (time > Swinging) return;
        time = Math.Min(time + Clock.Delta, Swinging);
        var open = time - Closing;
        var lids = open < 0 ? time / Closing : 1 - open / Opening;
        if (category != ShapingCategory.Skin && lids > 0) her.Animation.Player.SetShape?.Invoke("blink", 100 * MathF.Min(1, 1.7f * lids));
        if (open < 0) return;
        if (category == ShapingCategory.Skin) her.Dress.Skin = Color.Lerp(skin, ShapingRoleData.SkinColor(index), Math.Min(open / Flowing, 1));
        else if (whenSeen != null || ChoicePhotographs.StrengthOf(category) > 1) shaping.Show(her, category, index, Strength(open));
        whenSeen?.Invoke();
        whenSeen = null;
        if (time >= Swinging) time = float.MaxValue;
    }

    /// <summary>How strong the new shape is: at first as on its photograph on the shelf, then it swings until it looks natural.</summary>
    float Strength(float seconds)
    {
        if (time >= Swinging) return 1;
        var fades = MathF.Exp(-5 * seconds) * (1 - seconds / (Swinging - Closing));
        return 1 + (ChoicePhotographs.StrengthOf(category) - 1) * fades * MathF.Cos(seconds * MathF.Tau / 0.32f);
    }
}
