using System.Net.Http;
using System.Net.Http.Headers;
using System.Threading;
using System.Threading.Tasks;

namespace Quorvel;

/// <summary>Fetches something over the network while the game goes on; a routine can wait for it. It ends in any case.</summary>
public sealed class Download : IWait
{
    /// <summary>An address that answers with one byte, without any network.</summary>
    public const string AlwaysThere = "app://online";

    /// <summary>More than any picture has, or than any words have. A longer answer is none.</summary>
    public const int MostBytes = 64 << 20, MostWords = 2 << 20;

    const int SecondsUntilAnswer = 20, SecondsForAnswer = 120, SlowestBytesASecond = 16 << 10;

    static readonly HttpClient client = Client(followsElsewhere: true);

    /// <summary>Headers are meant for one server only: it can't send them on to another.</summary>
    static readonly HttpClient strict = Client(followsElsewhere: false);

    static HttpClient Client(bool followsElsewhere) => new(new SocketsHttpHandler { AllowAutoRedirect = followsElsewhere, UseCookies = false }) { Timeout = Timeout.InfiniteTimeSpan };

    /// <summary>Only over https can't others read or change what is sent. Within this computer plain http is safe too.</summary>
    public static bool IsSafe(string address) => Uri.TryCreate(address, UriKind.Absolute, out var place)
        && (place.Scheme == Uri.UriSchemeHttps || place.Scheme == Uri.UriSchemeHttp && place.IsLoopback);

    volatile bool over;

    public Download(string address) => _ = Fetch(client, address, null, []);

    /// <summary>Posts the body; without one it only asks.</summary>
    public Download(string address, byte[]? body, IEnumerable<KeyValuePair<string, string>> headers, int most = MostBytes) => _ = Fetch(strict, address, body, [.. headers], most);

    public bool Over => over;

    /// <summary>Empty when all went well.</summary>
    public string Error { get; private set; } = "";

    /// <summary>0 when no answer came.</summary>
    public int Status { get; private set; }

    public IReadOnlyDictionary<string, string> Headers { get; private set; } = new Dictionary<string, string>();

    /// <summary>What the server has answered, also when it reports an error.</summary>
    public byte[] Bytes { get; private set; } = [];

    async Task Fetch(HttpClient client, string address, byte[]? body, KeyValuePair<string, string>[] headers, int most = MostBytes)
    {
        try
        {
            if (address.StartsWith(AlwaysThere, StringComparison.Ordinal)) Bytes = [1];
            else
            {
                using var question = new HttpRequestMessage(body == null ? HttpMethod.Get : HttpMethod.Post, address);
                if (headers.Length > 0) question.Content = new ByteArrayContent(body ?? []);
                foreach (var (name, value) in headers) Add(question, name, value);
                using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(SecondsUntilAnswer + (body?.Length ?? 0) / SlowestBytesASecond));
                using var answer = await client.SendAsync(question, HttpCompletionOption.ResponseHeadersRead, patience.Token).ConfigureAwait(false);
                patience.CancelAfter(TimeSpan.FromSeconds(SecondsForAnswer));
                await answer.Content.LoadIntoBufferAsync(most, patience.Token).ConfigureAwait(false);
                Bytes = await answer.Content.ReadAsByteArrayAsync().ConfigureAwait(false);
                Headers = answer.Headers.Concat(answer.Content.Headers).ToDictionary(header => header.Key, header => string.Join(", ", header.Value), StringComparer.OrdinalIgnoreCase);
                Status = (int)answer.StatusCode;
                if (!answer.IsSuccessStatusCode) Error = $"{Status} {answer.ReasonPhrase}";
            }
        }
        // Every exception counts as a failure: an empty answer without an error would look like a good one.
        catch (Exception fault) { Error = fault.Message; }
        finally { over = true; }
    }

    /// <summary>Headers that describe the body stand apart from the rest.</summary>
    static void Add(HttpRequestMessage question, string name, string value)
    {
        if (name.Equals("Content-Type", StringComparison.OrdinalIgnoreCase)) question.Content!.Headers.ContentType = MediaTypeHeaderValue.Parse(value);
        else if (!name.StartsWith("Content-", StringComparison.OrdinalIgnoreCase) && !value.Any(char.IsControl)) question.Headers.TryAddWithoutValidation(name, value);
    }
}
