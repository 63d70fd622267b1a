/*
 * Plays the game's side matters through its own screens: the grown-ups' page, achievements, the
 * first contest, the question for her name, the way to the gym and the rating. A Story attribute
 * names a play and, with After, the play whose end it starts from, so what one leaves open the
 * next one finds. Plays move by Tap, Reach and Wait, and where playing would take long they write
 * straight into the game's data, such as FlowStep or ShowCompleteTimes. The public extension
 * methods on Player are steps that expect their own page to be open already.
 */
using Game;

namespace Robot;

/// <summary>What the game says to grown-ups, and what she has achieved.</summary>
static class Outside
{
    [Story("for grown-ups", After = "first start")]
    static void ForGrownUps(Player player)
    {
        player.WaitForScene("CoverPage", within: 10);
        player.Tap("Settings");
        player.Reach("GrownUps");
        player.Wait(0.5f);
        player.Photograph("settings");
        player.Tap("GrownUps");
        player.Reach("AskAge");
        player.Wait(0.5f);
        player.Photograph("for grown-ups");

        // Who doesn't want to say it may skip it, and have it forgotten.
        player.Tap("AskAge");
        player.Reach("age_skip");
        player.Wait(0.5f);
        player.Photograph("how old are you");
        player.Tap("age_skip");
        player.Reach("AskCards");
        player.Wait(0.5f);
        player.Photograph("the age is known");
        player.Tap("AskCards");
        player.Reach("ConsentAccept");
        player.Wait(0.5f);
        player.Photograph("postcards");
        player.Tap("ConsentAccept");
        player.Tap("GrownUps/PrivacySettings");
        player.Reach("ConsentToggle");
        player.Wait(0.5f);
        player.Photograph("a switch for cards");
        // Consent was accepted above, so this tap turns it off again. The wait below then reads
        // the setting itself, not the look of the switch.
        player.Tap("ConsentToggle");
        player.WaitUntil("no more cards", () => QVPPrivacySettings.CustomConsentGetConsent() == QVPPrivacySettings.ConsentType.NPA, within: 1);
        player.Tap("ForgetMe");
        player.Wait(0.3f);
        player.Photograph("forget it");
        // Cancelled once and then confirmed, so both answers to the question are used. ForgetMe
        // must still be there after the cancel, or the next tap finds nothing.
        player.Tap("CancelForget");
        player.Tap("ForgetMe");
        player.Tap("ConfirmForget");
        player.Tap("ConsentForms_PrivacySettings/Popup_Close");

        player.Tap("AskAge");
        player.Tap("AgeGateUp");
        player.Wait(0.7f);
        player.Photograph("seven candles");
        player.Tap("Content/cake");
        var wheel = player.Reach("AgeWheel");
        // Reach gives the place of the wheel, and the pull goes 90 along the y axis from there.
        // Where it stops doesn't matter, because SayAge starts from whatever age it finds.
        player.Drag(wheel, wheel + new Vector2(0, 90), 0.25f);
        player.Wait(0.1f);
        player.Photograph("the wheel turns");
        player.Wait(1);
        player.SayAge(14);
        player.Reach("ChangeAge");
        player.Photograph("fourteen");
        player.Tap("ChangeAge");
        player.Reach("age_skip");
        // The back key leaves the age question unanswered. ChangeAge must be there again
        // afterwards, so the age given before still stands.
        player.PressBack();
        player.Reach("ChangeAge");
        // The inner page is closed before the settings that lie under it. With both gone the
        // title's button can be reached again.
        player.Tap("GrownUps/Popup_Close");
        player.Tap("SettingsModal/Popup_Close");
        player.Reach("tomap");
    }

    /// <summary>On the wheel.</summary>
    public static void SayAge(this Player player, int age)
    {
        player.Reach("AgeWheel");
        // The age is read afresh in each round, and one tap moves it towards the goal: from 12 to
        // 14 it is two taps up, and none if it is right already. The age must be one that the
        // wheel can reach.
        while (AgeOf(player) != age)
        {
            player.TapCalmly(player.Reach(AgeOf(player) < age ? "AgeGateUp" : "AgeGateDown"));
            // Gives the wheel time to turn before its age is read again.
            player.Wait(0.6f);
        }
        player.Photograph($"{age} years");
        player.Tap("AgeGateOK");
    }

