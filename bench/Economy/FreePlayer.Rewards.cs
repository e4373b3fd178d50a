using Strivane.Server;

namespace Strivane.Bench;

// What he gets beside the tables: the day's gifts, and what his goals pay.
sealed partial class FreePlayer
{
    const int KindWord = 1;

    List<HeldGoal> HeldGoals => player.Goals ?? [];

    void TakeGifts()
    {
        Call("/daily_reward_status");
        if (player.FreeSpinAt <= world.Now) Spin("/claim_spin_wheel");
        if (!kind.WatchesVideos) return;
        for (var spins = Tables.Read<int>("rules", "wheel.videoSpinsADay"); spins > 0; spins--) Spin("/claim_spin_wheel_again");
        Climb("coins", "/claim_video_ad_reward");
        Climb("cash", "/claim_video_ad_cash_reward");
    }

    void Spin(string path)
    {
        Call("/spin_wheel_timer");
        Call(path, ("index", player.NextSlice!));
        if (kind.WatchesVideos && Server.Get<DoubleUp>().Left(player) > 0)
            Call("/claim_double_up_ad_reward", ("type", "spinWheelReward"));
    }

    /// <summary>Watches all videos of a ladder, unless it rests.</summary>
    void Climb(string ladder, string path)
    {
        if (player.Ladders.GetValueOrDefault(ladder)?.OpensAt > world.Now) return;
        var tier = 0;
        do Call(path, ("currentIndex", tier++));
        while (player.Ladders[ladder].OpensAt == default);
    }

    void TendGoals()
    {
        foreach (var (index, held) in HeldGoals.ToArray().Index())
        {
            var goal = GoalRules.Table.Find(held.Id)!;
            if (goal.Type == DeedType.Equip) PutOnAnother((ItemKind)goal.Filter.subType);
            if (goal.Type == DeedType.WatchVideo && kind.WatchesVideos) Call("/api/v1/goal/watch/ads", ("goalIndex", index));
        }
        while (Goals.HasBadge(player))
        {
            var reached = Array.IndexOf(Goals.Reached(player), true);
            if (reached >= 0) Call("/api/v1/goal/collect", ("goalIndex", reached));
            else OpenGoalChest();
        }
    }

    /// <summary>Of two, at least one is another than he wears.</summary>
    void PutOnAnother(ItemKind kind)
    {
        foreach (var item in Item.All(kind).Where(item => player.Holds(kind, item.Id).Owned).TakeLast(2))
            Call("/equip_item/3", ("type", (int)kind), ("id", item.Id));
    }

    /// <summary>Pays for another goal in place of one on which he never works.</summary>
    void ReplaceGoal()
    {
        var idle = HeldGoals.FindIndex(held => !WorksOn(GoalRules.Table.Find(held.Id)!));
        if (idle >= 0 && 10 * GoalRules.Table.RefreshConfig.value <= player.Coins) Call("/api/v1/goal/replace", ("goalIndex", idle));
    }

    bool WorksOn(GoalRules.Goal goal) => goal.Type switch
    {
        DeedType.WatchVideo => kind.WatchesVideos,
        DeedType.Social => goal.Filter.subType == KindWord,
        DeedType.UsePowerUp or DeedType.TrickShotStars or DeedType.SandboxPucks => false,
        _ => true,
    };
}
