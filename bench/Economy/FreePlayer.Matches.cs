using Strivane.Carrom;
using Strivane.Server;

namespace Strivane.Bench;

// His matches: the board is laid as it would be in the end, and the server judges and pays them.
sealed partial class FreePlayer
{
    const double TeamUpShare = 0.2;

    /// <summary>The share of matches in which he covers the queen.</summary>
    const double QueensIfWon = 0.6, QueensIfLost = 0.3;

    readonly string[] others;
    int dearestTable, experience, stranded;

    void PlayMatch()
    {
        var gameType = Happens(0.5) ? MatchSettings.BlackWhite : MatchSettings.FreeStyle;
        var isTeamUp = player.Level >= Configured.Read<int>("settings.teamUpUnlockedLevel") && Happens(TeamUpShare);
        var table = ChooseTable(gameType, isTeamUp);
        if (player.Coins < table.Fee) AskForRescue();
        if (player.Coins < table.Fee)
        {
            // He goes on against the computer, which costs nothing.
            stranded++;
            return;
        }
        dearestTable = Math.Max(dearestTable, Lobbies.RungOf(table));
        Finish(table, hasWon: Happens(kind.Wins));
        experience += player.LastGame.Xp;
        OpenQueenChest();
        TendGoals();
    }

    /// <summary>The dearest that costs at most a tenth of his purse.</summary>
    Terms ChooseTable(string gameType = MatchSettings.FreeStyle, bool isTeamUp = false)
    {
        var tables = Configured.Read<string[]>("lobby_setting.online_global_freestyle")
            .Select(lobbyId => Lobbies.TermsOf(FormOf(("gameType", gameType), ("lobbyId", lobbyId)), isTeamUp: isTeamUp))
            .ToArray();
        return Array.FindLast(tables, table => 10 * table.Fee <= player.Coins) ?? tables[0];
    }

    void AskForRescue()
    {
        Call("/check_bankrupt");
        if (kind.WatchesVideos && player.IsRescueOffered) Call("/check_bankrupt", ("video", 1));
    }

    /// <summary>The first seat breaks and wins, with all white pucks. Of its rivals, one has pocketed five.</summary>
    void Finish(Terms table, bool hasWon)
    {
        Matches matches = table.Seats > 2 ? Server.Get<TeamMatches>() : Server.Get<OneAgainstOne>();
        var seat = hasWon ? 0 : 1;
        List<Player> players = [.. others.Take(table.Seats - 1).Select(other => Server.Players[other])];
        foreach (var other in players) other.Pay("purse", table.Fee);
        players.Insert(seat, player);

        var match = matches.Begin(table, players, breakingSide: 0);
        var queenSeat = Happens(hasWon ? QueensIfWon : QueensIfLost) ? seat : 1 - seat;
        Give(0, Pucks("W"));
        Give(1, Pucks("B").Take(5));
        Give(queenSeat, Pucks("Q"));
        foreach (var entrant in match.Entrants) entrant.HasShot = true;
        matches.Pass(match);
        if (player.LastGame.IsRunning) throw new InvalidOperationException("The match goes on");
        Server.Get<Goals>().Count(player, Deed.ChatLine(match.Id));

        IEnumerable<int> Pucks(string type) => match.Board.Pucks.Where(puck => puck.type == type).Select(puck => puck.id);

        void Give(int to, IEnumerable<int> pucks)
        {
            var seats = match.Board.Seats;
            seats[to] = seats[to] with { Coins = [.. seats[to].Coins, .. pucks] };
        }
    }
}
