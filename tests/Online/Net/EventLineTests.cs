/*
 * Follows the socket line between game and server: when it comes back, when it must stay closed,
 * what its query says, and how events reach their handlers. The constructor signs one player in,
 * so the first entry of world.Dialled is that player's, and tests count later attempts from there.
 * Faults are made by cutting the line, pulling the plug or stopping the server, and the limits
 * given to Until say how soon the game must react. Tests that need an online match load the nested
 * Match as a scene, which ties its socket handler to the global one on waking.
 */
using System.Web;
using Strivane.Carrom;

namespace Strivane.Game.Tests;

public sealed class EventLineTests : IDisposable
{
    readonly World world;
    readonly TestGame ann;

    /// <summary>
    /// xUnit builds a new instance for each test, so world and player are never shared between
    /// tests, and Dispose ends them after each.
    /// </summary>
    public EventLineTests() => world = new(out ann);

    static MySocketManager Sockets => MySocketManager.Instance;

    public void Dispose() => world.Dispose();

    /// <summary>
    /// A cut must be noticed within 0.1, while a pulled cable may take up to 10.1. The way back has
    /// 1.2 each time, even after 3 without a server, so pauses between attempts mustn't grow beyond
    /// that.
    /// </summary>
    [Fact]
    public void A_line_comes_back_after_a_cut_a_pulled_cable_and_a_dead_server()
    {
        var bo = world.SignIn("Bodhi");

        ann.Cut();
        ann.Until(() => !ann.IsConnected, 0.1f);
        Assert.False(ann.Do(() => InternetReachability.Instance.IsSocketAvailable));
        ann.Until(() => ann.IsConnected, 1.2f);
        // The cut concerns one player's line; the other's must not have suffered.
        Assert.True(bo.IsConnected);

        ann.Plugged = false;
        ann.Until(() => !ann.IsConnected, 10.1f);
        ann.Wait(3);
        ann.Plugged = true;
        ann.Until(() => ann.IsConnected, 1.2f);

        world.Stop();
        world.Wait(3);
        Assert.False(ann.IsConnected || bo.IsConnected);
        world.Restart();
        world.Until(() => ann.IsConnected && bo.IsConnected, 1.2);
    }

    /// <summary>
    /// With no reading time a step takes in about one push, so 10 steps give 5 to 15 of the 50. The
    /// line counts as connected until the rest is read, although the cut came right after the last
    /// push.
    /// </summary>
    [Fact]
    public void A_steady_stream_is_read_bit_by_bit_and_whole_before_the_line_ends()
    {
        var heard = 0;
        ann.App.Get<LocalPush>().Arrived.Add(ann.App.Root, (_, _, _) => heard++);
        ann.App.Lines.ReadingTime = TimeSpan.Zero;
        for (var i = 0; i < 50; i++) ann.Push(LocalPush.EventName, new { data = new { body = "More" } });
        ann.Cut();
        ann.Step(10);
        Assert.InRange(heard, 5, 15);
        Assert.True(ann.IsConnected);
        ann.Until(() => !ann.IsConnected, 2);
        Assert.Equal(50, heard);
    }

    /// <summary>
    /// The plug is pulled and put back while an attempt is opening. That must not start another
    /// one: the count of dialled lines stands still for 9.5, and the line has to be open at most 2
    /// later.
    /// </summary>
    [Fact]
    public void An_attempt_that_is_slow_is_left_alone_until_its_time_is_up()
    {
        ann.Cut();
        ann.Until(() => Sockets.globalSocketManagerRef.IsOpening);
        ann.Plugged = false;
        ann.Plugged = true;
        var attempts = world.Dialled.Count;

        ann.Wait(9.5f);
        Assert.Equal(attempts, world.Dialled.Count);
        ann.Until(() => ann.IsConnected, 2);
    }

    [Fact]
    public void Nothing_connects_during_an_offline_match_nor_after_a_log_out()
    {
        // The scene must be loaded before the cut, or the game would dial again from the menu. The
        // single entry in Dialled is the one from signing in.
        ann.Do(() => ann.App.Scenes.Load("LocalModeScene"));
        ann.Step();
        ann.Cut();
        ann.Wait(5);
        Assert.Single(world.Dialled);

        ann.Do(() => ann.App.Scenes.Load("IntroScene"));
        ann.Until(() => ann.IsConnected, 1.2f);

        ann.Do(() => Logout.Wipe());
        ann.Wait(5);
        // Two in all: the sign-in and the return to the menu. Nothing may be added after the wipe.
        Assert.Equal((false, 2), (ann.IsConnected, world.Dialled.Count));
    }

