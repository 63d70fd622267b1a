namespace Game;

// Makes up a rival's show by chance: her moves, her hall, and the effects.
public partial class GameGlobalData
{
    const int RivalsMoves = 4;

    /// <summary>In thirtieths of a second: the first effect, the end of them, and the least and the most that lies between two.</summary>
    const int FirstEffect = 5, LastEffect = 450, LeastPause = 11, LongestPause = 60;

    static readonly ContestCategory[]
        hallPieces = [ContestCategory.Wall, ContestCategory.Floor, ContestCategory.Roof, ContestCategory.Decorate, ContestCategory.Music],
        effects    = [ContestCategory.SceneEffect, ContestCategory.SceneLight, ContestCategory.BodyEffect, ContestCategory.Interactive];

    public static GameSceneVideoData RandomSceneData(ContestType apparatus) => new()
    {
        m_CurDanceStageData = GetRandomStageData(apparatus),
        m_CurPlayerEffectData = GetRandomEffectList(),
        m_CurPlayerSkillData = GetRandomAnimData(apparatus),
    };

    static string[] GetRandomStageData(ContestType apparatus) => [.. hallPieces.Select(piece => piece.GetItemScenePrefabsName(AnyOf(piece), apparatus))];

    /// <summary>The number of any thing of that kind, by chance. They are counted from 1.</summary>
    static int AnyOf(ContestCategory category) => Chance.Range(1, category.GetCount() + 1);

    public static List<GameSceneEffectData> GetRandomEffectList()
    {
        var list = new List<GameSceneEffectData>();
        for (var time = FirstEffect; time < LastEffect; time += Chance.Range(LeastPause, LongestPause + 1))
        {
            var category = effects[Chance.Index(effects.Length)];
            list.Add(new() { m_Time = time, m_EffectCategory = category, m_Index = AnyOf(category) });
        }
        return list;
    }

    /// <summary>The same move may come twice. The hardest ones are left to her.</summary>
    public static List<GameSkillsData> GetRandomAnimData(ContestType apparatus) => Apparatus.Of(apparatus) is not { } known ? []
        : [.. Enumerable.Range(0, RivalsMoves).Select(_ => known.Moves[Chance.Index(known.MovesOfRivals)])];
}
