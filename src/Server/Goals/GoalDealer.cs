using Audience = Strivane.Server.GoalRules.Audience;

namespace Strivane.Server;

/// <summary>Chooses a player's next goal: one that he can do, and unlike all that he holds.</summary>
static class GoalDealer
{
    /// <summary>The goal that makes room is still among those held, so its like doesn't come straight back.</summary>
    public static HeldGoal Next(Player player, Random dice, long videosLeft)
    {
        var rules = GoalRules.Table;
        var held = player.Goals!.Select(goal => rules.Find(goal.Id)).OfType<GoalRules.Goal>().ToArray();

        // Each level opens a harder kind.
        var open = Array.FindAll(rules.Goals, goal => goal.Difficulty <= player.Level && IsFor(player, goal) && !held.Any(goal.IsLike)
            && (goal.Type != DeedType.WatchVideo || goal.Target <= videosLeft));
        return new(open[dice.Next(open.Length)].Id);
    }

    public static bool IsFor(Player player, GoalRules.Goal goal) => goal.SetType switch
    {
        Audience.Guests => player.LoginType == LoginType.GuestLogin,
        Audience.TeamUp => player.Level >= OpensAt("teamUp"),
        Audience.Sandbox => player.Level >= OpensAt("sandbox"),
        Audience.WhoCan => CanDo(player, goal),
        _ => true,
    };

    static bool CanDo(Player player, GoalRules.Goal goal) => goal.Type switch
    {
        DeedType.UpgradeStriker => Item.All(ItemKind.Striker).Any(striker => CanUpgrade(player, striker)),
        DeedType.Equip => HasChoice(player, (ItemKind)goal.Filter.subType),
        DeedType.TrickShotStars => TrickShots.StarsLeft(player) >= goal.Target,
        _ => true,
    };

    static bool CanUpgrade(Player player, Item striker)
    {
        var held = player.Holds(ItemKind.Striker, striker.Id);
        return held.Owned && held.Cards >= striker.Upgrades?.ElementAtOrDefault(held.Level)?.CardRequired;
    }

    static bool HasChoice(Player player, ItemKind kind) => Item.All(kind).Count(item => player.Holds(kind, item.Id).Owned) > 1;

    static int OpensAt(string mode) => Configured.Read<int>($"settings.{mode}UnlockedLevel");
}
