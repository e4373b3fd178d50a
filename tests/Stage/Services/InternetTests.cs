/*
 * Runs Internet.Carry against a small HTTP server that each test gets for itself on the loopback
 * address. The constructor starts listening, and Serve hands every connection to an Answer of its
 * own, which notes the request line and how many are open at once. The path decides the answer,
 * and the tests judge by the notes.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Strivane.Stage.Tests;

/// <summary>The real client against a server on this machine.</summary>
public sealed class InternetTests : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly List<string> asked = [];
    int open, mostOpen;

    public InternetTests()
    {
        listener.Start();
        _ = Task.Run(Serve);
    }

    /// <summary>
    /// Holds the real port only after Start, since the listener asks for port 0 and the system
    /// picks one.
    /// </summary>
    string Address => $"http://{listener.LocalEndpoint}";

    public void Dispose() => listener.Dispose();

    /// <summary>
    /// Followed, /away leads to /there, which answers 200 at the second request; otherwise the 302
    /// itself comes back.
    /// </summary>
    [Theory]
    [InlineData(true, 200, 2)]
    [InlineData(false, 302, 1)]
    public async Task A_request_with_a_secret_is_led_nowhere_else(bool follows, int status, int requests)
    {
        var answer = await Ask(new($"{Address}/away") { FollowsRedirects = follows });
        Assert.Equal((status, requests), (answer.Status, asked.Count));
    }

    [Fact]
    public async Task Only_a_few_connections_lead_to_one_host_at_once_and_all_get_their_turn()
    {
        var answers = await Task.WhenAll(Enumerable.Range(0, 40).Select(_ => Ask(new($"{Address}/slow"))));
        Assert.All(answers, answer => Assert.Equal(200, answer.Status));
        // At least 2 shows that requests run side by side, at most 6 that the rest wait.
        Assert.InRange(mostOpen, 2, 6);
    }

    static Task<WebAnswer> Ask(WebRequest request)
    {
        var answered = new TaskCompletionSource<WebAnswer>();
        Internet.Carry(request, answered.SetResult);
        return answered.Task;
    }

    async Task Serve()
    {
        while (true) _ = Answer(await listener.AcceptTcpClientAsync());
    }

    async Task Answer(TcpClient client)
    {
        using (client)
        {
            using var reader = new StreamReader(client.GetStream());
            var line = await reader.ReadLineAsync() ?? "";
            while (await reader.ReadLineAsync() is { Length: > 0 }) { }
            lock (asked)
            {
                asked.Add(line);
                mostOpen = Math.Max(mostOpen, ++open);
            }
            if (line.Contains("/slow")) await Task.Delay(10);
            // Counted down before the answer goes out, as the client may open its next connection
            // as soon as it has it.
            lock (asked) open--;
            var head = line.Contains("/away") ? $"302 Found\r\nLocation: {Address}/there" : "200 OK";
            var answer = $"HTTP/1.1 {head}\r\nContent-Length: 0\r\nConnection: close\r\n\r\n";
            await client.GetStream().WriteAsync(Encoding.ASCII.GetBytes(answer));
        }
    }
}
