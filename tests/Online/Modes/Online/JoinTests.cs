using Strivane.Server;

namespace Strivane.Game.Tests;

/// <summary>From the request for a seat to the match's scene.</summary>
public class JoinTests
{
    [Fact]
    public void A_table_leads_to_its_scene_after_four_seconds_whether_it_comes_twice_or_before_the_acknowledgement()
    {
        using var world = new World(out var ann, out var bo);
        ann.AskForSeat(lobby: "2");
        world.Wait(1);
        world.Switches.Twice("joinGameV1", ann.Id);
        world.Switches.Delay("joinGameV1", 1, bo.Id);
        bo.AskForSeat(lobby: "2");
        world.Wait(3.9);
        Assert.True(ann.IsInMenu);
        world.Wait(0.3);
        var lobby = ann.Do(() => GameManager.Instance.dataManager.onlineLobbyRoot.d.values[1]);
        var prize = 2L * lobby.price - lobby.deduction;
        foreach (var game in (TestGame[])[ann, bo])
        {
            Assert.Equal((game.Player.LastGame.Id, "RUNNING"), (game.Do(GameProperties.OnlineGameId.GetValue), game.Table!.Join.status));
            Assert.Equal((prize, game.Player.Coins), (game.Do(() => GameManager.Instance.onlineWinAmt), game.Profile.coins));
        }
    }

    [Theory]
    [InlineData(false, 6.3)]
    [InlineData(true, 8.3)]
    public void The_break_is_free_when_the_opening_banner_has_gone_unless_a_table_is_still_awaited(bool isOneSilent, double freeAt)
    {
        using var world = new World(out var ann, out var bo);
        if (isOneSilent) world.Switches.Drop("getGameSync", bo.Id, times: 2);
        ann.AskForSeat();
        bo.AskForSeat();
        world.Wait(freeAt - 0.5);
        Assert.False(ann.Table!.Match.CanShoot || bo.Table!.Match.CanShoot);
        world.Wait(0.5);
        Assert.True(ann.Table!.Match.CanShoot || bo.Table!.Match.CanShoot);
    }

    [Theory]
    [InlineData(true, "Back at six")]
    [InlineData(false, "PanelForceUpdate")]
    public void A_version_that_is_barred_while_the_game_runs_gets_no_seat_and_is_told_why(bool isMaintenance, string sign)
    {
        using var world = new World(out var ann);
        string[] barred = [NetworkConstant.GetAppVersionCode()];
        world.Switches.Configure(isMaintenance
            ? new { settings = new { is_under_maintenance = barred, maintenance_message = sign } }
            : (object)new { updateSetting = new { forceUpdate = new { is_update = barred } } });
        ann.AskForSeat();
        world.Until(() => ann.Says(sign) || ann.Shown(sign) != null, 3);
        Assert.False(world.Server.Do(() => world.Server.Get<Search>().SeatHouse(ann.Id)));
    }

    [Fact]
    public void The_end_of_an_earlier_match_heard_in_the_menu_does_not_end_the_next()
    {
        using var world = new World(out var ann, out var bo);
        ann.Push("exitGame", new { _id = "earlier", status = "FINISHED" });
        world.Wait(1);
        world.Pair(ann, bo);
        Assert.Equal(ann.Table!.Join._id, ann.Do(GameProperties.OnlineGameId.GetValue));
    }
}
