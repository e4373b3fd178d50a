using System.Net;

namespace Strivane.Stage;

/// <summary>The real network, as a <see cref="WebCarrier"/>.</summary>
public static class Internet
{
    /// <summary>At once, for each of the two kinds of requests. The others wait their turn.</summary>
    const int ConnectionsToOneHost = 6;

    /// <summary>
    /// How long a connection waits for the next request. A server takes only so many from one address, and a whole school may share it.
    /// </summary>
    static readonly TimeSpan longestRest = TimeSpan.FromSeconds(10);

    static readonly Lazy<HttpClient> following = new(static () => Client(true)), staying = new(static () => Client(false));

    public static void Carry(WebRequest request, Action<WebAnswer> answer) => Task.Run(async () => answer(await Fetch(request)));

    static HttpClient Client(bool followsRedirects)
    {
        var handler = new SocketsHttpHandler
        {
            UseCookies = false,
            Proxy = new NotForThisMachine(),
            AllowAutoRedirect = followsRedirects,
            MaxConnectionsPerServer = ConnectionsToOneHost,
            PooledConnectionIdleTimeout = longestRest,
        };
        return new(handler) { Timeout = Timeout.InfiniteTimeSpan }; // each request sets its own
    }

    static async Task<WebAnswer> Fetch(WebRequest request)
    {
        try
        {
            using var limit = new CancellationTokenSource();
            if (request.Seconds > 0) limit.CancelAfter(TimeSpan.FromSeconds(request.Seconds));
            using var message = Message(request);
            var client = request.FollowsRedirects ? following : staying;
            using var answer = await client.Value.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, limit.Token);
            return new((int)answer.StatusCode, await Body(answer.Content, request, limit.Token))
            {
                Headers = answer.Headers.NonValidated.Concat(answer.Content.Headers.NonValidated)
                    .ToDictionary(header => header.Key, header => header.Value.First()),
                Redirected = answer.RequestMessage?.RequestUri != new Uri(request.Address),
            };
        }
        catch (Exception fault) when (fault is HttpRequestException or OperationCanceledException or IOException or FormatException)
        {
            return WebAnswer.None(Why(fault));
        }
    }

    static string Why(Exception fault) => fault switch
    {
        OperationCanceledException => "No answer came in time",
        // Only its cause says what is wrong with a certificate.
        HttpRequestException { HttpRequestError: HttpRequestError.SecureConnectionError, InnerException: { } cause } => cause.Message,
        _ => fault.Message,
    };

    static HttpRequestMessage Message(WebRequest request)
    {
        var message = new HttpRequestMessage(new HttpMethod(request.Method), request.Address);
        if (message.Method != HttpMethod.Get) message.Content = new ByteArrayContent(request.Body);
        foreach (var (name, value) in request.Headers)
            if (!message.Headers.TryAddWithoutValidation(name, value)) message.Content?.Headers.TryAddWithoutValidation(name, value);
        return message;
    }

    static async Task<byte[]> Body(HttpContent content, WebRequest request, CancellationToken limit)
    {
        await using var stream = await content.ReadAsStreamAsync(limit);
        var body = new MemoryStream();
        var piece = new byte[16 << 10];
        while (await stream.ReadAsync(piece, limit) is > 0 and var count)
        {
            if (body.Length + count > request.Largest) throw new IOException("The answer is too large");
            body.Write(piece, 0, count);
            if (content.Headers.ContentLength is { } length) request.Progress?.Invoke((float)body.Length / length);
        }
        return body.ToArray();
    }

    /// <summary>The machine's proxy, but never on the way to itself: the proxy would get the player's token, and find no server.</summary>
    sealed class NotForThisMachine : IWebProxy
    {
        public ICredentials? Credentials { get => HttpClient.DefaultProxy.Credentials; set { } }

        public Uri? GetProxy(Uri destination) => HttpClient.DefaultProxy.GetProxy(destination);

        public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
    }
}
