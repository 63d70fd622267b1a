/*
 * Chooses what a postcard says and which little picture proves it. Next finds the place of the
 * film, the beach or else its contest, and lets Turns pick from that place's cards in known. Words
 * and Title are text keys, not finished sentences.
 */
namespace Game;

/// <summary>The little moving pictures that show a postcard's words to whoever can't read.</summary>
public enum CardProof
{
    /// <summary>
    /// One row for each place, as in known. A new member also needs an arm in CardProofView.Build,
    /// or it shows the countdown.
    /// </summary>
    Curl, Bus, Springs,
    Blink, Springboard, Buses,
    Bend, Door, Powder,
    Four, Gaze, CountDown, Palm,
    Sand, Flamingos, Starfish,
}

/// <summary>What is on a postcard. All of it is true.</summary>
public sealed record CardWords(string Words, CardProof Proof)
{
    const string Beach = "Beach";

    /// <summary>
    /// Contest keys must equal ContestType.ToString(), by which Next looks them up. Floor must
    /// stay, as it is the fallback.
    /// </summary>
    static readonly Dictionary<string, CardWords[]> known = new()
    {
        [nameof(ContestType.Floor)] =
        [
            new("txt_card_curl",        CardProof.Curl),
            new("txt_card_bus",         CardProof.Bus),
            new("txt_card_floor",       CardProof.Springs),
        ],
        [nameof(ContestType.Vault)] =
        [
            new("txt_card_blink",       CardProof.Blink),
            new("txt_card_springboard", CardProof.Springboard),
            new("txt_card_vault",       CardProof.Buses),
        ],
        [nameof(ContestType.UnevenBars)] =
        [
            new("txt_card_bend",        CardProof.Bend),
            new("txt_card_door",        CardProof.Door),
            new("txt_card_bars",        CardProof.Powder),
        ],
        [nameof(ContestType.BalanceBeam)] =
        [
            new("txt_card_four",        CardProof.Four),
            new("txt_card_gaze",        CardProof.Gaze),
            new("txt_card_one_leg",     CardProof.CountDown),
            new("txt_card_beam",        CardProof.Palm),
        ],
        [Beach] =
        [
            new("txt_card_sand",        CardProof.Sand),
            new("txt_card_flamingo",    CardProof.Flamingos),
            new("txt_card_starfish",    CardProof.Starfish),
        ],
    };

    public string Title => Proof == CardProof.CountDown ? "txt_card_you_too" : "txt_card_know";

    public static CardWords Next(GameVideoData film)
    {
        // The beach goes before the contest type. Without scene data the contest type decides.
        var place = film.m_CurSceneData?.m_IsSummerBeach == true ? Beach : film.ContestType.ToString();
        // A place without cards borrows those of the floor, but under its own Turns key.
        return Turns.Next($"Postcard_{place}", known.GetValueOrDefault(place) ?? known[nameof(ContestType.Floor)]);
    }
}
