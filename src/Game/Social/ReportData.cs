namespace Strivane.Game;

/// <summary>One sanction of the player's own account; the days count for temporary bans.</summary>
public sealed record ReportData(ReportType reportType, ReportBanType banType, int day);
