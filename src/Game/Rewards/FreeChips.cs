namespace Strivane.Game;

/// <summary>The menu's card of the free rewards.</summary>
public sealed class FreeChips() : Node("FreeChips")
{
    /// <summary>Null until the card has its line in <see cref="MenuParts"/>.</summary>
    public static FreeChips? Instance => App.Current.Find<FreeChips>();

    public void SpinWheelClick(bool argPNS) => Built.Offer(argPNS ? 1 : 100, PriorityPanelState.SpinWheel);

    public void OnVideoClick() =>
        LoadUnloadOnlineModePannel.GetInstance()?.OnlineTransitionToState(MainMenuUIPanelState.VideoAdsScreen, AnimationType.LEFTENTRY);

    /// <summary>Starts the countdown to the next free spin; without the wheel there is nothing to count to.</summary>
    public void CheckAndSetTimer() { }
}
