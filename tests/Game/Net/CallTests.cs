/*
 * Checks what a Call puts on the wire, what its listener is told and when its entry leaves the
 * offline queue. The web is a stub that stores each matching request with its answer callback in
 * sent, so a test decides when, how often and with what to answer, while told gathers what the
 * listener received. xUnit builds the class anew for each test case, so the constructor gives each
 * one its own stage with "mira" signed in, and Dispose ends it.
 */
using System.Text;

namespace Strivane.Game.Tests;

public sealed class CallTests : IDisposable
{
    const string Paid = """{"d":{"coins":70}}""";

    readonly List<(WebRequest Request, Action<WebAnswer> Answer)> sent = [];
    readonly List<int?> told = [];
    readonly TestStage stage;

    public CallTests()
    {
        stage = new(GameServices.Start, parts: new()
        {
            Web = new((request, answer) =>
            {
                // Requests to other addresses get no answer and are not recorded, so sent[0] is
                // the test's own first call.
                if (request.Address.Contains("/x")) sent.Add((request, answer));
            }),
        });
        stage.Step();
        SignIn("mira");
    }

    List<OfflineDataElement> Queue => stage.App.Do(() => OfflineDataHandler.Instance.offlineData.list);

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Signing in here only swaps the id and token in the profile. The plus sign in the token shows
    /// whether a form escapes it, as in mira%2Btoken.
    /// </summary>
    void SignIn(string who) => stage.App.Do(() =>
    {
        var profile = GameManager.Instance.dataManager.PlayerProfileData;
        profile._id = who;
        profile.s_access_token = $"{who}+token";
    });

    /// <summary>
    /// A listener that is given no wallet adds a null to told, which keeps a failed answer apart
    /// from none at all. Tag and Id are the same in each claim, so a repeated claim meets the entry
    /// of the one before.
    /// </summary>
    void Claim(Node? owner = null) => stage.App.Do(() => new Call("/x") { Toast = true, Queued = new() { Tag = "/x_1", Id = "0" } }
        .Send<Wallet>(owner ?? stage.App.Root, wallet => told.Add(wallet?.d.coins)));

    [Theory]
    [InlineData(Via.Form, "POST /api/v5/x", null, "s_access_token=mira%2Btoken&name=A%26B&hours=1.5&login=4")]
    [InlineData(Via.Bearer, "POST /api/v5/x", "Bearer mira+token", "name=A%26B&hours=1.5&login=4")]
    [InlineData(Via.Inbox, "POST /api/v5/x", "Bearer mira+token", "name=A%26B&hours=1.5&login=4")]
    [InlineData(Via.Goals, "POST /api/v1/x", "Bearer mira+token", """{"name":"A&B","hours":1.5,"login":4}""")]
    [InlineData(Via.Open, "POST /api/v5/x", null, "name=A%26B&hours=1.5&login=4")]
    [InlineData(Via.Get, "GET /x", null, "")]
    public void Each_way_has_its_envelope(Via via, string line, string? bearer, string body)
    {
        // The null field must not appear at all, 1.5f is written with a point and the enum as its
        // number, 4. AbsolutePath leaves out any query, so the Get row compares only the path and
        // the empty body.
        stage.App.Do(new Call("/x") { Via = via, ["name"] = "A&B", ["none"] = null, ["hours"] = 1.5f, ["login"] = LoginType.Google }.Send);

        var request = Assert.Single(sent).Request;
        Assert.Equal(line, $"{request.Method} {new Uri(request.Address).AbsolutePath}");
        Assert.Equal((bearer, body), (request.Headers.GetValueOrDefault("Authorization"), Encoding.UTF8.GetString(request.Body)));
        Assert.Equal("http://127.0.0.1:3000", request.Headers["Origin"]);
    }

    /// <summary>
    /// A 400 with readable JSON settles the claim and removes it, though the player sees the toast.
    /// A 401 keeps it without a toast; a 500, a web page, a cut-off text and silence keep it with
    /// one.
    /// </summary>
    [Theory]
    [InlineData(200, Paid, 70, false, false)]
    [InlineData(400, """{"f":1}""", null, true, false)]
    [InlineData(401, "{}", null, false, true)]
    [InlineData(500, "{}", null, true, true)]
    [InlineData(200, "<!DOCTYPE html>", null, true, true)]
    [InlineData(200, """{"d":{"coi""", null, true, true)]
    [InlineData(0, "", null, true, true)]
    public void Every_answer_is_told_once_and_only_a_clear_one_leaves_the_queue(
        int status, string text, int? coins, bool toast, bool staysQueued)
    {
        Claim();
        // Status 0 stands for silence: the good answer comes only after 21, too late to count, so
        // the listener has been told null.
        if (status == 0) stage.Wait(21);
        sent[0].Answer(status == 0 ? new(200, Paid) : new(status, text));
        // A second answer to the same request must change nothing, or told would hold two entries.
        sent[0].Answer(new(200, Paid));
        stage.Wait(30);

        Assert.Equal([coins], told);
        Assert.Equal((toast, staysQueued), (stage.Says(Constant.msgOnToastSomethingwentWrong), Queue.Count == 1));
    }

    [Fact]
    public void A_second_try_bears_the_first_key_and_an_answer_finds_its_account_whoever_listens()
    {
        var screen = stage.App.Do(() => stage.App.Root.Add(new Node()));
        Claim(screen);
        Claim(screen);
        Assert.All(sent, call => Assert.Equal(Assert.Single(Queue).Key, call.Request.Headers["Idempotency-Key"]));

        // The listener is gone and another account is signed in when mira's first claim is
        // answered. That answer must clear mira's entry only: zola's own claim, still unanswered,
        // stays in her queue.
        stage.App.Do(screen.Destroy);
        SignIn("zola");
        Claim();
        sent[0].Answer(new(200, Paid));
        stage.Step();

        Assert.Empty(told);
        Assert.Single(Queue);
        SignIn("mira");
        Assert.Empty(Queue);
    }
}
