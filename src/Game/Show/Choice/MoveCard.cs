namespace Game;

/// The picture of a move on a card in the colour of its group; her photograph reaches a little over the rim.
public sealed class MoveCard : Component
{
    const float Rim = 5, Larger = 1.14f;

    /// First steps, advanced and pro, on every apparatus.
    static readonly Color[] groups = [Color.Hex("#E8478F"), Color.Hex("#2E8FD0"), Color.Hex("#E08A12")];

    public Image Face = null!;

    Image rim = null!, ground = null!;
    Color paint = Color.White;

    public static Color ColorOf(int group) => groups[group % groups.Length];

    public static SceneObject Build(float size)
    {
        var (ground, face) = (Kit.Picture("UI/rounded", size - 2 * Rim, size - 2 * Rim), Kit.Picture("UI/white", size, size));
        return Kit.Picture("UI/rounded", size, size).Add(ground, face).With<MoveCard>(card =>
        {
            card.rim = card.Get<Image>()!;
            card.ground = ground.Get<Image>()!;
            card.Face = face.Get<Image>()!;
        });
    }

    public void Show(GameSkillsData move, Sprite? picture)
    {
        // The full colour would swallow her leotard.
        paint = Color.Lerp(ColorOf(move.m_LockLevel), Color.White, 0.58f);
        Face.Sprite = picture;
        Face.KeepsAspect = true;
        Face.Rectangle.Size = new(rim.Rectangle.Width * Larger);
        Shade(1);
    }

    /// From black to the full colours. She herself never gets quite so dark.
    public void Shade(float light)
    {
        var (shade, softer) = (new Color(light, light, light), Color.Lerp(new(light, light, light), Color.White, 0.35f));
        (rim.Color, ground.Color, Face.Color) = (shade, paint * softer, softer);
    }
}
