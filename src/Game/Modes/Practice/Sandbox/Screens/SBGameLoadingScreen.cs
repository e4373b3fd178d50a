namespace Strivane.Game.Modes.Practice;

/// <summary>The screen while the board is built. That takes less than a frame, so it shows nothing.</summary>
public sealed class SBGameLoadingScreen : Node
{
    public SBGameLoadingScreen() : base(nameof(Screens.ScreenGameLoading)) => Active = false;
}
