namespace Strivane.Game;

/// <summary>What the game tells every server about itself.</summary>
public static class NetworkConstant
{
    /// <summary>Major, minor and version code.</summary>
    public static string GetAppVersion() => "4.2.85";

    /// <summary>The last number alone; the configuration's version lists are compared with it as text.</summary>
    public static string GetAppVersionCode() => GetAppVersion()[(GetAppVersion().LastIndexOf('.') + 1)..];

    public static string GetShortAppVersion() => GetAppVersion()[..GetAppVersion().LastIndexOf('.')];
}
