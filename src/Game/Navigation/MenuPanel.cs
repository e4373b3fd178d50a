using PanelState = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>
/// A panel of the main menu. The back key and the arrow of its header lead back to where it was opened from, unless it says otherwise.
/// </summary>
public abstract class MenuPanel : Node, ITakesBack
{
    /// <summary>By which name the menu knows it.</summary>
    public PanelState State { get; internal set; }

    protected static GameManager Hub => GameManager.Instance;
    protected static APIPlayerProfileData Profile => Hub.dataManager.PlayerProfileData;
    protected static FirebaseManager Reports => Hub.firebaseManager;
    protected static IntroSceneCanvas Canvas => App.Current.Get<IntroSceneCanvas>();
    protected static LoadUnloadOnlineModePannel Navigator => App.Current.Get<LoadUnloadOnlineModePannel>();

    /// <summary>The menu hasn't begun to leave it.</summary>
    protected bool IsCurrent => Navigator._OnlineCurrState == State;

    /// <summary>The back key, the arrow of the header, and whatever else closes the panel, until it is being left.</summary>
    public void OnClickBack()
    {
        if (IsCurrent) OnBackKey();
    }

    /// <summary>Where that leads.</summary>
    protected virtual void OnBackKey() => Navigator.GoBackFrom(State);

    /// <summary>Changes to another panel at once.</summary>
    protected void FlashTo(PanelState next)
    {
        if (IsCurrent) Navigator.OnlineTransitionToState(next, isblackBgOn: false, argFlash: true);
    }

    /// <summary>Changes to it when this one has gone.</summary>
    protected void FadeTo(PanelState next)
    {
        if (IsCurrent) Navigator.OnlineTransitionToState(next, isblackBgOn: true, argFlash: false);
    }

    protected void SlideTo(PanelState next)
    {
        if (IsCurrent) Navigator.OnlineTransitionToState(next, AnimationType.LEFTENTRY);
    }
}
