/*
 * Plays the opening from the Intro scene on: choosing a girl, choosing a country, leaving halfway
 * and coming back. Enter opens the Intro and gives it six seconds, after which Popup tells what
 * she is being asked. The two flags in Record are true as long as a choice is still open, and Game
 * holds the girl herself. Tests either play up to a state or set it there directly, and some then
 * use Restart to see what has been kept.
 */
using Game;
using Tests.Ui;

namespace Tests.Shell;

/// <summary>Whatever she has chosen isn't asked again, and no key leads out of the game.</summary>
public sealed class FirstMinutesTests : GameTest
{
    static GameRecordStateModel Record => Get<GameRecordStateModel>();
    static GameGlobalData Game => Get<GameGlobalData>();

    void Enter()
    {
        VimoMainController.EnterScene(VimoSceneID.Intro);
        Seconds(6);
    }

    static string Popup => VimoMainController.Instance.popManager.ModalName;

    [Fact]
    public void The_back_key_goes_on_and_a_break_loses_nothing()
    {
        Enter();
        Assert.Equal(("RoleSelectedPopup", true), (Popup, Record.firstChooseCharater));
        Scenes.FindPart<RoleSelectedPopup>()!.Object.Find("character2")!.Get<VimoUINormalButton>()!.OnButtonClick();
        // Follows the first click without a step between, as from two quick fingers. Only one girl
        // may come of it, and she has to be the same after the restart.
        Scenes.FindPart<RoleSelectedPopup>()!.Object.Find("character4")!.Get<VimoUINormalButton>()!.OnButtonClick();
        Seconds(5);
        Assert.Equal((GameRoleID.Mary, nameof(SelectCountryPopup), false), (Game.GetRoleId, Popup, Record.firstChooseCharater));

        Restart();
        Enter();
        Assert.Equal((GameRoleID.Mary, nameof(SelectCountryPopup)), (Game.GetRoleId, Popup));
        // Forty presses are the limit, so an opening that hangs ends in the failed check below and
        // not in an endless loop.
        for (var i = 0; i < 40 && Scenes.Active.Name != "Map"; i++)
        {
            PressBack();
            Seconds(1);
        }
        Assert.Equal(("Map", true, false), (Scenes.Active.Name, Record.HasKey(GameCoverSceneManage.IntroEnterKey), Stage.QuitWanted));
        // She never pressed a button for a country, so going on by the back key has to leave her
        // with the one found for the computer.
        Assert.Equal((7, "Flags/" + GameCountryTool.Instance.GetCountrySimpleName()), (Game.curRoleInfos.skincolor, Record.CountryIconName));
    }

    /// <summary>The first time by the back key, for the red cross is only there from the second time on.</summary>
    [Fact]
    public void Who_closes_the_choice_comes_back_to_the_title_and_is_asked_again()
    {
        Enter();
        PressBack();
        Seconds(6);
        Assert.Equal(("CoverPage", "", true), (Scenes.Active.Name, Popup, Record.firstChooseCharater));
        Enter();
        Tap(Scenes.Find("Popup_Close")!);
        Seconds(6);
        Assert.Equal(("CoverPage", "", true, false), (Scenes.Active.Name, Popup, Record.firstChooseCharater, Stage.QuitWanted));
    }

    /// <summary>She aims at what she saw half a second ago: by mouse from where it was, or by a finger that nobody sees coming.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void No_girl_moves_aside_from_a_hand_that_reaches_for_her(bool byMouse)
    {
        // The height is a share of the window's, like the places across it; late is the half
        // second between seeing and touching.
        const float height = 0.55f, late = 0.5f;
        Enter();
        string? At(float place) => HitTest.At(new Vector2(place, height) * Window.Size)?.Object.Name;
        for (var from = 0.02f; from < 1; from += 0.16f)
            for (var to = 0.02f; to < 1; to += 0.06f)
            {
                Input.Move(new Vector2(from, height) * Window.Size);
                // Each pair waits for another length of time, from about 1.04 to 2.96 seconds, so
                // that the girls are met at many moments of their movement.
                Seconds(1 + from + to);
                var meant = At(to);
                // The mouse crosses in sixteen moves, one in each step. For a finger the loop is
                // skipped, and the pointer stays at the starting place.
                for (var step = 0; byMouse && step <= 15; step++)
                {
                    Input.Move(new Vector2(float.Lerp(from, to, step / 15f), height) * Window.Size);
                    Steps(1);
                }
                Seconds(late);
                // The places stand on both sides only so that a failure tells which pair it was.
                // Where nobody stands, the name is null and has to stay so.
                Assert.Equal((from, to, meant), (from, to, At(to)));
            }
    }

    [Fact]
    public void Seeing_it_again_leaves_her_as_she_is()
    {
        (Record.firstChooseCharater, Record.FirstChooseCountry) = (false, false);
        (Game.curRoleInfos.name, Game.curRoleInfos.eyeball) = ("Mia", 9);
        // Both choices count as made, so no popup may open, and the name and the eyes set above
        // have to come through the scene untouched.
        Enter();
        Assert.Equal(("", "Mia", 9), (Popup, Game.curRoleInfos.name, Game.curRoleInfos.eyeball));
    }

    /// <summary>The first versions noted neither that she had seen the beginning nor that she had chosen.</summary>
    [Theory]
    [InlineData("tomap", "Map")]
    [InlineData("Intro", "Intro")]
    public void Whoever_has_given_a_show_keeps_her_girl(string button, string scene)
    {
        (Record.ShowCompleteTimes, Game.curRoleInfos.name) = (1, "Mia");
        // Neither of the two flags is set here, so the one finished show has to be enough to tell
        // that she has a girl.
        VimoMainController.EnterScene(VimoSceneID.CoverPage);
        Seconds(6);
        Tap(Scenes.Find(button)!);
        Seconds(6);
        Assert.Equal((scene, "Mia", false), (Scenes.Active.Name, Game.curRoleInfos.name, Popup == "RoleSelectedPopup"));
    }

    [Fact]
    public void Who_left_while_they_talked_comes_back_to_their_talk()
    {
        (Record.firstChooseCharater, Record.FirstChooseCountry) = (false, false);
        // The whole beginning takes 12 to 20 seconds until they talk; after a break it is cut to
        // between 2 and 7.
        Assert.InRange(UntilTheyTalk(), 12, 20);
        Restart();
        Assert.InRange(UntilTheyTalk(), 2, 7);
        // Whoever wants to see it all again does.
        Record.SetData(GameCoverSceneManage.IntroEnterKey, true);
        Restart();
        Assert.InRange(UntilTheyTalk(), 12, 20);

        static float UntilTheyTalk()
        {
            VimoMainController.EnterScene(VimoSceneID.Intro);
            var seconds = 0f;
            // Looks every half second and gives up at 30, which lies outside both expected ranges
            // and so fails the test.
            for (; seconds < 30 && !Scenes.FindParts<VimoStoryDialogItemControl>().Any(); seconds += 0.5f) Seconds(0.5f);
            return seconds;
        }
    }
}
