namespace Strivane.Game;

// The two ways in which the server logs a player out.
public sealed partial class SocketEventReceiver
{
    public void DailyRewardCloseOnAutoLogout() => RewardPanel.WithdrawAll();

    /// <summary>The server doesn't know the token with which the line was to be opened.</summary>
    void OnTokenRefused()
    {
        tryToReconnect?.Stop();
        App.Log.Info("Auto Logout with disconnect socket");
        Logout.Wipe();
        DailyRewardCloseOnAutoLogout();
        if (!GameUtility.IsInMenu) mySocketManager.fbAutoLogout = true;
        LeadToSignIn();
    }

    /// <summary>The account has signed in somewhere else.</summary>
    void OnAutoLogout(string? json)
    {
        App.Log.Info($"OnAutoLogout : {json}");
        DailyRewardCloseOnAutoLogout();
        var isLeaving = GameUtility.GetActiveScene() == SceneState.OMP && EndMatch();
        mySocketManager.fbAutoLogout = true;
        Logout.Wipe();
        tryToReconnect?.Stop();
        if (!isLeaving) LeadToSignIn();
        Hub.signinGoogle.OnSignOut();
    }

    /// <summary>True if the match now leaves for the menu by itself.</summary>
    static bool EndMatch()
    {
        if (Hub._CodeBase == CodeBase.Legacy) SocketExitGame.EmitExitGame();
        else if (MainStateHandler.GetMainStateObject() is IOnlineMatch match)
        {
            PVPNotificationHandler.instance.CanShowAd = false;
            match.OnAutoLogout();
            return true;
        }
        return false;
    }

    static void LeadToSignIn()
    {
        if (GameUtility.IsInMenu) Logout.ShowSignIn();
        else GameUtility.Instance.LoadScene();
    }
}
