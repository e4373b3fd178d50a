namespace Strivane.Game;

/// <summary>Sends gifts on the match's line, and hears those of one against one.</summary>
public static class SocketGift
{
    static OnlineScene? Match => App.Current.Find<OnlineScene>() is { Hud: not null, IsLeft: false } match ? match : null;

    public static void EmitGift(int id, string receiverId, bool sendAll)
    {
        var match = Match;
        if (match == null) return;
        var gift = new { game_id = match.Join._id, receiverId, id, sendAll };
        match.pSocketHandler.pSocket?.Emit(NetworkConstant.inGameGift, Utils.EncodeData(gift), match, json => EmitGiftCallback(json, receiverId));
    }

    public static void EmitGiftCallback(string? json, string receiverId)
    {
        var match = Match;
        var answer = match?.TakeBalance<GiftEmitResponse>(json);
        if (answer?.flag != GiftEmitResponse.ReceiverLeft || match!.isGameOver) return;
        var receiver = match.Join.GetPlayer(receiverId)?.name;
        match.ShowToast(Phrase.Of("_{0} left the match.", GameUtility.FilterName(receiver)));
    }

    public static void OnInGameGift(SocketGiftResponse push)
    {
        if (GameUtility.GetActiveScene() == SceneState.OMP && Match is { } match) Show(match, push.data);
    }

    /// <summary>Plays a gift, in place of the emoji that its receiver shows.</summary>
    public static void Show(OnlineScene match, SocketGiftData gift)
    {
        ((OnlineHud)match.Hud!).DestroyEmojiAt(match.Join.GetCurrentTurnId(gift.receiverId));
        GiftAnimation.Instance?.Animate(gift);
    }
}

public sealed class SocketGiftResponse
{
    public int status = NetworkConstant.responseSuccessCode;
    public SocketGiftData data = new();
    public string message = "";
    public int flag;
}

public sealed class SocketGiftData
{
    public int index; // the gift's id
    public string userId = ""; // the sender
    public string receiverId = "";
    public bool sendAll;
}

/// <summary>What is left after a gift.</summary>
public sealed class GiftEmitResponse : EmojiEmitResponse
{
    /// <summary>The flag of a refusal: nobody sits there any longer, and the gift has cost nothing.</summary>
    public const int ReceiverLeft = 1;

    public int flag;
}
