namespace Strivane.Game.Modes.Practice;

/// <summary>The screen while a level is laid. That takes less than a frame, so it only starts the opening banner.</summary>
public sealed class TsGameLoadingScreen : Node
{
    readonly TsGameStateMain mainGameState;

    public TsGameLoadingScreen(TsGameStateMain mainGameState) : base(nameof(Screens.ScreenGameLoading))
    {
        this.mainGameState = mainGameState;
        Active = false;
    }

    protected override void OnShow() => mainGameState.hudHandler.ShowInGameStartAnimation();
}