    [Fact]
    public void The_query_tells_what_the_server_must_know_and_a_new_login_gets_a_new_line()
    {
        // Cuts off all up to the token and writes T for it, since its value differs from login to
        // login. The token is read from the profile at each call, so the helper still fits after
        // the new login.
        string Query() => HttpUtility.UrlDecode(world.Dialled[^1].Query).Split("&token=")[1].Replace(ann.Profile.s_access_token, "T");
        Assert.Equal("T&after_login=0&version=4.2.85&device=ANDROID", Query());

        ann.App.Settings.Set(Constant.prefasJoinGameIdNotAvailable, 1);
        ann.Do(() => SessionManager.Instance.LoginWithGuestToServer());
        ann.Wait(2);
        Assert.Equal("T&after_login=1&version=4.2.85&last_game=1&device=ANDROID", Query());

        ann.Do(() => GameProperties.OnlineGameId.SetValue("g7"));
        Match.Begin(ann);
        ann.Cut();
        ann.Wait(2);
        // after_login is back to 0, since this line follows a cut and not a login. last_game is
        // gone too, though the test never clears the setting. The match adds gConnect and the id
        // of the game.
        Assert.Equal("T&after_login=0&version=4.2.85&gConnect=1&gid=g7&device=ANDROID", Query());
    }

    /// <summary>
    /// A cut line in an offline match has no row: nothing dials there, as
    /// Nothing_connects_during_an_offline_match_nor_after_a_log_out checks, so no new line could
    /// bring the news.
    /// </summary>
    [Theory]
    [InlineData("menu", true)]
    [InlineData("menu", false)]
    [InlineData("offline match", true)]
    [InlineData("online match", true)]
    [InlineData("online match", false)]
    public void Who_signs_in_on_another_device_is_logged_out_on_the_first(string where, bool isConnected)
    {
        var id = ann.Id;
        // Kept before the logout wipes it from the profile, so that the log can be searched for it
        // at the end.
        var token = ann.Profile.s_access_token;
        var match = where == "online match" ? Match.Begin(ann) : null;
        if (where == "offline match") ann.Do(() => ann.App.Scenes.Load("LocalModeScene"));
        ann.Wait(2);

        // With the line cut first, the game learns of the other device when it dials again and not
        // over an open line.
        if (!isConnected) ann.Cut();
        world.Server.Do(() => world.Server.Tokens.Issue(world[id], "another device"));
        ann.Until(() => LoadUnloadOnlineModePannel.GetInstance()?._OnlineCurrState == MainMenuUIPanelState.SelectLoginScreen);
        var attempts = world.Dialled.Count;
        ann.Wait(5);

        Assert.Equal((LoginType.None, ""), (ann.Profile.loginType, ann.Profile.s_access_token));
        Assert.Equal((false, attempts), (ann.IsConnected, world.Dialled.Count));
        Assert.False(ann.App.Settings.Has(GameProperties.AuthToken.KEY_AuthToken) || ann.App.Settings.Has(Constant.playerDetailsJason));
        // The panel is missing in one case, the menu with a cut line; there the sign-in screen
        // appears without it. A match is told to end only if its line was open.
        Assert.Equal(isConnected || match != null, ann.Shown("PanelAutoLogout") != null);
        Assert.Equal(match != null && isConnected, match?.WasEnded == true);
        Assert.DoesNotContain(ann.App.Log.Lines, line => line.Contains(token));
    }

    /// <summary>
    /// Of the five pushes two arrive: status 400, an array and a bare number are dropped, while "s"
    /// passes for "status" and the text "5" for a number.
    /// </summary>
    [Fact]
    public void A_handler_gets_the_record_of_a_success_and_never_anything_broken()
    {
        List<string> heard = [];
        ann.Do(() => Sockets.socketEventReceiver.On<Count>("count", count => heard.Add($"push {count.data.n}")));
        string[] pushes =
        [
            """{"status":200,"data":{"n":1}}""",
            """{"status":400,"data":{"n":2}}""",
            "[3]",
            "4",
            """{"s":200,"data":{"n":"5"}}""",
        ];
        foreach (var push in pushes) world.Switches.Push(ann.Id, "count", push);
        ann.Step();

        world.Switches.Answer("count", 200, """{"status":200,"data":{"n":6}}""");
        ann.Do(() =>
        {
            // The laid answer serves the first call. The second finds none, so its handler still
            // runs, but with null, which prints as "answer " and nothing more. Ask runs its
            // handler as well and leaves the status, 404, in callBackData.
            Sockets.Emit<Count>("count", new() { ["n"] = 6 }, Sockets, count => heard.Add($"answer {count?.data.n}"));
            Sockets.Emit<Count>("count", null, Sockets, count => heard.Add($"answer {count?.data.n}"));
            Sockets.Ask<Count>("count", "a text", Sockets, _ => heard.Add($"status {Sockets.callBackData.status}"));
        });
        ann.Step();
        Assert.Equal(["push 1", "push 5", "answer 6", "answer ", "status 404"], heard);
    }

