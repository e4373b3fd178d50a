using Strivane.Carrom;

namespace Strivane.Server.Tests;

/// <summary>The same class runs a table of four, whoever speaks for it.</summary>
public sealed class FourSeatTests : IDisposable
{
    readonly TestServer server = new(started => started.Add(new Foursome(started)));

    public void Dispose() => server.Dispose();

    [Fact]
    public void Who_goes_is_free_at_once_and_has_lost_and_his_mate_plays_on_for_the_prize()
    {
        var (ann, bo) = (server.Join(), server.Join("Bo"));
        var (table, terms) = (server.Server.Get<Foursome>(), new Terms(MatchSettings.BlackWhite, "1", false, 100, 200) { Seats = 4 });
        var id = server.Server.Do(() =>
        {
            var (guest, house) = (server.Server.Players[ann.Id], server.Server.Get<HousePlayers>());
            return table.Begin(terms, [guest, server.Server.Players[bo.Id], house.Hire(guest, terms), house.Hire(guest, terms)], breakingSide: 0).Id;
        });
        server.Server.Do(() => table.Go(id, seat: 1));
        Assert.Equal((false, 1, 900), (bo.Player.LastGame.IsRunning, bo.Player.Results["OMP2BWL"], bo.Player.Coins));
        Assert.True(table.Look(id)!.Board.Settings.physics.coins.wsAngleSideWall);

        // Ann never shoots, so her hearts run out too.
        server.Until(() => !table.Look(id)!.IsRunning, seconds: 3600);
        var match = table.Look(id)!;
        Assert.Equal([(1, false), (0, true)], table.Gone);
        string[] mates = match.Board.Result!.Winner == 0 ? ["WON", "LOST"] : ["LOST", "WON"];
        Assert.Equal(["EXIT", "EXIT", .. mates], match.Entrants.Select(entrant => entrant.Status));
        Assert.Equal((900, 900), (ann.Player.Coins, bo.Player.Coins));
    }

    sealed class Foursome(GameServer server) : Matches(server)
    {
        public List<(int Seat, bool HasTurnEnded)> Gone { get; } = [];

        protected internal override LineKind Kind => LineKind.TeamUp;

        public void Go(string id, int seat) => Leave(Look(id)!, seat);

        public override void Say(OnlineMatch match, int seat, string line, ChatSource source) { }
        public override void ShowEmoji(OnlineMatch match, int seat, int emoji) { }
        protected override void TellGone(OnlineMatch match, int seat, bool hasTurnEnded) => Gone.Add((seat, hasTurnEnded));
        protected override void TellVote(OnlineMatch match, int seat, Vote vote) { }
    }
}
