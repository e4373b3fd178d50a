/*
 * Gives the tests of the core one purchase that touches everything a call can touch, by HTTP and
 * by the line alike. AddTo puts it into a server, Open registers the paths, and Visits keeps the
 * order in which lines came and went.
 */
using System.Text;

namespace Strivane.Server.Tests;

/// <summary>A feature for the tests of the core: it takes coins, counts, pushes, sets an alarm, and then fails if asked to.</summary>
sealed class Stall(GameServer server) : Feature(server)
{
    public List<string> Visits { get; } = [];

    public static void AddTo(GameServer server) => server.Add(new Stall(server));

    public override void Open()
    {
        Post("/buy", Buy);
        On("buy", Buy);
        Get("~/signs/*", form => new Response(200, Encoding.UTF8.GetBytes(form.Rest), "text/plain"));
    }

    protected internal override void Connected(Player player, PlayerLine line) => Visits.Add($"in {line.Query.Text("door", "")}");
    protected internal override void Disconnected(Player player, PlayerLine line) => Visits.Add($"out {line.Query.Text("door", "")}");

    object Buy(Player player, Form form)
    {
        var id = player.Id;
        var basket = Store.Get<Basket>(player.Id);
        // The minimum of 1 keeps a negative price from paying coins out.
        player.Pay("stall", -form.Int("price", min: 1));
        basket.Bought++;
        Push(player, "sold", new { coins = Live.Coins });
        // The alarm runs after the call has ended, so it holds the id and not the record.
        After(1, () => Push(id, "thanks", null));
        // The failure comes last, when coins, count, push and alarm have been set, so a test can
        // see what becomes of them.
        return form.Text("then", "") switch
        {
            "refuse" => throw new Refused("sold out"),
            "throw" => throw new InvalidOperationException("a secret of the code"),
            _ => new { bought = basket.Bought, coins = Live.Coins, note = form.Text("note", "") },
        };
    }

    sealed class Basket
    {
        public int Bought;
    }
}
