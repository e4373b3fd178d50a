using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>A screen on the way from the menu to an online table. It slides in, and has the back key once it stands.</summary>
public abstract class LobbyScreen(State state) : Node
{
    protected static GameManager Hub => GameManager.Instance;
    protected static OMPGameType Kind => Hub.ompGameType;
    protected static APIPlayerProfileData Profile => Hub.dataManager.PlayerProfileData;
    protected static AppJSONData Configuration => Hub.dataManager.appJSONData;
    protected static IntroSceneCanvas Canvas => App.Current.Get<IntroSceneCanvas>();
    protected static LoadUnloadOnlineModePannel Navigator => App.Current.Get<LoadUnloadOnlineModePannel>();

    /// <summary>The menu hasn't begun to leave it.</summary>
    protected bool IsCurrent => Navigator._OnlineCurrState == state;

    protected override void OnShow() => Navigator.DisplayEntryAnimation(AnimationType.LEFTENTRY, OnLoad);

    protected override void OnHide() => EscHandeler.Instance?.OnClickBackOnline.Remove(OnBackKey);

    protected virtual void OnLoad() => EscHandeler.Instance?.OnClickBackOnline.Add(this, OnBackKey);

    protected abstract void OnBackKey();

    protected void SlideTo(State next)
    {
        if (IsCurrent) Navigator.OnlineTransitionToState(next, AnimationType.LEFTENTRY);
    }

    protected static void Tell(string text) => Hub.toastMsg.ShowToast(text);
}
