using System.Globalization;

namespace Strivane.Game;

/// <summary>Two reports a day. Whoever sends one raises the stored counter, and stores the time in the invariant form.</summary>
public static class ReportLimit
{
    const int Daily = 2;

    /// <summary>Whether another report may be made today; if not, the player is told.</summary>
    public static bool Allows()
    {
        var app = App.Current;
        var isOfToday = DateTime.TryParse(app.Settings.GetString(Constant.reportPlayerTime), CultureInfo.InvariantCulture, out var lastReportedTime)
            && lastReportedTime.Date == app.Now.Date;
        if (!isOfToday) app.Settings.Set(Constant.reportPlayerCounter, 0);
        if (app.Settings.GetInt(Constant.reportPlayerCounter) < Daily) return true;
        GameManager.Instance.toastMsg.ShowToast(Constant.reportPlayerExceeded);
        return false;
    }
}
