using Game.Places;

namespace Game;

/// What she competes on.
public sealed class Apparatus
{
    /// Where the hall stands for it.
    public required View View;
    public required string Movements;

    /// So many moves make a routine.
    public required int Places;
    public required IReadOnlyList<FloorMove> Moves;

    /// Adds the one who shows a routine on it to the scene.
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
