/*
 * Asks the game server for the country code and keeps it, so later calls are answered without a
 * request. GetCountryName builds on GetCountryCode and looks the name up in ISO3166. A failure
 * isn't kept: the promise is rejected, and the next call asks again.
 */
using System.Text.Json;

namespace Quorvel;

/// In which country she plays, as the game server sees it. Asked once a run.
public sealed class RegionalService(ConnectionHandler connection, IRoutineRunner routineRunner)
{
    const int ShortName = 12;

    string country = "";

    sealed class Answer { public string country = ""; }

    public Promise<string> GetCountryCode()
    {
        // The code is kept only once an answer is there, so two calls before that send two
        // requests.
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
            // An empty code counts as a failure too, and so does text that isn't JSON, for which
            // CountryIn gives "".
            if (result == ConnectionHandler.RequestResult.Ok && CountryIn(text) is { Length: > 0 } code) promise.Resolve(country = code);
            else promise.Reject(new InvalidOperationException(text));
        }));
        return promise;
    }

    static string CountryIn(string answer)
    {
        try { return RecordJson.From<Answer>(answer).country; }
        catch (JsonException) { return ""; }
    }

    /// A country that the table doesn't know keeps its code.
    public Promise<string> GetCountryName(bool limitedLength)
    {
        var promise = new Promise<string>();
        GetCountryCode().Then(code =>
        {
            var name = ISO3166.FromAlpha2(code)?.Name ?? code;
            Log.Info($"{nameof(RegionalService)}: Code :{name}");
            promise.Resolve(limitedLength ? name.SSubstring(ShortName) : name);
        }).Catch(promise.Reject);
        return promise;
    }
}
