using Strivane.Server;

namespace Strivane.Bench;

/// <summary>
/// Players who never pay, and how they fare in ninety days: the figures of docs/economy.md, and how many of its promises are broken.
/// A table is told by its number.
/// </summary>
public sealed class Economy : Benchmark
{
    const int Players = 50, Days = 90, CompleteBy = 60;

    static readonly PlayerKind average = new("average", Wins: 0.5, (13, 10), (20, 20));

    static readonly PlayerKind[] kinds =
    [
        new("beginner", Wins: 0.35, (17, 20)),
        average,
        new("strong", Wins: 0.65, (8, 10), (13, 10), (21, 25)),
        new("twice-a-week", Wins: 0.5, (20, 40)) { Days = [2, 6] },
        new("devoted", Wins: 0.65, (8, 30), (13, 30), (18, 30), (22, 30)) { WatchesVideos = true },
    ];

    /// <summary>
    /// Where the page counts what the ledger calls so; empty for what a player begins with, or buys. What isn't here stops the benchmark.
    /// </summary>
    static readonly Dictionary<string, string> sources = new()
    {
        ["chest"] = "chests",
        ["repeated pieces"] = "chests",
        ["daily reward"] = "day-and-wheel",
        ["wheel"] = "day-and-wheel",
        ["goal"] = "goals",
        ["goal replaced"] = "goals",
        ["level"] = "levels-and-queens",
        ["queen chest"] = "levels-and-queens",
        ["fee"] = "tables",
        ["prize"] = "tables",
        ["start"] = "",
        ["rescue"] = "",
        ["upgrade"] = "",
        ["equipment"] = "",
        ["chest bought"] = "",
    };

    public override string Name => "economy";

    public override IEnumerable<(string, double, string)> Run()
    {
        var lives = kinds.ToDictionary(kind => kind, LiveAll);
        return
        [
            .. WorthOfAMinute(lives[average]),
            .. Progress(lives[average]),
            .. lives.SelectMany(pair => Standing(pair.Key, pair.Value)),
            .. Promises(lives),
        ];
    }

    static Life[] LiveAll(PlayerKind kind) =>
        [.. Enumerable.Range(0, Players).AsParallel().AsOrdered().Select(seed => FreePlayer.Live(kind, seed, Days))];

    IEnumerable<(string, double, string)> WorthOfAMinute(Life[] lives)
    {
        double minutes = lives.Sum(life => life.Minutes);
        var lines = lives.SelectMany(life => life.Book).ToLookup(line => sources[line.Why.TrimEnd([.. " 0123456789"])]);
        foreach (var source in sources.Values.Distinct().Where(source => source != ""))
        {
            yield return ($"{Name}-{source}-coins", Math.Round(Coins(lines[source])), "a minute");
            yield return ($"{Name}-{source}-cash", Math.Round(Cash(lines[source]), 2), "a minute");
        }
        LedgerLine[] earned = [.. lines.Where(source => source.Key != "").SelectMany(source => source)];
        yield return ($"{Name}-coins", Math.Round(Coins(earned)), "a minute");
        yield return ($"{Name}-cash", Math.Round(Cash(earned), 2), "a minute");
        yield return ($"{Name}-experience", Math.Round(lives.Sum(life => life.Experience) / minutes), "a minute");
        yield return ($"{Name}-cards", Math.Round(lives.Sum(life => life.Pieces) / minutes, 1), "pieces a minute");
        foreach (var (name, price) in Prices(Coins(earned), Cash(earned))) yield return ($"{Name}-{name}", Math.Round(price), "minutes");

        double Coins(IEnumerable<LedgerLine> lines) => lines.Sum(line => (long)line.Coins) / minutes;
        double Cash(IEnumerable<LedgerLine> lines) => lines.Sum(line => (long)line.Cash) / minutes;
    }

    /// <summary>How long one plays for what is on sale, where a minute brings so many coins and so much cash.</summary>
    static IEnumerable<(string Name, double Minutes)> Prices(double coins, double cash)
    {
        // The first striker is a common one.
        var levels = Item.Of(ItemKind.Striker, 0).Upgrades!;
        yield return ("power-up", PriceOf(PowerUpKind.god_finger) / coins);
        yield return ("laser-line", PriceOf(PowerUpKind.laser_line) / coins);
        yield return ("first-upgrade", levels[1].UpgradeCurrency.Amount / coins);
        yield return ("1-cash", 1 / cash);
        yield return ("last-upgrade", levels[^1].UpgradeCurrency.Amount / coins);
        yield return ("pro-chest", ChestRules.Table.Sold.Chests[0].Property.amount / cash);
    }

    // The first pack is for a video, the second a single one for coins.
    static int PriceOf(PowerUpKind kind) => Tables.Read("power-ups", $"d.{kind}")[1].GetProperty("amount").GetInt32();

    IEnumerable<(string, double, string)> Progress(Life[] lives)
    {
        foreach (var level in new[] { 2, 3, 5, 10, 15, 20 })
            yield return ($"{Name}-level-{level}", Middle(lives, life => life.DayOfLevel(level)), "days");
        yield return ($"{Name}-goal-chest", Math.Round(Days / lives.Average(life => life.GoalChests), 1), "days");
    }

    IEnumerable<(string, double, string)> Standing(PlayerKind kind, Life[] lives)
    {
        foreach (var day in new[] { 30, 60, 90 })
        {
            var name = $"{Name}-{kind.Name}-day-{day}";
            yield return ($"{name}-coins", Middle(lives, life => life.Days[day - 1].Coins), "");
            yield return ($"{name}-cash", Middle(lives, life => life.Days[day - 1].Cash), "");
            yield return ($"{name}-level", Middle(lives, life => life.Days[day - 1].Level), "");
            yield return ($"{name}-table", Middle(lives, life => life.Days[day - 1].Table), "");
            yield return ($"{name}-items", Middle(lives, life => life.Days[day - 1].Items), $"of {FreePlayer.AllItems}");
            yield return ($"{name}-shopping", Middle(lives, life => life.ShoppingDays(day)), "days");
            yield return ($"{name}-longest-wait", Middle(lives, life => life.LongestWait(day)), "days");
        }
    }

    IEnumerable<(string, double, string)> Promises(Dictionary<PlayerKind, Life[]> lives)
    {
        Life[] all = [.. lives.Values.SelectMany(life => life)];
        var stuck = all.Sum(life => life.Stranded);
        var complete = all.Count(life => life.Days[CompleteBy - 1].Items == FreePlayer.AllItems);
        var shopping = Middle(lives[average], life => life.ShoppingDays(Days));
        yield return ($"{Name}-stuck", stuck, "matches without the coins for any table");
        yield return ($"{Name}-complete", complete, $"players with everything by day {CompleteBy}");
        yield return ($"{Name}-shopping", shopping, $"of {Days} days for the average player");
        bool[] broken = [stuck > 0, complete > 0, shopping < Days / 2];
        yield return ($"{Name}-broken", broken.Count(isBroken => isBroken), "promises");
    }

    static double Middle(Life[] lives, Func<Life, double> figure) => lives.Select(figure).Order().ElementAt(Players / 2);
}
