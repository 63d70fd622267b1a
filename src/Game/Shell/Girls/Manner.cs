namespace Game;

/// <summary>How she takes what she has won.</summary>
public enum Catches { Hugs, ThrowsItUp, OnOneHand, NearlyDropsIt }

/// <summary>What is her own about each of the four girls: how she takes her star, how she thanks for it, and what she does while nobody does
/// anything. Movements differ from room to room, she is the same.</summary>
public sealed record Manner(Catches Catches, VXAnimationData[] Thanks, VXAnimationData[] Waits)
{
    static readonly VXAnimationData
        waves = new("du_pose01", "voice/player@du_pose01"), turns = new("du_pose02", "voice/player@du_pose02"), leaps = new("du_pose03", "voice/player@du_pose03"),
        greets = new("gym_hello"), balances = new("gym_balance_start"), cheers = new("gym_win", "voice/player@salon_win"), laughs = new("gym_done", "voice/player@salon_smile"), looksDown = new("salon_look");

    static VXAnimationData Heard(string movement) => new(movement, $"voice/player@{movement}");

    //                                    standing in a chair                in bed                  from nearby                waits
    static readonly Manner
        ava  = new(Catches.Hugs,          [waves,  Heard("salon_smile"),     new("clinic_smile"),    Heard("face_hi")],        [greets, waves]),
        mary = new(Catches.ThrowsItUp,    [cheers, Heard("salon_win"),       Heard("clinic_win"),    Heard("face_happylook")], [leaps, greets]),
        judi = new(Catches.OnOneHand,     [turns,  Heard("salon_mirror_01"), new("clinic_smile"),    Heard("face_nod")],       [balances, turns]),
        cate = new(Catches.NearlyDropsIt, [laughs, Heard("salon_smile"),     Heard("clinic_win"),    Heard("face_sing")],      [laughs, looksDown]);

    public static Manner Of(GameRoleID girl) => girl switch
    {
        GameRoleID.Mary => mary,
        GameRoleID.Judi => judi,
        GameRoleID.Cate => cate,
        _               => ava,
    };
}
