namespace Strivane.Server;

/// <summary>
/// Five goals at a time, moved on by what the player does. Each pays money and stars, and the stars open a milestone's chest.
/// </summary>
sealed class Goals(GameServer server) : Feature(server)
{
    const string Videos = "goal videos";

    static GoalRules Rules => GoalRules.Table;
    static int VideosADay => Tables.Read<int>("video-rewards", "goalVideosADay");

    public override void Open()
    {
        Get("/api/v1/goal/user", (player, _) => Standing(player)).In(Envelope.Long);
        Post("/api/v1/goal/collect", Collect).In(Envelope.Long);
        Post("/api/v1/goal/replace", Replace).In(Envelope.Long);
        Post("/api/v1/goal/watch/ads", Watch).In(Envelope.Long);
        Post("/api/v1/milestone/collect", CollectMilestone).In(Envelope.Long);
    }

    /// <summary>The only way in which a goal moves on: whoever handles a deed tells it here, in the same piece of work.</summary>
    public void Count(Player player, Deed deed, int amount = 1) => Announce(player, Advance(player, deed, amount));

    /// <summary>Whether a goal or the milestone waits to be collected.</summary>
    public static bool HasBadge(Player player) => player.Goals?.Exists(IsDone) == true || IsMilestoneReached(player);

    /// <summary>For each place, whether its goal is reached; the menu shows it without asking.</summary>
    public static bool[] Reached(Player player) => [.. (player.Goals ?? FirstGoals()).Select(IsDone)];

    // Who walks away, or lets his time run out, has not played: else giving up would be the fastest way through the goals.
    protected internal override void MatchEnded(Player player, MatchEnd end)
    {
        var hasLeft = end.Status == Status.Exit || end is { Status: Status.Lost, Reason: GameOverReason.TimeOut, Terms.Seats: 2 };
        if (end.IsGift || hasLeft) return;
        (Deed Deed, int Amount)[] deeds =
        [
            (Deed.At(end.Terms, DeedType.PlayMatch), 1),
            (Deed.At(end.Terms, DeedType.WinMatch), end.HasWon ? 1 : 0),
            (Deed.At(end.Terms, DeedType.WinCoins), end.HasWon ? end.Terms.Prize : 0),
            (Deed.At(end.Terms, DeedType.CoverQueen), end.Pucks.Queen),
            (Deed.At(end.Terms, DeedType.PocketPucks), end.Pucks.Count),
            (Deed.MatchWithFriend, end.Terms.IsAmongFriends ? 1 : 0),
        ];
        Announce(player, [.. deeds.SelectMany(done => Advance(player, done.Deed, done.Amount))]);
    }

    /// <summary>Gives the places of the goals whose step is worth telling.</summary>
    static List<int> Advance(Player player, Deed deed, int amount)
    {
        var moved = new List<int>();
        if (amount <= 0) return moved;
        var goals = player.Goals ??= FirstGoals();
        for (var index = 0; index < goals.Count; index++)
        {
            var held = goals[index];
            var goal = Rules.Find(held.Id);
            if (goal == null || IsDone(held) || !goal.Counts(deed)) continue;
            if (deed.OnceIn != "" && deed.OnceIn == held.LastMatch) continue;
            goals[index] = new(held.Id, (int)Math.Min(goal.Target, (long)held.Achieved + amount), deed.OnceIn);
            if (!deed.IsQuiet || IsDone(goals[index])) moved.Add(index);
        }
        return moved;
    }

    // A game shows only the first few banners, so the finished goals lead.
    void Announce(Player player, List<int> moved)
    {
        if (moved.Count == 0) return;
        var finishedFirst = moved.OrderByDescending(index => IsDone(player.Goals![index]));
        var goalData = finishedFirst.Select(index => Told(player, index, "goal_progress")).ToArray();
        Push(player, "goalUpdated", new { type = 0, goalData, gBadge = HasBadge(player) });
    }

    object Collect(Player player, Form form)
    {
        var (index, goal) = Named(player, form);
        if (!IsDone(player.Goals![index])) throw new Refused("the goal isn't reached");
        goal.Reward.Pay(player, "goal");
        player.Stars += goal.Star;
        player.Goals[index] = Next(player);
        return new Dictionary<string, object>(Standing(player))
        {
            ["lastGoalReward"] = new { index, goal.Reward.type, goal.Reward.value },
            ["analytics"] = Report("goal_collect", goal.Id),
            ["showGoalAnalytics"] = Report("goal_show", player.Goals[index].Id),
        };
    }

