namespace Strivane.Game;

// From a provider's answer to the login at our server, the same for every screen that offers it.
public partial class GameManager
{
    public SigninGoogle signinGoogle => App.Get<SigninGoogle>();

    public void SignInWithAppleLogin(Action<AppleUser> callback) => App.Get<IAppleSignIn>().SignIn(callback);

    /// <summary>Makes the profile that of Apple's user, and logs in with it; a refusal leaves it as it is.</summary>
    public void OnAppleLoginCompleted(AppleUser userInfo)
    {
        if (userInfo == AppleUser.Canceled) return;
        if (userInfo.error != "" || userInfo.idToken == "" || userInfo.userId == "")
        {
            toastMsg.ShowToast(Constant.strSignInFailed);
            return;
        }
        toastMsg.ShowToast(Constant.strSignInSuccessful);
        dataManager.KeepLooks();
        var profile = dataManager.PlayerProfileData;
        profile.s_apple_id = userInfo.userId;
        profile.appleAccessToken = userInfo.idToken;
        if (userInfo.displayName == "") profile.s_name = Constant.AnyGuestName();
        else profile.s_name = profile.s_apple_name = userInfo.displayName;
        App.Log.Info("=====OnAppleLoginCompleted======Login Call sent======");
        LogInWith(LoginType.Apple);
    }

    /// <summary>Makes the profile that of Google's user, and logs in with it; without one it stays as it is.</summary>
    public void OnGoogleAuthSuccess(GoogleUser? user, bool keepName)
    {
        if (user == null)
        {
            if (!signinGoogle.WasCanceled) toastMsg.ShowToast(Constant.strSignInFailed);
            return;
        }
        toastMsg.ShowToast(Constant.strSignInSuccessful);
        dataManager.KeepLooks();
        var profile = dataManager.PlayerProfileData;
        profile.google_id = user.UserId;
        profile.googleAccessToken = user.IdToken;
        profile.googleImage = profile.googleImageUrl = profile.s_profile = user.ImageUrl;
        if (!keepName) profile.s_name = user.DisplayName;
        LogInWith(LoginType.Google);
    }

    /// <summary>
    /// The profile has the provider's details. The event line is closed first, so that it opens again with the new token.
    /// </summary>
    internal void LogInWith(LoginType provider)
    {
        dataManager.PlayerProfileData.loginType = provider;
        dataManager.SavePlayerProfile();
        GameProperties.AuthToken.DeleteKey();
        MySocketManager.Instance.DisconnectGlobalSocketRef();
        SessionManager.Instance.LoginWithGuestToServer();
    }
}
