namespace Game;

/// <summary>The picture of a move on a card in the colour of its group; her photograph reaches a little over the rim.</summary>
public sealed class MoveCard : Component
{
    const float Rim = 5;

    /// <summary>How much larger than the card her photograph is.</summary>
    public const float Larger = 1.14f;

    /// <summary>How much paler than its group's colour the card is: the full colour would swallow her leotard.</summary>
    const float Whiter = 0.58f;

    /// <summary>The colours of the three groups of moves that every apparatus has: first steps, advanced and pro.</summary>
    static readonly Color[] groups = [Color.Hex("#E8478F"), Color.Hex("#2E8FD0"), Color.Hex("#E08A12")];

    public Image Face = null!;

    Image rim = null!, ground = null!;
    Color color = Color.White;
    float light = 1;

    public static Color ColorOf(int group) => groups[group % groups.Length];

    public static SceneObject Build(float size) => Kit.Picture("UI/rounded", size, size).With<MoveCard>(card => card.Object.Is(out card.rim).Add(
        Kit.Picture("UI/rounded", size - 2 * Rim, size - 2 * Rim).Is(out card.ground),
        Kit.Picture("UI/white", size, size).Is(out card.Face)));

    public void Show(GameSkillsData move, Sprite? picture)
    {
        color = ColorOf(move.m_LockLevel);
        Face.Sprite = picture;
        Face.KeepsAspect = true;
        Face.Rectangle.Size = new(rim.Rectangle.Width * Larger);
        Shade(light);
    }

    /// <summary>From grey to the full colours. A grey card has no rim, and lies in its tray like a print.</summary>
    public void Shade(float light)
    {
        this.light = light;
        rim.Color = new(light, light, light);
        ground.Color = Color.Lerp(color, Color.White, Whiter * light);
        ground.Rectangle.Size = rim.Rectangle.Size - new Vector2(2 * Rim * Math.Max(0, 2 * light - 1));
        Face.Alpha = light;
    }
}
