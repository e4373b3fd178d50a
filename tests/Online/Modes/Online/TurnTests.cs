/*
 * Plays turns between test games and checks that both tables show the same thing, that the
 * server's rules on time and strength hold, and that a match ends as it should. World.Pair returns
 * the player whose turn it is first, then the other. A Hand plays for one game, so a player
 * without one lets his turns run out. The tests read the match through each game's own table, and
 * turn to the server where its word counts.
 */
using Strivane.Carrom;

namespace Strivane.Game.Tests;

/// <summary>Turns of one against one between real games and the real server.</summary>
public class TurnTests
{
    [Fact]
    public void A_watcher_sees_the_striker_glide_the_arrow_grow_and_the_same_shot_roll()
    {
        using var world = new World(out var ann, out var bo);
        var (shooter, watcher) = world.Pair(ann, bo);
        // A frame rate of the shooter's own, so that the watcher's smooth picture can't come from
        // both running in step.
        shooter.FrameRate = 45;
        var table = watcher.Table!;
        var told = new List<(double At, int Played)>();
        var striker = table.Match.Engine.turnHandler.currentStriker;
        // Keeps the time and kind of each position message that reaches the watcher: shotPlayed is
        // 1 for the shot itself.
        table.Events.UpdatePosition.onReceived.Add(table, () => told.Add((table.App.Time, table.Events.UpdatePosition.data.shotPlayed)));

        // From one end of the slider to the other and a little back, in three seconds.
        var slider = shooter.Middle(shooter.Table!.Board.Placement.SliderAt(Edge.Bottom));
        var way = new List<float>();
        var longestArrow = 0f;
        table.Every(TestStage.FrameTime, () =>
        {
            // Samples are taken during the aiming of the first turn only; rolling and later turns
            // would spoil the strides.
            if (table.Match is not { Phase: MatchPhase.Aiming, Record.TurnNo: 1 }) return;
            way.Add(striker.x);
            longestArrow = Math.Max(longestArrow, table.Match.OthersAim!.Value.Length);
        });
        shooter.Drag(slider, slider with { X = slider.X + 300 }, frames: 180);
        // A stride is the striker's way between two samples. The standstill before the drag is
        // dropped, then 45 more samples in which the glide gets going.
        var strides = way.Zip(way.Skip(1), (from, to) => Math.Abs(to - from)).SkipWhile(stride => stride == 0).Skip(45).ToArray();
        // Of 180 strides at most 18 may be zero, and none may exceed 0.04: the striker neither
        // sticks between messages nor jumps.
        Assert.InRange(strides.Count(stride => stride == 0), 0, strides.Length / 10);
        Assert.InRange(strides.Max(), 0.001f, 0.04f);

        world.PlayUntil(() => table.Match.Phase == MatchPhase.Rolling, new Hand(world, shooter));
        Assert.True(longestArrow > 0.5f);
        Assert.Equal(1, told[^1].Played);
        // The last message, the shot, is left out, as it needn't keep the distance. Of a, b, c and
        // the shot, the pairs (a, b) and (b, c) remain, and each must be more than 0.45 seconds
        // apart.
        Assert.All(told.SkipLast(1).Zip(told.Skip(1).SkipLast(1)), pair => Assert.True(pair.Second.At - pair.First.At > 0.45));

        // The board that the watcher's own device has played is the one that the referee then sends.
        var ownBoard = "";
        // Waiting comes after the watcher's own roll and before the referee's board, so this holds
        // what his device worked out by itself.
        table.Match.PhaseChanged += phase => ownBoard = phase == MatchPhase.Waiting ? watcher.Pucks : ownBoard;
        world.UntilTurn(ann, bo);
        Assert.All(ownBoard.Split(' '), puck => Assert.Contains(puck, shooter.Pucks));
        Assert.Equal(shooter.Pucks, watcher.Pucks);
    }

    /// <summary>
    /// The pull is made of single presses and moves, not by a Hand, at a low and a high frame rate.
    /// The speed is taken from the watcher's engine, so it is the one that was passed on, and must
    /// match the server's limit within 0.01.
    /// </summary>
    [Theory]
    [InlineData(24)]
    [InlineData(144)]
    public void A_full_pull_is_the_fastest_shot_that_the_referee_allows_at_any_frame_rate(int frameRate)
    {
        using var world = new World(out var ann, out var bo);
        var (shooter, watcher) = world.Pair(ann, bo);
        shooter.FrameRate = frameRate;
        var board = shooter.Table!.Board;
        var speed = 0f;
        watcher.Table!.Match.Engine.eventData.onStrikerTriggered += striker => speed = striker.v.magnitude;
        var at = shooter.Do(() => board.GetCanvasPosition(board.Engine.turnHandler.currentStriker));
        shooter.App.Input.Press(0, at);
        world.Wait(0.2);
        shooter.App.Input.Move(0, at with { Y = at.Y - 400 });
        world.Wait(0.2);
        shooter.App.Input.Release(0, at with { Y = at.Y - 400 });
        world.Until(() => speed > 0, 2);
        Assert.Equal(world.MatchOf(ann.Table!.Join._id)!.Board.Settings.strikerPowers![0], speed, 0.01f);
    }

