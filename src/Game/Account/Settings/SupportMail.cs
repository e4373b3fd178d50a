using System.Runtime.InteropServices;

namespace Strivane.Game;

/// <summary>Opens a mail to the support in the player's own mail program, with what we need to know filled in.</summary>
public static class SupportMail
{
    const string Invitation = "\nPlease write below your feedback issue : ";
    const float Delay = 1;

    static string PlayerId => GameManager.Instance.dataManager.PlayerProfileData._id;

    // The device's id opens a guest's account: a mail gets only enough of it to tell devices apart.
    static string DeviceMark => Letters.Take(SessionManager.Instance.UniqueIdentifire, 8);

    public static void OpenFromSettings() => Open(
        $"Device ID       : {DeviceMark}\nPlayer ID     : {PlayerId}\nDevice Name   : {Environment.MachineName}"
        + $"\nDevice Model   : {RuntimeInformation.OSArchitecture}\nOS Version    : {RuntimeInformation.OSDescription}"
        + $"\nApp Version    : {NetworkConstant.GetAppVersion()}{Invitation}");

    public static void OpenFromNotice() => Open($"{DeviceMark} \nPlayer ID : {PlayerId} {Invitation}");

    static void Open(string body) => GameManager.Instance.After(Delay, () => App.Current.Links.OpenMail(
        App.Current.Settings.GetString("SupportAddress", "support@strivane.example"), $"Strivane v{NetworkConstant.GetAppVersion()} Android Feedback", body));
}
