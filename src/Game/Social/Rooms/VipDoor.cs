namespace Strivane.Game;

/// <summary>What a friend's table in the VIP lounge asks for first: an account, and an answer about the microphone.</summary>
public static class VipDoor
{
    const int Priority = 100;

    static GameManager Hub => GameManager.Instance;

    public static bool IsGuest => Hub.dataManager.PlayerProfileData.loginType == LoginType.GuestLogin;

    /// <summary>False if something is missing. Then a popup asks for it, and tells one of the handlers how that has ended.</summary>
    /// <param name="owner">It must still be shown, or neither handler is told.</param>
    /// <param name="onLogingComplete">Told whether the guest has signed in.</param>
    /// <param name="onMicPermissionComplete">Told whether the microphone is allowed.</param>
    public static bool Opens(Node owner, Action<bool> onLogingComplete, Action<bool> onMicPermissionComplete)
    {
        if (IsGuest) Ask(Hub.onLogingComplete, OnSignedIn, PriorityPanelState.LoginRequiredScreen, PopupAnimationType.Default);
        else if (Hub.ShowMicePermissionPopup(isVipChallenge: true))
            Ask(Hub.onMicPermissionComplete, onMicPermissionComplete, PriorityPanelState.MicrophonePermission, PopupAnimationType.TopEntry);
        else return true;
        return false;

        void OnSignedIn(bool isSignedIn)
        {
            if (isSignedIn) owner.Run(AwaitLine(onLogingComplete));
            else onLogingComplete(false);
        }

        void Ask(Signal<bool> answered, Action<bool> handler, PriorityPanelState popup, PopupAnimationType way)
        {
            answered.Clear();
            // The hub owns the handler, so it stays even if the owner goes. Without any handler, the popup would lead into the lounge.
            answered.Add(Hub, isGranted =>
            {
                if (owner.Visible) handler(isGranted);
            });
            PopupPriority.Offer(Priority, popup, way);
        }
    }

    // The server must accept the provider's login too. Until then the event line is still the guest's, or there is none.
    static IEnumerable<Wait> AwaitLine(Action<bool> onLogingComplete)
    {
        yield return Wait.Until(static () => SessionManager.Instance.IsLoginSettled);
        onLogingComplete(!IsGuest);
    }
}
