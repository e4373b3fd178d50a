namespace Strivane.Game;

/// <summary>The sanctions of an account.</summary>
public enum ReportType
{
    None,
    Warning_Name,
    Warning_ProfilePic,
    Warning_Chat,
    Ban_Name,
    Ban_ProfilePic,
    Ban_Chat,
    UnBan_Name,
    UnBan_ProfilePic,
    UnBan_Chat,
}
