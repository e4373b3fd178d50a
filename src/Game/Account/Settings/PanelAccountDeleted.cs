/*
 * Handles the return to an account marked for deletion. OfferIfPending queues the panel, which
 * starts with the question. Keeping the account calls the server, and a successful answer swaps
 * the question for the confirmation; logging out wipes the local state and shows the sign-in.
 * OnFrame closes the panel when the question no longer applies.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>The player has come back to an account that is being deleted: keep it after all, or log out.</summary>
public sealed class PanelAccountDeleted : PriorityPanel
{
    const int Priority = 1000;

    readonly Popup revokePanel, revokedConfirmationPanel;
    readonly SpinnerOverlay loadingScreen;

    public PanelAccountDeleted()
    {
        var btnLogOut = new QuietButton("BtnLogOut", "_Log out");
        var btnRevoke = new PrimaryButton("BtnRevoke", "_Keep it");
        var btnOk = new PrimaryButton("BtnOk", "_OK");
        Add(revokePanel = new Popup("RevokePanel", "_Account deleted", Popup.Question));
        revokePanel.Body.Add(new Disc("Picture", MaterialIconKind.DeleteClock, 200, 120, Palette.Danger.Face));
        revokePanel.Say("_You asked us to delete it", "_You can still keep it");
        revokePanel.Body.Add(new ButtonRow(btnLogOut, btnRevoke));
        Add(revokedConfirmationPanel = new Popup("RevokedConfirmationPanel", "_Welcome back", Popup.Question, close: false));
        revokedConfirmationPanel.Body.Add(new Disc("Picture", MaterialIconKind.AccountCheck, 200, 120));
        revokedConfirmationPanel.Say("_Your account stays");
        revokedConfirmationPanel.Body.Add(new ButtonRow(btnOk));
        Add(loadingScreen = new SpinnerOverlay("LoadingScreen"));

        btnRevoke.Clicked.Add(this, OnPressRevoke);
        btnLogOut.Clicked.Add(this, OnPressLogOut);
        // This cross skips the guest step that the log-out button takes. The confirmation popup is
        // built without a cross.
        revokePanel.Close!.Clicked.Add(this, LogOut);
        btnOk.Clicked.Add(this, ClosePopup);
    }

    static GameManager Hub => GameManager.Instance;
    /// <summary>
    /// A profile status of -1 marks an account that is being deleted; a successful revoke sets it
    /// to 0.
    /// </summary>
    static bool IsPending => Hub.dataManager.PlayerProfileData.eStatus == -1;

    /// <summary>Opens it if the account is being deleted.</summary>
    public static void OfferIfPending()
    {
        // Does nothing when there is no popup queue yet or when this panel is already the active
        // screen.
        if (IsPending && PopupPriority.Instance is { } popups && !popups.CheckForActiveScreen(PriorityPanelState.PanelAccountDeleted))
            popups.AddPriorityState(Priority, PriorityPanelState.PanelAccountDeleted);
    }

    protected override void OnWake() => SessionManager.Instance.OnDeleteAccountRevokeSuccess.Add(this, HandleOnDeleteAccountRevokeSuccess);

    protected override void OnShow()
    {
        // Always begins with the question, whatever state the last showing ended in.
        revokePanel.Active = true;
        revokedConfirmationPanel.Active = false;
        loadingScreen.Active = false;
    }

    // It may have waited in the queue twice, and the first one has settled it.
    protected override void OnFrame(float time)
    {
        var isSignInShown = LoadUnloadOnlineModePannel.GetInstance()?._OnlineCurrState == MainMenuUIPanelState.SelectLoginScreen;
        // The pending test counts only while the question is up. After a revoke the status is 0
        // too, and without that condition the confirmation would vanish at once.
        if (isSignInShown || (revokePanel.Active && !IsPending)) ClosePopupImmediately();
    }

    protected internal override void OnClickBack()
    {
        // The back key can't dismiss the question and only brings a toast; on the confirmation it
        // works like OK.
        if (revokePanel.Active) Hub.toastMsg.ShowToast(Constant.strBackKeyBlock);
        else ClosePopup();
    }

    void OnPressRevoke()
    {
        if (!Needs.Internet()) return;
        Hub.firebaseManager.FireDeleteAccount(FirebaseConstants.keyRevokeDeleteAccount);
        // The spinner stays until the server's answer arrives, whether good or bad.
        loadingScreen.Active = true;
        SessionManager.Instance.RevokeDeleteAccount();
    }

    void HandleOnDeleteAccountRevokeSuccess(bool isSuccess)
    {
        loadingScreen.Active = false;
        // After a failure the question is still there, so the player can try again.
        if (!isSuccess) return;
        // Status and popups change within one call. If the question were still active in the next
        // frame with status 0, OnFrame would close the panel before the confirmation was seen.
        Hub.dataManager.PlayerProfileData.eStatus = 0;
        Hub.dataManager.SavePlayerProfile();
        App.Settings.Set(Constant.gameCount, 1);
        revokePanel.Active = false;
        revokedConfirmationPanel.Active = true;
    }

    void OnPressLogOut()
    {
        // A guest is released first, while the profile still tells the login type; LogOut wipes
        // afterwards.
        if (Hub.dataManager.PlayerProfileData.loginType == LoginType.GuestLogin) Hub.dataManager.LeaveGuest();
        LogOut();
    }

    // Who closes the question hasn't answered it: he is asked again when he comes back.
    void LogOut()
    {
        Logout.Wipe(isDeleted: true);
        Logout.ShowSignIn();
        ClosePopup();
    }

    void ClosePopup() => Close();

    void ClosePopupImmediately() => Close(PopupAnimationType.Flash);
}
