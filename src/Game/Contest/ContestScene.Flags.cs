namespace Game;

/// Who competes here today: her country's flag hangs in the hall beside those of her two rivals.
public abstract partial class ContestScene
{
    /// The rivals' flags.
    protected readonly string[] m_CountryName = new string[2];

    void HangFlags()
    {
        ChooseRivals();
        foreach (var flag in hall.Subtree().Where(thing => thing.Name == "flag_001"))
        {
            if (flag.Get<Flag>() is { } wave) wave.Speed *= Chance.Range(0.5f, 1.2f);
            if (Chance.Happens(0.5f)) flag.Add<FlagControl>();
            else if (flag.Get<MeshRenderer>() is { Material: { } cloth }) cloth.MainTexture = Resources.Load<Picture>(m_CountryName[Chance.Index(2)]);
        }
    }
}
