using static Strivane.Game.FirebaseConstants;

namespace Strivane.Game;

// What the server says to a login: it opens an account, or leads back to the one before.
public partial class SessionManager
{
    void OnLoginAnswer(LoginType type, Reply reply)
    {
        if (reply.Succeeded && reply.Read<GuestLoginToServer>() is { d._id.Length: > 0 } login
            && reply.Answer.Header("authorization") is { } token && MySocketManager.IsToken(token))
        {
            login.status = reply.Status;
            login.d.s_access_token = token;
            Accept(type);
            LoginCallback(login);
            return;
        }
        if (reply.Status == 0 && type != LoginType.Facebook) OnLoginUnanswered();
        // Nobody becomes a guest who has asked for something else.
        if (type != LoginType.GuestLogin) ReturnToAcceptedLogin();
        else if (reply.Answer.Error == null && !reply.Text.Contains(HttpRequestHandler.keyHead)) OnLoginUnreadable();
        if (type == LoginType.GuestLogin)
            isGuestAwaited = reply.IsLost || reply.Read<GuestLoginToServer>() is { MustWait: true };
        GoOnWithoutLogin();
    }

    void GoOnWithoutLogin()
    {
        if (isGuestAwaited && !HasLogin) lookingForServer = Run(LookForServer());
        LoginFailed.Raise();
    }

    // The stored profile stays: it holds what was played offline.
    static void OnLoginUnanswered()
    {
        GameProperties.AuthToken.DeleteKey();
        FacebookHandler.GetInstance()?.ForgetFriends();
    }

    // The provider's login has failed: back to the one before.
    void ReturnToAcceptedLogin()
    {
        var profile = Profile;
        profile.loginType = HasToken ? GameProperties.AcceptedLogin : LoginType.None;
        ForgetOtherProviders();
        if (profile.looksBefore is { } looks) looks.PutOn(profile);
        else if (isFinishingLogin && !HasLogin) Data.Dress(profile); // an older version kept none
        profile.looksBefore = null;
        Data.SavePlayerProfile();
        Hub.toastMsg.ShowToast(Constant.strSignInFailed);
        if (isFinishingLogin && !HasLogin && GameUtility.IsInMenu) Logout.ShowSignIn();
        isFinishingLogin = false;
        if (!HasLogin) return;
        GameProperties.AuthToken.SetValue(profile.s_access_token);
        Sockets.CreateGlobalSocketRef();
        CallGetProfile();
    }

    // No token stays of a provider by whom the player isn't in.
    static void ForgetOtherProviders()
    {
        var profile = Profile;
        if (profile.loginType != LoginType.Google) profile.googleAccessToken = "";
        if (profile.loginType != LoginType.Apple) profile.appleAccessToken = "";
        if (profile.loginType == LoginType.Facebook) return;
        profile.s_facebook_id = profile.fbAccessToken = profile.fbImage = "";
        FacebookHandler.GetInstance()?.ForgetUser();
    }

    void OnLoginUnreadable()
    {
        App.Log.Info("Exception GuestLoginToServerCallback: the answer names no player or no token");
        Profile.loginType = LoginType.None;
        App.Settings.Delete(Constant.offlineLevel);
        Data.SavePlayerProfile();
        After(LoginRetrySeconds, CheckAuthToken);
    }

    void Accept(LoginType type)
    {
        InboxManager.Instance.FlushInboxData();
        looksToCome?.PutOn(Profile);
        Profile.loginType = GameProperties.AcceptedLogin = type;
        ForgetOtherProviders();
        isNewDevice = isFinishingLogin = isGuestAwaited = false;
        wantedGuest = null;
        if (type == LoginType.GuestLogin)
        {
            Reports.FireFirstTimeFTUE(ftueKeyguestLogin);
            App.Settings.Delete(Constant.lastGuestNameBeforeDelete);
            App.Settings.Delete(Constant.guestBeginsAnew);
        }
        if (type != LoginType.Facebook) return;
        Reports.FireFirstTimeFTUE(ftueKeyfbLogin);
        Reports.FireGachaFTUE(keyGachaFtueLoginDone);
    }

