/*
 * Registers the social classes and ties each signal to the command that answers it.
 * BindSocialService covers the platform's service, friends, requests and pictures;
 * BindSocialNetworkService covers network logins and the linking of accounts.
 */
namespace Quorvel;

public sealed partial class MainContext
{
    void BindSocialService()
    {
        Bind<ISocialService>().To<SocialService>();
        Bind<AchievementsConfigModel>();
        Bind<LeaderboardConfigModel>();
        Bind<RemoteImageService>();
        Bind<RelationshipStateModel>();
        Bind<RelationshipScoreStateModel>();
        Bind<RequestStateModel>();
        Bind<RequestsManager>();
        Bind<SocialServiceEvents>();
        // SocialServiceEvents sends the result and the id along, but the command takes neither: it
        // asks ISocialService itself.
        On<SocialServiceAuthenticateSignal>().To<SocialServiceAuthenticateCommand>();
        On<RelationshipsUpdateSignal>().To<HandleRelationshipsUpdateCommand>();
        On<RequestReceivedSignal>().To<OnRequestReceivedCommand>();
        On<RequestShowAchievementsSignal>().To<ShowAchievementsCommand>();
        On<RequestShowLeaderboardSignal>().To<ShowLeaderboardButtonCommand>();
    }

    void BindSocialNetworkService()
    {
        // Registered under both types: the sign-in commands need ConnectToNetwork, which
        // ISocialSync doesn't offer.
        Bind<SocialSync>().And<ISocialSync>();
        On<SocialNetworkInitSignal>().To<OnSocialNetworkInitCommand>();
        On<SocialNetworkLoginCompletedSignal>().To<SocialNetworkAuthenticateCommand>();
        On<SocialNetworkAppRequestSignal>().To<SocialNetworkAppRequestResultCommand>();
        On<SocialNetworkUserEmailReadySignal>().To<SocialNetworkUserEmailReadyCommand>();
        // SocialSync dispatches this only for a login that she began herself and whose account was
        // already linked.
        On<SocialNetworkServerVerificationCompleteSignal>().To<HandleSocialServerVerificationCompleteCommand>();
    }
}
