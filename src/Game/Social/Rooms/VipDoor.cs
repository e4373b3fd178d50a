namespace Strivane.Game;

/// <summary>What a friend's table in the VIP lounge asks for first: an account, and an answer about the microphone.</summary>
public static class VipDoor
{
    const int Priority = 100;

    static GameManager Hub => GameManager.Instance;

    public static bool IsGuest => Hub.dataManager.PlayerProfileData.loginType == LoginType.GuestLogin;

    /// <summary>False if a popup asks for what is missing; its end is told to one of the two handlers, while their owner is shown.</summary>
    public static bool Opens(Node owner, Action<bool> onLogingComplete, Action<bool> onMicPermissionComplete)
    {
        if (IsGuest) Ask(Hub.onLogingComplete, onLogingComplete, PriorityPanelState.LoginRequiredScreen, PopupAnimationType.Default);
        else if (Hub.ShowMicePermissionPopup(isVipChallenge: true))
            Ask(Hub.onMicPermissionComplete, onMicPermissionComplete, PriorityPanelState.MicrophonePermission, PopupAnimationType.TopEntry);
        else return true;
        return false;

        void Ask(Signal<bool> answered, Action<bool> handler, PriorityPanelState popup, PopupAnimationType way)
        {
            answered.Clear();
            // The hub owns it: a popup that nobody waits for leads into the lounge.
            answered.Add(Hub, isGranted =>
            {
                if (owner.Visible) handler(isGranted);
            });
            PopupPriority.Offer(Priority, popup, way);
        }
    }
}
