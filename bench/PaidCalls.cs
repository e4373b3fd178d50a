using System.Diagnostics;

namespace Strivane.Bench;

/// <summary>Calls that change a purse, answered by the real server over HTTP, each after the disk has it.</summary>
public sealed class PaidCalls : Benchmark
{
    const int Games = 256, Warming = 200, Measured = 400;

    public override string Name => "paid-calls";

    public override IEnumerable<(string, double, string)> Run()
    {
        using var program = new Built();
        Payer[] payers = [.. Enumerable.Range(0, Games).Select(_ => new Payer())];
        TimeSpan took;
        using (var server = new Served(program))
        {
            PayEach(server, payers, Warming);
            took = PayEach(server, payers, Measured);
        }
        if (Payer.Audit(program, payers) + payers.Sum(payer => payer.Lost + payer.Doubled) > 0)
            throw new InvalidOperationException("Not every call paid its one coin");
        yield return (Name, Math.Round(Games * Measured / took.TotalSeconds), "a second");
    }

    static TimeSpan PayEach(Served server, Payer[] payers, int calls)
    {
        var begin = Stopwatch.GetTimestamp();
        Task.WaitAll(payers.Select(async payer =>
        {
            for (var call = 0; call < calls; call++) await payer.Pay(server);
        }));
        return Stopwatch.GetElapsedTime(begin);
    }
}
