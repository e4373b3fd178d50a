/*
 * Shows the prize of a spin, read from the data manager's spinWheelActionRoot at each showing, so
 * that answer has to be there first. Closing shrinks the window, then hides the popup and hands
 * over to the locked overlay.
 */
namespace Strivane.Game.Modes.Legacy;

/// <summary>What the older wheel has paid.</summary>
public sealed class SpinWheelWonPopup : SpinWheelOverlay
{
    readonly Image picture;
    readonly Label coinsWon;

    public SpinWheelWonPopup(SpinWheel wheel) : base(nameof(SpinWheelWonPopup), wheel, "_Lucky you!", "closeButton", 440)
    {
        picture = Stage.Lit(null, 260, 170);
        coinsWon = Stage.Line("coinsWon", "", Letter.Score, Palette.Coins, 356);
    }

    public override void OnClickBack() => Window.ScaleTo(0, ZoomTime).Then(() =>
    {
        Active = false;
        Wheel.ShowLockedOverlay();
    });

    /// <summary>
    /// The wheel counts as spinning until the popup has fully zoomed in.
    /// </summary>
    protected override void OnLoad() => Wheel.isSpinning = false;

    protected override void OnShow()
    {
        base.OnShow();
        var won = GameManager.Instance.dataManager.spinWheelActionRoot.d;
        var isCash = won.cash != 0;
        picture.Picture = RewardLook.Heap(won.earned, isCash);
        coinsWon.Text = Constant.ViewFormatPrize(won.earned);
        coinsWon.Color = RewardLook.ColorOf(isCash);
    }
}
