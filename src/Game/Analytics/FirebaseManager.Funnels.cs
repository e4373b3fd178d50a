/*
 * Reports the early steps of a player: logins, the first run and the first ten matches. Two
 * numbers in the settings carry the progress from one session to the next: the first-run mark,
 * which SetFTUEFinished sets, and the count of matches begun, which FireFirstTenGamesStart raises
 * and FireFirstTenGamesEnd only reads.
 */
using static Strivane.Game.EventForms;
using static Strivane.Game.FirebaseConstants;

namespace Strivane.Game;

// Logins, the first run, and the first ten matches.
public sealed partial class FirebaseManager
{
    public void LoginClick(string key) => ReportIfUp(new(eventKeyLoginClick, paramKeyLoginClick), key);
    public void Login(string key) => ReportIfUp(new(eventKeyLogin, paramKeyLogin), key);
    public void LoginFail(string key) => ReportIfUp(new(eventKeyLoginFail, paramKeyLoginFail), key);
    public void Logout(string key) => ReportIfUp(new(eventKeyLogout, paramKeyLogout), key);
    /// <summary>
    /// With no parameter name, the form sends the event alone and its line shows just the name.
    /// </summary>
    public void FireLoginFacebook() => ReportIfUp(new(login_facebook));
    public void FireLoginGuest() => ReportIfUp(new(login_guest));
    public void FireLoginFacebookFriends() => ReportIfUp(new(login_facebook_friends));

    public bool IsFTUEPending() => App.Settings.GetInt(prefasFTUEEvent) == 0;

    public void SetFTUEFinished()
    {
        App.Log.Info("<color=magenta> ANALYTICS: Marking FTUE as finished </color>");
        App.Settings.Set(prefasFTUEEvent, 1);
    }

    public void FireFirstTimeFTUE(string key)
    {
        if (IsFTUEPending()) ReportOrKeep(FirstRun, key);
    }

    public void FireFirstTimeFTUE(string key, int value)
    {
        // This overload calls the service directly, so it has to check for itself that the service
        // is up.
        if (!isFirebaseInitialized || !IsFTUEPending()) return;
        Write(FirstRunBonus, key, null);
        Service.LogEvent(new(ftueEvent,
            new(AnalyticsParameter.Amount, key), new(AnalyticsParameter.Amount, (long)value), new(spendVirtualCurrencyParm, ftueParm)));
    }

    /// <summary>
    /// Unlike FireFirstTimeFTUE, this doesn't ask IsFTUEPending, so it reports after the first run
    /// has ended too.
    /// </summary>
    public void FireFTUELoginBonus(LoginBonus loginType)
    {
        var key = loginType switch
        {
            LoginBonus.Apple => ftueKeyAppleBonus,
            LoginBonus.Google => ftueKeyGoogleBonus,
            LoginBonus.FB => ftueKeyFbBonus,
            _ => "",
        };
        if (key == "") App.Log.Info("Invali enum agrument");
        ReportOrKeep(FirstRunBonus, key);
    }

    public void FireGachaFTUE(string key)
    {
        // Goes by the profile's own mark, not by the setting that IsFTUEPending reads.
        if (Profile.ftue == 0) ReportIfUp(FirstMatch, key);
    }

    /// <summary>Counts a match and reports its start, for the first ten that begin while the service is up.</summary>
    public void FireFirstTenGamesStart(string key = "")
    {
        // The new count is stored only once both tests pass: a kept 0 gives "game_1_start" and is
        // stored as 1, while a kept 10 gives 11 and stops with 10 still stored.
        var games = App.Settings.GetInt(prefasFirstTenGamesCount) + 1;
        if (games > 10 || !isFirebaseInitialized) return;
        App.Settings.Set(prefasFirstTenGamesCount, games);
        Report(FirstTenGames, $"game_{games}_start{key}");
    }

    public void FireFirstTenGamesEnd(string key = "")
    {
        // Reads the number that the start stored, so "game_3_start" is followed by "game_3_end"; 0
        // means that no start was counted.
        var games = App.Settings.GetInt(prefasFirstTenGamesCount);
        if (games is >= 1 and <= 10) ReportIfUp(FirstTenGames, $"game_{games}_end{key}");
    }
}
