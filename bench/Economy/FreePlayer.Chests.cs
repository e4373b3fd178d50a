using Strivane.Server;

namespace Strivane.Bench;

// His chests: those that he wins, and those that goals and queens bring.
sealed partial class FreePlayer
{
    int pieces;

    static ChestRules Rules => ChestRules.Table;

    void TendChests(bool isLeaving = false)
    {
        foreach (var chest in player.Chests.FindAll(chest => chest.UnlocksAt <= world.Now)) Open(chest);

        // Keys are for the best one, when the next win would find no slot.
        if (player.Chests.Count == Rules.MaxSlots)
        {
            var best = player.Chests.MaxBy(chest => chest.Type)!;
            if (Rules.Of(best.Type, best.Lobby).requiredUnlockKey <= player.ChestUnlockKeys) Open(best, byKeys: true);
        }
        while (MayStartAnother())
        {
            var locked = player.Chests.Where(chest => chest.UnlocksAt == null);
            Start(isLeaving ? locked.MaxBy(chest => chest.Type)! : locked.MinBy(chest => chest.Type)!);
        }
    }

    bool MayStartAnother()
    {
        var unlocking = player.Chests.Count(chest => chest.UnlocksAt > world.Now);
        if (player.Chests.All(chest => chest.UnlocksAt != null)) return false;
        if (unlocking == 0) return true;
        return kind.WatchesVideos && unlocking < Rules.ParallelUnlockCount && Server.Get<Chests>().SecondChestsLeft(player) > 0;
    }

    void Start(HeldChest chest)
    {
        Call("/gacha/startChestUnlocking", ("chestId", chest.Id));
        if (!kind.WatchesVideos) return;
        for (var videos = Rules.Of(chest.Type, chest.Lobby).watchAds.adCount; videos > 0; videos--)
            Call("/gacha/onWatchAds", ("chestId", chest.Id));
    }

    void Open(HeldChest chest, bool byKeys = false)
    {
        Emit("gachaSystem", ("flag", 3), ("chestId", chest.Id), ("isChestUnlockKeyUsed", byKeys));
        CountPieces(player.LastChest!.Cards);
        if (kind.WatchesVideos && player.MysteryCards.ContainsKey(chest.Id))
            Call("/gacha/onCollectWatchAdCardReward", ("chestId", chest.Id));
    }

    void OpenGoalChest()
    {
        var standing = (Dictionary<string, object>)Call("/api/v1/milestone/collect", ("mileStoneIndex", player.Milestones))!;
        CountPieces((ChestCard[])standing["cards"]);
    }

    void OpenQueenChest()
    {
        if (player.QueenCount >= Tables.Read<int>("JsonFile_QueenChest_QueenChestboxJson", "d.maxQueenCount")) Call("/claim_chestbox");
    }

    // Money has no pieces.
    void CountPieces(ChestCard[] cards) => pieces += cards.Sum(card => Math.Max(0, card.cardReceived));
}
