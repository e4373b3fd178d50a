/*
 * Tests the online side of the older match without a server: Seat fills in the joined game for one
 * of two players, Push raises the server's clock message and Replay raises a recorded shot. White
 * opens in every setup, so the table of "ann" can shoot while that of "bo" only replays. Pieces
 * record their paths as packed text, which the other table unpacks and plays back. The remaining
 * tests cover damaged paths, pucks outside the board and the ring that shows the time left.
 */
using Strivane.Carrom.Legacy;
using Strivane.Game.Modes.Legacy;

namespace Strivane.Game.Tests;

/// <summary>What the pieces and the clock of an older match do online; the test carries the messages.</summary>
public class OlderReplayTests
{
    const string White = "ann", Black = "bo";

    static OlderTable Seat(string me)
    {
        // The seat and the joined game have to be in place before the scene starts, since it lays
        // its pucks and divides the colours from them.
        var table = new OlderTable("OnlineModeScene", GameType.blackAndWhite, prepare: app =>
        {
            GameProperties.StrOnlinePlayerId = me;
            GameProperties.StrCTurn = White;
            MySocketManager.Instance.joinGame.data = new()
            {
                cTurn = White,
                waitTime = 30_500,
                players = [new() { userId = White, isWhite = 1 }, new() { userId = Black }],
                gameData = [Puck("Q", 0, -2, 0), Puck("W", 1, 3.84f, 3.072f), Puck("B", 2, -3, 1)],
            };
        });
        table.Wait(3);
        table.App.Do(table.Match._OnlineUICanvas!.ClosePanels);
        return table;

        static GameData Puck(string type, int id, float x, float z) => new() { type = type, id = id, x = x, z = z, isActive = 1 };
    }

    static void Push(OlderTable table, int left)
    {
        var timer = new GameTimer { data = new() { t = left, cTurn = White } };
        table.App.Do(() => MySocketManager.Instance.socketEventReceiver.CheckTimer.Raise(timer));
    }

    /// <summary>
    /// The paths must arrive before the start signal, because the replay begins with whatever the
    /// pieces hold at that moment.
    /// </summary>
    static void Replay(OlderTable table, GameSyncCallbackData record) => table.App.Do(() =>
    {
        table.Match._DelegateOnCoinsData.Raise(record);
        table.Match.isFakeShot = true;
        table.Match._DelegateOnReflectStartSimulation.Raise();
    });

    [Fact]
    public void A_recorded_shot_pockets_the_same_puck_on_the_other_screen()
    {
        using var ann = Seat(White);
        using var bo = Seat(Black);
        Assert.False(ann.IsReady);
        // Even the player whose turn it is can't shoot before the server's clock has spoken.
        Push(ann, 30_000);
        ann.Until(() => ann.IsReady);
        ann.Pull(29.05f, 150);
        ann.Wait(1.9f);
        var pucks = ann.Match.Rules.listTotalCoins;
        // Only the white puck has moved, so it alone has a path to send; a puck at rest gives an
        // empty text.
        Assert.Equal([false, true, false], pucks.Select(puck => puck.GetServerData() != ""));

        Replay(bo, new()
        {
            strikerPos = ann.Striker.GetServerData(),
            gameData = [.. pucks.Select(puck => new GameData { id = puck._CoinId, listPos = puck.strData })],
        });
        bo.Wait(1.8f);
        Assert.True(bo.Striker.isAllowSimulation);
        Assert.Equal(1, ((LegacyCoin)Assert.Single(bo.Match._ListPottedObjects))._CoinId);
        // Both tables use the same board coordinates, but the black player sees them turned round:
        // the net with the greatest X and Z appears below the centre.
        var topRight = bo.Match.World.Nets.MaxBy(net => net.position.X + net.position.Z)!;
        Assert.True(bo.Match.ToScreen(topRight.position).Y < bo.Match.ToScreen(default).Y);
        bo.Until(() => !bo.Striker.isAllowSimulation, seconds: 0.3f);
    }

    /// <summary>
    /// The first rows are not valid packed text at all. The others are packed properly but hold a
    /// broken path: a number too many, one that is not finite, one far too large, or a word.
    /// </summary>
    [Theory]
    [InlineData("", false)]
    [InlineData("not packed", false)]
    [InlineData("AAA=", false)]
    [InlineData("////f0FBQUE=", false)]
    [InlineData("1,0.178,2,1", true)]
    [InlineData("1,0.178,NaN", true)]
    [InlineData("1e30,0.178,2", true)]
    [InlineData("1,0.178,two", true)]
    public void A_damaged_path_ends_its_replay_at_once_and_spares_the_others(string path, bool isPacked)
    {
        using var bo = Seat(Black);
        var before = bo.Striker.position;
        Replay(bo, new()
        {
            strikerPos = isPacked ? Constant.CompressString(path) : path,
            gameData = [new() { id = 2, listPos = Constant.CompressString("-3,1,-1,1") }],
        });
        // The sound path leads from x = -3 to -1, and the puck is met halfway at -2, so it is
        // still replayed although the striker's path was refused.
        bo.Until(() => bo.Match.Rules.listTotalCoins[2].position == BoardFrame.At(-2, 1), seconds: 0.1f);
        Assert.Equal((false, before), (bo.Striker.isAllowSimulation, bo.Striker.position));
    }

    [Fact]
    public void A_puck_that_falls_past_the_nets_is_reported_once()
    {
        using var ann = Seat(White);
        var puck = ann.Match.Rules.listTotalCoins[2];
        puck.position = BoardFrame.At(6.5f, 0);
        ann.Wait(0.2f);
        // Several frames pass in the wait, yet the list holds the id only once, because the puck
        // is made inactive and parked at the first report.
        Assert.Equal([2], ann.Match._GameSync.events);
        Assert.Equal((0, BoardFrame.Parking), (puck._IsCoinActive, puck.position));
    }

    /// <summary>
    /// The player's own ring counts 2.5 seconds less than the server's 30, the opponent's 2.5 more.
    /// After 20 seconds 7.5 of 27.5 are left for the one and 12.5 of 32.5 for the other.
    /// </summary>
    [Theory]
    [InlineData(White, 7.5f / 27.5f)]
    [InlineData(Black, 12.5f / 32.5f)]
    public void The_own_ring_runs_ahead_of_the_server_and_the_opponents_behind(string me, float share)
    {
        using var table = Seat(me);
        var clock = table.App.Get<TurnTimerManager>();
        Push(table, 0);
        Assert.Equal(0, clock.waitTime);
        Push(table, 30_000);
        table.Wait(20.05f);
        Assert.Equal(share, clock.tempFillImage!.Share, 0.002f);
        Assert.False(clock.bScaleBorder);

        // The ring begins to pulse only near the end. When the time is up the table no longer
        // takes a shot, and a reset must also bring the ring back to its full share and normal
        // size.
        table.Until(() => clock.tempFillImage.Scale > 1.05f);
        table.Until(() => clock.waitTime <= 0);
        Assert.False(table.IsReady);

        table.App.Do(clock.ResetTurnTime);
        table.Wait(1);
        Assert.Equal((1, 1, false), (clock.tempFillImage.Share, clock.tempFillImage.Scale, clock.bScaleBorder));
    }
}
