using static Game.VimoMakeupCategory;

namespace Game;

/// <summary>A rival's record has make-up of every kind. All of it would hide her face, and in a small picture coloured lids look ill: she
/// wears only a little on lips and cheeks, and only the colours of a fresh face.</summary>
static class FreshFaces
{
    static readonly Dictionary<VimoMakeupCategory, int[]> becoming = new()
    {
        [Lipgloss] = [0, 3, 4, 5, 7, 9, 10],
        [Cheek] = [0, 2, 7],
    };

    public static List<GameCharacterMakeupData> Choose(List<GameCharacterMakeupData> all) =>
        [.. all.Where(one => becoming.TryGetValue(one.m_CurMakeupCategory, out var colors) && colors.Contains(one.m_Index))];
}
