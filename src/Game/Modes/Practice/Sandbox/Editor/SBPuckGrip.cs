using System.Numerics;

namespace Strivane.Game.Modes.Practice;

/// <summary>A laid puck as a control: finger and keys lift it by this.</summary>
public sealed class SBPuckGrip : Node
{
    readonly SBPuckPlacement puckPlacement;

    internal SBPuckGrip(SBPuckPlacement puckPlacement, Coin puck) : base("Grip")
    {
        this.puckPlacement = puckPlacement;
        Puck = puck;
        Touchable = true;
        Active = false;
    }

    public Coin Puck { get; }

    protected override Cursor Cursor => Cursor.Hand;
    protected override bool IsStop => puckPlacement.MayLift(Puck);

    protected override Contour Contour => new(new(0, 0, Width, Height), Width / 2);

    /// <summary>Lies where the puck does; what glides there is only a picture.</summary>
    public void Follow(BoardView board)
    {
        Active = Puck.isActive;
        if (!Active) return;
        var at = board.ToView(Puck.ipos);
        var size = 2 * BoardMeasures.PuckRadius * board.Unit;
        Place = Place.At(at.X, at.Y, size, size);
    }

    protected override bool Covers(Vector2 point) => point.Length() <= Width / 2;
    protected override void OnPress(Touch touch) => puckPlacement.Lift(Puck, touch);
    protected override bool OnStep(Key key, bool shift) => puckPlacement.OnKey(this, key, shift);
}
