namespace Strivane.Game;

/// <summary>The game's one way to Facebook: logging in and out, the player's friends, invitations.</summary>
public sealed partial class FacebookHandler() : Node("FacebookHandler")
{
    const string FriendsPermission = "user_friends";
    const float RetryTime = 1;

    public static readonly IReadOnlyList<string> permissions = ["public_profile", FriendsPermission];

    Action<bool>? onFacebookLogin;
    Routine? mInvokeLogin, fetchingDetails;

    public static FacebookHandler? GetInstance() => App.Current.Find<FacebookHandler>();

    /// <summary>Facebook has said who the player is, and the profile has it.</summary>
    public Signal ProfileArrived { get; } = new();

    public FbPermissions fbPermissions { get => field ??= Data.Kept<FbPermissions>(Constant.fbPermissions); private set; }

    IFacebook Facebook => App.Get<IFacebook>();
    bool IsLoggedIn => Facebook.CurrentAccessToken != null;
    static DataManager Data => GameManager.Instance.dataManager;
    static APIPlayerProfileData Profile => Data.PlayerProfileData;
    static FirebaseManager Reports => GameManager.Instance.firebaseManager;
    static SessionManager Session => SessionManager.Instance;
    static bool IsOnline => ThirdParty.Instance.IsInternetAvailable();
    static MainMenuUIPanelState? Panel => LoadUnloadOnlineModePannel.GetInstance()?._OnlineCurrState;

    public bool CheckIfPerUserFriendAdded() =>
        Profile.loginType == LoginType.Facebook && fbPermissions.Permissions.Contains(FriendsPermission);

    /// <summary>For a button that signs in. Who is signed in with another provider is asked first.</summary>
    public void SignIn(Action<bool> del) => AnotherAccount.Ask(Provider.Facebook, () =>
    {
        Session.fbButtonClicked = true;
        FacebookLogin(del);
    });

    /// <param name="del">Told whether somebody is logged in, when the next login has ended.</param>
    public void FacebookLogin(Action<bool>? del)
    {
        Reports.LoginClick(FirebaseConstants.keyLoginFacebook);
        if (!Facebook.IsInitialized)
        {
            Facebook.Init(InitCallback, OnHideGame);
            Stop(mInvokeLogin);
            mInvokeLogin = Run(InvokeLogin(del));
            return;
        }
        onFacebookLogin += del;
        if (CheckIfPerUserFriendAdded()) FetchDetails();
        else Facebook.LogInWithReadPermissions(permissions, OnFacebookLoginCallback);
    }

    /// <summary>Brings the server's name of the player up to date, once in the life of this installation.</summary>
    public void SetFbName()
    {
        if (App.Settings.GetInt(Constant.fbPlayerNameFetched) == 1 || !IsOnline) return;
        if (Provider.Of(Profile.loginType) != null)
        {
            FetchDetails();
            return;
        }
        if (Profile.loginType == LoginType.GuestLogin)
        {
            Profile.s_name = Constant.GetNewGuestName();
            Session.UpdateName();
        }
        App.Settings.Set(Constant.fbPlayerNameFetched, 1);
    }

    public void FacebookLogout()
    {
        Logout.Wipe();
        Logout.ShowSignIn();
        Reports.Logout(FirebaseConstants.keyLoginFacebook);
    }

    public void FbLogutAfterRevokeFormApp()
    {
        Logout.Wipe();
        Reports.Logout(FirebaseConstants.keyLoginFacebook);
    }

    public void RevokeAllPermissions() => Facebook.API($"/{Profile.s_facebook_id}/permissions", HttpMethod.Delete, LogResult);

    /// <summary>The login has ended: nothing of its user stays, and nothing is still fetched for them.</summary>
    public void ForgetUser()
    {
        Facebook.LogOut();
        Stop(fetchingDetails);
        Stop(getFbFriendsData);
        ForgetFriends();
    }

    protected override void OnStart() => Facebook.Init(InitCallback, OnHideGame);

    void InitCallback()
    {
        if (Facebook.IsInitialized) GetAppLink();
        else App.Log.Info("Failed to Initialize the Facebook SDK");
    }

    void OnHideGame(bool isGameShown) => App.TimeScale = isGameShown ? 1 : 0;

    IEnumerable<Wait> InvokeLogin(Action<bool>? del)
    {
        yield return Wait.Seconds(RetryTime);
        FacebookLogin(del);
    }

    void OnFacebookLoginCallback()
    {
        if (Facebook.CurrentAccessToken is { } token) Accept(token);
        else
        {
            Session.fbButtonClicked = false;
            Reports.LoginFail(FirebaseConstants.keyLoginFacebook);
        }
        var waiting = onFacebookLogin;
        onFacebookLogin = null;
        waiting?.Invoke(IsLoggedIn);
    }

    void Accept(FacebookToken token)
    {
        if (Panel == MainMenuUIPanelState.PanelPVP) Reports.FireLoginFacebookFriends();
        fbPermissions = new() { Permissions = [.. token.Permissions] };
        App.Settings.Set(Constant.fbPermissions, Json.Write(fbPermissions));
        Profile.loginType = LoginType.Facebook;
        GameProperties.OnlineGameId.DeleteKey();
        Data.SavePlayerProfile();
        FetchDetails();
        Reports.Login(FirebaseConstants.keyLoginFacebook);
    }

    void FetchDetails()
    {
        Stop(fetchingDetails);
        fetchingDetails = Run(FetchUserFbDetails());
    }

    IEnumerable<Wait> FetchUserFbDetails()
    {
        if (!IsLoggedIn) yield return Wait.Until(() => IsLoggedIn);
        Facebook.API("/me?fields=id,name,gender,email,picture ", HttpMethod.Get, graphCallback);
    }

    void graphCallback(FacebookResult result)
    {
        var isAskedFor = Session.fbButtonClicked;
        var token = Facebook.CurrentAccessToken;
        if (result.RawResult == "" || !IsOnline || token == null)
        {
            if (isAskedFor) Session.AbandonLogin();
            return;
        }
        Session._IsFbLoginSilently = true;
        if (isAskedFor) Data.KeepLooks();
        TakeProfile(Json.Read<Datum>(result.RawResult), token, withName: isAskedFor);
        if (isAskedFor) GameManager.Instance.LogInWith(LoginType.Facebook);
        else if (App.Settings.GetInt(Constant.fbPlayerNameFetched) == 0) Session.UpdateName();
        Stop(getFbFriendsData);
        getFbFriendsData = Run(GetFbFriendsData());
    }

    void TakeProfile(Datum user, FacebookToken token, bool withName)
    {
        if (user.id != "") Profile.s_facebook_id = user.id;
        if (withName && user.name != "") Profile.s_name = user.name;
        Profile.fbAccessToken = EncryptionDecryptionManager.EncryptStr(token.TokenString, addPading: false);
        if (!int.TryParse(Profile.fbImage, out _)) Profile.fbImage = user.id;
        Profile.loginType = LoginType.Facebook;
        ProfileArrived.Raise();
    }

    void LogResult(FacebookResult result) => App.Log.Info($"Facebook: {result.RawResult}{result.Error}");
}
