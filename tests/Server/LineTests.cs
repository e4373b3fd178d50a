namespace Strivane.Server.Tests;

public sealed class LineTests : IDisposable
{
    readonly TestServer server = new(Stall.AddTo);
    readonly TestClient ann;

    public LineTests() => ann = server.Join();

    public void Dispose() => server.Dispose();

    [Fact]
    public void An_event_is_acknowledged_before_what_it_pushes_and_only_on_its_own_kind_of_line()
    {
        var line = new Wire.ClientLine(server.Dial(new($"ws://here/?token={ann.Token}")));
        List<string> order = [];
        line.Heard += heard =>
        {
            if (!TestClient.IsGreeting(heard.Name)) order.Add(heard.Name);
            if (heard.Name == "connect") line.Emit("buy", """{"price":"10"}""", json => order.Add($"{new Answer(json!)["coins"]}"));
        };
        for (var i = 0; i < 5; i++, server.Step()) line.Step();
        Assert.Equal(["connect", "990", "sold"], order);

        Assert.Equal(404, ann.Emit("buy", new { price = 10 }, LineKind.TeamUp).Status);
        Assert.True(line.IsOpen);
        var refusal = ann.Emit("buy", new { price = 991 });
        Assert.Equal((400, "insufficient_coins"), (refusal.Status, refusal.Message));
        Assert.Equal(980, (int)ann.Emit("buy", """ "{\"price\":10}" """)["coins"]);
    }

    [Fact]
    public void Who_floods_his_line_is_heard_bit_by_bit_and_keeps_nobody_waiting()
    {
        var order = new List<string>();
        var rude = Open("rude", "203.0.113.1");
        var polite = Open("polite", "203.0.113.2");
        for (var i = 0; i < 200; i++) rude.Emit("buy", """{"price":1}""", _ => order.Add("rude"));
        polite.Emit("buy", """{"price":1}""", _ => order.Add("polite"));
        server.Until(() => order.Count == 201);
        Assert.InRange(order.IndexOf("polite"), 0, 10);
    }

    [Theory]
    [InlineData(40, "2001:db8:7:200::")]
    [InlineData(4, "2001:db8:7:1ff::")]
    public void Who_floods_lines_from_many_networks_has_two_addresses_share_and_his_neighbour_the_next_turn(int networks, string neighbour)
    {
        var (answers, answered) = (0, false);
        var rude = Enumerable.Range(0, 40).Select(number => Open("rude", $"2001:db8:7:1{number % networks:x2}::")).ToArray();
        var polite = Open("polite", neighbour);
        foreach (var line in rude)
            for (var i = 0; i < 10; i++) line.Emit("buy", """{"price":1}""", _ => answers++);
        server.Step();
        Assert.InRange(answers, 1, 48);
        polite.Emit("buy", """{"price":1}""", _ => answered = true);
        server.Step();
        Assert.True(answered);
    }

    [Fact]
    public void However_late_a_line_has_its_turn_it_is_never_taken_for_a_silent_one()
    {
        var rude = Enumerable.Range(0, 100).Select(_ => Open("rude", "203.0.113.1")).ToArray();
        var polite = Open("polite", "203.0.113.1");
        var answers = 0;
        polite.Emit("buy", """{"price":1}""", _ => answers++);

        // In a step a second, each of them has a turn every 17 seconds.
        for (var second = 1; second <= 60; second++)
        {
            foreach (var line in rude)
                for (var i = 0; i < 4; i++) line.Emit("nothing");
            server.Server.Step(server.Now.AddSeconds(second));
            foreach (var line in rude.Append(polite)) line.Step(1);
        }
        Assert.Equal((1, true), (answers, polite.IsOpen));
    }

    [Fact]
    public void Lines_of_one_address_that_end_together_keep_nobody_waiting_either()
    {
        foreach (var line in Enumerable.Range(0, 40).Select(_ => Open("rude", "203.0.113.1")).ToArray()) line.Close();
        server.Step();
        Assert.InRange(Gone(), 1, 4);
        server.Until(() => Gone() == 40);

        int Gone() => server.Server.Get<Stall>().Visits.Count(static visit => visit.StartsWith("out"));
    }

    Wire.ClientLine Open(string name, string sender)
    {
        var line = new Wire.ClientLine(server.Dial(new($"ws://here/?token={server.Join(name).Token}"), sender));
        server.Attend(line);
        server.Until(() => line.IsOpen);
        return line;
    }

    [Fact]
    public void Only_an_unknown_token_is_refused_and_an_empty_one_is_just_not_let_in()
    {
        var refusal = server.Client("nobody's").Connect().Hear("error");
        Assert.Equal((7, """{"message":"auto_logout"}"""), ((int)refusal["code"], refusal.Message));
        Assert.Equal(5, (int)server.Client("").Connect().Hear("error")["code"]);
    }

    [Fact]
    public void A_newer_line_takes_the_place_of_the_older_and_a_silent_one_ends_within_ten_seconds()
    {
        ann.Connect(new { door = 1 });
        var twin = server.Client(ann.Token).Connect(new { door = 2 });
        server.Wait(30);
        Assert.Equal((false, true), (ann.IsConnected(), twin.IsConnected()));

        var silent = server.Dial(new($"ws://here/?token={ann.Token}&door=3"));
        silent.Send("40");
        server.Wait(10.5);
        Assert.Equal(["in 1", "out 1", "in 2", "out 2", "in 3", "out 3"], server.Server.Get<Stall>().Visits);
        Assert.Null(server.Server.NextDue);
    }

    [Fact]
    public void A_login_on_another_device_logs_the_first_one_out_but_one_on_the_same_device_does_not()
    {
        ann.Connect().Connect(on: LineKind.TeamUp);
        string Login(string device) => server.Server.Do(() => server.Server.Tokens.Issue(ann.Player, device));

        var again = server.Client(Login($"device of {ann.Id}"));
        Assert.Equal((200, true), (ann.Post("/buy", new { price = 1 }).Status, ann.IsConnected()));

        var elsewhere = server.Client(Login("another"));
        ann.Hear("autoLogout");
        Assert.False(ann.IsConnected() || ann.IsConnected(LineKind.TeamUp));
        Assert.Equal([401, 401, 200], new[] { ann, again, elsewhere }.Select(client => client.Post("/buy", new { price = 1 }).Status));
    }
}
