using System.Diagnostics;
using System.Net;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Strivane.Bench;

/// <summary>The real server, running alone, and a way to call it.</summary>
sealed class Served : IDisposable
{
    readonly Process server;
    readonly HttpClient web = new(new SocketsHttpHandler { UseProxy = false, UseCookies = false });
    bool killed;

    /// <param name="folder">Of its players, if not the usual one.</param>
    public Served(Built program, string? folder = null)
    {
        var start = program.With("--server", "--listen", "127.0.0.1:0", "--server-data", folder ?? program.ServerData);
        start.RedirectStandardOutput = true;
        server = Process.Start(start)!;
        var said = server.StandardOutput.ReadLine() ?? throw new InvalidOperationException("The server didn't start");
        web.BaseAddress = new($"http://{Regex.Match(said, @"127\.0\.0\.1:\d+")}/api/v5/");
    }

    public string Address => web.BaseAddress!.GetLeftPart(UriPartial.Authority);

    /// <summary>What its threads have used together since it started.</summary>
    public TimeSpan ProcessorTime
    {
        get
        {
            server.Refresh();
            return server.TotalProcessorTime;
        }
    }

    /// <summary>The most memory that it has held so far, in bytes.</summary>
    public long PeakMemory
    {
        get
        {
            server.Refresh();
            return server.PeakWorkingSet64;
        }
    }

    /// <summary>The "d" of the answer; null if the server died before it gave one.</summary>
    /// <param name="from">The address from which the call comes, as a proxy would name it.</param>
    public async Task<JsonElement?> Post(string path, Dictionary<string, string> fields, string? key = null, string? from = null)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, path) { Content = new FormUrlEncodedContent(fields) };
        if (key != null) request.Headers.Add("Idempotency-Key", key);
        if (from != null) request.Headers.Add("X-Forwarded-For", from);
        try
        {
            using var answer = await web.SendAsync(request);
            var text = await answer.Content.ReadAsStringAsync();
            if (!answer.IsSuccessStatusCode) throw new InvalidOperationException($"{path}: {text}");
            return JsonElement.Parse(text).GetProperty("d");
        }
        catch (Exception fault) when (fault is HttpRequestException or System.Net.Sockets.SocketException && Volatile.Read(ref killed))
        {
            return null;
        }
    }

    /// <summary>The whole answer, whatever it says.</summary>
    public async Task<(HttpStatusCode Status, string Text)> Ask(string path, Dictionary<string, string> fields)
    {
        using var form = new FormUrlEncodedContent(fields);
        using var answer = await web.PostAsync(path, form);
        return (answer.StatusCode, await answer.Content.ReadAsStringAsync());
    }

    public void Kill()
    {
        if (!Interlocked.Exchange(ref killed, true)) Built.End(server);
    }

    public void Dispose()
    {
        Kill();
        web.Dispose();
    }
}
