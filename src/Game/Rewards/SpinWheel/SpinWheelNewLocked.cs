namespace Strivane.Game;

/// <summary>Lies over the wheel while it rests: the time to the next free spin, and a spin for a video.</summary>
sealed class SpinWheelNewLocked : Node
{
    public readonly SpinAgainButton btnSpinAgain;
    readonly Label timerText;

    public SpinWheelNewLocked() : base("LockedPopup")
    {
        Add(new Box("Veil") { Fill = Palette.Veil.Fade(0.5f), Radius = 490, Place = Place.Box(50, 160, 980, 980) });
        var timer = Add(RewardLook.Stage(Place.Box(260, 530, 560, 240)));
        timer.Line("txtNextSpin", "_Next free spin in", Letter.Subtitle, Palette.OnFestive, 62);
        timerText = timer.Line("txtTimer", "", Letter.Score, Palette.Ivory, 148);
        Add(btnSpinAgain = new SpinAgainButton { Place = NewSpinWheel.MainAction });
    }

    public void Show(string time, bool offersSpin, int timesLeft)
    {
        timerText.Text = time;
        btnSpinAgain.Active = offersSpin;
        btnSpinAgain.SetCappingOfSpinAgain(timesLeft);
    }
}
