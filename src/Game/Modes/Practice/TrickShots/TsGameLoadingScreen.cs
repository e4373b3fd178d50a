namespace Strivane.Game.Modes.Practice;

/// <summary>The screen while a level is laid. That is done within the frame, so all it does is send the opening banner on its way.</summary>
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
