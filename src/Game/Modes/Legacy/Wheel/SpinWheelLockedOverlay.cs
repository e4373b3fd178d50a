namespace Strivane.Game.Modes.Legacy;

/// <summary>Lies over the older wheel until the next spin is due.</summary>
public sealed class SpinWheelLockedOverlay : SpinWheelOverlay
{
    readonly Label timeRemaining;

    public SpinWheelLockedOverlay(SpinWheel wheel) : base("LockedOverlay", wheel, "_Lucky wheel", "BtnBack", 240)
    {
        Stage.Line("txtNextSpin", "_Next free spin in", Letter.Subtitle, Palette.OnFestive, 62);
        timeRemaining = Stage.Line("timeRemaining", "", Letter.Score, Palette.Ivory, 148);
    }

    public override void OnClickBack()
    {
        Active = false;
        Wheel.OnClickBack();
    }

    protected override void OnShow()
    {
        base.OnShow();
        FreeChips.Instance?.CheckAndSetTimer();
        Run(Watch());
    }

    // The hub counts the time down; this follows it.
    IEnumerable<Wait> Watch()
    {
        do
        {
            timeRemaining.Text = FreeChips.timer;
            yield return Wait.Seconds(1);
        }
        while (Spins.Time.timer > 0);
        OnClickBack();
    }
}
