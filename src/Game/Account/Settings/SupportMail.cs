using System.Runtime.InteropServices;

namespace Strivane.Game;

/// <summary>Opens a mail to the support in the player's own mail program, with what we need to know filled in.</summary>
public static class SupportMail
{
    const string Invitation = "\nPlease write below your feedback issue : ";
    const float Delay = 1;

    static string Address => App.Current.Settings.GetString("SupportAddress", "support@strivane.example");
    static string PlayerId => GameManager.Instance.dataManager.PlayerProfileData._id;

    public static void OpenFromSettings() => Open(
        $"Device ID       : {Device.Id}\nPlayer ID     : {PlayerId}\nDevice Name   : {Device.Name}"
        + $"\nDevice Model   : {Device.Model}\nOS Version    : {RuntimeInformation.OSDescription}"
        + $"\nApp Version    : {NetworkConstant.GetAppVersion()}{Invitation}");

    public static void OpenFromNotice() => Open($"{Device.Id} \nPlayer ID : {PlayerId} {Invitation}");

    public static void OpenFromRating(int stars)
    {
        var name = GameManager.Instance.dataManager.PlayerProfileData.s_name;
        var version = NetworkConstant.GetAppVersion();
        App.Current.Links.OpenMail(Address, $"Strivane v{version} ANDROID Feedback | {name} |  {stars} Stars",
            $"Device ID       : {Device.Id}\nPlayer ID     : {PlayerId}\nDevice        : {Device.Model}"
            + $"\nOS Version    : {RuntimeInformation.OSDescription}\nApp Version    : {version}\nUser Name : {name}"
            + "\nWe look forward to hearing from you.\nPlease write your feedback below :\n");
    }

    static void Open(string body)
    {
        var subject = $"Strivane v{NetworkConstant.GetAppVersion()} Android Feedback";
        GameManager.Instance.After(Delay, () => App.Current.Links.OpenMail(Address, subject, body));
    }
}
