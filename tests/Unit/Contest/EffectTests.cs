/*
 * Creates the effects of four categories on three apparatus beside a girl who stands away from the
 * origin, then waits until each has destroyed itself. An effect that failed to follow her would
 * show at the wrong place.
 */
using Game;
using Tests.Ui;

namespace Tests.Contest;

/// <summary>What a child can add to a show while it runs.</summary>
public sealed class EffectTests : GameTest
{
    /// <summary>All that the panel offers exists, comes where she is, and is gone after its time.</summary>
    [Theory]
    [InlineData(ContestType.Floor)]
    [InlineData(ContestType.UnevenBars)]
    [InlineData(ContestType.BalanceBeam)]
    public void Every_effect_comes_and_goes(ContestType apparatus)
    {
        var place = new SceneObject("place").Enter();
        var girl = NewGirl(place: place);
        girl.Object.LocalPosition = new(3, 0, 2);
        foreach (var category in (ContestCategory[])[ContestCategory.BodyEffect, ContestCategory.SceneEffect, ContestCategory.SceneLight, ContestCategory.Interactive])
            for (var number = 1; number <= category.GetCount(); number++)
            {
                // Numbers start at 1 and the count itself is included; the apparatus also has a
                // say in the prefab's name.
                var name = category.GetItemScenePrefabsName(number, apparatus);
                var effect = VimoLoad.Instantiate(name, place);
                Assert.True(effect != null, name);
                var control = effect!.Get<ContestEffect>()!;
                if (control.flowCharacter) control.Follower = girl.Object;
                Steps(3);
                // Measured on the ground plane against her x and z, 3 and 2, so height doesn't
                // matter.
                foreach (var thing in control.flowerObject) Assert.InRange(Vector2.Distance(new(3, 2), new(thing.Position.X, thing.Position.Z)), 0, 1);
                // The effect's own life time plus two seconds of grace, turned into steps.
                Steps((int)((control.LiftTime + 2) * Clock.FramesPerSecond));
                Assert.True(effect.Destroyed, name);
            }
    }
}
