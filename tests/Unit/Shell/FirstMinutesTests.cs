using Game;
using Tests.Ui;

namespace Tests.Shell;

/// Whatever she has chosen isn't asked again, and no key leads out of the game.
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
        Scenes.FindPart<RoleSelectedPopup>()!.Object.Find("character4")!.Get<VimoUINormalButton>()!.OnButtonClick();
        Seconds(5);
        Assert.Equal((GameRoleID.Mary, nameof(SelectCountryPopup), false), (Game.GetRoleId, Popup, Record.firstChooseCharater));

        Restart();
        Enter();
        Assert.Equal((GameRoleID.Mary, nameof(SelectCountryPopup)), (Game.GetRoleId, Popup));
        for (var i = 0; i < 40 && Scenes.Active.Name != "Map"; i++)
        {
            PressBack();
            Seconds(1);
        }
        Assert.Equal(("Map", true, false), (Scenes.Active.Name, Record.HasKey(GameCoverSceneManage.IntroEnterKey), Stage.QuitWanted));
        Assert.Equal((7, "Flags/" + GameCountryTool.Instance.GetCountrySimpleName()), (Game.curRoleInfos.skincolor, Record.CountryIconName));
    }

    [Fact]
    public void Seeing_it_again_leaves_her_as_she_is()
    {
        (Record.firstChooseCharater, Record.FirstChooseCountry) = (false, false);
        (Game.curRoleInfos.name, Game.curRoleInfos.eyeball) = ("Mia", 9);
        Enter();
        Assert.Equal(("", "Mia", 9), (Popup, Game.curRoleInfos.name, Game.curRoleInfos.eyeball));
    }
}
