/*
 * Lets the game's picture of coins, daily counts or a required update fall behind the server's,
 * and checks that it is corrected without the player's help. The server's side is changed
 * directly, by Change, a bare post or Configure, so the game isn't told. Faults are set just
 * before the request they should spoil. Until waits for the correction, while a fixed Wait comes
 * before checks that nothing further happens.
 */
namespace Strivane.Game.Tests;

/// <summary>What a game believes is put right as soon as the server can tell it better.</summary>
public class CatchingUpTests
{
    /// <summary>
    /// One row answers with a page that isn't JSON, the other with JSON and a refusal. Neither may
    /// end the attempts.
    /// </summary>
    [Theory]
    [InlineData(502, "<!DOCTYPE html>")]
    [InlineData(429, "{}")]
    public void What_a_lost_answer_has_brought_shows_on_the_main_screen_also_if_the_first_asking_fails(int status, string answer)
    {
        using var world = new World(out var ann);
        ann.Wait(3);
        ann.Change(player => player.Pay("test", 70));
        // With this answer lost and the profile refused, the 70 coins can show only through a
        // later request.
        world.Switches.DropAnswer(NetworkConstant.getEconomy);
        world.Switches.Answer(NetworkConstant.getProfile, status, answer);
        ann.Do(() => SessionManager.Instance.GetCurrency());
        ann.Until(() => ann.Profile.coins == ann.Player.Coins, 40);
    }

    [Fact]
    public void A_profile_that_is_refused_while_the_game_starts_comes_a_moment_later()
    {
        using var world = new World(out var ann);
        ann.Quit();
        // Paid while the game is closed, so only an answer from the server can bring the new
        // amount.
        ann.Change(player => player.Pay("test", 70));
        world.Switches.Answer(NetworkConstant.getProfile, 429, "{}");
        world.Switches.Delay(NetworkConstant.menuAdsCashVersionCheck, 3); // so the menu has something else under way
        ann.Restart();
        ann.Until(() => ann.Profile.coins == ann.Player.Coins, 20);
    }

    [Fact]
    public void A_game_that_stays_open_past_the_servers_midnight_asks_once_for_the_new_days_counts()
    {
        using var world = new World(out var ann);
        // Reaches six minutes past the next midnight from any time of day: at 23:50 it is 10 + 6 =
        // 16 minutes.
        var sixMinutesPast = TimeSpan.FromDays(1) - world.Now.TimeOfDay + TimeSpan.FromMinutes(6);
        // Five posts use up the day's five videos. They bypass the game, which therefore has to
        // ask for its profile before it shows 0.
        for (var i = 0; i < 5; i++) ann.Bare().Post(NetworkConstant.rvLocalReward, new { bLevel = 1 });
        ann.Do(static () => SessionManager.Instance.GetProfile());
        ann.Until(() => ann.Profile.computerVideosLeft == 0);
        ann.Wait(10);
        // Counted only after a quiet while, so that requests still under way don't spoil the sum
        // below.
        var asked = world.Asked(NetworkConstant.getProfile);
        world.Advance(sixMinutesPast);
        ann.Until(() => ann.Profile.computerVideosLeft == 5, 6);

        world.Switches.Answer(NetworkConstant.getProfile, 400, "{}");
        world.Advance(TimeSpan.FromDays(1));
        ann.Wait(20);
        // One request for each midnight makes two. The second was refused with 400, and it mustn't
        // be repeated.
        Assert.Equal(asked + 2, world.Asked(NetworkConstant.getProfile));
    }

    [Fact]
    public void The_teams_line_ends_when_nobody_uses_it()
    {
        using var world = new World(out var ann);
        ann.OpenTeamLine();
        ann.Until(() => !ParallelSocketManager.instance.isConnected);
        // The line has closed once already. The wait shows that nothing opens it again.
        ann.Wait(20);
        Assert.False(ann.Do(() => ParallelSocketManager.instance.isConnected));
    }

    [Fact]
    public void A_bar_stands_only_as_long_as_the_server_of_this_run_wants_it()
    {
        const string bar = nameof(PriorityPanelState.HardUpdatePanel);
        using var world = new World(out var ann);
        // The game's own version is listed as too old, which calls up the bar.
        string[] tooOld = [NetworkConstant.GetAppVersionCode()];
        world.Switches.Configure(new { updateSetting = new { hardUpdate = new { is_update = tooOld } } });
        ann.Restart();
        ann.See(bar);
        // With no server to say so, a bar remembered from the run before mustn't return.
        world.Stop();
        ann.Restart();
        ann.Wait(5);
        Assert.Null(ann.Shown(bar));
        // The server started anew doesn't ask for the update, so the bar must stay away after
        // connecting as well.
        world.Restart();
        ann.Until(() => ann.IsConnected);
        ann.Wait(2);
        Assert.Null(ann.Shown(bar));
    }
}
