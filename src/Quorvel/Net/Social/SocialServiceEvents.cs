/*
 * Passes the platform's sign-in result on as a signal: at once if she is signed in when Init runs,
 * otherwise at the first onAuthenticateEvent.
 */
namespace Quorvel;

/// <summary>Tells the game once whether the platform knows her.</summary>
public sealed class SocialServiceEvents(ISocialService socialService, SocialServiceAuthenticateSignal authenticateSignal)
{
    [PostConstruct]
    public void Init()
    {
        if (socialService.IsAuthenticated) OnAuthenticate(true);
        else socialService.onAuthenticateEvent += OnAuthenticate;
    }

    public void OnAuthenticate(bool res)
    {
        CoreLogger.LogDebug(nameof(SocialServiceEvents), $"OnAuthenticate {res}");
        // Unsubscribes before dispatching, so that later sign-ins aren't announced again. When
        // Init calls directly, there is nothing to remove and this does nothing.
        socialService.onAuthenticateEvent -= OnAuthenticate;
        authenticateSignal.Dispatch(res, socialService.SocialId);
    }
}
