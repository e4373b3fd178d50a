/*
 * Checks what makes the game count as online, and what it does while it isn't or while a sign-in
 * is pending. Being online may rest on a probe of a web page, on a status handed to InternetCheck,
 * or on the machine's network, depending on the settings and the server's address. The tests swap
 * the web, the machine or the play platform for ones they control, change them while the stage
 * runs, and watch the result through Online, the events and the panels.
 */
namespace Strivane.Game.Tests;

public class OnlineTests
{
    /// <summary>
    /// Reads a static instance, so a stage with the services started must exist.
    /// </summary>
    static bool Online => ThirdParty.Instance.IsInternetAvailable();

    [Fact]
    public void The_probe_decides_once_it_is_ready()
    {
        var page = new WebAnswer(200, "ok"u8.ToArray());
        // The lambda captures the variable and not its value, so assigning page later changes what
        // the next probe receives.
        using var stage = new TestStage(GameServices.Start, parts: new AppParts { Web = new Web((_, answer) => answer(page)) });
        List<bool> told = [];
        stage.Step();
        stage.App.Do(() =>
        {
            EventManager.Instance.RegisterEvent(InternetReachability.EInternetCheck.InternetCheck, told.Add);
            var probe = GameManager.Instance.dataManager.appJSONData.pingPong;
            probe.isOn = 1;
            probe.url = "http://localhost/ping";
            probe.delay = 2;
            probe.timeOut = 2;
            Assert.False(Online);
            GameManager.Instance.onGameConfigDataUpdated.Raise();
            // Raising the update doesn't make the game online at once; that takes an answer from
            // the probe, which the Until below waits for.
            Assert.False(Online);
        });
        stage.Until(() => Online);
        stage.App.Do(() => MySocketManager.Instance.isGlobalConnect = true);
        // Emptied so that only the reports of the next 2 count: one true while the socket flag is
        // set, then two false ones once it is cleared.
        told.Clear();
        stage.Wait(2);
        Assert.Equal([true], told);

        stage.App.Do(() => MySocketManager.Instance.isGlobalConnect = false);
        told.Clear();
        stage.Wait(2);
        Assert.Equal([false, false], told);

        // The game is online at the start and the expected results alternate, so each Until has to
        // see a real change. An upper-case "<HTML>", an empty 204 and a redirected "ok" count as
        // offline, while "<html>" and a direct "ok" count as online.
        foreach (var (answer, online) in ((WebAnswer, bool)[])
            [
                (new(200, "<HTML>"u8.ToArray()), false),
                (new(200, "<html>"u8.ToArray()), true),
                (new(204, []), false),
                (new(200, "ok"u8.ToArray()), true),
                (new(200, "ok"u8.ToArray()) { Redirected = true }, false),
            ])
        {
            page = answer;
            stage.Until(() => Online == online);
        }
    }

    [Fact]
    public void Without_the_probe_the_machine_decides()
    {
        using var stage = new TestStage(GameServices.Start);
        stage.App.Do(() =>
        {
            GameManager.Instance.dataManager.appJSONData.pingPong.isOn = 0;
            Assert.True(Online);
            stage.App.Get<InternetCheck>().currentNetworkStatus("false");
            Assert.False(Online);
        });
    }

    /// <summary>
    /// With the server on this machine, pulling the plug changes nothing and no one is told. With
    /// one elsewhere, the rounds true, false, true bring the reports "false true": the first round
    /// is no change and stays silent.
    /// </summary>
    [Theory]
    [InlineData("http://127.0.0.1:3000", "")]
    [InlineData("http://192.0.2.7:3000", "false true")]
    public void Only_a_server_elsewhere_needs_the_machines_network(string server, string changes)
    {
        var plugged = true;
        using var stage = new TestStage(GameServices.Start, parts: new()
        {
            Server = () => server,
            Machine = new() { IsInNetwork = () => plugged },
        });
        List<string> told = [];
        stage.App.Get<InternetCheck>().onConnectionUpdate.Add(stage.App.Root, told.Add);
        foreach (var now in (bool[])[true, false, true])
        {
            plugged = now;
            stage.Wait(5);
            Assert.Equal(now || changes == "", stage.App.Do(() => Online));
        }
        Assert.Equal(changes, string.Join(' ', told));
    }

    [Fact]
    public void The_cover_counts_a_minute_before_each_retry_and_goes_once_the_line_stands()
    {
        using var stage = new TestStage(GameServices.Start);
        var panel = stage.App.Do(() => stage.App.Root.Add(new NoInternetPanel()));
        stage.Wait(10);
        // After 10 of the 60 the count stands at 50 and no retry is offered yet.
        Assert.Equal(("50", null), (stage.Read("TxtTimer"), stage.Shown("BtnRetry")));
        // The 55 covers the 50 still on the count, and the 65 further down covers a full new
        // count. A retry without a connection starts again at 60; one with the socket flag set
        // closes the panel.
        stage.Click("BtnRetry", 55);
        Assert.Equal(("60", null), (stage.Read("TxtTimer"), stage.Shown("BtnCancel")));
        stage.App.Do(() => MySocketManager.Instance.isGlobalConnect = true);
        stage.Click("BtnRetry", 65);
        Assert.False(panel.Active);
    }

    [Fact]
    public void A_leaderboard_opens_after_the_sign_in_it_waited_for()
    {
        using var stage = new TestStage(GameServices.Start);
        var platform = stage.App.Get<LocalPlayPlatform>();
        var third = stage.App.Get<ThirdParty>();
        List<bool> answers = [];
        // The outcome must be set before the request is made, and the step afterwards lets the
        // answer arrive before the next request.
        void Ask(Outcome outcome, Action ask)
        {
            platform.Outcome = outcome;
            stage.App.Do(ask);
            stage.Step();
        }

        Ask(Outcome.Refusal, () => third.LoadLeaderBoard(answers.Add));
        Ask(Outcome.NoAnswer, () => third.LoadAchievements(answers.Add));
        Ask(Outcome.Success, () => third.LoadLeaderBoard(answers.Add));
        // Three requests bring two answers: the refused one false, the unanswered one none, the
        // last one true.
        Assert.Equal([false, true], answers);

        Ask(Outcome.Success, () => third.AuthenticatePlayer(answers.Add));
        Ask(Outcome.Success, () => third.ReportAchievements("first", "Freestyle: 10 Wins"));
        Ask(Outcome.Success, () => third.ReportAchievements("first", "a second time"));
        Ask(Outcome.Success, () => third.ReportScoreFunc(7, "_ID {0}"));
        Ask(Outcome.Success, () => third.LoadAchievements(answers.Add));
        Ask(Outcome.Success, () => third.LoadLeaderBoard(answers.Add));
        var windows = stage.App.Root.Children.OfType<ListWindow>();
        var lines = windows.Select(window => ((Label)window.Find("Frame/DialogBox/Body/Text/Line1")!).Text);
        // The first window opened before anything was reported. The second report for "first"
        // doesn't replace its text, and the names are tidied for display: "_ID {0}" with 7 becomes
        // "ID 7".
        Assert.Equal(["Nothing here yet", "Free style: 10 wins", "ID 7"], lines);
        Assert.Equal([false, true, true, true], answers);
    }
}
