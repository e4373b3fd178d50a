/*
 * Pressing retry runs a coroutine that logs in as a guest where needed, then waits a few seconds
 * for connection and profile. It ends either by leaving through the scene's ExitToMainMenu or by
 * giving the buttons back with a toast. ShowWaiting keeps buttons, label and ring in step, and
 * OnShow resets them at each showing.
 */
namespace Strivane.Game.Modes.Tutorial;

/// <summary>
/// Shown if there is no connection at the end of the tutorial: try again, or go to the menu, where the offline games are.
/// </summary>
public sealed class TutorialPanelNoInternet : PopupScreen
{
    const float internetCheckDelay = 5, DegreesASecond = 100;

    readonly TutorialGameStateMain main;
    readonly PushButton btnRetry, btnCancel;
    readonly TimerRing loading;

    public TutorialPanelNoInternet(TutorialGameStateMain main)
        : base(main, Screens.ScreenNoInternet, new Popup("noInternetPanel", "_No internet", Popup.Question))
    {
        this.main = main;
        Popup.Say(Needs.NamingServer("_The game's server can't be reached.", App.Server), "_From the menu you can still play the computer.");
        btnCancel = new QuietButton("btnCancel", "_Home");
        btnRetry = new PrimaryButton("btnRetry", "_Retry");
        Popup.Body.Add(new ButtonRow(btnCancel, btnRetry));
        loading = btnRetry.Add(new TimerRing("loading") { Share = 0.7f, Place = Place.At(0, 4, 68, 68) });
        btnCancel.Clicked.Add(this, BtnCancelPress);
        btnRetry.Clicked.Add(this, BtnRetryPress);
    }

    public void BtnCancelPress()
    {
        if (App.Input.Fingers > 1) return;
        main.LeaveMatch();
        LoadingScreenManager.LoadScene("IntroScene");
    }

    public void BtnRetryPress()
    {
        if (App.Input.Fingers < 2) Run(Retry());
    }

    protected override void OnShow()
    {
        base.OnShow();
        Popup.Title = Needs.MissingTitle;
        ShowWaiting(false);
    }

    protected override void OnFrame(float time)
    {
        if (loading.Active) loading.Rotation -= DegreesASecond * time;
    }

    IEnumerable<Wait> Retry()
    {
        ShowWaiting(true);
        // Without internet no login is tried, and the wait below runs out unless the connection
        // returns in time.
        if (main.IsInternetAvailable() && !Needs.IsConnected) SessionManager.Instance.LoginWithGuestToServer();
        var until = App.Time + internetCheckDelay;
        // Ends early only when connection and profile are both there, otherwise after five
        // seconds.
        yield return Wait.Until(() => (main.IsOnline && SessionManager.Instance._GetProfileLoaded) || App.Time >= until);
        // Asks for the connection alone, so a player who is online but whose profile is still
        // missing after the wait goes on too.
        if (main.IsOnline) main.ExitToMainMenu();
        else
        {
            ShowWaiting(false);
            main.ShowToast(Needs.Missing);
        }
    }

    /// <summary>
    /// Locks both buttons during a try, so that a second press can't start another Retry beside the
    /// first.
    /// </summary>
    void ShowWaiting(bool waits)
    {
        btnRetry.Interactable = !waits;
        btnCancel.Interactable = !waits;
        loading.Active = waits;
        btnRetry.Text = waits ? "" : "_Retry";
    }
}
