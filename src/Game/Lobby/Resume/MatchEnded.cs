/*
 * Shares the layout of LastGameNote and chooses its title at each showing.
 */
namespace Strivane.Game;

/// <summary>Tells how a match ended whose end its player has missed.</summary>
public sealed class MatchEnded() : LastGameNote(" ", "_Your match has ended without you.")
{
    protected override void OnShow()
    {
        base.OnShow();
        // The draw is tested first, so a draw that returned 300 coins isn't titled as won. Without
        // coins, any other outcome reads as lost.
        Window.Title = LastGame switch
        {
            { outcome: nameof(GameOverStatus.DRAW) } => "_Match Draw",
            { coins: > 0 } => "_You_Won",
            _ => "_You_Lost",
        };
    }

    [Preview("match-ended-lost")]
    static Node Lost() => Opened(new MatchEnded());

    [Preview("match-ended-won")]
    static Node Won()
    {
        LastGame.coins = 600;
        return Opened(new MatchEnded());
    }
}
