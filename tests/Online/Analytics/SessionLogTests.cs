/*
 * Tests how the client's log records get a session id and reach both the game server and the
 * analytics service, and what happens to them when no id can be had. The server's side is read
 * from world.Log and world.Asked, the client's side from the events that LocalAnalytics keeps.
 * Failures are arranged through world.Switches, before the sign-in that asks for the session. Push
 * tokens and opened push messages are checked in the same way.
 */
using System.Text.Json.Nodes;

namespace Strivane.Game.Tests;

public sealed class SessionLogTests : IDisposable
{
    const string Generate = NetworkConstant.generateSession;

    /// <summary>
    /// xUnit builds a new instance for each test case, so no log or request count carries over from
    /// one to the next.
    /// </summary>
    readonly World world = new();

    public void Dispose() => world.Dispose();

    static LocalAnalytics Service(TestGame game) => (LocalAnalytics)game.App.Get<FirebaseManager>().Service;

    [Fact]
    public void Records_share_one_session_and_only_our_own_server_sees_the_token()
    {
        // The answer takes five seconds, so record 901 is logged while the login's request is
        // still open. It must wait for that session instead of asking for a second one; the wait
        // of six outlasts the delay.
        world.Switches.Delay(Generate, 5);
        var ann = world.SignIn("Annika");
        ann.Do(() =>
        {
            var record = new LogDataEventUnit(901, "InGame").AddItemInExtraInfo("openScreen", "mine").AddItemInExtraInfo("a", "b");
            Logger.LogEvent(LoggerLevel.All, record, record);
        });
        ann.Wait(6);

        Assert.Equal(1, world.Asked(Generate));
        Assert.Equal([$"Player {ann.Id} reports the records [900]", $"Player {ann.Id} reports the records [901]"], world.Log);
        // The batch travels as JSON in the event's name, which is why it is found by its opening
        // brace.
        var batch = JsonNode.Parse(Service(ann).Events.Single(data => data.eventName.StartsWith('{')).eventName)!.AsObject();
        // The list of fields is complete, so a token added to the batch would fail here.
        Assert.Equal(["sid", "gameType", "did", "events"], batch.Select(field => field.Key));
        Assert.Equal(ann.App.Get<LocalCrashReporter>().Keys["Session Id"], (string?)batch["sid"]);
        Assert.NotEqual(ann.Do(() => SessionManager.Instance.UniqueIdentifire), (string?)batch["did"]);
        var extra = batch["events"]!.AsArray().Single()!["extraInfo"]!.AsObject();
        Assert.Equal(["activeScene", "openScreen", "a"], extra.Select(field => field.Key));
        // The record brought its own openScreen, but the client's value wins and the key appears
        // once; the harmless key a is kept.
        Assert.NotEqual("mine", (string?)extra["openScreen"]);
    }

    /// <summary>
    /// Each row fails one step later than the last: the status, the empty body, the missing d, and
    /// the empty sid.
    /// </summary>
    [Theory]
    [InlineData(500, "", "Unable to create session ")]
    [InlineData(200, "", "Unable to get data ")]
    [InlineData(200, "{}", "key =d does not exist .")]
    [InlineData(200, """{"d":{"sid":""}}""", "key =sid does not exist .")]
    public void Without_an_id_the_records_are_dropped_and_the_next_ones_ask_again(int status, string answer, string logged)
    {
        world.Switches.Answer(Generate, status, answer);
        var ann = world.SignIn("Annika");
        Assert.Contains(logged, ann.App.Log.Lines);

        ann.Do(() => Logger.LogEvent(LoggerLevel.InternalServer));
        ann.Wait(1);
        // The login's record 900 is gone for good. The later call carries no record of its own,
        // hence the empty brackets.
        Assert.Equal([$"Player {ann.Id} reports the records []"], world.Log);
    }

    [Fact]
    public void A_first_login_is_recorded_and_so_are_a_pause_its_end_and_once_a_lack_of_memory()
    {
        var game = world.Start();
        game.AsGuest();
        game.Wait(1);
        game.Do(() =>
        {
            SBAnalyticsStats.PucksPocketed19 = 7;
            game.App.Paused.Raise(true);
            game.App.Paused.Raise(false);
            game.App.Paused.Raise(true);
            game.App.LowMemory.Raise();
            game.App.LowMemory.Raise();
        });
        game.Wait(1);

        // The last word of each line is its record list. Two pauses give 903 twice with 902
        // between them, and two memory warnings give a single 904.
        Assert.Equal(["[900]", "[903]", "[902]", "[903]", "[904]"], world.Log.Select(line => line.Split(' ')[^1]));
        // The puck count is reported at one of the two pauses and not repeated at the other.
        Assert.Single(Service(game).Events, data => data.ToString().Contains("7_pucks_1_19puck"));
    }

    [Fact]
    public void Without_a_login_no_session_is_asked_for()
    {
        var game = world.Start();
        game.Do(() => Logger.LogEvent(LoggerLevel.All));
        game.Wait(1);
        Assert.Equal(0, world.Asked(Generate));
    }

    [Fact]
    public void A_push_token_is_sent_once_and_never_logged()
    {
        var ann = world.SignIn("Annika");
        ann.Restart();
        ann.UntilOnline();

        var token = ann.App.Settings.GetString(Constant.prefasFCMDeviceToken);
        // The request count spans the sign-in and the restart, so a second start with the same
        // token must send nothing.
        Assert.Equal((32, 1), (token.Length, world.Asked(NetworkConstant.updateFcm)));
        Assert.DoesNotContain(ann.App.Log.Lines, line => line.Contains(token));
    }

    /// <summary>
    /// The second title matches two wordings and gives two reports. A title that is null must pass
    /// without an error.
    /// </summary>
    [Theory]
    [InlineData("Bo challenged you", 1)]
    [InlineData("Bo is Online and challenged you", 2)]
    [InlineData("Bo is online", 0)]
    [InlineData(null, 0)]
    public void A_push_message_is_reported_when_it_is_opened(string? title, int reports)
    {
        var ann = world.SignIn("Annika");
        Action? open = null;
        // The handler keeps the click action instead of running it, so arrival and opening can be
        // checked apart.
        ann.App.Get<LocalPush>().Arrived.Add(ann.App.Root, (_, _, click) => open = click);
        int Reports() => Service(ann).Events.Count(data => data.eventName == FirebaseConstants.eventNotificationClicked);

        ann.Push(LocalPush.EventName, new { notificationTitle = title, body = "Come and play" });
        ann.Step();
        Assert.Equal(0, Reports());
        ann.Do(open!);
        Assert.Equal(reports, Reports());
    }
}
