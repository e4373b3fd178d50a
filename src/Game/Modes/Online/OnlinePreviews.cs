namespace Strivane.Game.Modes.Online;

/// <summary>Matches of one against one, made up.</summary>
static class OnlinePreviews
{
    /// <summary>A match under way, at my turn. <paramref name="then"/> is called after two seconds.</summary>
    public static Node Play(string gameType, Action<Game>? then = null, Action<JoinGame.Data>? change = null, int ownSeat = 0)
    {
        var match = new MadeUpMatch(gameType, ownSeat: ownSeat);
        change?.Invoke(match.Table);
        return match.Load(SocketResumeGame.MatchScene, then);
    }

    [Preview("online-match", After = 3)]
    static Node BlackAndWhite() => Play(GameType.blackAndWhite);

    [Preview("online-match-free", After = 3)]
    static Node Watching() => Play(GameType.freeStyle, Aim, static table => table.cTurn = table.players[0].userId, ownSeat: 1);

    [Preview("online-queen", After = 3)]
    static Node LastPuck() => Play(GameType.blackAndWhite, change: MadeUpMatch.LeaveOnePuck);

    static void Aim(Game game)
    {
        var aim = new EventUpdatePosition.Data { x = 1, y = -BoardMeasures.BaselineDistance, angle = 250, aimLength = 1.2f };
        MadeUpMatch.Tell(game.Events.UpdatePosition, aim);
    }
}
