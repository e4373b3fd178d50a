using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>A panel of the menu about an account or its friends. It has the back key while it is shown.</summary>
public abstract class AccountScreen(State state) : Node
{
    protected static GameManager Hub => GameManager.Instance;
    protected static APIPlayerProfileData Profile => Hub.dataManager.PlayerProfileData;
    protected static FirebaseManager Reports => Hub.firebaseManager;
    protected static LoadUnloadOnlineModePannel Navigator => App.Current.Get<LoadUnloadOnlineModePannel>();

    /// <summary>The menu hasn't begun to leave it.</summary>
    protected bool IsCurrent => Navigator._OnlineCurrState == state;

    protected override void OnShow() => EscHandeler.Instance?.OnClickBackOnline.Add(this, OnClickBack);

    protected override void OnHide() => EscHandeler.Instance?.OnClickBackOnline.Remove(OnClickBack);

    /// <summary>Unless a screen says otherwise, only its buttons lead away from it.</summary>
    protected virtual void OnClickBack() => Hub.toastMsg.ShowToast(Constant.strBackKeyBlock);

    protected void FlashTo(State next)
    {
        if (IsCurrent) Navigator.OnlineTransitionToState(next, isblackBgOn: false, argFlash: true);
    }

    protected void SlideTo(State next)
    {
        if (IsCurrent) Navigator.OnlineTransitionToState(next, AnimationType.LEFTENTRY);
    }
}
