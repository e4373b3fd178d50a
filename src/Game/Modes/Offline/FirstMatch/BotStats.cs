namespace Strivane.Game.Modes.Offline;

/// <summary>Those whom a newcomer may meet in the first match.</summary>
public sealed class BotStats
{
    public List<Stats?> botStats = [];

    public static BotStats Load()
    {
        var text = SVResourceHandler.Instance.GetTextAsset("FirstMatchOpponents");
        return text == null ? new() : Json.Read<BotStats>(text);
    }
}
