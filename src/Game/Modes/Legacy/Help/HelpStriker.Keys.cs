/*
 * Lets the keyboard aim and shoot the help scene's striker. OnStep passes keys to a KeysFinger,
 * which calls back through IKeyedStriker, so aim and shot run through the same SetAimerAngle and
 * PlayShot as a finger's.
 */
using System.Numerics;

namespace Strivane.Game.Modes.Legacy;

// The keyboard's hand: the same keys as in a match, but the striker stays where it is.
public sealed partial class HelpStriker : IKeyedStriker
{
    KeysFinger keys => field ??= new(Help.Table.Board, this);

    /// <summary>
    /// Refused while a finger holds the striker, so that the two never aim at once.
    /// </summary>
    bool IKeyedStriker.IsOffered => isOffered && !isStrikerMoving;
    Vector2 IKeyedStriker.OnCanvas => Help.ToScreen(Body.position);
    /// <summary>
    /// 2.5 * 50 = 125, where SetAimerAngle has reached its longest aim.
    /// </summary>
    float IKeyedStriker.LongestPull => maxAimerSizeRequiredToPot * aimSensitivity;
    float IKeyedStriker.ShortestPull => 2 * Body.radius * Help.Table.Board.UnitOnCanvas;

    protected override bool OnStep(Key key, bool shift) => keys.OnKey(key, shift);

    void IKeyedStriker.Slide(int way, bool isFine) { }

    bool IKeyedStriker.TakeHold()
    {
        Hand.Rest();
        return true;
    }

    void IKeyedStriker.AimFrom(Vector2 finger) => SetAimerAngle(finger);

    void IKeyedStriker.Shoot()
    {
        helpAimer.Hide();
        PlayShot();
    }

    void IKeyedStriker.Withdraw() => Withdraw();

    void Withdraw()
    {
        keys.LetGo();
        helpAimer.Hide();
        PlayHand();
    }
}
