using System.Diagnostics;
using Strivane.Game;
using Strivane.Game.Tests;
using Strivane.Server;

namespace Strivane.Bench;

/// <summary>
/// From mouth to ear: beeps into one seat's microphone, through a real server's sockets, until they sound at the other seat.
/// </summary>
/// <remarks>The devices are made up and run by the machine's clock, so a real one's own delay comes on top.</remarks>
public sealed class VoiceDelay : Benchmark
{
    const int Warming = 4, Measured = 30;

    /// <summary>Seconds; out of step with the packets, so that beeps begin anywhere in one.</summary>
    const double Apart = 0.507, Beep = 0.12;

    const double LongestStart = 30;

    public override string Name => "voice-delay";

    public override IEnumerable<(string, double, string)> Run()
    {
        var folder = Directory.CreateTempSubdirectory("strivane-voice-").FullName;
        var table = VipTable.StoredIn(folder);
        var host = Host.Start(new(folder) { Port = 0 }).Result!;
        double[] delays;
        try { delays = [.. Measure(host.Address, table).Order()]; }
        finally
        {
            host.DisposeAsync().AsTask().Wait();
            Directory.Delete(folder, recursive: true);
        }
        yield return (Name, Math.Round(delays[Measured / 2]), "ms");
        yield return ($"{Name}-worst", Math.Round(delays[^1]), "ms");
    }

    static double[] Measure(Uri server, VipTable table)
    {
        var clock = Stopwatch.StartNew();
        var mouth = new TestHeadset(Now) { IsLive = true, Tone = static time => time % Apart < Beep ? 440 : 0 };
        var ear = new TestHeadset(Now) { IsLive = true };
        using App speaker = Seat(mouth, 0), listener = Seat(ear, 1);
        PlayWhile(() => ear.Played.Length == 0 && Now() < LongestStart);
        var first = (int)(Now() / Apart) + Warming;
        PlayWhile(() => Now() < (first + Measured) * Apart);

        double[] loud = [.. ear.Played.SelectMany(static piece => piece.Samples.Index()
            .Where(static sample => Math.Abs((int)sample.Item) > 2000).Select(sample => piece.At + (double)sample.Index / Speech.Rate))];
        return [.. Enumerable.Range(first, Measured).Select(beep => beep * Apart).Select(begun => 1000 * (Onset(begun) - begun))];

        double Now() => clock.Elapsed.TotalSeconds;

        void PlayWhile(Func<bool> holds)
        {
            for (; holds(); Thread.Sleep(16))
                foreach (var app in (App[])[speaker, listener]) app.Step(1 / 60f);
        }

        double Onset(double begun) => Array.Find(loud, at => at >= begun && at < begun + Apart) is > 0 and var at
            ? at
            : throw new InvalidOperationException("A beep wasn't heard");

        App Seat(TestHeadset headset, int seat)
        {
            var app = new App(new()
            {
                Headset = headset,
                Server = () => server.GetLeftPart(UriPartial.Authority),
                DialVoice = static (line, call) => line.Dial(_ => Task.FromResult(call.Address), call.Token, call.Channel),
            });
            app.Do(() => app.Root.Add(new VoiceEngine("")).JoinChannel(table.Tokens[seat], table.Id));
            return app;
        }
    }
}
