/*
 * Plays two kinds of match, a VIP table between two players and a trick shot level, and checks
 * what the aimer shows, how often it may be used and what it costs. Both tests first measure the
 * guide with Dots while nothing is armed, then click the button, wait until LASER_LINE is armed
 * and measure again. Dots takes its aim back, so the turn and the armed aimer are still there for
 * the shot that follows.
 */
using System.Numerics;
using Strivane.Carrom;
using Strivane.Game.Modes.Practice;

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
            // The stock is emptied on the server and then fetched, so both uses below have to work
            // with nothing in hand.
            game.Change(player =>
            {
                player.Level = 10;
                player.LoginType = Server.LoginType.Google;
                player.PowerUps = new();
            });
            game.Do(() => SessionManager.Instance.GetProfile());
            game.Do(() => GameManager.Instance.ompGameType = OMPGameType.VipLobby);
        }
        var (shooter, watcher) = world.Pair(ann, bo, GameType.blackAndWhite);
        var table = shooter.Table!;
        var plain = Dots(shooter, shooter.Table!.Board);
        // The button is there for the watcher as well, but it can't be pressed while the other one
        // is to shoot.
        Assert.False(((Stage.Button)watcher.See(Button)).Interactable);

        // Each round arms the aimer, shoots until it is spent, and lets the opponent play until
        // the turn is back. The guide is compared in the first round, while the table is still as
        // it was for the plain count.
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

    [Fact]
    public void In_trick_shots_it_opens_with_level_six_the_first_is_free_and_the_clock_stands_for_the_shop()
    {
        using var world = new World();
        var ann = world.SignIn("Annika", _ => TrickShotSteps.HavePlayed(1, 1, 1, 1, 1));
        ann.Change(player => player.PowerUps = new());
        ann.Do(() => SessionManager.Instance.GetProfile());
        Enter(5);
        // A tap on the locked button must explain the lock without asking the server for a use.
        ann.Tap(ann.Middle(ann.See(Button)));
        Assert.Equal(("Unlocks from\nlevel 6", 0), (ann.Read("Lock"), world.Asked("/use_powerups")));

        var level = Enter(6);
        ann.See("PwrupUnlock");
        var plain = Dots(ann, level.Board);
        ann.Click(Button);
        ann.Until(() => level.Board.Power.Armed == PowerUpType.LASER_LINE);
        Assert.True(Dots(ann, level.Board) > plain + 5);
        ann.Pull(new(6, 0));
        ann.AtLevel(6);
        Assert.Equal(plain, Dots(ann, level.Board));

        ann.Click(Button);
        // Five seconds pass in the shop, yet the clock may differ by at most one second
        // afterwards.
        var seconds = level.hudHandler.GetCurrentTime();
        ann.Wait(5);
        ann.Tap(ann.See("Pack_LASER_LINE_4").FindDown<Kit.PushButton>()!);
        ann.Until(() => ann.Profile.powerUps.laser_line == 1);
        ann.Back();
        ann.Wait(1.5f);
        ann.Back();
        Assert.Equal("2", ann.Read("TxtCountdown"));
        ann.AtLevel(6);
        Assert.InRange(level.hudHandler.GetCurrentTime(), seconds - 1, seconds);
        ann.Click(Button);
        ann.Until(() => level.Board.Power.Armed == PowerUpType.LASER_LINE);
        Assert.Equal((0, 900), (ann.Player.PowerUps.laser_line, ann.Player.Coins));

        TsGameStateMain Enter(int number)
        {
            // The stored level number counts from zero, so level 6 is set as 5.
            ann.Do(() => GameManager.Instance.currentLevelNumber = number - 1);
            ann.Do(() => ann.App.Scenes.Load(TsGameStateMain.SceneName));
            return ann.AtLevel(number);
        }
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
        // Going back before the release drops the aim, otherwise letting go would shoot.
        game.Back();
        game.App.Input.Release(0, at);
        game.Step(2);
        return dots;
    }
}
