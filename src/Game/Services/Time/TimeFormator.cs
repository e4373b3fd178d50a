using System.Globalization;

namespace Strivane.Game;

/// <summary>The machine's date and time as texts.</summary>
public static class TimeFormator
{
    /// <summary>Such as "Sat, 26 Dec 2026".</summary>
    public static string GetFormatedCurrentDate() => App.Current.Now.ToString("ddd, dd MMM yyyy", CultureInfo.InvariantCulture);

    public static string GetFormatedCurrentTime() => App.Current.Now.ToString("HH:mm:ss", CultureInfo.InvariantCulture);
}
