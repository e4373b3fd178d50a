namespace Strivane.Game.Modes.Offline;

/// <summary>The screen during play: the back key lets go of a pulled striker, else it asks whether to leave.</summary>
public sealed class LocalVsGameRunningScreen : Node
{
    readonly LocalVsGameStateMain mainState;

    public LocalVsGameRunningScreen(LocalVsGameStateMain mainState) : base(nameof(Screens.ScreenGameRunning)) =>
        (this.mainState, Active) = (mainState, false);

    protected override void OnShow() => mainState.pScreenController.onBackKey.Add(this, OnBackKey);
    protected override void OnHide() => mainState.pScreenController.onBackKey.Remove(OnBackKey);

    void OnBackKey()
    {
        if (!mainState.Board.Aim.Cancel()) mainState.ShowQuitGameScreen();
    }
}
