namespace Strivane.Game;

// Signing in with Apple, which every sign-in screen leaves to the hub.
public partial class GameManager
{
    public void SignInWithAppleLogin(Action<AppleUser> callback) => App.Get<IAppleSignIn>().SignIn(callback);

    /// <summary>Makes the profile that of Apple's user, and logs in with it; a refusal leaves it as it is.</summary>
    public void OnAppleLoginCompleted(AppleUser userInfo)
    {
        if (userInfo.error != "" || userInfo.idToken == "" || userInfo.userId == "")
        {
            toastMsg.ShowToast(Constant.strSignInFailed);
            return;
        }
        toastMsg.ShowToast(Constant.strSignInSuccessful);
        var profile = dataManager.PlayerProfileData;
        (profile.s_apple_id, profile.appleAccessToken) = (userInfo.userId, userInfo.idToken);
        if (userInfo.displayName == "")
            profile.s_name = Constant.AnyGuestName();
        else
            profile.s_name = profile.s_apple_name = userInfo.displayName;
        profile.loginType = LoginType.Apple;
        dataManager.SavePlayerProfile();
        GameProperties.AuthToken.DeleteKey();
        App.Log.Info("=====OnAppleLoginCompleted======Login Call sent======");
        SessionManager.Instance.LoginWithGuestToServer();
    }
}
