namespace Strivane.Server.Tests;

/// <summary>Every path and event that any feature registers, now or later, meets all that a client shouldn't send.</summary>
public class BadInputTests
{
    /// <summary>
    /// Where a player may be when he sends. A feature whose handlers do nothing for a newcomer adds a line: it brings him there,
    /// and answers the values that honest fields have there.
    /// </summary>
    static readonly Dictionary<string, Situation> situations = new()
    {
        ["a challenge"] = ChallengeTests.Challenged,
        ["a newcomer"] = (server, player) => [],
    };

    /// <summary>The same for places that only events care about; they take long to reach, so calls aren't tried from there.</summary>
    static readonly Dictionary<string, Situation> situationsOnALine = new()
    {
        ["his turn in a match"] = TestMatch.AtTurn,
        ["his turn in an older match"] = OlderRefereeTests.AtTurn,
        ["the result of a match"] = TestMatch.AtResult,
    };

    /// <summary>And for those that only the events of the second line care about.</summary>
    static readonly Dictionary<string, Situation> situationsOfFour = new()
    {
        ["his turn at a table of four"] = TestMatch.AtTurnOfFour,
        ["his room of four"] = TeamRoomTests.InRoom,
    };

    /// <summary>The only amounts that the server takes from a client, within the limits of its rules.</summary>
    static readonly string[] believed = ["/api/v5/offline_sync coins"];

    [Fact]
    public void Nothing_that_a_client_sends_brings_a_fault_or_moves_a_purse()
    {
        List<string> findings =
        [
            .. Walk(situations, null),
            .. Walk(situationsOnALine, LineKind.Main),
            .. Walk(situationsOfFour, LineKind.TeamUp),
        ];
        Assert.True(findings.Count == 0, string.Join('\n', findings.Take(20)));

        static IEnumerable<string> Walk(Dictionary<string, Situation> from, LineKind? on) => from.SelectMany(situation =>
            BadInputWalk.All(null, situation.Value, believed, on: on).Select(finding => $"From {situation.Key}: {finding}"));
    }

    [Theory]
    [InlineData("/api/v5/index", "IndexOutOfRangeException")]
    [InlineData("/api/v5/prize", "his own purse")]
    [InlineData("/api/v5/gift", "another's purse")]
    [InlineData("/api/v5/byHand", "FormatException")]
    [InlineData("board", "InvalidOperationException")]
    public void The_walk_finds_what_a_careless_handler_lets_through(string name, string finding)
    {
        var findings = BadInputWalk.All(server => server.Add(new Careless(server)), (_, _) => [], [], only: name);
        Assert.Contains(findings, found => found.Contains(finding));
    }

    sealed class Careless(GameServer server) : Feature(server)
    {
        public override void Open()
        {
            Post("/index", (_, form) => form.Text("first") + (new int[4])[form.Int("index", min: 2)]);
            Post("/prize", (player, form) => player.Pay("prize", form.Long("coins")));
            Post("/gift", (_, form) => Players[form.Text("from")].Pay("gift", -1));
            Post("/byHand", (_, form) => int.Parse(form.Text("number")));
            On("board", (_, form) => form.Read<Carrom.GameResourcesData[]>("pieces").Max(piece => piece.x));
        }
    }
}
