namespace Strivane.Game;

/// <summary>The players challenged within the last minute.</summary>
public sealed class SentChallengePlayers
{
    public List<SentChallengePlayersData> _ListSentChallengePlayersData = [];
}

/// <summary>A challenged player, and when "Sent" ends (a binary date-time).</summary>
public sealed class SentChallengePlayersData
{
    public string _fbId = "";
    public string _SentTime = "";
}
