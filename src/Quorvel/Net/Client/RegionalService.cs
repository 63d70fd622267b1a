/*
 * Gets the player's country code from the server and turns it into a name on request.
 * GetCountryName builds on GetCountryCode, which answers from the country field or, while that is
 * empty, passes the call to RefreshCountryCode.
 */
namespace Quorvel;

/// <summary>In which country she plays, as the game server sees it. Asked once a run.</summary>
public sealed class RegionalService(ConnectionHandler connection, IRoutineRunner routineRunner)
{
    const int ShortName = 12;

    string country = "";

    sealed class CountryAnswer { public string country = ""; }

    public Promise<string> GetCountryCode()
    {
        if (country == "") return RefreshCountryCode();
        var known = new Promise<string>();
        known.Resolve(country);
        return known;
    }

    public Promise<string> RefreshCountryCode()
    {
        var promise = new Promise<string>();
        routineRunner.StartCoroutine(connection.SendRequest(ConnectionHandler.RequestType.GetCountry, (result, text) =>
        {
            // Only a readable answer with a country is kept. After a failure the field stays as it
            // was, so if it was empty the next GetCountryCode asks again.
            if (result == ConnectionHandler.RequestResult.Ok && Answer.Read<CountryAnswer>(text) is { country: not "" } answer) promise.Resolve(country = answer.country);
            else promise.Reject(new InvalidOperationException(text));
        }));
        return promise;
    }

    /// <summary>A country that the table doesn't know keeps its code.</summary>
    public Promise<string> GetCountryName(bool limitedLength)
    {
        var promise = new Promise<string>();
        GetCountryCode().Then(code =>
        {
            var name = ISO3166.FromAlpha2(code)?.Name ?? code;
            Log.Info($"{nameof(RegionalService)}: Code :{name}");
            // Only the name handed out is shortened, not the kept code.
            promise.Resolve(limitedLength ? name.SSubstring(ShortName) : name);
        }).Catch(promise.Reject);
        return promise;
    }
}
