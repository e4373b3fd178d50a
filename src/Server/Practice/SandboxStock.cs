namespace Strivane.Server;

/// <summary>
/// The pucks of the small sandbox. Pocketed ones leave the stock; all come back some time after the first loss, or are bought.
/// </summary>
sealed class SandboxStock(GameServer server) : Feature(server)
{
    const string Table = "sandbox";

    static SandboxPucks Full => Tables.Read<SandboxPucks>("rules", "newPlayer.sandbox");
    static TimeSpan Period => TimeSpan.FromSeconds(Tables.Read<int>(Table, "d.user_pucks_reset_time"));

    public override void Open()
    {
        Post("/send_box/get_config_json", static (_, form) => VersionedTables.Answer(form, Table));
        Post("/send_box/purchase_pucks", Buy);
        Post("/send_box/pucks_pocket", Consume);
    }

    /// <summary>The stock as the game reads it.</summary>
    public object Told(Player player)
    {
        RefillIfDue(player);
        var seconds = player.SandboxRefill is { } at ? (long)Math.Ceiling((at - Now).TotalSeconds) : 0;
        return new { pucks = player.Sandbox, isPremiumPurchase = 0, remainingTime = seconds };
    }

    public static void Refill(Player player, DateTime since)
    {
        player.Sandbox = Full;
        player.SandboxRefill = null;
        player.SandboxFullSince = since;
    }

    // They have been back since the moment that was due, whenever that is noticed.
    void RefillIfDue(Player player)
    {
        if (player.SandboxRefill is not { } stored) return;
        var due = Clocks.Due(stored, Now, Period);
        if (due <= Now) Refill(player, due);
    }

    object Consume(Player player, Form form)
    {
        RefillIfDue(player);
        var had = player.Sandbox;
        var gone = form.Read<SandboxPucks>("pucks");
        if (gone.white < 0 || gone.black < 0 || gone.queen < 0) throw new Refused("pucks is not valid");
        if (gone.white > had.white || gone.black > had.black || gone.queen > had.queen) throw new Refused("not so many pucks");

        player.Sandbox = new(had.white - gone.white, had.black - gone.black, had.queen - gone.queen);
        if (player.Sandbox != Full) player.SandboxRefill ??= MomentOfLoss(player, form) + Period;
        Server.Get<Goals>().Count(player, new(DeedType.SandboxPucks), gone.white + gone.black + gone.queen);
        return new { sandbox = Told(player) };
    }

    /// <summary>A report that comes late names it, so that a lost connection doesn't lengthen the wait.</summary>
    DateTime MomentOfLoss(Player player, Form form)
    {
        var now = (long)(Now - DateTime.UnixEpoch).TotalMilliseconds;
        var late = Math.Clamp(now - form.Long("startTimerAt", now, min: 0), 0, Period.TotalMilliseconds);
        var lost = ((DateTime[])[Now.AddMilliseconds(-late), player.SandboxFullSince, player.Since]).Max();
        return lost < Now ? lost : Now;
    }

    object Buy(Player player, Form form)
    {
        RefillIfDue(player);
        form.Int("amount", 1, min: 1, max: 1);
        var had = player.Sandbox;
        var prices = Tables.Read<Prices>(Table, "d.pucks_rewards_config");
        var has = form.Text("puck_type") switch
        {
            "white" => had with { white = had.white + 1 },
            "black" => had with { black = had.black + 1 },
            "queen" => had with { queen = had.queen + 1 },
            "all" => Full,
            _ => throw new Refused("no such pack"),
        };
        if (has == had || has.white > Full.white || has.black > Full.black || has.queen > Full.queen) throw new Refused("full of pucks");

        var price = (has.white - had.white) * prices.Wp + (has.black - had.black) * prices.Bp + (has.queen - had.queen) * prices.Qp;
        player.Pay("sandbox pucks", prices.Type == 0 ? -price : 0, prices.Type == 0 ? 0 : -price);
        if (has == Full) Refill(player, Now);
        else player.Sandbox = has;
        return new { sandbox = Told(player), coins = Live.Coins, cash = Live.Cash };
    }

    sealed record Prices(int Bp, int Wp, int Qp, int Type);
}
