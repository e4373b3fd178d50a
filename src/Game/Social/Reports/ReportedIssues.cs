namespace Strivane.Game;

/// <summary>What a player can be reported for.</summary>
public enum ReportPlayerBoxType { ProfileImage, ProfileName, Chat }

/// <summary>What is ticked on a report: 1 or 0 for each reason.</summary>
public readonly record struct ReportedIssues(int profileImage, int profileName, int chat)
{
    public int TotalIssues => profileImage + profileName + chat;

    /// <summary>As the server takes them.</summary>
    public string Reason
    {
        get
        {
            List<ReportPlayerBoxType> ticked = [];
            if (chat == 1) ticked.Add(ReportPlayerBoxType.Chat);
            if (profileImage == 1) ticked.Add(ReportPlayerBoxType.ProfileImage);
            if (profileName == 1) ticked.Add(ReportPlayerBoxType.ProfileName);
            return string.Join(", ", ticked);
        }
    }
}
