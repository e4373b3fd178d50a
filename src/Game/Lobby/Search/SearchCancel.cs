using Material.Icons;

namespace Strivane.Game;

/// <summary>The way out of a search. A line below the button shows how long it can still be used; then a cross takes its place.</summary>
public sealed class SearchCancel : Node
{
    public readonly QuietButton btnBack;

    readonly Node imgBackBg;
    readonly ProgressBar timeLeft;
    readonly Figure imgCross;
    Tween? draining;

    public SearchCancel() : base("Cancel")
    {
        Place = Place.Top(0, -62, 560, 104);
        Add(imgBackBg = new Node("ImgBackBg"));
        imgBackBg.Add(btnBack = new QuietButton("BtnBack", "_Cancel") { TextSize = 40, Place = Place.At(0, 0, 420, 104) });
        imgBackBg.Add(timeLeft = new ProgressBar { Place = Place.At(0, -74, 340, 16) });
        var cross = new Icon("Icon", MaterialIconKind.CloseCircleOutline) { Color = Palette.Muted };
        Add(imgCross = new Figure("ImgCross", cross, 38, Letter.SmallBody, Palette.Muted) { Text = "_Too late to cancel" });
        imgCross.Place = Place.At(0, 0, 0, 48);
    }

    /// <summary>Shows the button: for so many seconds, or with 0 until it is taken away.</summary>
    public void Open(float seconds)
    {
        Withdraw();
        imgBackBg.Active = true;
        timeLeft.Active = seconds > 0;
        timeLeft.Share = 1;
        if (seconds > 0) draining = Count(1, 0, seconds, share => timeLeft.Share = share, Ease.Linear).Then(ActivateCross);
    }

    public void Withdraw()
    {
        draining?.Stop();
        imgBackBg.Active = false;
        imgCross.Active = false;
    }

    protected override void OnHide() => Withdraw();

    void ActivateCross()
    {
        imgBackBg.Active = false;
        imgCross.Active = true;
    }
}
