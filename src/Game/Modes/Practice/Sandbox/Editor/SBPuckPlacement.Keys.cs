using System.Numerics;

namespace Strivane.Game.Modes.Practice;

// The keyboard's hand: Enter takes a puck up, arrows carry it, Enter lays it, Delete throws it away.
public sealed partial class SBPuckPlacement
{
    const float Step = 0.15f, Furthest = BoardMeasures.InnerSide / 2 - BoardMeasures.PuckRadius;

    /// <summary>A key for a laid puck, or for a pile; true if it meant a puck.</summary>
    internal bool OnKey(Node grip, Key key, bool isFine)
    {
        if (held is not { } hand || hand.Grip != grip) return OnFreeKey(grip, key);
        switch (key)
        {
            case Key.Enter or Key.Space when hand.Spot != null:
                Drop(hand);
                break;
            case Key.Delete or Key.Backspace when hand.Puck != null && Tutorial?.MayTrash != false:
                Trash(hand);
                break;
            // A puck that was never laid goes back to its pile.
            case Key.Delete or Key.Backspace when hand.Puck == null:
            case Key.Back:
                Return(hand);
                break;
            case Key.Left or Key.Right or Key.Up or Key.Down:
                Carry(hand, key, isFine);
                break;
        }
        return true;
    }

    static Vec2 Inside(Vec2 spot) => new(Math.Clamp(spot.x, -Furthest, Furthest), Math.Clamp(spot.y, -Furthest, Furthest));

    bool OnFreeKey(Node grip, Key key)
    {
        if (held != null) return false;
        if (key is Key.Enter or Key.Space) return TakeByKeys(grip);
        if (grip is SBPuckDragHandler && LeadsOn(key)) return true;
        if (key is not (Key.Delete or Key.Backspace) || grip is not SBPuckGrip || Tutorial?.MayTrash == false) return false;
        if (TakeByKeys(grip)) Trash(held!);
        return true;
    }

    /// <summary>From a pile to what else is in the tray, and from there to the board, which the way would else pass by.</summary>
    bool LeadsOn(Key key) => App.Input.Steps.Go(key, [.. mainState.Editor.Piles, mainState.Editor.AddPucks, .. grips]);

    bool TakeByKeys(Node grip)
    {
        var hand = grip switch
        {
            SBPuckGrip { Puck: var puck } when MayLift(puck) => ByKeys(puck.tag, Where(puck), null, puck),
            // Outside of the tutorial a press on a pile lays a puck at once.
            SBPuckDragHandler pile when Tutorial?.MayTake(pile.Colour) == true => ByKeys(pile.Colour, PileOf(pile.Colour), pile, null),
            _ => null,
        };
        if (hand == null) return false;
        Take(hand);
        if (hand.Puck != null) Tutorial?.FTUEActionPerformed(FTUEAction.SelectPlacedPuck);
        const string keys = "_Arrows move the puck. Enter lays it, Delete throws it away.";
        if (Tutorial != null) Tutorial.UI.ShowKeys(keys);
        else mainState.hudHandler.ShowQueenRelatedMsg(keys, 0);
        return true;

        Held ByKeys(CarromItemTag colour, Vector2 from, SBPuckDragHandler? pile, Coin? puck) =>
            new(null, colour, default, Sprite(colour, from), pile, puck) { Grip = grip, Carried = Inside(Board.ToWorld(from)) };
    }

    void Carry(Held hand, Key key, bool isFine)
    {
        var way = key switch
        {
            Key.Left => new Vector2(-1, 0),
            Key.Right => new(1, 0),
            Key.Up => new(0, 1),
            _ => new(0, -1),
        };
        var length = isFine ? App.Input.Pixel : Math.Max(App.Input.Pixel, Step * Board.UnitOnCanvas);
        hand.Carried = Inside(Board.ToWorld(ToCanvas(hand.Carried) + length * way));
        Follow(hand);
    }

    /// <summary>Whoever goes on to something else leaves the puck where it was.</summary>
    void FollowKeys(Held hand)
    {
        if (App.Input.Steps.Framed != hand.Grip || !mainState.Editor.Active) Return(hand);
    }

    void ReturnFromKeys()
    {
        if (held is { Grip: not null } hand) Return(hand);
    }
}
