using static Game.VimoMakeupCategory;

namespace Game;

/// A rival's record has something of every kind. All of it at once would hide her, so she wears what goes together; the
/// same girl always the same.
static class FestiveFaces
{
    static readonly VimoMakeupCategory[][] together =
    [
        [Eyelash, Lipgloss, Cheek],
        [Eyelash, Lipgloss, Cheek, Eyeshadow],
        [Eyelash, Lipgloss, Painting],
        [Eyelash, Lipstick, Cheek, Eyeline],
        [Eyelash, Lipgloss, Grease],
    ];

    public static List<GameCharacterMakeupData> Choose(List<GameCharacterMakeupData> all)
    {
        var worn = together[all.Sum(one => one.m_Index) % together.Length];
        return [.. all.Where(one => worn.Contains(one.m_CurMakeupCategory))];
    }
}
