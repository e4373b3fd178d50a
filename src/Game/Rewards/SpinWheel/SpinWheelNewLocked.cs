/*
 * Puts the countdown on a cover at the wheel's own place and leaves the video button outside it,
 * so that a wide page can place the two apart. StandOn does that placing, and Show refreshes time
 * and button together.
 */
namespace Strivane.Game;

/// <summary>Lies over the wheel while it rests: the time to the next free spin, and a spin for a video.</summary>
sealed class SpinWheelNewLocked : Node
{
    public readonly SpinAgainButton btnSpinAgain;
    readonly Node cover;
    readonly Label timerText;

    public SpinWheelNewLocked() : base("LockedPopup")
    {
        Add(cover = new Node("Cover") { Place = NewSpinWheel.Wheel });
        var timer = cover.Add(RewardLook.Stage(Place.Box(220, 380, 560, 240)));
        timer.Line("txtNextSpin", "_Next free spin in", Letter.Subtitle, Palette.OnFestive, 62);
        timerText = timer.Line("txtTimer", "", Letter.Score, Palette.Ivory, 148);
        Add(btnSpinAgain = new SpinAgainButton { Place = NewSpinWheel.MainAction });
    }

    public void StandOn(Spread page)
    {
        page.Put(cover, NewSpinWheel.WideWheel, grows: true);
        page.Put(btnSpinAgain, NewSpinWheel.WideAction);
    }

    public void Show(string time, bool offersSpin, int timesLeft)
    {
        timerText.Text = time;
        // Active decides whether the button is offered; the count sets its badge and, below 1,
        // makes it idle.
        btnSpinAgain.Active = offersSpin;
        btnSpinAgain.SetCappingOfSpinAgain(timesLeft);
    }
}
