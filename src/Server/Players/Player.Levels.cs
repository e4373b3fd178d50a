namespace Strivane.Server;

// Experience, and the levels that it brings.
public sealed partial class Player
{
    static LevelRow[] Levels => Tables.Read<LevelRow[]>("levels", "levels");

    public static int TopLevel => Levels.Length;

    /// <summary>The experience that fills his level; <see cref="Xp"/> begins anew with each.</summary>
    public int XpReq => Levels[Math.Clamp(Level, 1, TopLevel) - 1].XpReq;

    /// <summary>What reaching his level has paid.</summary>
    internal int LevelCoins => Levels[Math.Clamp(Level, 1, TopLevel) - 1].Reward.Coins;

    /// <summary>The only way to a higher level. Each one that is reached pays its reward at once.</summary>
    public void GainXp(int xp)
    {
        for (Xp += xp; Xp >= XpReq && Level < TopLevel;)
        {
            Xp -= XpReq;
            var reached = Levels[Level++];
            Pay($"level {Level}", reached.Reward.Coins);
            OfferDouble("levelUpReward", Level, reached.Reward.Coins);
            ChestUnlockKeys += reached.Keys;
            foreach (var item in reached.Items) Grant(item.Type, item.Id);
        }
        Xp = Math.Min(Xp, XpReq);
    }

    sealed record LevelRow(int XpReq, LevelReward Reward, int Keys, LevelItem[] Items);

    sealed record LevelItem(ItemKind Type, int Id);

    sealed record LevelReward(int Coins);
}
