/*
 * Checks what two players at one table can say to each other, and what they learn from the profile
 * cards and the turn clock. The constructor starts a world and pairs Annika with Bo, and Dispose
 * ends it; xUnit makes a new instance for every test case, so no chat, purse or mute carries over.
 * Messages go from a tapped cell through the server to the other game, and the tests compare both
 * screens. In either game Profile1 is the player himself and Profile2 the opponent. Messages make
 * the chat button rest for about three seconds, hence the repeated waits of 3.1.
 */
namespace Strivane.Game.Tests;

/// <summary>Lines, emojis and cards between two games at one table.</summary>
public sealed class TalkTests : IDisposable
{
    readonly World world;
    readonly TestGame ann, bo;

    public TalkTests()
    {
        world = new(out ann, out bo);
        // Set before the pairing, so that the card can show them: two of the three results count
        // as won, which reads 2/3 and 66.67%.
        ann.Change(player => player.Results = new() { ["OMPBWW"] = 1, ["OMPFSW"] = 1, ["OMPFSL"] = 1 });
        world.Pair(ann, bo);
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_line_shows_at_its_senders_seat_on_both_tables_and_the_button_rests()
    {
        Say(ann, 1);
        Assert.Equal("Nice shot!", ann.Read("Profile1/Bubble"));
        Assert.Equal("Nice shot!", bo.Read("Profile2/Bubble"));
        // The rest concerns the sender alone; the opponent can answer at once.
        Assert.Equal((false, true), (CanTalk(ann), CanTalk(bo)));
        Assert.Equal("Annika", Assert.Single(bo.Table!.inGameChatHistory.groupChatHistory.chatList).s_name);
        world.Wait(3.1);
        Assert.True(CanTalk(ann));
        Assert.Null(bo.Shown("Bubble"));
        Assert.Equal(Screens.ScreenGameRunning, ann.Screen);

        // Neither a stranger nor a line that is meant for the result is heard during play.
        bo.Push("inGameChat", new { userId = "nobody", msg = "Hello there!", src = 0 });
        bo.Push("inGameChat", new { userId = ann.Id, msg = "Good game!", src = 1 });
        world.Wait(0.5);
        Assert.Null(bo.Shown("Bubble"));
    }

    /// <summary>
    /// Emoji 2 is free and has no price button; emoji 16 costs 10. The price must leave both the
    /// server's purse and the game's profile, and only a paid emoji is reported as spending.
    /// </summary>
    [Theory]
    [InlineData(2, 0)]
    [InlineData(16, 10)]
    public void An_emoji_plays_on_both_tables_and_costs_what_its_cell_says(int emoji, int price)
    {
        var before = ann.Player.Coins;
        ann.Click("Talk/btnChat");
        Assert.Equal(price > 0 ? $"{price}" : null, ann.Shown($"CellEmoji{emoji}/btnPrice")?.FindDown<Label>()!.Text);
        ann.Click($"CellEmoji{emoji}");
        ann.See("Profile1/Portrait/EmojiAnim");
        var picture = bo.Do(() => Picture.Get(GameManager.Instance.dataManager.GetPrefabEmoji(emoji)));
        // Bo's game looks the picture up for itself, and Assert.Same demands the very same object,
        // not just one that looks alike.
        Assert.Same(picture, ((Image)bo.See("Profile2/Portrait/EmojiAnim/Emoji")).Picture);
        world.Wait(3.1);
        Assert.Null(bo.Shown("EmojiAnim"));
        Assert.Equal((before - price, before - price), (ann.Player.Coins, ann.Profile.coins));
        Assert.Equal(Constant.ViewFormatPrize(before - price), ann.Read("Profile1/Stakes/Coins"));
        Assert.Equal(price > 0 ? 1 : 0, ann.Reports.Count(report => report.Contains($"sink_soft_currency=emoji_{emoji}")));
    }

    [Fact]
    public void An_emoji_that_is_too_dear_stays_and_one_that_is_refused_leaves_the_purse_alone()
    {
        var coins = ann.Profile.coins;
        // Lowers the purse in the game alone, one below the price of 10. The game itself has to
        // refuse, and the tray stays open.
        ann.Profile.coins = 9;
        ann.Click("Talk/btnChat");
        ann.Click("CellEmoji16");
        ann.Until(() => ann.Says("Not enough cash or coins!"), 1);
        Assert.Equal(Screens.ScreenChatAndEmoji, ann.Screen);

        ann.Profile.coins = coins;
        // With the purse restored the price check passes, and the changed id goes out instead of
        // 16. The refusal then comes from the server, and the coins must be the same on both
        // sides.
        ann.Do(() => GameManager.Instance.dataManager.equipmentDataRoot.d.emojis[16].id = 99);
        ann.Click("CellEmoji16");
        world.Wait(1);
        Assert.Equal((coins, coins), (ann.Profile.coins, ann.Player.Coins));
        Assert.Null(bo.Shown("EmojiAnim"));
    }

    /// <summary>
    /// Tries Back, the close button and a tap on the board. Each round leaves the tray on its
    /// second tab, so the next one also shows that it opens on the emojis again. The striker can't
    /// be aimed until the tray is closed.
    /// </summary>
    [Fact]
    public void The_tray_opens_on_the_emojis_holds_the_striker_and_closes_every_way()
    {
        var (shooter, _) = world.UntilTurn(ann, bo);
        Action[] ways = [shooter.Back, () => shooter.Click("btnClose"), () => shooter.Tap(shooter.Table!.Board)];
        foreach (var close in ways)
        {
            shooter.Click("Talk/btnChat");
            shooter.See("EmojiOptions");
            shooter.Click("Tabs/Segment2");
            Assert.Null(shooter.Shown("EmojiOptions"));
            Assert.False(shooter.Table!.Board.Aim.isScreenStateRunning);
            close();
            shooter.Until(() => shooter.Screen == Screens.ScreenGameRunning && shooter.Table!.Board.Aim.isScreenStateRunning, 1);
        }
    }

    /// <summary>
    /// One's own card offers no actions, the opponent's does. Muting works on the muting side
    /// alone: Bo still sees his own emoji and line, while Annika's game neither shows them nor
    /// keeps the line in its history.
    /// </summary>
    [Fact]
    public void A_card_tells_a_players_results_and_the_opponents_can_mute_him()
    {
        ann.Click("Profile1/Portrait/btnProfilePic");
        Assert.Equal(("Annika", "2/3", "66.67%"), (ann.Read("Head/txtPlayerName"), ann.Read("Online/Count"), ann.Read("Online/Note")));
        Assert.Null(ann.Shown("Actions"));
        ann.Back();

        ann.Click("Profile2/Portrait/btnProfilePic");
        Assert.Equal(("Bodhi", "0/0", "0.00%"), (ann.Read("Head/txtPlayerName"), ann.Read("Online/Count"), ann.Read("Online/Note")));
        var actions = ann.See("Actions").Children.Where(action => action.Active).Select(action => action.Name);
        Assert.Equal(["btnChatOn", "btnReportPlayer", "btnAddBuddy"], actions);
        Assert.Single(ann.Reports, report => report.Contains("profile_select_ingameScreen_Village Porch_R1"));
        ann.Click("btnChatOn");
        ann.See("Profile2/Portrait/chatOffIcon");
        Assert.Contains(bo.Id, ann.App.Settings.GetString(Constant.chatBlocked1Vs1));

        bo.Click("Talk/btnChat");
        bo.Click("CellEmoji0");
        bo.See("EmojiAnim");
        Assert.Null(ann.Shown("EmojiAnim"));
        // Bo's button has to finish its rest before he can speak again; the same holds further
        // down.
        world.Wait(3.1);
        Say(bo, 0);
        bo.See("Bubble");
        Assert.Null(ann.Shown("Bubble"));
        Assert.Empty(ann.Table!.inGameChatHistory.groupChatHistory.chatList);

        ann.Click("btnChatOff");
        world.Wait(3.1);
        Say(bo, 0);
        Assert.Equal("Good luck!", ann.Read("Profile2/Bubble"));
        Assert.Null(ann.Shown("chatOffIcon"));
    }

    /// <summary>
    /// Nobody shoots, so the shooter's clock runs out. His ring may never grow, and the watcher's
    /// ring runs behind it by more than 0.05, so it doesn't end before his.
    /// </summary>
    [Fact]
    public void The_clock_only_shrinks_runs_longer_for_the_watcher_and_a_missed_turn_costs_a_heart()
    {
        var (shooter, watcher) = world.UntilTurn(ann, bo);
        var own = (TimerRing)shooter.See("Profile1/Portrait/Turn");
        var seen = (TimerRing)watcher.See("Profile2/Portrait/Turn");
        var last = 1f;
        world.Until(() =>
        {
            Assert.True(own.Share <= last);
            last = own.Share;
            return last < 0.3f;
        });
        Assert.True(seen.Share > own.Share + 0.05f);
        // Silent just below 0.3 and ticking below 0.2: the sound starts between the two, and for
        // the shooter only.
        Assert.False(Ticks(shooter));
        world.Until(() => own.Share < 0.2f);
        Assert.Equal((true, false), (Ticks(shooter), Ticks(watcher)));

        // The watcher's turn begins because the shooter's was missed. That leaves him 3 - 1 = 2
        // hearts on both screens, while the watcher keeps 3.
        world.Until(() => watcher.Table!.Match.CanShoot);
        Assert.Equal((2, 3, 2), (Hearts(shooter, 1), Hearts(shooter, 2), Hearts(watcher, 2)));
        shooter.Click("Profile1/Stakes/btnAutomoveInfo");
        shooter.Click("btnOK");
        Assert.Equal(Screens.ScreenGameRunning, shooter.Screen);

        static bool Ticks(TestGame game) => game.Table!.pSoundHandler.TryGetAudioSource((int)SoundClips.TurnTimeTick, out _);
        static int Hearts(TestGame game, int seat) =>
            game.See($"Profile{seat}/Stakes").Children.Count(heart => (heart as Image)?.Picture == Picture.Get("heart-full"));
    }

    static bool CanTalk(TestGame game) => ((Button)game.See("Talk/btnChat")).Interactable;

    /// <summary>
    /// The tray opens on the emojis, so the second tab must be chosen before a line can be clicked.
    /// </summary>
    static void Say(TestGame game, int line)
    {
        game.Click("Talk/btnChat");
        game.Click("Tabs/Segment2");
        game.Click($"CellChat{line}");
    }
}
