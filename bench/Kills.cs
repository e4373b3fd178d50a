namespace Strivane.Bench;

/// <summary>The real server is killed again and again in the middle of paying calls: no coin may be lost, and none paid twice.</summary>
public sealed class Kills : Benchmark
{
    const int Rounds = 200, Games = 16, LongestMilliseconds = 50;

    public override string Name => "kills";

    public override IEnumerable<(string, double, string)> Run()
    {
        using var program = new Built();
        Payer[] payers = [.. Enumerable.Range(0, Games).Select(_ => new Payer())];
        for (var round = 0; round < Rounds; round++)
        {
            using var server = new Served(program);
            PayOnce(server, payers);
            var paying = Task.WhenAll(payers.Select(async payer =>
            {
                while (await payer.Pay(server)) { }
            }));
            Thread.Sleep(Random.Shared.Next(LongestMilliseconds));
            server.Kill();
            paying.Wait();
        }
        using (var last = new Served(program)) PayOnce(last, payers);

        var unbalanced = Payer.Audit(program, payers);
        yield return (Name, Rounds, "times");
        yield return ("kills-paid", payers.Sum(payer => payer.Paid), "calls");
        yield return ("kills-sent-again", payers.Sum(payer => payer.SentAgain), "calls");
        yield return ("kills-lost", payers.Sum(payer => payer.Lost), "coins");
        yield return ("kills-doubled", payers.Sum(payer => payer.Doubled), "coins");
        yield return ("kills-unbalanced", unbalanced, "purses");
    }

    /// <summary>Sends again what the last kill left unanswered; and a fresh server is then up to speed.</summary>
    static void PayOnce(Served server, Payer[] payers) => Task.WaitAll(payers.Select(payer => payer.Pay(server)));
}
