using System.Numerics;
using Strivane.Carrom;

namespace Strivane.Game.Tests;

/// <summary>The aimer, in the two kinds of match that have it.</summary>
public class AimerTests
{
    const string Button = "Btn_LASER_LINE";

    [Fact]
    public void At_a_vip_table_it_shows_the_shooter_the_way_twice_and_changes_no_shot()
    {
        using var world = new World(out var ann, out var bo);
        foreach (var game in (TestGame[])[ann, bo])
        {
            game.Change(player => (player.Level, player.LoginType, player.PowerUps) = (10, Server.LoginType.Google, new()));
            game.Do(() => SessionManager.Instance.GetProfile());
            game.Do(() => GameManager.Instance.ompGameType = OMPGameType.VipLobby);
        }
        var (shooter, watcher) = world.Pair(ann, bo, GameType.blackAndWhite);
        var (table, plain) = (shooter.Table!, Dots(shooter, shooter.Table!.Board));
        Assert.False(((Stage.Button)watcher.See(Button)).Interactable);

        for (var use = 1; use <= 2; use++)
        {
            shooter.Click(Button);
            shooter.Until(() => table.Board.Power.Armed == PowerUpType.LASER_LINE && table.Board.Aim.isScreenStateRunning, 0.5f);
            if (use == 1) Assert.True(Dots(shooter, table.Board) > plain + 5);
            world.PlayUntil(() => shooter.Do(() => table.Board.Power.Armed) == PowerUpType.NONE, new Hand(world, shooter));
            world.PlayUntil(() => table.Match.CanShoot, new Hand(world, watcher) { Level = AiLevel.Easy });
        }

        shooter.Click("MaxLimitButton");
        Assert.Equal(("2/2", 2, 0), (shooter.Read("Quantity"), world.Asked("/use_powerups"), shooter.Player.PowerUps.laser_line));
    }

    /// <summary>How many dots a gentle aim up the board shows.</summary>
    static int Dots(TestGame game, BoardView board)
    {
        game.Until(() => board.Aim.isScreenStateRunning);
        var at = game.Do(() => board.GetCanvasPosition(board.Engine.turnHandler.currentStriker));
        game.App.Input.Press(0, at);
        game.Step();
        game.App.Input.Move(0, at + new Vector2(8, -80));
        game.Step(20);
        var dots = board.Aimer.Dots;
        game.Back();
        game.App.Input.Release(0, at);
        game.Step(2);
        return dots;
    }
}
