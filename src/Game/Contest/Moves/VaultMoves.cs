using static Quorvel.VimoLockType;

namespace Game;

/// <summary>The four shots of a vault: what she does and what the springboard does in each.</summary>
public sealed class VaultAniData
{
    public readonly Dictionary<int, VXAnimationData> m_VaultAnis = [], m_VaultProAnis = [];
}

/// <summary>What she can show over the vault. Pictures and films have numbers of their own.</summary>
static class VaultMoves
{
    sealed record Row(int Index, string Icon, string Film, float Seconds, float Highlight, int Group, VimoLockType Lock) : MoveRow(Index, Icon, Highlight, Group, Lock);

    static readonly Row[] rows =
    [
        new(0, "vault/btn_vault_03", "vaulting03", 2.6666667f, 4.3f, 9,  Non),
        new(1, "vault/btn_vault_06", "vaulting06", 2.8333333f, 4.5f, 9,  RV),
        new(2, "vault/btn_vault_02", "vaulting02",       2.7f, 6.2f, 10, Non),
        new(3, "vault/btn_vault_01", "vaulting01", 2.8333333f, 5.6f, 10, RV),
        new(4, "vault/btn_vault_04", "vaulting04",       2.7f, 4.3f, 11, Non),
        new(5, "vault/btn_vault_05", "vaulting05", 2.8666666f, 6.7f, 11, Non),
    ];

    public static readonly List<GameSkillsData> All = [.. rows.Select(row => new GameSkillsData(row)
    {
        m_AniCameraPath = "CameraAnim/vault/camera@" + row.Film,
        m_AniTime = row.Seconds,
    })];

    /// <summary>By the move's number: the number in the names of its clips, and whether the third shot has one of its own.</summary>
    static readonly (string Number, bool OwnThird)[] clips = [("03", true), ("06", true), ("02", false), ("01", false), ("04", true), ("05", true)];

    public static string? Clip(int index) => Known(index) ? "vaulting_" + clips[index].Number : null;

    /// <summary>One camera for each shot.</summary>
    public static List<string>? Films(int index) => Known(index) ? [.. Enumerable.Range(1, 4).Select(shot => $"CameraAnim/vault/camera@vaulting{clips[index].Number}_{shot:00}")] : null;

    public static VaultAniData? Shots(int index)
    {
        if (!Known(index)) return null;
        var (number, ownThird) = clips[index];
        var shots = new VaultAniData();
        string[] endings = ["", "", ownThird ? "_02" : "", "_03"];
        for (var shot = 0; shot < endings.Length; shot++)
        {
            shots.m_VaultAnis[shot] = new("vaulting_" + number + endings[shot]);
            shots.m_VaultProAnis[shot] = new("pedal_" + number + endings[shot]);
        }
        return shots;
    }

    static bool Known(int index) => index >= 0 && index < clips.Length;

    /// <summary>A row for each place that she is about to win. A roll from 0 to 99 below the first number is a perfect landing, below the second one
    /// with one step, below the third one with several. Else she tumbles.</summary>
    static readonly int[][] landings = [[60, 85, 95], [30, 55, 80], [5, 15, 40]];

    /// <summary>She lands on her bottom.</summary>
    public const string Tumble = "tumble";

    public static string Quality(int place, int roll)
    {
        var limits = landings[Math.Clamp(place, 1, 3) - 1];
        return roll < limits[0] ? "perfect" : roll < limits[1] ? "onestep" : roll < limits[2] ? "multistep" : Tumble;
    }

    public static VXAnimationData Landing(int index, string quality) => new($"vaulting_land_{quality}_{(index is 0 or 1 or 3 ? "backward" : "forward")}");
}
