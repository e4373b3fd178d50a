using static Strivane.Game.FirebaseConstants;

namespace Strivane.Game;

// Logging in to the game server, as a guest or with what a provider has given.
public partial class SessionManager
{
    const float LoginRetrySeconds = 4;
    const string ProbePath = "/ping";

    /// <summary>The player has tapped a Facebook button.</summary>
    public bool fbButtonClicked;

    /// <summary>Facebook has named its user in this run.</summary>
    public bool _IsFbLoginSilently;

    /// <summary>The login whose answer counts; that of an earlier one is dropped.</summary>
    (Call Call, LoginType Type)? runningLogin;

    /// <summary>The kind of login to which the held token belongs. The screens change the profile's before the server has agreed.</summary>
    LoginType acceptedLogin
    {
        get;
        set
        {
            field = value;
            GameProperties.AcceptedLogin = value;
        }
    }

    Routine? lookingForServer;
    bool isFinishingLogin;

    /// <summary>He was put off as a guest, and is to be one unless another login succeeds.</summary>
    bool isGuestAwaited;

    /// <summary>What a provider has said, while the player looks as before: a login that is finished after a start.</summary>
    Looks? looksToCome;

    /// <summary>The installation's name was made in this run, and no server has accepted it yet.</summary>
    bool isNewDevice;

    public bool isWebAPILoginRunning => runningLogin != null;

    /// <summary>The server has agreed to the login that the profile names, and its event line stands.</summary>
    public bool IsLoginSettled => !isWebAPILoginRunning && acceptedLogin == Profile.loginType && Sockets.isGlobalConnect;

    public Signal LoginCompleteEvent { get; } = new();

    /// <summary>The server has refused a login, or hasn't answered it.</summary>
    public Signal LoginFailed { get; } = new();

    /// <summary>Names this installation. It is a guest's only key: never log or show it.</summary>
    public string UniqueIdentifire
    {
        get
        {
            if (!App.Settings.Has(Constant.deviceId))
            {
                App.Settings.Set(Constant.deviceId, Call.NewSecret());
                isNewDevice = true;
            }
            return App.Settings.GetString(Constant.deviceId);
        }
    }

    public void CheckAuthToken()
    {
        if (HasLogin) Sockets.CreateGlobalSocketRef();
        else LoginWithGuestToServer();
    }

    /// <summary>Logs in whom the profile names, by any provider. Without a connection it waits for one.</summary>
    public void LoginWithGuestToServer()
    {
        App.Log.Info("LoginWithGuestToServer...");
        StopRetrying();
        if (!InternetCheck.IsConnected)
        {
            After(LoginRetrySeconds, LoginWithGuestToServer);
            return;
        }
        var type = HasLogin ? Profile.loginType : LoginType.GuestLogin;
        if (runningLogin?.Type == type) return; // a second login would withdraw the token of the first
        var call = LoginCall(type);
        OldGameVersionMigration(call);
        ForgetFetches();
        looksToCome = null;
        runningLogin = (call, type);
        call.Send(this, reply =>
        {
            if (runningLogin?.Call != call) return;
            runningLogin = null;
            OnLoginAnswer(type, reply);
        });
        App.Log.Info("==========Login Request sent==========");
    }

    public IEnumerable<Wait> InvokeLoginScreen()
    {
        yield return Wait.Seconds(0.4f);
        Navigator?.OnlineTransitionToState(MainMenuUIPanelState.SelectLoginScreen, isblackBgOn: false, argFlash: false);
    }

    /// <summary>Refreshes what Google has given, without asking the player.</summary>
    public void GoogleSilentLogin()
    {
        if (Profile.loginType == LoginType.Google) Hub.signinGoogle.OnSignInSilently(OnGoogleLoginCompleted);
    }

    /// <summary>A provider has let the player in, but the last run has ended before the server did.</summary>
    static bool IsLoginUnfinished
    {
        get
        {
            if (Provider.Of(Profile.loginType) == null) return false;
            var accepted = GameProperties.AcceptedLogin;
            return GameProperties.AuthToken.GetValue() == "" || (accepted != LoginType.None && accepted != Profile.loginType);
        }
    }

    /// <summary>
    /// Asks the server anew; until it agrees, the player looks as before. Who isn't let in, and has no account to go back to, comes to the
    /// sign-in screen.
    /// </summary>
    void FinishLogin()
    {
        acceptedLogin = GameProperties.AcceptedLogin;
        isFinishingLogin = true;
        if (!InternetCheck.IsConnected)
        {
            AbandonLogin();
            return;
        }
        var looks = Looks.Of(Profile);
        LoginWithGuestToServer();
        looksToCome = looks;
        Profile.looksBefore?.PutOn(Profile);
    }

    /// <summary>A provider has let the player in, and then not said who that is.</summary>
    internal void AbandonLogin()
    {
        ReturnToAcceptedLogin();
        LoginFailed.Raise();
    }

    /// <summary>The player has logged out: no answer and no retry may bring the account back.</summary>
    internal void ForgetLogin()
    {
        runningLogin = null;
        acceptedLogin = LoginType.None;
        fbButtonClicked = isGuestAwaited = false;
        StopRetrying();
        Cancel(CheckAuthToken);
    }

    void StopRetrying()
    {
        Cancel(LoginWithGuestToServer);
        Stop(lookingForServer);
    }

    /// <summary>
    /// Logs in a guest whose login had no answer or was put off, as soon as the server is there and the guest is on the main screen.
    /// </summary>
    IEnumerable<Wait> LookForServer()
    {
        for (var isThere = false; !(isThere && IsIdle());)
        {
            yield return Wait.Seconds(LoginRetrySeconds);
            if (IsIdle()) App.Web.Send(this, new(NetworkConstant.Whole(ProbePath)), answer => isThere = answer.Error == null);
        }
        LoginWithGuestToServer();

        static bool IsIdle() => IsInMenu && Panel == MainMenuUIPanelState.MainMenuScreen;
    }

