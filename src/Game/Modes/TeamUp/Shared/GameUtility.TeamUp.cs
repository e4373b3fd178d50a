namespace Strivane.Game;

public sealed partial class GameUtility
{
    /// <summary>The purse during a match of four: the server's last word, after the entry. The profile may or may not know of that.</summary>
    public static int GetTeamupCoins()
    {
        var table = (GetSocket.GetParrellelSocket()?.GetEventObject(SocketEventNames.joinGameV1) as EventJoinGame)?.data;
        return table?.GetUser()?.tmpCoins ?? GameManager.Instance.dataManager.PlayerProfileData.coins - (table?.lobbyChips ?? 0);
    }
}
