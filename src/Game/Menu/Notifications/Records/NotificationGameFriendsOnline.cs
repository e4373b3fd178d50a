namespace Strivane.Game;

/// <summary>A friend has come online. It is told in the main menu only.</summary>
public sealed class NotificationGameFriendsOnline(
    int priority, string playerId, string playerName, string playerImage, int playerLevel, float timer, LoginType loginType)
    : NotificationStatusUpdate(priority, playerName, playerImage, playerLevel, timer, loginType)
{
    public string playerId = playerId;

    public override bool CheckCanShowNotification() => GameUtility.IsInMenu;
}
