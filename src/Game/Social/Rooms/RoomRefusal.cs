namespace Strivane.Game;

/// <summary>Why the server keeps a player out of a room, by the flag of its answer.</summary>
public static class RoomRefusal
{
    public const int TooFewCoins = 1, OwnWords = 5, Guest = 7;

    static readonly Dictionary<int, string> texts = new()
    {
        [2] = Constant.msgOnToastLobbyLocked,
        [3] = Constant.msgOnToastInvalidOrExpired,
        [4] = Constant.msgOnToastRoomFull,
        [6] = Constant.msgOnToastMatchRunning,
    };

    /// <summary>Shows the toast of a flag; false if it has none.</summary>
    public static bool Tell(int flag, string msg)
    {
        var text = flag == OwnWords ? msg : texts.GetValueOrDefault(flag);
        if (text == null) return false;
        GameManager.Instance.toastMsg.ShowToast(text);
        return true;
    }
}
