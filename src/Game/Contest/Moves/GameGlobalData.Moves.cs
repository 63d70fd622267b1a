namespace Game;

// The moves of each apparatus. They are shared: nobody changes them.
public partial class GameGlobalData
{
    public readonly List<GameSkillsData> ContestFloorSkillItemList = FloorMoves.All;
    public readonly List<GameSkillsData> ContestUnevenBarsSkillItemList = BarsMoves.All;
    public readonly List<GameSkillsData> ContestBalanceBeamSkillItemList = BeamMoves.All;
    public readonly List<GameSkillsData> ContestVaultSkillItemList = VaultMoves.All;

    public List<GameSkillsData> MovesOf(ContestType type) => Apparatus.Of(type)?.Moves ?? [];
}
