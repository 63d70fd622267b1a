using System.Net.Http;
using System.Threading.Tasks;

namespace Quorvel;

/// Fetches something over the network while the game goes on; a routine can wait for it. It ends in any case.
public sealed class Download : IWait
{
    /// Answers with one byte, without any network.
    public const string AlwaysThere = "app://online";

    static readonly HttpClient client = new() { Timeout = TimeSpan.FromSeconds(20) };

    volatile bool over;

    public Download(string address) => _ = Fetch(address);

    public bool Over => over;

    /// Empty when all went well.
    public string Error { get; private set; } = "";

    /// Also when the server answers with a complaint.
    public byte[] Bytes { get; private set; } = [];

    async Task Fetch(string address)
    {
        try
        {
            if (address.StartsWith(AlwaysThere, StringComparison.Ordinal)) Bytes = [1];
            else
            {
                using var answer = await client.GetAsync(address).ConfigureAwait(false);
                Bytes = await answer.Content.ReadAsByteArrayAsync().ConfigureAwait(false);
                if (!answer.IsSuccessStatusCode) Error = $"{(int)answer.StatusCode} {answer.ReasonPhrase}";
            }
        }
        catch (Exception fault) when (fault is HttpRequestException or TaskCanceledException or InvalidOperationException or UriFormatException or NotSupportedException or IOException)
        {
            Error = fault.Message;
        }
        finally { over = true; }
    }
}
