namespace Strivane.Server;

/// <summary>Sells packs of power-ups, and counts them off as they are used.</summary>
sealed class PowerUpShop(GameServer server) : Feature(server)
{
    const string Table = "power-ups", Videos = "power-up videos";
    const int LimitReached = 5;

    enum Currency { Coins, Cash, Video }

    sealed record Pack(int active, int id, int currency, int amount, int reward);

    /// <summary>
    /// So that nobody buys an edge over another: at a VIP table everybody has some aimers, and using one need not cost it.
    /// </summary>
    sealed record VipRule(int atLeast, bool usedOnesComeBack);

    /// <summary>How many a player has of each kind.</summary>
    public static Dictionary<string, object> Stock => new()
    {
        ["god_finger"] = Live.GodFingers,
        ["powder"] = Live.Powders,
        ["assistance"] = Live.Assistances,
        ["laser_line"] = Live.LaserLines,
    };

    static VipRule Vip => Tables.Read<VipRule>("rules", "vipLaserLines");
    static int VideosADay => Tables.Read<int>("video-rewards", "powerUpsADay");

    public override void Open()
    {
        Post("/get_powerups", (_, _) => Catalogue());
        Post("/purchase_powerup", Purchase);
        Post("/use_powerups", Use);
    }

    public long VideosLeft(Player player) => player.Left(Videos, VideosADay, Today);

    /// <summary>Every power-up that a video pays comes out of one allowance, wherever it was offered.</summary>
    public void CountVideo(Player player)
    {
        if (player.Draw(Videos, 1, VideosADay, Today) == 0) throw new Refused("no more of these rewards today");
    }

    // Always whole: the game takes what comes for the catalogue, whatever version it holds.
    static Dictionary<string, object> Catalogue() =>
        new(Tables.Read<Dictionary<string, object>>(Table, "d")) { ["vipLaserLines"] = Vip.atLeast };

    object Purchase(Player player, Form form)
    {
        var kind = KindOf(player, form);
        var id = form.Int("id");
        var packs = Tables.Read<Pack[]>(Table, $"d.{kind}");
        var pack = Array.Find(packs, pack => pack.id == id && pack.active == 1) ?? throw new Refused("no such pack");
        var currency = (Currency)pack.currency;
        var knowsPrice = currency == Currency.Video || form.Int("version") == Tables.Read<int>(Table, "d.version");
        if (!knowsPrice) throw new Refused("prices_changed");
        var coins = currency == Currency.Coins ? pack.amount : 0;
        var cash = currency == Currency.Cash ? pack.amount : 0;
        var answer = new Dictionary<string, object>(Counts(kind)) { ["coins"] = Live.Coins, ["cash"] = Live.Cash, ["id"] = id };

        // A game that asks for too much believes in a purse that isn't there: the refusal sets it right.
        if (coins > player.Coins) throw new Refused("insufficient_coins") { Details = answer };
        if (cash > player.Cash) throw new Refused("insufficient_cash") { Details = answer };
        if (currency == Currency.Video) CountVideo(player);
        player.Pay("power-ups", -coins, -cash);
        player.PowerUps = player.PowerUps.Plus(kind, pack.reward);
        return answer;
    }

    object Use(Player player, Form form)
    {
        var kind = KindOf(player, form);
        var isTrickShot = form.Flag("isTsPowerUp");
        var match = form.Text("gameId", "", longest: 64);
        var isFirstAimer = isTrickShot && kind == PowerUpKind.laser_line && !player.HasUsedPowerUp;
        var isFree = match == "" ? isFirstAimer : UseAtVipTable(player, kind, match);
        if (!isFree && player.PowerUps.Count(kind) == 0) throw new Refused("none left") { Details = Counts(kind) };
        if (!isFree) player.PowerUps = player.PowerUps.Plus(kind, -1);
        player.HasUsedPowerUp = true;
        Server.Get<Goals>().Count(player, new(DeedType.UsePowerUp));
        return new Dictionary<string, object>(Counts(kind)) { ["message"] = "", ["flag"] = 0 };
    }

    /// <summary>Counts a use against its match's limit, and tells whether it leaves the stock as it is.</summary>
    bool UseAtVipTable(Player player, PowerUpKind kind, string match)
    {
        var table = Store.Find<OnlineMatch>(match);
        var sitsThere = table is { IsRunning: true, Terms.IsVip: true } && table.People().Any(entrant => entrant.Id == player.Id);
        if (!sitsThere) throw new Refused("not at this table");
        if (kind != PowerUpKind.laser_line) throw new Refused("only the aimer is allowed here");
        var used = player.AimerMatch == match ? player.AimersInMatch : 0;
        if (used >= Tables.Read<int>(Table, "d.maxLaserLine"))
            throw new Refused("limit reached", LimitReached) { Details = new { message = "limit reached", flag = LimitReached } };
        player.AimerMatch = match;
        player.AimersInMatch = used + 1;
        return player.PowerUps.laser_line > 0 ? Vip.usedOnesComeBack : used < Vip.atLeast;
    }

    static PowerUpKind KindOf(Player player, Form form) => form.Text("userId", player.Id) == player.Id
        ? (PowerUpKind)form.Int("category", min: 0, max: (int)PowerUpKind.laser_line)
        : throw new Refused("not your account");

    static Dictionary<string, object> Counts(PowerUpKind category) => new(Stock) { ["category"] = (int)category };
}
