namespace Strivane.Stage;

/// <summary>
/// Fetches what stands at a web address. Awaited inside an App, the answer arrives in a later frame of it.
/// Tests give the answers themselves.
/// </summary>
public sealed class Web(Func<string, WebAnswer>? answers = null) : IDisposable
{
    const int LargestAnswer = 16 << 20;

    readonly Lazy<HttpClient> client = new(static () => new HttpClient
    {
        MaxResponseContentBufferSize = LargestAnswer,
        Timeout = Timeout.InfiniteTimeSpan, // each call sets its own
    });

    /// <summary>Never throws: what goes wrong is told in the answer, as is the end of the time; 0 sets no limit.</summary>
    public async Task<WebAnswer> Get(string address, float seconds = 30)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https"))
            return new(0, [], "This is no web address");
        if (answers != null)
        {
            await Task.Yield();
            return answers(address);
        }
        try
        {
            using var limit = new CancellationTokenSource(seconds > 0 ? TimeSpan.FromSeconds(seconds) : Timeout.InfiniteTimeSpan);
            using var answer = await client.Value.GetAsync(uri, limit.Token).ConfigureAwait(false);
            var body = await answer.Content.ReadAsByteArrayAsync(limit.Token).ConfigureAwait(false);
            return new((int)answer.StatusCode, body, answer.IsSuccessStatusCode ? null : $"{(int)answer.StatusCode} {answer.ReasonPhrase}")
            {
                Redirected = answer.RequestMessage?.RequestUri != uri,
            };
        }
        catch (Exception fault) when (fault is HttpRequestException or OperationCanceledException or IOException)
        {
            return new(0, [], fault.Message);
        }
    }

    public void Dispose()
    {
        if (client.IsValueCreated) client.Value.Dispose();
    }
}

/// <summary>An answer from the web; its status is 0 when none came.</summary>
public sealed record WebAnswer(int Status, byte[] Body, string? Error = null)
{
    /// <summary>It came from another address than the one asked for.</summary>
    public bool Redirected { get; init; }

    public string Text => System.Text.Encoding.UTF8.GetString(Body);
}
