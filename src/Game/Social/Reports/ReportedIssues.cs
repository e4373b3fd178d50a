namespace Strivane.Game;

/// <summary>What a player can be reported for.</summary>
public enum ReportPlayerBoxType { ProfileImage, ProfileName, Chat }

/// <summary>What is ticked on a report: 1 or 0 for each reason.</summary>
public readonly record struct ReportedIssues(int profileImage, int profileName, int chat)
{
    public int TotalIssues => profileImage + profileName + chat;

    /// <summary>As the server takes them.</summary>
    public string Reason => string.Join(", ", new[]
    {
        (Type: ReportPlayerBoxType.Chat, Flag: chat), (Type: ReportPlayerBoxType.ProfileImage, Flag: profileImage),
        (Type: ReportPlayerBoxType.ProfileName, Flag: profileName),
    }.Where(static issue => issue.Flag == 1).Select(static issue => issue.Type));
}
