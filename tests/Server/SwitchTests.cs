/*
 * Checks the switches by which a tester makes the server misbehave: hitches on calls, and commands
 * for fields, clock, dice and lines. Commands go to "~/switch" from a client without an account,
 * and the purchases of Stall show their effect in coins, answers and pushes. The last test makes
 * sure that the path isn't there unless it is switched on and called from the same machine.
 */
namespace Strivane.Server.Tests;

public class SwitchTests
{
    /// <summary>
    /// A purchase costs 10, so 990 means that it was carried out and 1000 that it never was. "drop"
    /// and "answer" stop the call itself; "dropAnswer" loses only what comes back, and "twice"
    /// delivers one purchase's answer two times.
    /// </summary>
    [Theory]
    [InlineData("""{"do":"drop"}""", 1000, "")]
    [InlineData("""{"do":"dropAnswer"}""", 990, "")]
    [InlineData("""{"do":"twice"}""", 990, "200 at 0, 200 at 0")]
    [InlineData("""{"do":"delay","seconds":3}""", 990, "200 at 3")]
    [InlineData("""{"do":"answer","status":502,"text":"<!DOCTYPE html>"}""", 1000, "502 at 0")]
    public void A_hitch_meets_one_call_of_one_player(string hitch, int coins, string answers)
    {
        using var server = new TestServer(Stall.AddTo, new() { Switches = true });
        var ann = server.Join();
        var bo = server.Join("Bo");
        // The hitch's single closing brace is replaced by the name, the player and a new brace, so
        // {"do":"drop"} also says which call of whom it is meant for.
        server.Client().PostJson("~/switch", hitch.Replace("}", $$""","name":"/buy","player":"{{ann.Id}}"}"""));
        // bo makes the same call first and must neither meet the hitch nor use it up.
        Assert.Equal(200, bo.Post("/buy", new { price = 10 }).Status);

        var sent = server.Now;
        var got = new List<string>();
        // Take doesn't expect exactly one answer, so the list can end up with none, one or two,
        // each with the seconds since the call.
        server.Take(ann.Form("/buy", new { price = 10 }), answer => got.Add($"{answer!.Status} at {(server.Now - sent).Seconds}"));
        server.Wait(5);

        Assert.Equal((coins, answers), (ann.Player.Coins, string.Join(", ", got)));
        // The hitch is used up by one call; the next goes through.
        Assert.Equal(200, ann.Post("/buy", new { price = 10 }).Status);
    }

    [Fact]
    public void Fields_clock_dice_and_lines_obey()
    {
        using var server = new TestServer(Stall.AddTo, new() { Switches = true });
        var ann = server.Join().Connect();
        int Throw(object fields) => server.Client().Post("~/switch", fields).Status;

        Throw(new { @do = "set", player = ann.Id, field = "coins", json = 7 });
        Throw(new { @do = "set", player = ann.Id, field = "level", json = 9 });
        // A field that doesn't exist and a value of the wrong kind are refused, and the level
        // keeps the 9 set before.
        Assert.Equal(400, Throw(new { @do = "set", player = ann.Id, field = "levle", json = 9 }));
        Assert.Equal(400, Throw(new { @do = "set", player = ann.Id, field = "level", json = "[]" }));
        Assert.Equal((7, 9), (ann.Player.Coins, ann.Player.Level));

        Throw(new { @do = "roll", json = new[] { 41, 42 } });
        Assert.Equal((41, 42), (server.Server.Dice.Next(1000), server.Server.Dice.Next(1000)));

        // A late answer has the balance of the moment at which it leaves; and a jump of the clock cuts no line.
        server.Switches.Delay("sold", 3600);
        ann.Post("/buy", new { price = 1 });
        ann.Change(player => player.Pay("gift", 100));
        Throw(new { @do = "advance", seconds = 3600 });
        // 7 coins less the price of 1 and plus the gift of 100 make 106. A balance taken at the
        // time of the purchase would be 6.
        Assert.Equal(106, (int)ann.Hear("sold", 1)["coins"]);

        Throw(new { @do = "push", player = ann.Id, name = "anything", json = """{"a":1}""" });
        Assert.Equal("""{"a":1}""", ann.Hear("anything").Text);
        Throw(new { @do = "cut", player = ann.Id });
        Assert.False(ann.IsConnected());
    }

    /// <summary>
    /// In each case just one of the two conditions is missing, and that must be enough for a 404
    /// and untouched coins.
    /// </summary>
    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void The_path_exists_only_when_asked_for_and_only_for_this_machine(bool switches, bool loopback)
    {
        using var server = new TestServer(parts: new() { Switches = switches });
        var ann = server.Join();
        var request = ann.Form("~/switch", new { @do = "set", player = ann.Id, field = "coins", json = 7 }) with { Loopback = loopback };
        Assert.Equal((404, 1000), (ann.Send(request).Status, ann.Player.Coins));
    }
}
