/*
 * Plays the post office from both ends. The story "friends" sets up a game server, starts a second
 * game with its own data folder and the same address, and then waits at each step until the
 * other's doing shows in its own models. PlayNextDoor is the friend's half: it waits for a
 * present, unpacks it, gives one back and exits with 0 once that is claimed, so the order of
 * giving in the two methods has to match. The story "post office" starts neither server nor friend
 * and plays in the scene gallery/friends instead.
 */
using Game;

namespace Robot;

/// <summary>Post, friends, a party and a team: two games, and a game server of their own.</summary>
static class FriendsPlay
{
    static T The<T>() where T : class => VimoRoot.GetInstance<T>();

    /// <summary>
    /// Hands player.Step to Patience as the thing to do between two looks at the condition, so the
    /// game runs on while she waits. No limit is passed, so the one that Patience sets applies.
    /// </summary>
    static void Until(Player player, string what, Func<bool> condition) => Patience.Until(condition, () => what, player.Step);

    /// <summary>Taps what is only there when the server has answered.</summary>
    static void TapAnswer(Player player, string name)
    {
        Until(player, $"{name} is there", () => Player.Find(name).Any());
        player.Tap(name);
    }

    /// <summary>
    /// True as well when there is no Pip in the scene at all; only one that flies counts against
    /// it.
    /// </summary>
    static bool PipRests => !Scenes.FindParts<Pip>().Any(pip => pip.Manner == PipManner.Flies);

    /// <summary>From a grown-up's yes through the town into the post office. A friend plays in a game of her own.</summary>
    [Story("friends")]
    static void Friends(Player player)
    {
        // What is declared with using is disposed in reverse order, so the friend started further
        // down goes first and the server outlives her.
        using var server = new GameServer();
        server.MoveIn();
        Game.Program.Connect(server.Address);
        player.WaitForScene("CoverPage", within: 10);
        player.Wait(1);
        player.Tap("Settings");
        player.Tap("GrownUps");
        player.Tap("AskAge");
        player.SayAge(14);
        // The post box hangs on this yes: it is awaited below, and once ServerToggle is tapped at
        // the end it has to be gone within two seconds.
        player.SayYesToServer(server);
        Town.IsOnHerOwn();
        player.GoToTheTown();
        Until(player, "the post box is there", () => Player.Find("PostBox").Any());
        player.Reach("PostBox");
        player.Wait(1.5f);
        player.Photograph("Pip's post box");

        // Her folder lies inside this game's data folder but is her own, so the two games don't
        // write over each other's saves.
        using var friend = TwoComputers.Start("friend", Path.Combine(Files.Data, "friend"), server.Address);
        player.Tap("PostBox");
        player.Wait(1);
        player.Photograph("no mail yet");
        player.Tap("Outside");
        player.WaitUntil("her trophies are there", () => Scenes.FindPart<AchievementsButtonView>() != null);
        Player.Expect(Scenes.FindPart<ShareButtonView>() == null && Scenes.FindPart<FacebookLoginButtonView>() == null && Scenes.FindPart<MultiplayerButtonView>() == null, "There is a card that nobody answers.");
        player.Photograph("outside");
        ExpectQuietTown(player);
        player.Tap("Friends");
        Until(player, "her friend is there", () => Player.Find("round_gift").Any());
        player.Wait(1);
        player.Photograph("a friend");
        player.Tap("round_gift");
        player.Wait(2);
        player.Tap("LeavePostOffice");
        // Also ends when the other game has exited, so that its end is told by the next line with
        // its output and not as a present that never came.
        Until(player, "her friend's present is there", () => The<RequestStateModel>().HasNewRequests || friend.HasExited);
        // ReadToEnd blocks until the other game closes its output, so it is asked only once that
        // has exited; a friend still playing would hold this game up here.
        Player.Expect(!friend.HasExited, $"The other game is over: {(friend.HasExited ? friend.StandardOutput.ReadToEnd() : "")}");
        player.Wait(1);
        player.Photograph("a letter waits");
        player.Tap("PostBox");
        Unpack(player);
        // PlayNextDoor ends only when its own present is claimed, which Unpack has just done.
        // Waiting for this before that would never end.
        Until(player, "her friend knows it", () => friend.HasExited);
        Player.Expect(friend.ExitCode == 0, $"The other game fails: {friend.StandardOutput.ReadToEnd()}");

        player.Tap("Party");
        TapAnswer(player, "Go");
        player.Tap("EventNamePopup/field");
        player.Type("Lily");
        player.Tap("JoinParty");
        Until(player, "she takes part", The<EventSystemService>().HaveCurrentEvents);
        // From here requests are answered with status 500, until Troubles gives null again. The
        // party is joined before, so that only the team page meets the cut line.
        server.Troubles = _ => new() { Status = 500, Says = "down" };
        player.Tap("Team");
        Until(player, "Pip is lost", () => Player.Find("AskAgain").Any());
        player.Wait(1);
        player.Photograph("the line is cut");
        server.Troubles = _ => null;
        // She has to be signed in anew before anybody answers.
        Patience.Until(() => Player.Find("JoinTeam").Any(), () => "there are teams", () =>
        {
            // AskAgain can come back after a tap while she isn't signed in yet, so it is tapped
            // whenever it shows and not just once. This action takes the place of the one Until
            // would pass, so it has to step the game itself.
            if (Player.Find("AskAgain").Any()) player.Tap("AskAgain");
            player.Step();
        });
        player.Wait(1);
        player.Tap("JoinTeam");
        Until(player, "she has a team", () => The<TeamStateModel>().PlayerHasATeam);
        Until(player, "the others are there", () => Player.Find("TeamPage/Face").Count() > 1);
        player.Wait(1);
        player.Photograph("in a team");
        player.Tap("LeavePostOffice");

        // A grown-up thinks better of it.
        player.Tap("Settings");
        player.Tap("GrownUps");
        player.Tap("ServerToggle");
        player.Tap("GrownUps/Popup_Close");
        player.Tap("SettingsModal/Popup_Close");
        player.WaitUntil("the post box is gone", () => !Player.Find("PostBox").Any(), within: 2);
        player.Reach("Contest");
    }

