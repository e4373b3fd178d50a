namespace Strivane.Server.Tests;

public class SandboxTests
{
    [Fact]
    public void All_pucks_come_back_once_in_two_hours_whatever_a_report_says()
    {
        using var server = new TestServer();
        var ann = server.Join();
        Assert.Equal((0, 7200), LoseAll(since: 0));

        // A refill counts from when it was due, so a loss an hour after that can be told an hour later.
        server.Advance(TimeSpan.FromHours(4));
        Assert.Equal((0, 3600), LoseAll(since: new DateTimeOffset(server.Now.AddHours(-1)).ToUnixTimeMilliseconds()));
        server.Advance(TimeSpan.FromHours(1));
        Assert.Equal((0, 7200), LoseAll(since: 0));

        (int White, int Seconds) LoseAll(long since)
        {
            var lost = """{"white":6,"black":6,"queen":1}""";
            var told = ann.Post("/send_box/pucks_pocket", new { pucks = lost, startTimerAt = since })["sandbox"];
            return ((int)told["pucks"]!["white"]!, (int)told["remainingTime"]!);
        }
    }
}
