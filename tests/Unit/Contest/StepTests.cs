using Game;
using Tests.Ui;

namespace Tests.Contest;

/// <summary>From one step of a contest to the next, as fast as a child taps.</summary>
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

    /// <summary>On the beach her hall is there as soon as the curtain opens.</summary>
    [Fact]
    public void The_publisher_hears_that_she_has_come_before_she_furnishes_the_beach()
    {
        string[] milestones = ["Gymnasium_entered_second", "Gymnasium_design_start_second"];
        var told = new List<string>();
        Log.Written += (_, line) => told.AddRange(milestones.Where(line.Contains));
        Get<GameRecordStateModel>().ShowCompleteTimes = 1;
        VimoMainController.EnterScene(VimoSceneID.SummerBeach);
        Seconds(6);
        Assert.Equal(milestones, told);
    }

    /// <summary>She is the same girl in every contest, and would carry an arm more for each coach.</summary>
    [Fact]
    public void Her_coach_leaves_nothing_on_her()
    {
        VimoRoleEntity Bring(string name) => Get<VimoRoleControl>().CreateTempRole("Ava", name, Ui, recordDress: false)!;
        var (her, coach) = (Bring("her"), Bring("coach"));
        ArmRound.Of(coach, her);
        Steps(2);
        Assert.NotNull(her.Object.Get<Reach>());
        coach.Object.Destroy();
        Steps(2);
        Assert.Null(her.Object.Get<Reach>());
    }

    /// <summary>Where nothing has to be shown in the break, her next words come within the same moment. Each time her button still grows.</summary>
    [Fact]
    public void A_judge_who_speaks_twice_can_be_answered_twice()
    {
        VimoMainController.EnterScene(VimoSceneID.SummerBeach);
        Seconds(6);
        var judge = Scenes.FindPart<GameTalkControl>()!;
        var heard = 0;
        Get<GameTalkDialogCloseSignal>().AddListener(_ =>
        {
            if (heard++ == 0) judge.ShowTalk("And now a rival.", DanceDialogType.DanceDialogCommercialBreak);
        });
        judge.ShowTalk("A break.", DanceDialogType.DanceDialogCommercialBreak);
        Seconds(0.8f);
        for (var i = 0; i < 2; i++)
        {
            judge.Object.GetAll<VimoUINormalButton>().First().OnButtonClick();
            Seconds(1.9f);
        }
        Assert.Equal(2, heard);
    }
}