    object Replace(Player player, Form form)
    {
        var (index, goal) = Named(player, form);
        if (!goal.Refresh || IsDone(player.Goals![index])) throw new Refused("this goal can't be replaced");
        Rules.RefreshConfig.Pay(player, "goal replaced", times: -1);
        player.Goals[index] = Next(player);
        return new
        {
            goal = Told(player, index),
            userCurrency = Purse,
            analytics = Report("goal_replace", goal.Id),
            showGoalAnalytics = Report("goal_show", player.Goals[index].Id),
            refresshAll = true,
            gBadge = HasBadge(player),
        };
    }

    // The answer shows the step, so it needs no banner.
    object Watch(Player player, Form form)
    {
        var (index, goal) = Named(player, form);
        if (goal.Type != DeedType.WatchVideo) throw new Refused("this goal asks for no video");
        if (!IsDone(player.Goals![index]) && player.Draw(Videos, 1, VideosADay, Today) == 0)
            throw new Refused("no more of these rewards today");
        Advance(player, new(DeedType.WatchVideo), 1);
        return Told(player, index);
    }

    // Stars beyond the milestone count for the next.
    object CollectMilestone(Player player, Form form)
    {
        var isNext = form.Int("mileStoneIndex") == player.Milestones;
        if (!isNext || !IsMilestoneReached(player)) throw new Refused("the milestone isn't reached");
        var reached = Rules.MilestoneAt(player.Milestones++);
        player.StarsSpent += reached.Star;
        var cards = Server.Get<Chests>().OpenMilestone(player, reached.ChestType);
        return new Dictionary<string, object>(Standing(player)) { ["cards"] = cards };
    }

    Dictionary<string, object> Standing(Player player)
    {
        var goals = Dealt(player);
        var next = Rules.MilestoneAt(player.Milestones);
        return new()
        {
            ["star"] = player.Stars,
            ["milestone"] = new
            {
                _id = $"{player.Id}-milestone-{player.Milestones}",
                index = player.Milestones,
                chestType = next.ChestType,
                oldChestType = Rules.MilestoneAt(Math.Max(0, player.Milestones - 1)).ChestType,
                star = next.Star,
                starAchieved = player.Stars - player.StarsSpent,
                claimed = false,
            },
            ["cards"] = Array.Empty<ChestCard>(),
            ["goals"] = goals.Select((_, index) => Told(player, index, "goal_list")).ToArray(),
            ["refreshConfig"] = Rules.RefreshConfig,
            ["userCurrency"] = Purse,
            ["refreshAll"] = true,
            ["gBadge"] = HasBadge(player),
        };
    }

    /// <summary>His goals, with a new one wherever the table has lost his.</summary>
    List<HeldGoal> Dealt(Player player)
    {
        var goals = player.Goals is { Count: > 0 } held ? held : player.Goals = FirstGoals();
        for (var index = 0; index < goals.Count; index++)
            if (Rules.Find(goals[index].Id) == null) goals[index] = Next(player);
        return goals;
    }

    // Nobody is dealt a goal for more videos than today would count, so the game has none to hold back.
    HeldGoal Next(Player player) => GoalDealer.Next(player, Dice, player.Left(Videos, VideosADay, Today));

    (int Index, GoalRules.Goal Goal) Named(Player player, Form form)
    {
        var goals = Dealt(player);
        var index = form.Int("goalIndex", min: 0, max: goals.Count - 1);
        return (index, Rules.Find(goals[index].Id)!);
    }

    static object Told(Player player, int index, string? reportedAs = null)
    {
        var held = player.Goals![index];
        var goal = Rules.Find(held.Id)!;
        return new
        {
            id = goal.Id,
            index,
            name = goal.Name,
            icon = goal.Icon,
            target = goal.Target,
            targetAchieved = held.Achieved,
            difficulty = goal.Difficulty,
            type = (int)goal.Type,
            setType = (int)goal.SetType,
            star = goal.Star,
            redirect = goal.Redirect,
            reward = goal.Reward,
            filter = goal.Filter,
            refresh = goal.Refresh && !IsDone(held),
            analytics = reportedAs == null ? null : Report(reportedAs, $"{goal.Id}_{held.Achieved}_of_{goal.Target}"),
        };
    }

    static object Purse => new { coins = Live.Coins, cash = Live.Cash };

    static List<HeldGoal> FirstGoals() => [.. Rules.First.Select(id => new HeldGoal(id))];
    static bool IsDone(HeldGoal held) => held.Achieved >= Rules.Find(held.Id)?.Target;

    static bool IsMilestoneReached(Player player) =>
        player.Stars > 0 && player.Stars - player.StarsSpent >= Rules.MilestoneAt(player.Milestones).Star;

    static object Report(string name, string key) => new { event_name = name, key = key.Replace('-', '_') };
}
