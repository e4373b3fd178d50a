namespace Strivane.Game;

/// <summary>Tells the server of the first match: its end, and the emojis that were sent in it.</summary>
public sealed class SocketFTUE() : Node("SocketFTUE")
{
    /// <summary>In seconds. The result screen only opens after the answer, and the player shouldn't wait longer.</summary>
    const float LongestWait = 6;

    /// <summary>The end was answered, or given up.</summary>
    public bool SocketRequestComplete { get; private set; }

    /// <summary>What the server has answered to the end; null if it hasn't.</summary>
    public FTUEData? Answer { get; private set; }

    /// <summary>An emoji has been paid for.</summary>
    public Signal Charged { get; } = new();

    internal static bool IsOnline => ThirdParty.Instance.IsInternetAvailable() && Needs.IsConnected;

    static APIPlayerProfileData Profile => GameManager.Instance.dataManager.PlayerProfileData;

    public void MarkAPIFailed() => App.Settings.Set(Constant.prefasFTUECompletedButAPIFailed, 1);

    /// <summary>Until the server has answered, the end is marked as untold: the player may close the game before.</summary>
    public void FTUEComplete(bool isWin)
    {
        App.Settings.Set(Constant.prefasFTUEWon, isWin ? 1 : 0);
        MarkAPIFailed();
        if (IsOnline)
        {
            var userId = Profile._id;
            new Call(NetworkConstant.ftueEnd) { Via = Via.Bearer, Seconds = LongestWait, ["userId"] = userId, ["isWin"] = isWin ? 1 : 0 }
                .Send(this, SessionManager.ForThisAccount<Reply>(OnFTUEEnded));
            return;
        }
        SocketRequestComplete = true;
    }

    public void PremiumEmojiSend(EquipmentItemData emojiDetails)
    {
        if (!IsOnline) return;
        new Call(NetworkConstant.ftueEmoji) { Via = Via.Bearer, ["amt"] = emojiDetails.spend.amt, ["cType"] = emojiDetails.spend.type }
            .Send(this, SessionManager.ForThisAccount<Reply>(OnFTUEEmoji));
    }

    void OnFTUEEnded(Reply reply)
    {
        SocketRequestComplete = true;
        Answer = reply.Succeeded ? reply.Read<FTUEDataRoot>()?.data : null;
        if (Answer == null)
        {
            App.Log.Info($"Response status code: {reply.Status}");
            return;
        }
        App.Log.Info($"FTUE Completed | ftue: {Answer.ftue}, coins: {Answer.coins}");
        // The profile may have been fetched again before the server knew of the match's end.
        Profile.ftue = 1;
        SessionManager.Instance.FirstMatchEndedFor = Profile._id;
        GameManager.Instance.dataManager.SavePlayerProfile();
        App.Settings.Set(Constant.prefasFTUECompletedButAPIFailed, 0);
    }

    void OnFTUEEmoji(Reply reply)
    {
        var balance = reply.Succeeded ? reply.Read<FTUECoinResponse>()?.d : null;
        if (balance == null)
        {
            App.Log.Info($"OnFTUEEmoji status code: {reply.Status}");
            return;
        }
        App.Log.Info($"<color=yellow>FTUE Completed | ftue: {balance.cType}, coins: {balance.amt}</color>");
        balance.Apply();
        Charged.Raise();
    }
}
