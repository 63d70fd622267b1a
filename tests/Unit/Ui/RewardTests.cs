/*
 * Checks that a reward is stored at once, is then shown on a root of its own until "RewardNext" is
 * tapped, and outlives whoever gave it. Reward.Give is a routine: the tests start it on a scene
 * object, let time pass, find the root through Stage and tap, after which the root goes and a
 * waiting caller carries on.
 */
using Game;

namespace Tests.Ui;

public sealed class RewardTests : GameTest
{
    static SceneObject? Stage => Scenes.AllRoots().FirstOrDefault(root => root is { Name: "Reward", Destroyed: false });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_is_won_is_hers_before_it_is_seen_and_waits_for_no_finger(bool packed)
    {
        var stored = 0;
        var over = false;
        var shelf = Kit.Picture("UI/coin").At(300, 0).Enter(Ui);
        shelf.Add<GoesAfterwards>(asked => asked.Seconds = 60).StartRoutine(Ask());
        // No step has been made since the routine started, so the storing cannot depend on
        // anything shown.
        Assert.Equal(1, stored);
        Assert.NotNull(Stage);

        // The present opens by itself; all that was won is counted.
        Seconds(packed ? 12 : 7);
        // CoinsBefore 5 and Coins 30 make 35; the stars are not part of this number.
        Assert.Equal("35", Stage!.Find("panel_dark")!.GetBelow<Text>()!.Content);
        Assert.False(over);
        Tap(Stage.Find("RewardNext")!);
        Seconds(1.2f);
        Assert.True(over);
        Assert.Null(Stage);
        Assert.Equal(1, stored);
        Assert.Empty(Errors);

        IEnumerator Ask()
        {
            yield return Reward.Give(new()
            {
                Store = () => stored++,
                Packed = packed,
                Stars = 3,
                Coins = 30,
                CoinsBefore = 5,
                Home = shelf,
            });
            over = true;
        }
    }

    [Fact]
    public void A_reward_goes_on_when_whoever_gave_it_is_gone()
    {
        var giver = new SceneObject("Giver").Enter(Ui);
        giver.Add<GoesAfterwards>(asked => asked.Seconds = 60).StartRoutine(Reward.Give(new() { Store = () => { } }));
        giver.Destroy();
        Seconds(3);
        Tap(Stage!.Find("RewardNext")!);
        Seconds(1);
        Assert.Null(Stage);
        Assert.Empty(Errors);
    }
}
