using Game;

namespace Robot;

/// Post, friends, a party and a team, with a game server of its own.
static class FriendsPlay
{
    static void Until(Player player, string what, Func<bool> condition) => Patience.Until(condition, () => what, player.Step);

    static bool PipRests => !Scenes.FindParts<Pip>().Any(pip => pip.Manner == PipManner.Flies);

    [Story("friends")]
    static void Friends(Player player)
    {
        Templates.RegisterAll(typeof(FriendsPlay).Assembly);
        Scenes.Load("gallery/friends");
        Until(player, "the post office is there", () => Player.Find("PostOffice").Any());
        player.Wait(1);
        player.Photograph("the post");
        player.Tap("Take");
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
        player.Tap("round_gift");
        for (var i = 0; i < 6; i++)
        {
            player.Wait(0.35f);
            player.Photograph($"Pip carries it off {i}");
        }
        Until(player, "one present is on its way", () => VimoRoot.GetInstance<RequestStateModel>().GetAllSharedState().Count(letter => letter.sender == "1001") >= 1);

        player.Tap("Party");
        player.Wait(1);
        player.Tap("Go");
        player.Wait(1);
        player.Tap("JoinParty");
        Until(player, "she takes part", VimoRoot.GetInstance<EventSystemService>().HaveCurrentEvents);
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
