namespace Strivane.Game;

/// <summary>The envelope in which a request, or the answer to one, is taken or refused.</summary>
public sealed class AddBuddyResponse
{
    public const int Full = 1, Pending = 2, AlreadyFriend = 5, TooFast = 6;

    public int s;
    public string m = "";
    public AddBuddyResponseData d = new();
    public string f = "";

    /// <summary>Why it was refused; 0 if it doesn't say.</summary>
    public int Reason() => int.TryParse(f, out var reason) ? reason : 0;

    /// <summary>The refusal that an answer holds, once the player has been told of it; null for any other answer.</summary>
    public static AddBuddyResponse? Refusal(Reply reply)
    {
        var refusal = reply.Status == NetworkConstant.responceErrorCode ? reply.Read<AddBuddyResponse>() : null;
        if (refusal == null) return null;
        var banners = HeaderNotificationManager.Instance;
        if (refusal.Reason() == Full) banners.AddNotificationToList(banners.GetAddBuddyNotificationMaxLimitInfo(refusal.d));
        var words = refusal.Reason() switch
        {
            Full => Constant.strMaxBudiesReached,
            Pending => Constant.strRequestPending,
            AlreadyFriend => Constant.strAlreadyFriend,
            TooFast => Constant.strTooFast,
            _ => null,
        };
        if (words != null) GameManager.Instance.toastMsg.ShowToast(words);
        return refusal;
    }
}