    void LoginCallback(GuestLoginToServer login)
    {
        OpenAccount(login.d._id, login.d.s_access_token);
        Data.KnowGuest(GameProperties.AcceptedLogin); // also if his profile never comes: his key mustn't give way to another's
        App.Settings.Set(Constant.fbPlayerNameFetched, 1);
        App.Settings.Delete(Constant.offlineLevel);
        if (login.status == NetworkConstant.responseSuccessCode) ShowBadge();
        ReportLogin(login.m);
        Sockets.bconnectafterlogin = 1;
        GameProperties.AuthToken.SetValue(login.d.s_access_token);
        GameProperties.StrOnlinePlayerId = login.d._id;
        UpdateFcm();
        LeaveSignInScreens();
        SocketStarterPack.Instance.CallAPIForTrackIP();
        Sockets.CreateGlobalSocketRef();
        ResetOnMigration();
        ResetSpinWheel();
        Hub.isDailyRewardRequested = false;
        if (IsOnline) FetchAfterLogin();
        if (GameProperties.LoaderCount <= 1) Hub.loginCompleted = true;
        LoginCompleteEvent.Raise();
    }

    // What a guest has chosen since his login was sent is still to be told. A provider's account that opens here has looks of its own.
    void OpenAccount(string id, string token)
    {
        var profile = Profile;
        Looks? looks = null;
        int? country = null;
        if (profile._id != "" && profile._id != id) profile = profile.ForAnotherAccount();
        else
        {
            var isGuest = profile.loginType == LoginType.GuestLogin;
            if (isGuest) looks = Looks.Of(profile);
            profile.looksBefore = null;
            profile.isDataChanged = choices != choicesTold && (isGuest || profile._id == id);
            if (profile.isDataChanged) country = ShowCountry.Kept;
            else App.Settings.Set(Constant.keyCountryFlag, 0);
        }
        choicesSent = ++choices; // what was asked for before knows nothing of this login
        profile.s_access_token = token;
        Data.ChangeAccount(profile, id);
        // These are newer than what the account has kept here.
        looks?.PutOn(profile);
        if (country is { } chosen) ShowCountry.Keep(chosen);
    }

    void LeaveSignInScreens()
    {
        // A login that has waited for a connection may come in the middle of an offline match.
        if (GameProperties.HelpCount == 0 && MainStateHandler.GetMainStateObject() == null && GameManager.Instance.pBaseController == null)
            App.Scenes.Load(Lessons.Tutorial);
        else if (GameUtility.IsInMenu && IsSigningIn)
            Navigator!.OnlineTransitionToState(MainMenuUIPanelState.MainMenuScreen, isblackBgOn: false, argFlash: false);
    }

    // A guest whose login is under way is on the profile screen to change something: he leaves it himself.
    static bool IsSigningIn => Panel switch
    {
        MainMenuUIPanelState.SelectLoginScreen => true,
        MainMenuUIPanelState.GuestLoginScreen => Profile.loginType != LoginType.GuestLogin,
        _ => false,
    };

    void FetchAfterLogin()
    {
        CallLoadDefaultDataFromServer();
        SpinWheelJsonRequest();
        RequestMenuAds();
        CallGetProfile();
        FetchReferrals();
        PowerUpManager.instance.getPowerupsJson.GetJson();
        SandboxAPI.Instance.GetJson();
        OfflineDataConfig.Instance.GetJson();
        OfflineDataSynching(); // what was played before signing in belongs to this account
        App.Log.Info("==========Login Successful===========");
        if (GameUtility.IsInMenu) ItroGameController.GetInstance()?.RequestSpinWheelTime(isOnPause: false);
    }

    static void FetchReferrals()
    {
        if (Profile.referralCount > 0) CReferralManager.instance?.GetReferralListFromServer();
    }

    void ShowBadge()
    {
        Hub.canWeEnableBadgeOnAvatar = App.Settings.GetInt(Constant.kPlayerPrefAvatarBadge) == 0;
        Hub.canWeEnableBadgeOnPowerUps = App.Settings.GetInt(Constant.kPlayerPrefPowerUpsBadge) == 0;
        Hub.canWeEnableBadgeOnTrail = App.Settings.GetInt(Constant.kPlayerPrefTrailsBadge) == 0;
        Hub.canWeEnableBadgeOnEmoji = App.Settings.GetInt(Constant.kPlayerPrefEmojiBadge) == 0;
    }

    static void ReportLogin(string message)
    {
        switch (message)
        {
            case "new_facebook_login":
                Reports.FireFTUELoginBonus(FirebaseManager.LoginBonus.FB);
                Reports.FireFBEarnVirtualCurrency();
                Reports.FireLoginFacebook();
                break;
            case "new_google_login":
                Reports.FireGoogleEarnVirtualCurrency();
                Reports.FireFTUELoginBonus(FirebaseManager.LoginBonus.Google);
                break;
            case "new_apple_login":
                Reports.FireAppleEarnVirtualCurrency();
                Reports.FireFTUELoginBonus(FirebaseManager.LoginBonus.Apple);
                break;
            default:
                if (Profile.loginType == LoginType.GuestLogin) Reports.FireLoginGuest();
                break;
        }
    }
}
