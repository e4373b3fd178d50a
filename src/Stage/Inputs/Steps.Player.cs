namespace Strivane.Stage;

// Who is played by keys, like the hand at a table.
public sealed partial class Steps
{
    bool isPressedAnew;

    /// <summary>Hears the keys as long as nothing is framed and nothing lies over it. Set anew when its turn begins.</summary>
    public Node? Player
    {
        private get;
        set
        {
            field = value;
            isPressedAnew = false;
        }
    }

    Node? FreePlayer => Player is { Visible: true } player && IsFree(player) ? player : null;

    /// <summary>Escape is first for whoever holds something by keys, then for the choice, and else for the back key.</summary>
    internal bool TakeBack() =>
        ((Framed ?? FreePlayer) is { } node && node.Ask(static node => node.OnStep(Key.Back, shift: false))) || GiveBack();

    // What lies on the player's own ground doesn't cover him.
    bool IsFree(Node player)
    {
        var top = app.Root.Touched(player.CanvasMiddle);
        for (var above = top; above != null; above = above.Parent)
            if (above == player.Parent) return true;
        return top == null;
    }

    /// <summary>A key that is still down from the last turn isn't meant for this one.</summary>
    bool IsHeldOver(bool repeated)
    {
        isPressedAnew |= !repeated;
        return !isPressedAnew && Framed == null && FreePlayer != null;
    }
}
