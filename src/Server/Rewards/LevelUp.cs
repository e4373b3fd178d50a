namespace Strivane.Server;

/// <summary>Tells what a player's level has paid him. <see cref="Player.GainXp"/> did that when he reached it.</summary>
sealed class LevelUp(GameServer server) : Feature(server)
{
    public override void Open() => On("getLevelUp", static (player, _) => new
    {
        reward = new { coins = player.LevelCoins, diamonds = 0 },
        level = player.Level,
        xpReq = player.XpReq,
    });
}
