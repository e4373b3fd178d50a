/*
 * Show puts a shield over the screen at once, fades the veil in after a short delay and starts the
 * timer that brings the close button. The button and the back key both end in GiveUp, which hides
 * the view and raises onAnswerLost.
 */
namespace Strivane.Game;

/// <summary>Keeps taps away while the server is asked about a chest. It is unseen at first, and can be closed after ten seconds.</summary>
sealed class UILoadingView : View
{
    const float Unseen = 0.3f, Patience = 10;

    readonly Node veil;
    readonly PushButton closeBtn;

    public UILoadingView() : base("ChestLoading")
    {
        Add(new Button("Shield") { Silent = true });
        Add(veil = new Node("Veil"));
        veil.Add(new Dim());
        veil.Add(new Spinner("Loading") { Place = Place.At(0, 0, 120, 120) });
        Add(closeBtn = new QuietButton("BtnStopWaiting", "_Close") { Place = Place.At(0, -180, 320, 96) });
        closeBtn.Clicked.Add(this, GiveUp);
    }

    public override void Show()
    {
        // A second Show while it is open keeps the veil as it is, so it doesn't flicker.
        if (!Active) veil.Alpha = 0;
        closeBtn.Active = false;
        base.Show();
        veil.FadeTo(1, 0.2f, delay: Unseen);
        // Drops the timer of an earlier Show, so the ten seconds count from the latest one.
        Cancel(EnableCloseBtn);
        After(Patience, EnableCloseBtn);
    }

    public override void EscapeKey()
    {
        if (closeBtn.Active) GiveUp();
        else GameManager.Instance.toastMsg.ShowToast(Constant.strBackKeyBlock);
    }

    protected override void OnHide() => veil.StopTweens();

    void GiveUp()
    {
        Hide();
        HttpRequestHandler.onAnswerLost.Raise();
    }

    void EnableCloseBtn() => closeBtn.Active = true;
}
