/*
 * Adds up the queens that a player pockets in matches and trades a full count for coins and cash.
 * MatchEnded raises QueenCount and pushes the new total to the game; Claim takes one chest's worth
 * off again, pays it and answers with the new balances. The size of a chest and its contents are
 * looked up in tables at each use.
 */
namespace Strivane.Server;

/// <summary>Every queen that a player pockets online counts towards a chest of coins and cash.</summary>
sealed class QueenChest(GameServer server) : Feature(server)
{
    static int Queens => Tables.Read<int>("JsonFile_QueenChest_QueenChestboxJson", "d.maxQueenCount");
    static Contents Holds => Tables.Read<Contents>("rules", "queenChest");

    public override void Open() => Post("/claim_chestbox", Claim);

    protected internal override void MatchEnded(Player player, MatchEnd end)
    {
        if (end.Pucks.Queen == 0) return;
        player.QueenCount += end.Pucks.Queen;
        Push(player, "queenChestCount", new { queenCount = player.QueenCount });
    }

    // Queens beyond a full chest count for the next.
    static object Claim(Player player, Form form)
    {
        if (player.QueenCount < Queens) throw new Refused("the chest isn't full");
        // Only one chest is paid per call: with a size of 10 and 23 queens counted, 13 remain and
        // a second claim would pass.
        player.QueenCount -= Queens;
        player.QueenChests++;
        var (eCoins, eCash) = Holds;
        player.Pay("queen chest", eCoins, eCash);
        player.OfferDouble("queenChestBoxReward", player.QueenChests, eCoins, eCash);
        return new { eCoins, eCash, claimCount = player.QueenChests, queenCount = player.QueenCount, coins = Live.Coins, cash = Live.Cash };
    }

    sealed record Contents(int Coins, int Cash);
}