    [Fact]
    public void The_events_of_a_match_follow_the_line_and_leave_the_apps_own_handlers_alone()
    {
        Assert.Null(ann.Do(GetSocket.GetParrellelSocket));
        var match = Match.Begin(ann);
        var handler = ann.Do(GetSocket.GetParrellelSocket)!;
        var count = ann.Do(() => handler.Register(new CountEvent(handler.pSocket)));
        var told = 0;
        count.onReceived.Add(match, () => told++);
        // The match listens to the same disconnect event as the app itself. After Clear, the last
        // cut must still be noticed, which shows that the app's handler wasn't removed along with
        // this one.
        ann.Do(() => handler.Register(new SocketEvent(SocketEventNames.disconnect, handler.pSocket)));

        ann.Push("count", new { n = 1, m = 2 });
        ann.Cut();
        ann.Wait(2);
        ann.Push("count", new { n = 3 });
        world.Switches.Push(ann.Id, "count", "[]");
        ann.Step();
        // Two pushes were told, one on each side of the cut, and the empty array wasn't. The
        // second one set n to 3 and left m at 2, so a record is filled in and not replaced.
        Assert.Equal((2, 3, 2, true), (told, count.data.n, count.data.m, handler.IsSocketOpen()));

        world.Switches.Answer("count", 200, """{"data":{"m":4}}""");
        ann.Do(() => count.CallBack(count.OnReceived, new { n = 0 }));
        ann.Step();
        Assert.Equal((3, 4), (told, count.data.m));

        handler.Clear();
        ann.Push("count", new { n = 5 });
        ann.Cut();
        ann.Step();
        Assert.Equal((3, false), (told, ann.IsConnected));
    }

    sealed class Numbers
    {
        public int n = 0, m = 0;
    }

    sealed class Count
    {
        public Numbers data = new();
    }

    sealed class CountEvent(EventSocket? socket) : RecordEvent("count", socket)
    {
        public Numbers data = new();
    }

    /// <summary>As much of an online match as the line knows of.</summary>
    sealed class Match() : Node("RefactoredGame"), IOnlineMatch
    {
        /// <summary>
        /// Made on first use, because a field initializer can't refer to this.
        /// </summary>
        public SocketHandler pSocketHandler => field ??= new(this);
        public bool WasEnded { get; private set; }

        /// <summary>
        /// Throws so that a test fails loudly if the line comes to use parts of a match that it has
        /// no need of here.
        /// </summary>
        public SoundHandler pSoundHandler => throw new NotSupportedException();
        public InGameUIHandler pScreenController => throw new NotSupportedException();
        public IReadOnlyList<GameResourcesData> coinFormationInfo { get; set; } = [];

        /// <summary>
        /// The scene is registered before it is loaded, and a step is taken before the node is
        /// looked up.
        /// </summary>
        public static Match Begin(TestGame game)
        {
            game.Do(() =>
            {
                game.App.Scenes.Register("RefactoredGame", () => new Match());
                game.App.Scenes.Load("RefactoredGame");
            });
            game.Step();
            return game.App.Get<Match>();
        }

        public void OnAutoLogout()
        {
            WasEnded = true;
            ExitToMainMenu();
        }

        public void ExitToMainMenu() => GameUtility.Instance.LoadScene();
        public void ChangeState(GameState nextState) { }
        public iState GetState(GameState stateId) => throw new NotSupportedException();
        public GameState GetCurrentState() => default;
        public bool IsInternetAvailable() => true;
        public bool IsSocketAvailable() => pSocketHandler.IsSocketOpen();
        public void ShowToast(string msg) { }

        protected override void OnWake() => pSocketHandler.Init(Sockets.globalSocketManagerRef);
    }
}
