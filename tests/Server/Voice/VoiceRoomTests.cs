using System.Threading.Channels;
using Strivane.Wire;

namespace Strivane.Server.Tests;

/// <summary>Who is let into the voices of a match, and what passes between them.</summary>
public sealed class VoiceRoomTests
{
    [Theory]
    [InlineData("nothing", true)]
    [InlineData("the server restarts", true)]
    [InlineData("he has no token", false)]
    [InlineData("he shows his access token", false)]
    [InlineData("he sits at another table", false)]
    [InlineData("he has a newer token", false)]
    [InlineData("he has signed in elsewhere", false)]
    [InlineData("the match is over", false)]
    public void Only_a_seat_of_the_running_match_is_let_in(string what, bool isLetIn)
    {
        using var server = new TestServer();
        var table = new VipTable(server);
        var ann = table.Players[0];
        var token = table.Tokens[0];
        switch (what)
        {
            case "the server restarts": server.Restart(); break;
            case "he has no token": token = ""; break;
            case "he shows his access token": token = ann.Token; break;
            case "he sits at another table": token = new VipTable(server).Tokens[0]; break;
            case "he has a newer token": ann.Post("/voice/token", new { tableId = table.Id }); break;
            case "he has signed in elsewhere": ann.Change(player => server.Server.Tokens.Issue(player, "another device")); break;
            case "the match is over": table.Players[1].Emit("exitGame", new { _id = table.Id }); break;
        }
        Assert.Equal(isLetIn, server.Server.Admit(token, table.Id) != null);
    }

    [Fact]
    public void There_is_no_token_for_a_stranger_or_at_a_table_outside_the_lounge()
    {
        using var server = new TestServer();
        var cy = server.Join("Cy");
        var di = server.Join("Di");
        string[] tables = [new VipTable(server).Id, TestMatch.Between(server, cy, di).Id];
        Assert.All(tables, tableId => Assert.Equal(400, cy.Post("/voice/token", new { tableId }).Status));
    }

    [Fact]
    public void Who_is_banned_from_the_chat_listens_but_is_never_heard()
    {
        using var server = new TestServer();
        var table = new VipTable(server);
        table.Players[0].Change(player => player.Ban = new() { paramentType = $"{Ban.Chat}" });
        List<string> heard = [];
        VoiceLine[] lines =
        [
            new() { PacketHeard = _ => heard.Add("by the banned") },
            new() { PacketHeard = _ => heard.Add("by the other") },
        ];
        foreach (var (line, token) in lines.Zip(table.Tokens)) server.Dial(line, token, table.Id);
        lines[0].Say(new(VoiceWord.Unmuted));
        foreach (var line in lines) line.Send([1]);
        Assert.Equal(["by the banned"], heard);
    }

    [Fact]
    public async Task Over_real_sockets_packets_reach_the_other_seat_and_strangers_and_floods_are_turned_away()
    {
        var folder = Directory.CreateTempSubdirectory("strivane").FullName;
        var table = VipTable.StoredIn(folder);
        await using (var host = (await Host.Start(new(folder) { Port = 0 }))!)
        {
            await Call("a guess").Hears(VoiceLine.Refused);
            var ann = Call(table.Tokens[0]);
            await ann.Hears("welcome 2");
            var bo = Call(table.Tokens[1]);
            await bo.Hears("welcome 1", "joined 2", "unmuted 2");
            await ann.Hears("joined 1", "unmuted 1");

            ann.Line.Send([1, 2, 3]);
            await bo.Hears("010203");
            ann.Line.Say(new(VoiceWord.Joined, 7));
            ann.Line.Say(new(VoiceWord.Muted, 1));
            await bo.Hears("muted 2");
            ann.Line.Send([4]);

            var annAgain = Call(table.Tokens[0]);
            await ann.Hears("over 0");
            await bo.Hears("left 2", "joined 2", "unmuted 2");
            annAgain.Line.Send(new byte[VoiceLine.Largest + 1]);
            await bo.Hears("left 2");

            var flood = Call(table.Tokens[0]);
            await bo.Hears("joined 2", "unmuted 2");
            for (var words = 0; words < 4000; words++) flood.Line.Say(new(VoiceWord.Unmuted));
            await bo.Hears("left 2");

            Caller Call(string token) => new(new($"ws://{host.Address.Authority}{VoiceLine.Path}"), token, table.Id);
        }
        Directory.Delete(folder, recursive: true);
    }

    sealed class Caller
    {
        readonly Channel<string> heard = Channel.CreateUnbounded<string>();

        public Caller(Uri address, string token, string channel)
        {
            Line = new()
            {
                PacketHeard = packet => Note(Convert.ToHexString(packet)),
                WordHeard = word => Note($"{word}"),
                Ended = Note,
                Patience = Real.Patience,
            };
            Line.Dial(_ => Task.FromResult(address), token, channel);
        }

        public VoiceLine Line { get; }

        public async Task Hears(params string[] things)
        {
            foreach (var thing in things) Assert.Equal(thing, await heard.Reader.ReadAsync().AsTask().WaitAsync(Real.Patience));
        }

        void Note(string thing) => heard.Writer.TryWrite(thing);
    }
}