    /// <summary>What covers the town isn't called from below.</summary>
    static void ExpectQuietTown(Player player)
    {
        // Looks after every single frame for four seconds, because a house that swells only
        // briefly would slip past one look at the end. Any scale other than exactly one counts as
        // calling.
        for (var frame = 0; frame < 4 * Clock.FramesPerSecond; frame++)
        {
            player.Step();
            if (Scenes.FindParts<MapHouseButton>().Find(house => house.Object.LocalScale != Vector3.One) is { } house) throw new StuckException($"{house.Object.Name} calls below the post office.");
        }
    }

    /// <summary>
    /// Shared by both games. The post office has to be open at the letters already; the letter
    /// itself may still be on its way, as TapAnswer waits for it.
    /// </summary>
    static void Unpack(Player player)
    {
        TapAnswer(player, "Take");
        player.Wait(1.2f);
        player.Tap("Reward/Mask");
        // Reach only waits for the button, so the picture is taken while the present still lies
        // open; the tap after it closes the present.
        player.Reach("RewardNext");
        player.Photograph("her friend's heart is in it");
        player.Tap("RewardNext");
        player.Wait(2);
    }

    /// <summary>friend DATA SERVER: waits in her town for a present, unpacks it, gives one back and stays until that is unpacked too.</summary>
    public static int PlayNextDoor(string data, string server)
    {
        // Folder, server and permission are set before Prepare, so the game starts up with them.
        // The permission is given directly here, while the other game taps through the grown-ups'
        // page for it.
        Files.Data = data;
        Game.Program.Connect(server);
        QVPPrivacySettings.ServerAllowed = true;
        Game.Program.Prepare();
        var player = new Player();
        try
        {
            Until(player, "the title", () => Scenes.Active.Name == "CoverPage");
            Town.IsOnHerOwn();
            player.GoToTheTown();
            VimoGcGpgsService.instance.SetAgeGateAge(14);
            VimoGcGpgsService.instance.AuthenticateGcGpgs();
            Until(player, "a present has come", () => The<RequestStateModel>().HasNewRequests);
            player.Tap("PostBox");
            Unpack(player);
            player.Tap("Friends");
            TapAnswer(player, "round_gift");
            // A letter from herself with the status Claimed means that the other game has unpacked
            // it. She may not leave sooner: the other game takes an early exit for a failure.
            Until(player, "her own is unpacked", () => The<RequestStateModel>().GetAllSharedState().Any(letter => letter.sender == The<PlayerInfoService>().PlayerId && letter.status == RequestStatus.Claimed));
        }
        catch (StuckException stuck)
        {
            player.Say(stuck.Message);
            // The other game sees only this number and the output: 1 when she got stuck, and
            // further down 1 as well when the player has gathered errors on an otherwise finished
            // way.
            return 1;
        }
        Stage.TellQuit();
        return player.Errors.Count == 0 ? 0 : 1;
    }

    /// <summary>All kinds of letters, and how the office looks when it is full.</summary>
    [Story("post office")]
    static void Office(Player player)
    {
        Templates.RegisterAll(typeof(FriendsPlay).Assembly);
        Scenes.Load("gallery/friends");
        Until(player, "the post office is there", () => Player.Find("PostOffice").Any());
        player.Wait(1);
        player.Photograph("the post");
        TapAnswer(player, "Take");
        player.Wait(1.2f);
        player.Photograph("a present from a friend");
        player.Tap("Reward/Mask");
        player.Reach("RewardNext");
        player.Photograph("her friend's heart is in it");
        player.Tap("RewardNext");
        player.Wait(0.7f);
        player.Photograph("Pip takes it");
        player.Wait(1);
        player.Tap("Yes");
        player.Wait(1);

        player.Tap("Friends");
        player.Wait(1);
        TapAnswer(player, "round_gift");
        // Six pictures, 0.35 seconds apart, follow the flight for about two seconds.
        for (var i = 0; i < 6; i++)
        {
            player.Wait(0.35f);
            player.Photograph($"Pip carries it off {i}");
        }
        Until(player, "one present is on its way", () => VimoRoot.GetInstance<RequestStateModel>().GetAllSharedState().Count(letter => letter.sender == "1001") >= 1);

        player.Tap("Party");
        player.Wait(1);
        TapAnswer(player, "Go");
        player.Wait(1);
        player.Tap("JoinParty");
        Until(player, "she takes part", VimoRoot.GetInstance<EventSystemService>().HaveCurrentEvents);
        // Two waits, because taking part comes first and Pip may still be flying then; the party
        // is photographed only when he has landed.
        Until(player, "her place is known", () => PipRests);
        player.Wait(1.5f);
        player.Photograph("at the party");

        player.Tap("Team");
        Until(player, "there are teams", () => Player.Find("JoinTeam").Any());
        player.Wait(1);
        player.Tap("JoinTeam");
        Until(player, "she has a team", () => VimoRoot.GetInstance<TeamStateModel>().PlayerHasATeam);
        Until(player, "the others are there", () => Player.Find("TeamPage/Face").Count() > 1);
        player.Wait(1.5f);
        player.Photograph("in a team");
        player.Tap("Map");
        player.Wait(2);
        player.Photograph("friends over the town");
        player.Tap("LeavePostOffice");
        player.Wait(2);
    }
}
