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

    /// <summary>The last of the <see cref="choices"/> of which that login has told.</summary>
    int choicesTold;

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
    public bool IsLoginSettled => !isWebAPILoginRunning && GameProperties.AcceptedLogin == Profile.loginType && Sockets.isGlobalConnect;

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
        if (wantedGuest != null) AskWhetherKnown(wantedGuest, type);
        else LogIn(type);
    }

    void LogIn(LoginType type)
    {
        var call = LoginCall(type);
        OldGameVersionMigration(call);
        ForgetFetches();
        looksToCome = null;
        choicesTold = choices;
        SendLogin(call, type, reply => OnLoginAnswer(type, reply));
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

    /// <summary>The player has logged out, or is to be a guest after all: no answer and no retry may bring the account back.</summary>
    internal void ForgetLogin()
    {
        Profile.loginType = LoginType.None;
        Profile.looksBefore = null;
        ForgetOtherProviders();
        runningLogin = null;
        wantedGuest = null;
        GameProperties.AcceptedLogin = LoginType.None;
        fbButtonClicked = isGuestAwaited = false;
        StopRetrying();
        Cancel(CheckAuthToken);
    }

    void SendLogin(Call call, LoginType type, Action<Reply> handler)
    {
        if (runningLogin?.Type == LoginType.GuestLogin) isGuestAwaited = true; // the other login may fail
        runningLogin = (call, type);
        call.Send(this, reply =>
        {
            if (runningLogin?.Call != call) return;
            runningLogin = null;
            handler(reply);
        });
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

        static bool IsIdle() => GameUtility.IsInMenu && Panel == MainMenuUIPanelState.MainMenuScreen;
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
        if (type == LoginType.GuestLogin && Data.HasFormerGuestsKey) App.Settings.Delete(Constant.deviceId); // he gets a new one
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
            ["leavesGuest"] = type != LoginType.GuestLogin && (IsGuestAnother || Data.HasFormerGuestsKey) ? 1 : null,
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
}