    void OnGoogleLoginCompleted(GoogleUser? user)
    {
        App.Log.Info("======Google Login Completed Silently=====  :  ");
        if (user == null || Profile.loginType != LoginType.Google) return;
        Profile.googleAccessToken = user.IdToken;
        Profile.google_id = user.UserId;
        Profile.googleImageUrl = user.ImageUrl;
        Data.SavePlayerProfile();
        App.Log.Info("Silently Login google imageUrl : " + user.ImageUrl);
    }

    Call LoginCall(LoginType type)
    {
        var profile = Profile;
        if (!HasLogin || (type == LoginType.GuestLogin && profile.s_name == "")) TakeBackDeletedName();
        if (type == LoginType.Apple && profile.s_profile != "" && !int.TryParse(profile.s_profile, out _))
            profile.s_profile = "0";
        var call = new Call(LoginPath(type))
        {
            Via = Via.Open,
            ["s_did"] = UniqueIdentifire,
            ["isNewDevice"] = isNewDevice ? 1 : null,
            ["s_name"] = profile.s_name,
            ["s_country_code"] = ChosenCountry,
            ["s_profile"] = type == LoginType.Facebook ? null : Given(profile.s_profile),
            ["n_app_version"] = NetworkConstant.GetAppVersion(),
            ["n_version"] = NetworkConstant.GetAppVersionCode(),
            ["s_device_type"] = NetworkConstant.GetPlatfromCode(),
            ["refferalCode"] = CReferralManager.instance?.friendCode,
            ["leavesGuest"] = type != LoginType.GuestLogin && IsGuestAnother ? 1 : null,
        };
        AddProvider(call, type);
        return call;
    }

    /// <summary>
    /// Somebody else has played here since this machine's guest did. A first sign-in takes a guest's account along, but only his own.
    /// </summary>
    internal static bool IsGuestAnother =>
        GameProperties.StrOnlinePlayerId is { Length: > 0 } last && Data.KnownGuest is { id.Length: > 0 } guest && guest.id != last;

    static string LoginPath(LoginType type) => type switch
    {
        LoginType.Google => NetworkConstant.loginGoogle,
        LoginType.Apple => NetworkConstant.loginApple,
        LoginType.Facebook => NetworkConstant.loginFb,
        _ => NetworkConstant.loginGuest,
    };

    static string? Given(string? text) => text == "" ? null : text;

    void TakeBackDeletedName()
    {
        if (App.Settings.GetString(Constant.lastGuestNameBeforeDelete) is { Length: > 0 } name) Profile.s_name = name;
    }

    void AddProvider(Call call, LoginType type)
    {
        var profile = Profile;
        switch (type)
        {
            case LoginType.Facebook:
                App.Log.Info("=======FB Data attatched========");
                call["s_facebook_id"] = profile.s_facebook_id;
                call["fb_access_token"] = profile.fbAccessToken;
                call["s_profile"] = profile.fbImage;
                break;
            case LoginType.Apple:
                App.Log.Info("=======Apple Data attatched========");
                call["s_apple_id"] = profile.s_apple_id;
                call["s_apple_name"] = Given(profile.s_apple_name);
                call["apple_access_token"] = profile.appleAccessToken;
                break;
            case LoginType.Google:
                App.Log.Info("=======Google Data attatched========");
                call["s_google_id"] = profile.google_id;
                call["google_access_token"] = profile.googleAccessToken;
                break;
            default:
                call["beginsAnew"] = App.Settings.GetInt(Constant.guestBeginsAnew) == 1 ? 1 : null;
                Reports.Login(keyLoginGuest);
                break;
        }
    }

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
            isGuestAwaited = reply.Status is 0 or >= 500 || reply.Read<GuestLoginToServer>() is { MustWait: true };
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
        profile.loginType = HasToken ? acceptedLogin : LoginType.None;
        ForgetOtherProviders();
        if (profile.looksBefore is { } looks) looks.PutOn(profile);
        else if (isFinishingLogin && !HasLogin) Data.Dress(profile); // an older version kept none
        profile.looksBefore = null;
        Data.SavePlayerProfile();
        Hub.toastMsg.ShowToast(Constant.strSignInFailed);
        if (isFinishingLogin && !HasLogin && IsInMenu) Logout.ShowSignIn();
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
        Profile.loginType = acceptedLogin = type;
        ForgetOtherProviders();
        isNewDevice = isFinishingLogin = isGuestAwaited = false;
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
        var profile = Profile;
        if (profile._id != "" && profile._id != login.d._id) profile = profile.ForAnotherAccount();
        else
        {
            profile.looksBefore = null;
            profile.isDataChanged = false;
            App.Settings.Set(Constant.keyCountryFlag, 0);
        }
        profile.s_access_token = login.d.s_access_token;
        Data.ChangeAccount(profile, login.d._id);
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

    void LeaveSignInScreens()
    {
        // A login that has waited for a connection may come in the middle of an offline match.
        if (GameProperties.HelpCount == 0 && MainStateHandler.GetMainStateObject() == null && GameManager.Instance.pBaseController == null)
            App.Scenes.Load(Lessons.Tutorial);
        else if (IsInMenu && Panel is MainMenuUIPanelState.SelectLoginScreen or MainMenuUIPanelState.GuestLoginScreen)
            Navigator!.OnlineTransitionToState(MainMenuUIPanelState.MainMenuScreen, isblackBgOn: false, argFlash: false);
    }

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
        if (IsInMenu) ItroGameController.GetInstance()?.RequestSpinWheelTime(isOnPause: false);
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
