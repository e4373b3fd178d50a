namespace Strivane.Game.Modes.Offline;

/// <summary>Those whom a newcomer may meet in the first match.</summary>
public sealed class BotStats
{
    public List<Stats?> botStats = [];

    public static BotStats Load() => SVResourceHandler.Instance.GetTextAsset("FirstMatchOpponents") is { } text ? Json.Read<BotStats>(text) : new();
}
