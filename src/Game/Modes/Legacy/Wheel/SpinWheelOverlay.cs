/*
 * Builds the frame that the locked overlay and the won popup share: a dim, a window with a stage
 * for the content, and a spin-again button wired to the wheel. It starts inactive. Each showing
 * runs OnShow, which zooms the window in and then calls OnLoad. Subclasses fill Stage in their
 * constructors and decide in OnClickBack how to close.
 */
using Material.Icons;

namespace Strivane.Game.Modes.Legacy;

/// <summary>A popup over the older wheel. While it is shown the back key is its own, and it may offer another spin.</summary>
public abstract class SpinWheelOverlay : Node, ITakesBack
{
    protected const float ZoomTime = 0.1f;

    readonly Node spinAgainBtnRoot = new("SpinAgainBtnRoot") { Place = Place.TopWide(0, 128) };

    protected SpinWheelOverlay(string name, SpinWheel wheel, string title, string close, float stageHeight) : base(name)
    {
        Wheel = wheel;
        Active = false;
        Add(new Dim());
        Add(Window = new Popup("Window", title, Popup.Question));
        Window.Body.Add(Stage = RewardLook.Stage(Place.TopWide(0, stageHeight)));
        Window.Body.Add(spinAgainBtnRoot);
        var btnSpinAgain = new PrimaryButton("Button", "_Spin again") { Sign = MaterialIconKind.RotateRight, Place = Place.Fill() };
        spinAgainBtnRoot.Add(btnSpinAgain).Clicked.Add(this, wheel.OnSpinAgainBtnClicked);
        Window.Close!.Name = close;
        Window.Close.Clicked.Add(this, OnClickBack);
    }

    protected SpinWheel Wheel { get; }
    protected Popup Window { get; }
    protected Node Stage { get; }

    public abstract void OnClickBack();

    protected virtual void OnLoad() { }

    protected override void OnShow()
    {
        // Read anew at each showing, so the wheel has to set showSpinAgainBtn before it activates
        // the overlay.
        spinAgainBtnRoot.Active = Wheel.showSpinAgainBtn;
        Window.ScaleTo(0, 1, ZoomTime, Ease.OutBack).Then(OnLoad);
    }
}
