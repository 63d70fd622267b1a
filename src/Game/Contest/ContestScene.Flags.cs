namespace Game;

/// Who competes here today: her country's flag hangs in the hall beside those of her two rivals.
public abstract partial class ContestScene
{
    /// The rivals' flags.
    protected readonly string[] m_CountryName = new string[2];

    void HangFlags()
    {
        ChooseRivals();
        var hung = new List<int>();
        foreach (var flag in hall.Subtree().Where(thing => thing.Name == "flag_001"))
        {
            if (flag.Get<Flag>() is { } wave) wave.Speed *= Chance.Range(0.5f, 1.2f);
            var whose = Chance.Happens(0.5f) ? 2 : Chance.Index(2);
            // Rather than two alike side by side the flag of another country stays, which hung there before.
            if (hung.Count % 5 > 0 && hung[^1] == whose || hung.Count >= 5 && hung[^5] == whose) whose = -1;
            hung.Add(whose);
            if (whose == 2) flag.Add<FlagControl>();
            else if (whose >= 0 && flag.Get<MeshRenderer>() is { Material: { } cloth }) cloth.MainTexture = Resources.Load<Picture>(m_CountryName[whose]);
        }
    }
}
