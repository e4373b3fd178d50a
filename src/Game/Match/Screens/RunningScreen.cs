namespace Strivane.Game;

/// <summary>
/// The screen during play; under any other the striker can't be pulled. The back key lets go of a pull, else it asks whether to leave.
/// </summary>
public abstract class RunningScreen : Node
{
    readonly MatchScene scene;

    protected RunningScreen(MatchScene scene) : base(nameof(Screens.ScreenGameRunning))
    {
        this.scene = scene;
        Active = false;
    }

    protected override void OnShow()
    {
        scene.pScreenController.onBackKey.AddWhileShown(this, OnBackKey);
        scene.Board.Aim.Locks.Release(this);
    }

    protected override void OnHide() => scene.Board.Aim.Locks.Hold(this);

    protected virtual void OnBackWithoutPull() => scene.ShowQuitGameScreen();

    void OnBackKey()
    {
        if (!scene.Board.Aim.Cancel()) OnBackWithoutPull();
    }
}
