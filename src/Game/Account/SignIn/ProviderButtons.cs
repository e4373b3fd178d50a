using Material.Icons;

namespace Strivane.Game;

/// <summary>
/// The ways to a provider's account and away from it, for every screen that offers them. All three ways in are offered at first.
/// </summary>
public sealed class ProviderButtons : Grid
{
    const float FacebookDelay = 0.3f, NarrowBelow = 640;

    public readonly ProviderButton fbLogin, googleLogin, appleLogin;
    readonly QuietButton fbLogOut, googleLogout, appleLogOut;

    public ProviderButtons() : base("ImgFBBtnBackground")
    {
        GapX = 20;
        GapY = 20;
        CellHeight = 108;
        Add(googleLogin = new ProviderButton("GoogleLoginButton", Provider.Google)).Clicked.Add(this, OnClickGoogleLogin);
        Add(fbLogin = new ProviderButton("FbLoginButton", Provider.Facebook)).Clicked.Add(this, OnClickFbLogin);
        Add(appleLogin = new ProviderButton("AppleLoginButton", Provider.Apple)).Clicked.Add(this, OnClickAppleLogin);
        googleLogout = AddWayOut("GoogleLogoutButton", Provider.Google, OnClickGoogleLogout);
        fbLogOut = AddWayOut("FbLogOutButton", Provider.Facebook, OnClickFbLogout);
        appleLogOut = AddWayOut("AppleLogOutButton", Provider.Apple, OnClickAppleLogout);
    }

    /// <summary>A provider is being asked.</summary>
    public Signal<Provider> Asked { get; } = new();

    /// <summary>It has answered, and the profile has what it said: true if it has let the player in.</summary>
    public Signal<Provider, bool> Answered { get; } = new();

    public Signal<Provider> SignedOut { get; } = new();

    /// <summary>One below the other; else side by side.</summary>
    public bool Stacked { get; init; }

    /// <summary>The player keeps the name that stands in the profile, whatever Google says.</summary>
    public bool KeepsName { get; init; }

    /// <summary>Off: no toast tells that Facebook has refused.</summary>
    public bool TellsFacebookRefusal { get; init; } = true;

    static GameManager Hub => GameManager.Instance;

    /// <summary>Offers what suits the present login.</summary>
    public void SetPlayerData(bool appleIn, bool appleOut)
    {
        var login = Hub.dataManager.PlayerProfileData.loginType;
        var isGuest = Provider.Of(login) == null;
        fbLogin.Active = isGuest || login == LoginType.Apple;
        googleLogin.Active = isGuest;
        appleLogin.Active = isGuest && appleIn;
        fbLogOut.Active = login == LoginType.Facebook;
        googleLogout.Active = login == LoginType.Google;
        appleLogOut.Active = login == LoginType.Apple && appleOut;
    }

    public void OnClickFbLogin() => SignIn(fbLogin, Provider.Facebook, () => After(FacebookDelay, FacebookLogin));

    protected override void OnArrange()
    {
        var columns = Stacked || Width < NarrowBelow ? 1 : Math.Max(1, Children.Count(static child => child.Active));
        if (Columns != columns) Columns = columns;
        base.OnArrange();
    }

    QuietButton AddWayOut(string name, Provider provider, Action signOut)
    {
        var text = Phrase.Of("_Sign out of {0}", provider.Name);
        var button = Add(new QuietButton(name, text) { Sign = MaterialIconKind.Logout, TextSize = 33, Active = false });
        button.Clicked.Add(this, () =>
        {
            if (!Needs.Internet()) return;
            signOut();
            SignedOut.Raise(provider);
        });
        return button;
    }

    void SignIn(ProviderButton button, Provider provider, Action ask)
    {
        if (!Needs.Internet()) return;
        AnotherAccount.Ask(provider, () =>
        {
            foreach (var other in Children.OfType<ProviderButton>()) other.StopRotation();
            if (button.Visible) button.StartRotation();
            Asked.Raise(provider);
            ask();
        });
    }

    void FacebookLogin()
    {
        SessionManager.Instance.fbButtonClicked = true;
        FacebookHandler.GetInstance()!.FacebookLogin(OnFBLoginComplete);
    }

    void OnFBLoginComplete(bool isLoggedIn)
    {
        fbLogin.StopRotation();
        var hasFailed = !isLoggedIn && !App.Get<IFacebook>().WasCanceled;
        if (hasFailed && TellsFacebookRefusal) Hub.toastMsg.ShowToast(Constant.strSignInFailed);
        Answered.Raise(Provider.Facebook, isLoggedIn);
    }

    void OnClickGoogleLogin() => SignIn(googleLogin, Provider.Google, () => Hub.signinGoogle.OnSignIn(OnGoogleLoginCompleted));

    void OnGoogleLoginCompleted(GoogleUser? user)
    {
        googleLogin.StopRotation();
        Hub.OnGoogleAuthSuccess(user, KeepsName);
        Answered.Raise(Provider.Google, user != null);
    }

    void OnClickAppleLogin() => SignIn(appleLogin, Provider.Apple, () => Hub.SignInWithAppleLogin(OnAppleLoginCompleted));

    void OnAppleLoginCompleted(AppleUser user)
    {
        appleLogin.StopRotation();
        Hub.OnAppleLoginCompleted(user);
        Answered.Raise(Provider.Apple, Hub.dataManager.PlayerProfileData.loginType == LoginType.Apple);
    }

    static void OnClickFbLogout() => FacebookHandler.GetInstance()!.FacebookLogout();

    static void OnClickGoogleLogout()
    {
        Logout.Wipe();
        Hub.signinGoogle.OnSignOut();
        Logout.ShowSignIn();
    }

    void OnClickAppleLogout()
    {
        Logout.Wipe();
        Hub.firebaseManager.Logout(Provider.Apple.ReportKey);
        Logout.ShowSignIn();
    }
}
