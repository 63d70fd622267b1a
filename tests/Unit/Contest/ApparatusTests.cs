/*
 * Checks the tables that group the moves of each apparatus, and that the named part of an
 * apparatus visibly moves when its animation plays, in each of the four floor sets.
 */
using Game;
using Game.Places;
using Tests.Ui;

namespace Tests.Contest;

public sealed class ApparatusTests : GameTest
{
    [Fact]
    public void The_groups_of_moves_lie_in_their_apparatus_list_one_after_the_other()
    {
        // Three groups belong to each apparatus, and a group starts where the earlier ones end:
        // counts 5, 4, 4 give starts 0, 5, 9, then the next apparatus begins at 0 again.
        Assert.Equal([0, 5, 9, 0, 3, 6, 0, 3, 6, 0, 2, 4], ContestData.m_GYMLevelStartMoveIndex);
        Assert.Equal([5, 4, 4, 3, 3, 4, 3, 3, 4, 2, 2, 2], ContestData.m_GYMLevelLockMoveCount);
    }

    /// <summary>In each of the four floors that can be chosen.</summary>
    [Theory]
    [InlineData(ContestType.UnevenBars, "higher01", "high")]
    [InlineData(ContestType.UnevenBars, "lower01", "low")]
    [InlineData(ContestType.BalanceBeam, "short02", "beam")]
    [InlineData(ContestType.Vault, "pedal_01", "board")]
    public void It_gives_way_under_her(ContestType type, string movement, string part)
    {
        for (var set = 1; set <= 4; set++)
        {
            var pieces = new HallPieces(GymHall.Whole().Enter());
            pieces.Take(ContestCategory.Floor);
            pieces.Replace(ContestCategory.Floor, set);
            var apparatus = pieces.GetPropAnimator(type)!;
            var thing = apparatus.Object.Find(part)!;
            apparatus.Play("empty");
            Steps(1);
            // The pose at rest, taken after a step of "empty", against which the following 90
            // steps are compared.
            var (place, turn, size) = (thing.Position, thing.Rotation, thing.WorldScale);
            apparatus.Play(movement);
            var moved = false;
            for (var i = 0; i < 90; i++)
            {
                Steps(1);
                // A change of place, turn or size is enough. The dot product is taken without its
                // sign because a quaternion and its negative are the same rotation.
                moved |= Vector3.Distance(place, thing.Position) > 0.002f || MathF.Abs(Quaternion.Dot(turn, thing.Rotation)) < 0.99999f || Vector3.Distance(size, thing.WorldScale) > 0.002f;
            }
            Assert.True(moved, $"{part} of floor {set} stays stiff in {movement}.");
        }
    }
}
