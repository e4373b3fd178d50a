/*
 * Counts down a minute while the line is gone, then swaps the ring for a picture and shows the
 * buttons again. Opening the popup and a retry that finds no socket both go through Count, which
 * replaces the routine that was running. RunTimer then rewrites ring and text each frame, choosing
 * the words by whether the device has internet.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>
/// The line is lost. The game tries again by itself, and this counts down a minute. Only its button ends the match, not the time.
/// </summary>
public abstract class NoInternetScreen : PopupScreen
{
    const int totalTimer = 60;

    readonly MatchScene game;
    readonly TimerRing txtTimer;
    readonly Image failed;
    readonly Label txtToInternet;
    readonly ButtonRow buttons;
    Routine? countdown;

    protected NoInternetScreen(MatchScene game)
        : base(game, Screens.ScreenNoInternet, new Popup("popup", "_Connection lost", Popup.Question, close: false))
    {
        this.game = game;
        Patience = 2;
        var stage = Popup.Body.Add(new Halo());
        stage.Add(txtTimer = new TimerRing("txtTimer") { TextSize = 96, Place = Place.At(0, 0, 256, 256) });
        stage.Add(failed = new Image("Failed") { Picture = "no-internet", Place = Place.At(0, 0, 440, 340) });
        txtToInternet = Popup.Say("_ToInternet", "_The game tries again by itself.").FindDown<Label>()!;
        txtToInternet.Name = "txtNoInternet";
        var btnCancel = new QuietButton("btnCancel", "_Leave");
        var btnRetry = new PrimaryButton("btnRetry", "_Retry") { Sign = MaterialIconKind.Replay };
        Popup.Body.Add(buttons = new ButtonRow(btnCancel, btnRetry) { Even = false });
        btnRetry.Clicked.Add(this, OnClickRetry);
        btnCancel.Clicked.Add(this, OnClickCancel);
    }

    /// <summary>
    /// Only an online match whose socket is available returns to the board. Otherwise the minute
    /// starts again with the buttons hidden, and they come back when it is over.
    /// </summary>
    public void OnClickRetry()
    {
        if (game is OnlineScene online && online.IsSocketAvailable()) online.ForceSetGameRunningScreen();
        else Count(hasButtons: false);
    }

    public void OnClickCancel() => game.ExitToMainMenu();

    protected override void OnBackKey() => game.ShowToast(Constant.strBackKeyBlock);

    protected override void OnShow()
    {
        base.OnShow();
        Count(hasButtons: true);
    }

    void Count(bool hasButtons)
    {
        buttons.Active = hasButtons;
        // Without this, the earlier routine would go on writing to the same ring and text.
        Stop(countdown);
        countdown = Run(RunTimer());
    }

    IEnumerable<Wait> RunTimer()
    {
        txtTimer.Active = true;
        failed.Active = false;
        // Rounding up lets 0.4 seconds still read 1, and the loop ends before a 0 could be shown.
        // With 30 seconds left the share is 0.5.
        for (var left = (float)totalTimer; left > 0; left -= App.FrameTime)
        {
            txtTimer.Text = $"{MathF.Ceiling(left)}";
            txtTimer.Share = left / totalTimer;
            txtToInternet.Text = game.IsInternetAvailable() ? Constant.strConnectingtoserver : "_ToInternet";
            yield return Wait.Frame;
        }
        txtToInternet.Text = game.IsInternetAvailable() ? "_The server doesn't answer" : "_ToInternetFailed";
        txtTimer.Active = false;
        failed.Active = true;
        buttons.Active = true;
    }
}
