using System.Diagnostics;
using Strivane.Game;

namespace Strivane.Bench;

/// <summary>A fresh game as a test starts it: its services, one frame, its end.</summary>
public sealed class NewGame : Benchmark
{
    const int Games = 100, Rounds = 10;

    public override string Name => "new-game";

    public override IEnumerable<(string, double, string)> Run()
    {
        Play();
        var best = double.MaxValue;
        for (var round = 0; round < Rounds; round++)
        {
            var begin = Stopwatch.GetTimestamp();
            Play();
            best = Math.Min(best, Stopwatch.GetElapsedTime(begin).TotalMilliseconds);
        }
        yield return (Name, best / Games, "ms");
    }

    static void Play()
    {
        for (var game = 0; game < Games; game++)
        {
            using var stage = new TestStage(GameServices.Start);
            stage.Step();
        }
    }
}
