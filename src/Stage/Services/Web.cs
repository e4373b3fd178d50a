namespace Strivane.Stage;

/// <summary>Fetches what stands at a web address. Awaited inside an App, the answer arrives in a later frame of it.</summary>
public sealed class Web : IDisposable
{
    const int LargestAnswer = 16 << 20;
    readonly HttpClient client;

    /// <summary>Tests answer by a handler of their own.</summary>
    public Web(HttpMessageHandler? handler = null) => client = new HttpClient(handler ?? new SocketsHttpHandler())
    {
        MaxResponseContentBufferSize = LargestAnswer,
        Timeout = Timeout.InfiniteTimeSpan,
    };

    /// <summary>Never throws: what goes wrong, also after so many seconds, is told in the answer.</summary>
    public async Task<WebAnswer> Get(string address, float seconds = 30)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https"))
            return new(0, [], "This is no web address");
        try
        {
            using var limit = new CancellationTokenSource(TimeSpan.FromSeconds(seconds));
            using var answer = await client.GetAsync(uri, limit.Token).ConfigureAwait(false);
            var body = await answer.Content.ReadAsByteArrayAsync(limit.Token).ConfigureAwait(false);
            return new((int)answer.StatusCode, body, answer.IsSuccessStatusCode ? null : $"{(int)answer.StatusCode} {answer.ReasonPhrase}");
        }
        catch (Exception fault) when (fault is HttpRequestException or OperationCanceledException or IOException)
        {
            return new(0, [], fault.Message);
        }
    }

    public void Dispose() => client.Dispose();
}

/// <summary>An answer from the web; its status is 0 when none came.</summary>
public sealed record WebAnswer(int Status, byte[] Body, string? Error)
{
    public string Text => System.Text.Encoding.UTF8.GetString(Body);
}
