using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>What the two panels behind the tab "Friends" share: signing in with Facebook, and the ways to rooms and other panels.</summary>
public abstract class FriendsScreen : MenuPanel
{
    protected static FacebookHandler facebookHandler => FacebookHandler.GetInstance()!;
    protected static bool IsOfFacebook => Profile.loginType == LoginType.Facebook;

    public static void OnClickShare() => ButtonHandler.Instance?.BTN_AllShare();

    public void OnClickMoreGames() => FadeTo(State.PanelEvent);

    public void OnStoreBtnClick()
    {
        if (Needs.Server()) FadeTo(State.Store);
    }

    public void OnClickFBLogin()
    {
        if (Needs.Internet()) facebookHandler.SignIn(OnFBLoginComplete);
    }

    /// <summary>Facebook has let the player in.</summary>
    protected abstract void OnSignedIn();

    protected void OpenRoomCode(bool mayCreate)
    {
        Canvas.isPVPCreateRoomAvailable = mayCreate;
        Hub.ompGameType = OMPGameType.PlayWithPrivateCode;
        SlideTo(State.PanelPrivateRoomCode);
    }

    void OnFBLoginComplete(bool isLoggedIn)
    {
        if (!isLoggedIn) return;
        Profile.loginType = LoginType.Facebook;
        Hub.dataManager.SavePlayerProfile();
        if (Alive) OnSignedIn();
    }
}