    /// <summary>On the parents' page, and back to the title. Nothing goes to the server before a grown-up has said yes, and no child can
    /// say it.</summary>
    public static void SayYesToServer(this Player player, GameServer server)
    {
        player.Reach("ServerToggle");
        player.Wait(0.5f);
        player.Photograph("may it be sent");
        player.Tap("ServerToggle");
        player.Reach("SumDone");
        // The sum must read as number, sign, number with single spaces between. Parts 0 and 2 are
        // then the factors, and part 1 is skipped.
        var numbers = Scenes.FindPart<GrownUpSum>()!.sum.Content.Split(' ');
        // Mistyped first: the sum says so, and stays.
        foreach (var wrong in (int[])[1, 0])
        {
            // For 6 times 7 it types 43 in the first round and 42 in the second.
            player.Type($"{int.Parse(numbers[0]) * int.Parse(numbers[2]) + wrong}");
            player.Photograph("a sum for grown-ups");
            // Checked before the answer is sent, in both rounds. The second time it also proves
            // that the wrong answer has allowed nothing and sent nothing.
            Player.Expect(server.Heard.IsEmpty && !QVPPrivacySettings.ServerAllowed, $"Nobody has allowed it, and yet the server heard {server.Heard.FirstOrDefault()}.");
            player.Tap("SumDone");
            player.Photograph(wrong == 0 ? "it was right" : "it was wrong");
        }
        player.Reach("ServerToggle");
        Player.Expect(QVPPrivacySettings.ServerAllowed, "The right answer isn't taken.");
        player.Photograph("it may");
        player.Tap("GrownUps/Popup_Close");
        player.Tap("SettingsModal/Popup_Close");
    }

    /// <summary>
    /// Works while the age popup is open, as the number is read from its view. SayAge reaches the
    /// wheel first for that reason.
    /// </summary>
    static int AgeOf(Player player) => player.See("GameAgeGatePopup").Get<GameAgeGateManagerView>()!.curAge;

    /// <summary>Ten things worn are the first star; who is old enough finds them all on her card.</summary>
    [Story("achievements", After = "for grown-ups")]
    static void Achievements(Player player)
    {
        player.GoFromTheTown("Dressup", "Dressup");
        player.Wait(1);
        // Nine different things are put straight into the data. The dress tapped next is the
        // tenth, so the star is won by the game's own way and its note appears.
        for (var thing = 1; thing <= 9; thing++) GameCenterData.Instance.SetFashionDesignerAchievements($"thing {thing}", clothes: 84);
        player.Tap("dress_001_001");
        player.See("AchievementNote", within: 3);
        foreach (var moment in (string[])["a note comes", "its medal turns", "it stays"])
        {
            player.Wait(0.35f);
            player.Photograph(moment);
        }
        // The note must go by itself, as nothing here closes it. Going back waits for that.
        player.WaitUntil("it has gone", () => !Player.Find("AchievementNote").Any(), within: 6);
        player.Tap("Common_Back");
        player.WaitForScene("Map");
        GameCenterData.Instance.SendLeaderBoard(12345);
        player.Tap("Avatar");
        player.Reach("Profile_Achievement");
        player.Wait(0.6f);
        player.Photograph("her card");
        player.Tap("Profile_Achievement");
        player.Reach("AchievementsPopup/Popup_Close");
        player.Wait(0.6f);
        player.Photograph("all her stars");
        player.Tap("AchievementsPopup/Popup_Close");
        player.Tap("ProfilePopup/Popup_Close");
        player.Reach("Contest");
    }

