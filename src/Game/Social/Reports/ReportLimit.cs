using System.Globalization;

namespace Strivane.Game;

/// <summary>Two reports a day from one machine.</summary>
public static class ReportLimit
{
    const int Daily = 2;

    static Stage.Settings Store => App.Current.Settings;

    static bool IsOfToday
    {
        get
        {
            var stored = Store.GetString(Constant.reportPlayerTime);
            return DateTime.TryParse(stored, CultureInfo.InvariantCulture, out var last) && last.Date == App.Current.Now.Date;
        }
    }

    /// <summary>Whether another report may be made today; if not, the player is told.</summary>
    public static bool Allows()
    {
        if (!IsOfToday) Store.Set(Constant.reportPlayerCounter, 0);
        if (Store.GetInt(Constant.reportPlayerCounter) < Daily) return true;
        GameManager.Instance.toastMsg.ShowToast(Constant.reportPlayerExceeded);
        return false;
    }

    /// <summary>Notes a report; the first of a day begins the count anew.</summary>
    public static void Count()
    {
        var canResetTime = !IsOfToday;
        if (canResetTime) Store.Set(Constant.reportPlayerTime, App.Current.Now.ToString(CultureInfo.InvariantCulture));
        Store.Set(Constant.reportPlayerCounter, canResetTime ? 1 : Store.GetInt(Constant.reportPlayerCounter) + 1);
    }
}
