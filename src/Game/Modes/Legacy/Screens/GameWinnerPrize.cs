/*
 * Swaps a trophy button for a pill showing the online winnings, and later swaps them back. A click
 * or a call to start slides the button out and the pill in, then runs PanelMoveUp, which waits and
 * reverses both slides. The parts rest inside the clipped area or at Away, below its edge.
 */
using Material.Icons;

namespace Strivane.Game.Modes.Legacy;

/// <summary>A button at the head of the screen that gives way, for five seconds, to the prize of an online match.</summary>
public sealed class GameWinnerPrize : Node
{
    const float Away = 200, MoveTime = 1, ShownFor = 5;

    readonly IconButton btnwinner;
    readonly PrizePill winnerpanel;
    Routine? movingUp;

    public GameWinnerPrize() : base("PanelWinner")
    {
        Place = Place.Top(0, -70, 400, 140);
        Clips = true;
        Add(btnwinner = new IconButton("btnFirstWinner", MaterialIconKind.Trophy) { Place = Place.At(0, 0, 96, 96) });
        Add(winnerpanel = new PrizePill(0) { Name = "BG", Place = Place.At(0, Away, 328, 96) });
        btnwinner.Clicked.Add(this, OnClickWinnerPrize);
    }

    public void OnClickWinnerPrize()
    {
        // Capped before the cast, so a larger amount shows as 2147483647 instead of overflowing;
        // 5000 stays 5000.
        winnerpanel.Prize = (int)Math.Min(GameManager.Instance.onlineWinAmt, int.MaxValue);
        winnerpanel.MoveTo(0, 10, MoveTime);
        btnwinner.MoveTo(0, Away, MoveTime).Then(() => btnwinner.Active = false);
        // A repeated call restarts the wait; otherwise the earlier routine would take the pill
        // away too soon.
        Stop(movingUp);
        movingUp = Run(PanelMoveUp());
    }

    public void start() => OnClickWinnerPrize();

    public IEnumerable<Wait> PanelMoveUp()
    {
        // Counted from the click, so the one-second slide leaves about four seconds at rest.
        yield return Wait.Seconds(ShownFor);
        winnerpanel.MoveTo(0, Away, MoveTime);
        // The end of the slide out switched the button off, so it must be on again to be seen
        // returning.
        btnwinner.Active = true;
        btnwinner.MoveTo(0, 0, MoveTime);
    }

    [Preview("older-prize", After = 1.5f)]
    static Node Preview()
    {
        GameManager.Instance.onlineWinAmt = 5000;
        var prize = new GameWinnerPrize();
        App.Current.Root.After(0.1f, prize.OnClickWinnerPrize);
        var screen = new Background();
        screen.Add(prize);
        return screen;
    }
}
