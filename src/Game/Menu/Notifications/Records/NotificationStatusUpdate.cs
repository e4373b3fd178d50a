namespace Strivane.Game;

/// <summary>News about another player: by itself, that a friend request was sent or accepted.</summary>
public class NotificationStatusUpdate(
    int priority, string playerName, string playerImage, int playerLevel, float timer, LoginType loginType)
    : NotificationRecord(priority, timer)
{
    public string playerName = playerName;
    public int playerLevel = playerLevel;
    public string playerImage = playerImage;
    public LoginType loginType = loginType;
}
