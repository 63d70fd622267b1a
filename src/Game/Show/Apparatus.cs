using Game.Places;

namespace Game;

/// What she competes on. Another one needs three things: its moves (like `FloorMoves`), whoever shows them (like
/// `CoreLogicFloor`), and its fields here.
public sealed class Apparatus
{
    /// Where the hall stands for it.
    public required View View;

    /// The animator that knows its movements.
    public required string Movements;

    /// How many moves make a routine.
    public required int Places;
    public required IReadOnlyList<ContestMove> Moves;

    /// Adds to the scene whoever shows a routine on this apparatus.
    public required Func<SceneObject, ICoreLogic> Player;

    /// Remembers a mark if it is her best.
    public required Action<GameRecordStateModel, float> Keep;

    public static readonly Apparatus Floor = new()
    {
        View = View.Floor,
        Movements = "contest_floor_animator",
        Places = 3,
        Moves = FloorMoves.All,
        Player = scene => scene.Add<CoreLogicFloor>(),
        Keep = (record, mark) => record.ContestScoreFloor = Math.Max(record.ContestScoreFloor, mark),
    };
}
