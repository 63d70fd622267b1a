namespace Game;

/// What proves a postcard's words to whoever can't read.
public enum CardProof { Springs, Palm, Powder, Buses, CountDown }

/// What is on a postcard. All of it is true.
public sealed record CardWords(string Title, string Words, CardProof Proof)
{
    static readonly CardWords oneLeg = new("txt_card_you_too", "txt_card_one_leg", CardProof.CountDown);

    static readonly Dictionary<ContestType, CardWords> known = new()
    {
        [ContestType.Floor]       = new("txt_card_know", "txt_card_floor", CardProof.Springs),
        [ContestType.BalanceBeam] = new("txt_card_know", "txt_card_beam",  CardProof.Palm),
        [ContestType.UnevenBars]  = new("txt_card_know", "txt_card_bars",  CardProof.Powder),
        [ContestType.Vault]       = new("txt_card_know", "txt_card_vault", CardProof.Buses),
    };

    const string Last = "PostcardWords";

    /// Never the same twice running, even with a new start between. There are no springs under the beach; whoever danced there
    /// hears of the beam.
    public static CardWords Next(GameVideoData film)
    {
        var onBeach = film.m_CurSceneData?.m_IsSummerBeach == true;
        var about = onBeach && film.ContestType == ContestType.Floor ? ContestType.BalanceBeam : film.ContestType;
        var next = known.GetValueOrDefault(about, oneLeg);
        if (next.Words == QVPlayerPrefs.GetValue(Last, "")) next = oneLeg;
        QVPlayerPrefs.SetValue(Last, next.Words);
        return next;
    }
}
