namespace Game;

// Who competes here today: her country's flag hangs in the hall beside those of her two rivals.
public abstract partial class ContestScene
{
    /// <summary>The rivals' flags.</summary>
    protected string[] m_CountryName = [];

    void HangFlags()
    {
        const int hers = 2, anothers = -1, eachRow = 5;
        rivals = Opponents.ForPodium(recordStateModel.CountryIconName);
        m_CountryName = [.. rivals.Select(Rivals.Instance.FlagOf)];
        var hung = new List<int>();
        foreach (var flag in hall.Subtree().Where(thing => thing.Name == "flag_001"))
        {
            if (flag.Get<Flag>() is { } wave) wave.Speed *= Chance.Range(0.5f, 1.2f);
            var whose = Chance.Happens(0.5f) ? hers : Chance.Index(m_CountryName.Length);
            var beside = hung.Count % eachRow > 0 && hung[^1] == whose;
            var above = hung.Count >= eachRow && hung[^eachRow] == whose;
            // Rather than two alike side by side the flag of another country stays, which hung there before.
            if (beside || above) whose = anothers;
            hung.Add(whose);
            if (whose == hers) flag.Add<FlagControl>();
            else if (whose != anothers && flag.Get<MeshRenderer>() is { Material: { } cloth }) cloth.MainTexture = ResourceManager.Load<Picture>(m_CountryName[whose]);
        }
    }
}
