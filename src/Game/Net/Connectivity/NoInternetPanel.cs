using Material.Icons;

namespace Strivane.Game;

/// <summary>Covers a screen that has lost its server. It counts down a minute, and then lets the player try again or leave.</summary>
public sealed class NoInternetPanel : Node
{
    const int totalTimer = 60;

    readonly PushButton btnRetry, btnCancel;
    readonly Label txtTimer;
    int currentTimer;

    public NoInternetPanel() : base("NoInternetPanel")
    {
        Touchable = true;
        Add(new Background());
        var page = Add(new Page());
        page.Put(new Image("Picture") { Picture = "no-internet", Place = Place.At(0, 320, 840, 630) }, Place.At(0, 250, 780, 585));
        page.Put(Line("Title", "_No internet", Letter.ScreenTitle.At(64), -88), Place.At(0, -100, 1000, 90));
        page.Put(Line("Line1", "_The game tries again by itself.", Letter.Body, -172), Place.At(0, -184, 1000, 56));
        page.Put(Line("Line2", "_Until then you can play on this device.", Letter.Body, -222), Place.At(0, -234, 1000, 56)).Color =
            Palette.Muted;
        page.Put(txtTimer = new Label("TxtTimer")
        {
            Style = Letter.Amount.Centered,
            Color = Palette.Mint,
            Place = Place.Bottom(0, 154, 400, 120),
        }, Place.Bottom(0, 154, 400, 120));
        page.Put(btnCancel = new QuietButton("BtnCancel", "_Play offline")
        {
            TextSize = 42,
            Place = Place.BottomLeft(220, 154, 360, 148),
        }, Place.Bottom(-320, 154, 360, 148));
        page.Put(btnRetry = new PrimaryButton("BtnRetry", "_Retry")
        {
            Sign = MaterialIconKind.Replay,
            Place = Place.BottomRight(-348, 154, 616, 148),
        }, Place.Bottom(192, 154, 616, 148));
        btnRetry.Clicked.Add(this, OnClickRetry);
        btnCancel.Clicked.Add(this, OnClickCancel);
    }

    protected override void OnShow()
    {
        currentTimer = totalTimer;
        ShowTime();
        Cancel(CountDown);
        Every(1, CountDown);
    }

    protected override void OnHide() => Cancel(CountDown);

    void CountDown()
    {
        currentTimer--;
        ShowTime();
        if (currentTimer < 0) Cancel(CountDown);
    }

    void ShowTime()
    {
        var over = currentTimer < 0;
        txtTimer.Text = over ? "" : $"{currentTimer}";
        btnRetry.Active = btnCancel.Active = over;
    }

    void OnClickRetry()
    {
        if (InternetReachability.Instance.IsSocketAvailable) Active = false;
        else OnShow();
    }

    // "Play offline": a match ends; in the menu it is enough to hide this panel.
    void OnClickCancel()
    {
        Active = false;
        MainStateHandler.GetMainStateObject()?.ExitToMainMenu();
    }

    static Label Line(string name, string text, TextStyle style, float y) =>
        new(name, text) { Style = style.Centered, Color = Palette.Ivory, Place = Place.At(0, y, 1000, 1.4f * style.Size) };

    [Preview("no-internet-wait", After = 3)]
    static Node Counting() => new NoInternetPanel();

    [Preview("no-internet", After = totalTimer + 2)]
    static Node Over() => new NoInternetPanel();
}
