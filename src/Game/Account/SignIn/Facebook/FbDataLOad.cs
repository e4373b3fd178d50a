namespace Strivane.Game;

/// <summary>Lets any button of the menu sign in with Facebook, and leads to the main screen afterwards.</summary>
public static class FbDataLOad
{
    public static void OnclickFbLogin() => FacebookHandler.GetInstance()?.SignIn(OnloginComplete);

    static void OnloginComplete(bool isLoggedIn)
    {
        if (!isLoggedIn) return;
        var menu = LoadUnloadOnlineModePannel.GetInstance();
        menu?.OnlineTransitionToState(MainMenuUIPanelState.MainMenuScreen, isblackBgOn: false, argFlash: false);
    }
}
