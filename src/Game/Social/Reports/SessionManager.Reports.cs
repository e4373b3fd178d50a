namespace Strivane.Game;

// Reporting another player.
public partial class SessionManager
{
    /// <summary>The player hears of a success only when the server has taken the report.</summary>
    public void ReportPlayer(string argId, string argReson)
    {
        if (!CanCall) return;
        new Call(NetworkConstant.reportPlayer) { ["culpritId"] = argId, ["sReason"] = argReson, Toast = true }.Send(this, reply =>
        {
            App.Log.Info($"ReportPlayer : {reply.Status}");
            if (!reply.Succeeded) return;
            Hub.toastMsg.ShowToast(Constant.reportSuccessful);
            PersistentReportData.AddReport(argId);
        });
    }
}