    [Fact]
    public void Who_has_one_puck_left_is_told_why_the_queen_comes_first_and_who_is_too_slow_what_it_cost()
    {
        using var world = new World(out var ann, out var bo);
        // The names are turned round here: the first to shoot is the other, and the player with
        // one puck left is the one who waits.
        var (other, player) = world.Pair(ann, bo, GameType.blackAndWhite);
        Assert.Equal(("Your turn", "Playing"), (StateOf(other, other), StateOf(player, other)));

        new TestMatch(world, ann.Table!.Join._id).LeaveOnePuck(player.Table!.Match.OwnSeat);
        world.UntilTurn(ann, bo);
        player.See("Profile1/QueenWarning");
        Assert.True(player.Says("Take the queen") && player.Says("If your last puck falls before her, you lose."));
        Assert.Null(other.Shown("QueenWarning"));
        // A new screen shape must not lose the warning.
        player.App.Resize(1.78f);
        player.See("Profile1/QueenWarning");

        // Nobody plays, so the turn runs out, and both sides read what it has cost.
        world.Until(() => player.Says("Too slow: 2 hearts left") && other.Says("Too slow: 2 hearts left"), 30);
        world.UntilTurn(ann, bo);
        Assert.Null(player.Shown("QueenWarning"));

        // Looks up a player by his seat on the viewer's screen, since the same turn reads "Your
        // turn" to himself and "Playing" to his opponent.
        static string StateOf(TestGame viewer, TestGame whose) =>
            viewer.Do(() => viewer.Table!.Hud!.Players[whose.Table!.Match.OwnSeat].State);
    }

    [Fact]
    public void Who_lets_three_turns_run_out_has_lost()
    {
        using var world = new World(out var ann, out var bo);
        var (idle, other) = world.Pair(ann, bo);
        world.Until(() => !idle.Table!.Match.CanShoot, 20);
        world.Step(2);
        Assert.True(idle.Table!.Board is { IsStrikerAsleep: true, Aim.IsActivated: false });

        // The other one has to play, or his turns would run out as well and he could lose first.
        var hand = new Hand(world, other) { Level = AiLevel.VeryEasy };
        world.PlayUntil(() => idle.Table!.Match.Result != null, hand);
        world.Wait(0.5);
        Assert.True(idle.Says("Your Turn Exhausted"));
        Assert.True(other.Says("Opponent Turn Exhausted"));
        Assert.Equal(3, idle.Do(() => idle.Table!.Record.GetUser()!.missed));
        // The message stays for about three seconds after the result: at 0.5 + 2.3 = 2.8 the table
        // is still shown, at 3.3 the result screen is.
        world.Wait(2.3);
        Assert.Equal(Screens.ScreenGameRunning, idle.Screen);
        world.Wait(0.5);
        Assert.Equal((Screens.ScreenGameOver, Screens.ScreenGameOver), (idle.Screen, other.Screen));
        Assert.Equal(other.Do(() => GameManager.Instance.onlineWinAmt), other.Player.LastGame.Coins);
    }

    /// <summary>
    /// Annika asks for a seat alone and still gets a full match. Her log must stay free of trouble
    /// to the end, and neither player may miss a turn.
    /// </summary>
    [Fact]
    public void Who_is_alone_plays_a_house_player_to_the_end()
    {
        using var world = new World(out var ann);
        // Here nothing is late by chance, so there is nothing to complain of.
        List<string> complaints = [];
        ann.App.Log.Written = line =>
        {
            if (Log.IsTrouble(line)) complaints.Add(line);
        };
        ann.AskForSeat(GameType.blackAndWhite);
        var aims = 0;
        var shots = 0;
        world.Until(() => ann.Table != null);
        var position = ann.Table!.Events.UpdatePosition;
        // Counts the position messages of the house player: a shotPlayed of 1 is a shot, anything
        // else an aim. He must aim at least as often as he shoots, or his striker would shoot
        // without being seen to move.
        position.onReceived.Add(ann.Table!, () =>
        {
            if (position.data.shotPlayed == 1) shots++;
            else aims++;
        });
        world.PlayUntil(() => ann.Screen == Screens.ScreenGameOver, new Hand(world, ann));
        Assert.True(shots > 2 && aims >= shots, $"{aims} aims for {shots} shots");
        Assert.All(ann.Table!.Record.players, player => Assert.Equal(0, player.missed));
        Assert.Empty(complaints);
    }

    /// <summary>
    /// The logout comes either in the middle of a match or just as the match scene opens, when the
    /// table is not yet set up. Both ways lead to the menu and give the opponent the win.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_forced_logout_leaves_the_table_and_forgets_the_match(bool isJustOpening)
    {
        using var world = new World(out var ann, out var bo);
        if (isJustOpening)
        {
            // Raised inside the game when the scene changes, because a push from the server
            // couldn't be timed to that moment. Pair isn't used here, as it would wait for a table
            // that Annika may never get.
            ann.App.Scenes.Changed.Add(ann.App.Root, static scene =>
            {
                if (scene == SocketResumeGame.MatchScene) MySocketManager.Instance.myGlobalSocket![NetworkConstant.autoLogout].Raise(null);
            });
            ann.AskForSeat();
            bo.AskForSeat();
            world.Until(() => bo.Table != null);
        }
        else
        {
            world.Pair(ann, bo);
            ann.Push(NetworkConstant.autoLogout);
        }
        world.Until(() => ann.IsInMenu && bo.Screen == Screens.ScreenGameOver);
        // Both memories of the match must be empty, or the next start could ask about it or tell
        // its result.
        Assert.Equal(("", ""), (ann.Do(GameProperties.OnlineGameId.GetValue), ann.App.Settings.GetString(Constant.unseenMatch)));
        Assert.Equal("WON", bo.Do(() => bo.Table!.Record.GetUser()!.status));
    }
}
