/*
 * Watches one net of the help scene and shows its sparks for a second when a body enters. A
 * striker goes back to its baseline and the lesson continues; any other body is taken for the puck
 * and completes the lesson.
 */
using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

/// <summary>A net of the help scene: the puck ends the lesson, the striker is put back.</summary>
public sealed class HelpNetController : Node
{
    readonly SVHelpController help;
    readonly Node netanim;
    readonly int index;

    public HelpNetController(SVHelpController help, int index) : base(help.World.Nets[index].name)
    {
        this.help = help;
        this.index = index;
        Add(netanim = new NetCollider.Sparks(help.Table.Board.Pockets, index));
        help.World.Nets[index].Entered += OnTriggerEnter;
    }

    public void stopAnimation() => netanim.Active = false;

    void OnTriggerEnter(RigidBody body)
    {
        netanim.Active = true;
        After(1, stopAnimation);
        if (body.tag == Tags.Striker)
        {
            // Returning here keeps a fallen striker from counting as the pocketed puck.
            help.helpStriker.PutBack();
            return;
        }
        help.helpCoin.Picture.FallInto(help.World.Nets[index]);
        Sound_handler.Instance.Play_GoalSound();
        help.OnCoinPocketed();
    }
}
