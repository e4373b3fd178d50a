using System.Text.Json;
using Strivane.Wire;

namespace Strivane.Server.Tests;

/// <summary>The two ends against each other, in memory and in made-up time.</summary>
public sealed class EventLineTests
{
    readonly MemoryTransport clientWay, serverWay;
    readonly ClientLine client;
    readonly ServerLine server;
    readonly List<LineEvent> clientHeard = [], serverHeard = [];
    int serverClosed;

    public EventLineTests()
    {
        (clientWay, serverWay) = MemoryTransport.Pair();
        client = new(clientWay);
        server = new(serverWay, ClientLine.Locate("http://games.example:81/v5/socket.io/", [new("token", "a&b=c +é")])!);
        client.Heard += clientHeard.Add;
        server.Heard += serverHeard.Add;
        server.Closed += () => serverClosed++;
    }

    string Told => string.Join(' ', clientHeard.Select(heard => heard.Name));

    [Fact]
    public void Connect_is_told_before_the_first_push_and_nothing_emitted_earlier_is_kept()
    {
        server.Asked += () =>
        {
            server.Accept();
            server.Emit("connect");
            server.Emit("first", "1");
        };
        client.Emit("early");
        Pass(0);
        Assert.Equal(("connect first", "a&b=c +é", "games.example:81"), (Told, server.Query["token"], server.Host));
        Assert.Empty(serverHeard);
    }

    [Fact]
    public void Acknowledgements_find_their_askers_in_any_order_and_only_once()
    {
        Open();
        List<string> answers = [];
        client.Emit("a", "1", json => answers.Add($"a{json}"));
        client.Emit("b", null, json => answers.Add($"b{json}"));
        client.Emit("c");
        Pass(0);
        Assert.Null(serverHeard[2].Answer);
        serverHeard[1].Answer!("2");
        serverHeard[0].Answer!(null);
        serverWay.Send("431[3]");
        Pass(0);
        Assert.Equal(["b2", "a"], answers);
    }

    [Fact]
    public void An_acknowledgement_isnt_awaited_for_ever()
    {
        Open();
        List<string?> answers = [];
        client.Emit("a", null, answers.Add);
        for (var second = 1; second < EventLine.AnswerTime; second++) Pass(1);
        client.Emit("b", null, answers.Add);
        Pass(2);
        serverHeard[0].Answer!("1");
        serverHeard[1].Answer!("2");
        Pass(0);
        Assert.Equal(["2"], answers);
    }

    [Fact]
    public void Close_still_sends_what_was_emitted_and_hears_nothing_more()
    {
        Open();
        server.Emit("late");
        client.Emit("bye", "{}", _ => Assert.Fail("An answer came after the close"));
        client.Close();
        Assert.Equal("connect disconnect", Told);
        client.Emit("unsent");
        client.Close();
        Pass(20);
        Assert.Equal(("connect disconnect", "bye", 1), (Told, Assert.Single(serverHeard).Name, serverClosed));
    }

    [Fact]
    public void A_quiet_line_lives_on_its_pings_and_both_ends_notice_a_cut_within_ten_seconds()
    {
        Open();
        Pass(60);
        clientWay.Cut();
        Pass(4);
        Assert.True(client.IsOpen && server.IsOpen);
        Pass(6);
        Assert.Equal(("connect disconnect", 1), (Told, serverClosed));
    }

    [Fact]
    public void However_late_an_answer_is_read_the_next_ping_comes_in_time()
    {
        Open();
        server.Step(server.Due);
        client.Step();
        server.Step(4.9, most: 0);
        server.Step();
        Assert.Equal(0.1, server.Due, 3);
    }

    [Theory]
    [InlineData("refused", 0, ClientLine.Refused)]
    [InlineData("closed", 0, ClientLine.Failed)]
    [InlineData("ignored", 10, ClientLine.Failed)]
    public void An_attempt_that_comes_to_nothing_tells_one_error(string how, double seconds, int code)
    {
        if (how == "refused") server.Asked += () => server.Refuse("""{"message":"auto_logout"}""");
        if (how == "closed") server.Asked += server.Close;
        Pass(seconds);
        Assert.Equal("error", Told);
        var error = JsonDocument.Parse(clientHeard[0].Json!).RootElement;
        Assert.Equal(code, error.GetProperty("code").GetInt32());
        if (how == "refused") Assert.Equal("""{"message":"auto_logout"}""", error.GetProperty("message").GetString());
        Pass(20);
        Assert.Equal(("error", 1), (Told, serverClosed));
    }

    [Theory]
    [InlineData("")]
    [InlineData("4")]
    [InlineData("42")]
    [InlineData("42[]")]
    [InlineData("42[null]")]
    [InlineData("42[7,{}]")]
    [InlineData("42{\"a\":1}")]
    [InlineData("42[\"half\",{")]
    [InlineData("42[\"\\ud800\"]")]
    [InlineData("4299999999999[\"a\"]")]
    [InlineData("42/other,[\"a\"]")]
    [InlineData("451-[\"a\",{}]")]
    [InlineData("43[1]")]
    [InlineData("40")]
    [InlineData("<html>")]
    public void What_is_no_packet_closes_the_line_at_either_end(string frame)
    {
        Open();
        clientWay.Send(frame);
        serverWay.Send(frame);
        serverWay.Cut();
        Pass(0);
        Assert.Equal(("connect disconnect", 1, 0), (Told, serverClosed, serverHeard.Count));
    }

    [Fact]
    public void Nothing_is_heard_of_a_client_that_has_not_been_let_in()
    {
        Pass(0);
        clientWay.Send("42[\"joinGameV1\",{}]");
        Pass(0);
        Assert.Equal((0, 1), (serverHeard.Count, serverClosed));
    }

    [Fact]
    public void Who_has_hung_up_before_he_was_let_in_isnt_heard()
    {
        server.Asked += () => Assert.Fail("He wants nothing more");
        clientWay.Send("40");
        clientWay.Close();
        server.Step(most: 0);
        Assert.Equal(1, serverClosed);
    }

    void Open()
    {
        server.Asked += server.Accept;
        Pass(0);
    }

    void Pass(double seconds)
    {
        for (var step = -2; step < seconds * 4; step++)
        {
            server.Step(step < 0 ? 0 : 0.25);
            client.Step(step < 0 ? 0 : 0.25);
        }
    }
}
