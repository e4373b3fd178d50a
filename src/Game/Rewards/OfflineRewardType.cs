namespace Strivane.Game;

/// <summary>The rewards of offline play that are announced once the server has confirmed them.</summary>
public enum OfflineRewardType
{
    FreeGift,
    GachaTimeReduce,
    MistryCard,
    PurchaseEquipment,
    DailyBonus,
    GachaParallelUnlock,
    Bankrupt,
    SpinWheel,
    OpeningChest,
    GoalWatchAds,
    LevelUp,
    TrickShot,
    QueenChest,
    SkipTimer,
    FreeAimer,
    None,
}
