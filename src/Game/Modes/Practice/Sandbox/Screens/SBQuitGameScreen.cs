/*
 * Asks before the board is given up, and keeps the banner in step: it goes when the question opens
 * and returns if the player stays. Whether a puck is on the board decides if a restart is offered.
 */
namespace Strivane.Game.Modes.Practice;

/// <summary>Asks whether to leave the sandbox.</summary>
public sealed class SBQuitGameScreen(SBGameStateMain mainState)
    : PracticeQuitScreen(mainState, "_Leave the sandbox?", "_The board you have laid is not kept.")
{
    protected override string? AdvertKey => mainState.UsesStock ? FirebaseConstants.keyTSExitScreen : null;

    protected override void Leave() => mainState.GoHome();

    protected override void OnShow()
    {
        OfferRestart(mainState.Pucks.IsAnyPuckOnBoard());
        base.OnShow();
        mainState.ShowBanner(false);
    }

    protected override void OnStay() => mainState.ShowBanner(true);
}
