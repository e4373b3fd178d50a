namespace Strivane.Game;

public sealed partial class GameUtility
{
    /// <summary>
    /// My coins during a match of four, after the entry. They come from the join record, for the profile may not know of the entry yet.
    /// </summary>
    public static int GetTeamupCoins()
    {
        var table = (GetSocket.GetParrellelSocket()?.GetEventObject(SocketEventNames.joinGameV1) as EventJoinGame)?.data;
        return table?.GetUser()?.tmpCoins ?? GameManager.Instance.dataManager.PlayerProfileData.coins - (table?.lobbyChips ?? 0);
    }
}