    /// <summary>Led into the arena, she chooses her apparatus and three moves, and comes home.</summary>
    [Story("her first contest", After = "first start")]
    static void FirstContest(Player player)
    {
        player.WaitForScene("CoverPage", within: 10);
        // Set while the title still shows, before the map is entered and its GuideButton is
        // tapped.
        VimoRoot.GetInstance<GameGlobalData>().FlowStep = 1;
        player.Tap("tomap");
        player.WaitForScene("Map");
        player.Tap("GuideButton");
        player.WaitForScene("Contest");
        player.Tap("Floor");
        foreach (var move in (string[])["skillItem_0", "skillItem_10", "skillItem_4"]) player.Tap(move);
        player.Tap("ToDance");
        player.GoHomeByTheBackKey(within: 240);
        // The level popup is reached but left open on purpose of the order of plays: the next one
        // starts with the same popup still to be closed.
        player.Reach("GameLevelUp/Popup_Close");
    }

    /// <summary>The game was closed as her new level was shown, and is closed again as she is asked for her name.</summary>
    [Story("gone when asked for her name", After = "her first contest")]
    static void AskedForHerName(Player player) => GoWhereSheIsAsked(player, askedBefore: false);

    /// <summary>
    /// Serves both plays about her name. With askedBefore false the level popup is still waiting
    /// and is closed first; with true it isn't touched, since she has seen it. Both times it ends
    /// with the name popup open and unanswered.
    /// </summary>
    static void GoWhereSheIsAsked(Player player, bool askedBefore)
    {
        player.WaitForScene("CoverPage", within: 10);
        player.Tap("tomap");
        player.WaitForScene("Map");
        // She climbs again, but only until she has seen all of it.
        if (!askedBefore) player.Tap("GameLevelUp/Popup_Close");
        LeaderboardsStory.Listen(player, 2);
        player.See("ShapingNamePopup");
        player.Wait(0.6f);
        player.Photograph("what is her name");
    }

    /// <summary>
    /// The play before ended at the open question without an answer, so the game has to ask again
    /// after a new start. This time she types a name and saves it.
    /// </summary>
    [Story("asked for her name again", After = "gone when asked for her name")]
    static void AskedAgain(Player player)
    {
        GoWhereSheIsAsked(player, askedBefore: true);
        player.Type("Mia");
        player.Tap("Popup_Save");
        LeaderboardsStory.Listen(player, 1);
        player.Tap("CloseRank");
        player.See("StoryDialog");
        player.Wait(1);
        player.Photograph("on to the make-up house");
    }

    /// <summary>
    /// Meant for her first show: the wait ends as soon as the count is above zero, so with earlier
    /// shows on record it would end at once. The limit covers the show alone, and the way home has
    /// its own.
    /// </summary>
    static void GoHomeByTheBackKey(this Player player, int within)
    {
        var record = VimoRoot.GetInstance<GameRecordStateModel>();
        player.WaitUntil("her show is over", () => record.ShowCompleteTimes > 0, within);
        player.PressBackUntilHome();
    }

    /// <summary>After her second show the mentor knows where she gets strong.</summary>
    [Story("sent to the gym", After = "first start")]
    static void SentToTheGym(Player player)
    {
        player.GoToTheTown();
        // Written into the record in place of dancing two shows, and before the button is tapped
        // that brings the mentor.
        VimoRoot.GetInstance<GameRecordStateModel>().ShowCompleteTimes = 2;
        player.Tap("rankbutton");
        LeaderboardsStory.Listen(player, 3);
        player.Tap("StoryButton");
        player.WaitForScene("Gym");
    }

    /// <summary>Whoever has shown more than once is asked how she likes the game, once a week at most.</summary>
    public static void JudgeTheGame(this Player player)
    {
        // Either outcome ends the wait, because she isn't asked after every show. At home there is
        // nothing to judge, and the method returns without a tap.
        player.WaitUntil("she is asked or at home", () => Player.Find("Star_4").Any() || Scenes.Active.Name == "Map");
        if (Scenes.Active.Name == "Map") return;
        player.Reach("Star_4");
        player.Wait(0.6f);
        player.Photograph("she is the judge");
        player.Tap("Star_4");
        player.Wait(0.4f);
        player.Photograph("four stars");
        player.Wait(0.8f);
        player.Photograph("the star bows");
        player.Tap("GameRateUsPopup/Popup_Close");
    }
}
