namespace Strivane.Game;

/// <summary>The players challenged within the last minute.</summary>
public sealed class SentChallengePlayers
{
    static readonly TimeSpan rest = TimeSpan.FromMinutes(1);

    public List<SentChallengePlayersData> _ListSentChallengePlayersData = [];

    static SentChallengePlayers Kept => GameManager.Instance.dataManager._SentChallengePlayers;

    /// <summary>Whether a friend's button reads "Sent". An entry whose time is over, or can't be read, is forgotten.</summary>
    public static bool IsSent(string fbId, string userId)
    {
        var list = Kept._ListSentChallengePlayersData;
        while (list.Find(entry => entry._fbId != "" && (entry._fbId == fbId || entry._fbId == userId)) is { } sent)
        {
            // A moment further ahead was noted while the machine's clock was wrong.
            var left = EndOf(sent) - App.Current.Now;
            if (left > TimeSpan.Zero && left <= rest) return true;
            list.Remove(sent);
            Store();
        }
        return false;
    }

    internal static void Note(string fbId, string userId)
    {
        var app = App.Current;
        app.Settings.Set(Constant.prefasChallengeSentCounter, app.Settings.GetInt(Constant.prefasChallengeSentCounter) + 1);
        var end = (app.Now + rest).ToBinary();
        Kept._ListSentChallengePlayersData.Add(new() { _fbId = KeyOf(fbId, userId), _SentTime = $"{end}" });
        Store();
    }

    /// <summary>Nobody knows whether the friend has heard of it, so he can be challenged again at once.</summary>
    internal static void Forget(string fbId, string userId)
    {
        Kept._ListSentChallengePlayersData.RemoveAll(entry => entry._fbId == KeyOf(fbId, userId));
        Store();
    }

    static string KeyOf(string fbId, string userId) => fbId == "" ? userId : fbId;

    static DateTime? EndOf(SentChallengePlayersData sent)
    {
        try
        {
            return long.TryParse(sent._SentTime, out var moment) ? DateTime.FromBinary(moment) : null;
        }
        catch (ArgumentException)
        {
            return null;
        }
    }

    static void Store() => App.Current.Settings.Set(Constant.sentChallengePlayers, Json.Write(Kept));
}

/// <summary>A challenged player, and when "Sent" ends (a binary date-time).</summary>
public sealed class SentChallengePlayersData
{
    public string _fbId = "";
    public string _SentTime = "";
}
