/*
 * Serves two independent ladders of video rewards, on which each claim climbs one tier and the
 * last tier starts a rest. Open binds the paths of each ladder to the shared Table and Claim,
 * while Skip shortens a rest. Progress is kept as one Climb per ladder type in player.Ladders. All
 * three handlers read it through ClimbOf, which works out the state as of now and stores nothing
 * itself.
 */
namespace Strivane.Server;

/// <summary>Two ladders of rewards for videos, in coins and in cash. Each is climbed in order, and then rests for some hours.</summary>
sealed class VideoLadders(GameServer server) : Feature(server)
{
    static readonly Ladder[] ladders =
    [
        new("coins", "coin", "/get_video_ad_reward", "/claim_video_ad_reward"),
        new("cash", "cash", "/get_video_ad_cash_reward", "/claim_video_ad_cash_reward"),
    ];

    public override void Open()
    {
        foreach (var ladder in ladders)
        {
            Post(ladder.TablePath, (player, form) => Table(ladder, player, form));
            Post(ladder.ClaimPath, (player, form) => Claim(ladder, player, form));
        }
        Post("/skip_video_ad_timer", Skip);
    }

    object Table(Ladder ladder, Player player, Form form)
    {
        var climb = ClimbOf(ladder, player);
        var version = Tables.Read<int>(ladder.Rules.Asset, "d.version");
        // A game that already holds this version of the table gets an empty list instead of the
        // tiers.
        object values = form.Int("version", 0) == version ? Array.Empty<Tier>() : Tables.Read(ladder.Rules.Asset, "d.values");
        var timer = Clocks.MillisecondsUntil(climb.OpensAt, Now);
        return new { version, timer, freeTimer = 0, freeValue = 0, currentIndex = climb.Tier, skips = climb.Skips, values };
    }

    object Claim(Ladder ladder, Player player, Form form)
    {
        var index = ClimbOf(ladder, player).Tier;
        var tiers = ladder.Tiers;
        // During the rest the index equals the number of tiers, so nothing can be claimed. Before
        // that the game must name the very tier that is next, so a call repeated with the old
        // index pays nothing.
        if (form.Int("currentIndex") != index || index >= tiers.Length) throw new Refused("this tier isn't next");
        var earned = tiers[index].Price;
        var isCash = tiers[index].Type == 1;
        player.Pay("video", isCash ? 0 : earned, isCash ? earned : 0);

        var isLast = index + 1 == tiers.Length;
        // Only the last tier starts the rest: of 5 tiers, claiming index 4 stores tier 5 and a
        // time ahead, while earlier claims store the default date, long past, so the next tier is
        // open at once.
        var climb = new Climb(index + 1, isLast ? Now.AddHours(ladder.Rules.CoolDownHours) : default);
        player.Ladders[ladder.Type] = climb;
        var timer = Clocks.MillisecondsUntil(climb.OpensAt, Now);
        return new { currentIndex = climb.Tier, timer, earned, coins = Live.Coins, cash = isCash ? Live.Cash : (object)0 };
    }

    // The hours are ours, whatever "reduceHour" asks for.
    object Skip(Player player, Form form)
    {
        var type = form.Text("type");
        var ladder = Array.Find(ladders, ladder => ladder.Type == type) ?? throw new Refused("no such ladder");
        var climb = ClimbOf(ladder, player);
        // The configuration knows a ladder by its Name, "coin", where the game and player.Ladders
        // use the Type, "coins".
        var rule = Server.Get<RemoteConfiguration>().Read<SkipRule>($"free_reward.{ladder.Name}");
        if (climb.OpensAt <= Now || climb.Skips >= rule.skip_button_frequency) throw new Refused("there is nothing to skip");
        // A rest until 18:00 with a skip of 2 hours now ends at 16:00. If that is already past,
        // the next ClimbOf begins the ladder anew.
        climb = player.Ladders[type] = climb with { OpensAt = climb.OpensAt.AddHours(-rule.skip_time_hr), Skips = climb.Skips + 1 };
        // This is a moment in Unix milliseconds, unlike the "timer" of the other answers, which is
        // the time still to wait.
        var resetTime = (long)(climb.OpensAt - DateTime.UnixEpoch).TotalMilliseconds;
        return new { type, rewardDetails = new { resetTime, currentIndex = climb.Tier } };
    }

    Climb ClimbOf(Ladder ladder, Player player)
    {
        var climb = player.Ladders.GetValueOrDefault(ladder.Type);
        if (climb == null) return new();
        climb = climb with { OpensAt = Clocks.Due(climb.OpensAt, Now, TimeSpan.FromHours(ladder.Rules.CoolDownHours)) };
        // Both conditions are needed: halfway up the ladder OpensAt is past as well, and there the
        // tier must be kept.
        var beginsAnew = climb.Tier >= ladder.Tiers.Length && climb.OpensAt <= Now;
        return beginsAnew ? new() : climb;
    }

    sealed record Ladder(string Type, string Name, string TablePath, string ClaimPath)
    {
        public LadderRules Rules => Tables.Read<LadderRules>("video-rewards", $"{Name}Ladder");
        public Tier[] Tiers => Tables.Read<Tier[]>(Rules.Asset, "d.values");
    }

    sealed record LadderRules(string Asset, double CoolDownHours);
    sealed record Tier(int Type, int Price);
    sealed record SkipRule(double skip_time_hr, int skip_button_frequency);
}
