using Game;
using Tests.Ui;

namespace Tests.Contest;

/// From one step of a contest to the next, as fast as a child taps.
public sealed class StepTests : GameTest
{
    [Fact]
    public void She_is_there_again_when_her_hall_is()
    {
        VimoMainController.EnterScene(VimoSceneID.SummerBeach);
        Seconds(6);
        var steps = Get<ContestSteps>();
        steps.Happened(ContestEvent.HallReady);
        Seconds(0.2f);
        steps.Happened(ContestEvent.BackToHall);
        Seconds(1);
        Assert.Equal(ContestStep.DesignStage, Get<ContestData>().CurDanceStep);
        Assert.True(Scenes.FindPart<HappyAboutHall>() is { Object.ActiveInScene: true });
    }
}
