using Strivane.Server;

namespace Strivane.Bench;

/// <summary>
/// Somebody who never pays, on a server of his own and in made-up time. He only chooses what to do next. What that costs and brings is
/// up to the server, whose handlers he asks for it as his game would.
/// </summary>
sealed partial class FreePlayer : IDisposable
{
    static readonly TimeSpan matchTime = TimeSpan.FromMinutes(5);

    readonly TestServer world = new();
    readonly PlayerKind kind;
    readonly Random luck;
    readonly DateTime begin;
    readonly string id;

    /// <summary>His record, for the piece of work under way.</summary>
    Player player = new();
    int minutes;

    FreePlayer(PlayerKind kind, int seed)
    {
        this.kind = kind;
        luck = new(seed);
        Server.Dice.Source = luck;
        begin = world.Now.Date.AddDays(1);
        id = Join();
        others = [Join(), Join(), Join()];
    }

    GameServer Server => world.Server;

    public static Life Live(PlayerKind kind, int seed, int days)
    {
        using var he = new FreePlayer(kind, seed);
        DayEnd[] ends = [.. Enumerable.Range(0, days).Select(he.PlayDay)];
        var ledger = he.Server.Do(() => he.Server.Players.Ledger(he.id));
        var book = ledger.GroupBy(line => line.Why)
            .Select(lines => new LedgerLine(lines.Key, lines.Sum(line => line.Coins), lines.Sum(line => line.Cash)));
        return new(ends, [.. book], he.minutes, he.experience, he.pieces, he.player.Milestones, he.stranded);
    }

    public void Dispose() => world.Dispose();

    DayEnd PlayDay(int day)
    {
        hasShopped = false;
        if (kind.Days.Contains(day % 7))
            foreach (var (index, visit) in kind.Visits.Index())
            {
                world.Advance(begin.AddDays(day).AddHours(visit.Hour) - world.Now);
                if (index == 0) Do(TakeGifts);
                Play(visit.Minutes);
            }
        return new(player.Coins, player.Cash, player.Level, dearestTable, CountItems(), hasShopped);
    }

    void Play(int length)
    {
        for (var end = minutes + length; minutes < end; minutes += matchTime.Minutes)
        {
            Do(() =>
            {
                TendChests();
                PlayMatch();
            });
            world.Advance(matchTime);
        }
        Do(() =>
        {
            TendChests(isLeaving: true);
            Shop();
            TendGoals();
            ReplaceGoal();
        });
    }

    // He has signed in, so his goals are those of everybody.
    string Join() => Server.Do(() =>
    {
        var newcomer = Server.Players.Create();
        newcomer.LoginType = LoginType.Google;
        return newcomer.Id;
    });

    void Do(Action work) => Server.Do(() =>
    {
        player = Server.Players[id];
        work();
    });

    object? Call(string path, params (string Name, object Value)[] fields) =>
        Ask(Server.Calls.Routes[("POST", Feature.WholePath(path))], fields);

    object? Emit(string name, params (string Name, object Value)[] fields) =>
        Ask(Server.Lines.Routes[(LineKind.Main, name)], fields);

    object? Ask(Route route, (string Name, object Value)[] fields) => Server.Handle(route, player, FormOf(fields));

    static Form FormOf(params (string Name, object Value)[] fields) =>
        new(new("", ""), fields.ToDictionary(field => field.Name, field => $"{field.Value}"));

    bool Happens(double chance) => luck.NextDouble() < chance;
}
