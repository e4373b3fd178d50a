/*
 * Adds the ids of the asking player and of the request to what the base record takes for the
 * banner's display.
 */
namespace Strivane.Game;

/// <summary>Another player asks to be a friend.</summary>
public sealed class NotificationAddBuddy(
    int priority, string playerId, string requestId,
    string playerName, string playerImage, int playerLevel, float timer, LoginType loginType)
    : NotificationStatusUpdate(priority, playerName, playerImage, playerLevel, timer, loginType)
{
    public string playerId = playerId;
    public string requestId = requestId;
}
