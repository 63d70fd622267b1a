using Game.Places;

namespace Game;

/// <summary>All that tells one apparatus from the next.</summary>
public sealed record Apparatus(ContestType Type)
{
    /// <summary>What it is called, and its pictures on a button and among the pieces of the hall.</summary>
    public required string Name { get; init; }
    public required string Icon { get; init; }
    public required string Piece { get; init; }

    /// <summary>The timer for a rest of this apparatus. Nothing starts it yet.</summary>
    public GameXKRTimerID Rest { get; init; }

    // ------------------------------------------------------------------ the hall

    /// <summary>Where she performs, where she waits for her show, and how it is seen while the hall is furnished.</summary>
    public required View Place { get; init; }
    public required View Waiting { get; init; }
    public required View Furnishing { get; init; }

    /// <summary>What gives way under her: where it lies in its piece of the hall, and its movements.</summary>
    public (string Path, string Movements)? Prop { get; init; }

    /// <summary>The lights that follow her feet, and whether her steps are heard.</summary>
    public string FootLights { get; init; } = "";
    public bool HasSteps { get; init; }

    // ------------------------------------------------------------------ the moves

    public required List<GameSkillsData> Moves { get; init; }

    /// <summary>How many of these moves rivals show, from the first one on. The hardest are left to the player.</summary>
    public required int MovesOfRivals { get; init; }

    /// <summary>The gym levels that open its three groups of moves.</summary>
    public required List<int> Opens { get; init; }

    /// <summary>How many moves a routine has, by her gym level.</summary>
    public required Func<int, int> Places { get; init; }

    public required Func<GameSkillsData, VXAnimationData?> Clip { get; init; }
    public required Func<SceneObject, ICoreLogic> Player { get; init; }

    public static readonly Apparatus
        Floor = new(ContestType.Floor)
        {
            Name = "txt_event_floor",
            Icon = "floor_001",
            Piece = "sprite/stage/ico_stage",
            Place = View.Floor,
            Waiting = View.Floor,
            Furnishing = View.WholeFloor,
            FootLights = "DanceEffect/Foot_Effect",
            HasSteps = true,
            Moves = FloorMoves.All,
            MovesOfRivals = 8,
            Opens = [0, 1, 3],
            Places = _ => 3,
            Clip = move => FloorMoves.Clip(move.m_Index),
            Player = home => home.Add<CoreLogicFloor>(),
        },
        Bars = new(ContestType.UnevenBars)
        {
            Name = "txt_event_bars",
            Icon = "unevenbars_001",
            Piece = "sprite/stage/ico_unevenbars",
            Rest = GameXKRTimerID.ContestUnevenBars,
            Place = View.Bars,
            Waiting = View.Bars,
            Furnishing = View.FloorWithBars,
            Prop = ("unevenbar", "uneven_bars_prop_animator"),
            FootLights = "DanceEffect/Foot_Line_Effect",
            Moves = BarsMoves.All,
            MovesOfRivals = 5,
            Opens = [2, 4, 6],
            Places = level => Math.Clamp(level - 1, 2, 4),
            Clip = move => BarsMoves.Clip(move.UnevenBarAnimType),
            Player = home => home.Add<CoreLogicUnevenBars>(),
        },
        Beam = new(ContestType.BalanceBeam)
        {
            Name = "txt_event_balance",
            Icon = "balancebeam_001",
            Piece = "sprite/stage/ico_balancebars",
            Rest = GameXKRTimerID.ContestBalanceBeam,
            Place = View.Beam,
            Waiting = View.Beam,
            Furnishing = View.FloorWithBeam,
            Prop = ("BalanceParent/balance", "balance_beam_prop_animator"),
            FootLights = "DanceEffect/Foot_Line_Effect",
            HasSteps = true,
            Moves = BeamMoves.All,
            MovesOfRivals = 9,
            Opens = [5, 7, 9],
            Places = level => Math.Clamp(level - 4, 2, 4),
            Clip = move => BeamMoves.Clip(move.BalanceAnimType),
            Player = home => home.Add<CoreLogicBalanceBeam>(),
        },
        Vault = new(ContestType.Vault)
        {
            Name = "txt_event_vault",
            Icon = "vault_001",
            Piece = "sprite/stage/ico_vault",
            Rest = GameXKRTimerID.ContestValut,
            Place = View.Vault,
            Waiting = View.VaultAtRest,
            Furnishing = View.FloorWithVault,
            Prop = ("vaulting", "Contest_vault_prop_animator"),
            Moves = VaultMoves.All,
            MovesOfRivals = 6,
            Opens = [8, 10, 11],
            Places = _ => 1,
            Clip = move => VaultMoves.Clip(move.m_Index) is { } clip ? new(clip) : null,
            Player = home => home.Add<CoreLogicVault>(),
        };

    public static readonly IReadOnlyList<Apparatus> All = [Floor, Bars, Beam, Vault];

    /// <summary>The apparatus of that type. Null as long as she hasn't chosen one.</summary>
    public static Apparatus? Of(ContestType type) => All.FirstOrDefault(apparatus => apparatus.Type == type);
}
