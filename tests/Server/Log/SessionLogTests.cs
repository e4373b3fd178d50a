namespace Strivane.Server.Tests;

public class SessionLogTests
{
    [Fact]
    public void Reports_take_only_a_part_of_the_log_each_day()
    {
        using var server = new TestServer();
        var ann = server.Join();
        var events = Enumerable.Repeat(new { id = int.MaxValue }, 100).ToArray();
        for (var report = 0; report < 500; report++) Assert.Equal(200, ann.Post("/api/logservice/record", new { events }).Status);
        Assert.InRange(server.Log.Sum(line => line.Length), 190_000, 200_000);

        server.Log.Clear();
        server.Advance(TimeSpan.FromDays(1));
        ann.Post("/api/logservice/record", new { events = events[..1] });
        Assert.Single(server.Log);
    }
}
