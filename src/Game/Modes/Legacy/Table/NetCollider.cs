/*
 * Turns a body's entry into a pocket's net into a result for the game. OnTriggerEnter sends the
 * piece to ChallengeMode for a trick shot or to OtherMode for a match; both mark the pocketing
 * with picture and sparks, play a sound and report to the controller. A puck is then taken to a
 * parking place, while the striker is left to SetOnFoul.
 */
using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

/// <summary>A pocket's net: it takes what falls in, and tells the controller.</summary>
public sealed class NetCollider : Node
{
    const int QueenColour = 0, BlackColour = 1, WhiteColour = 2;

    readonly BaseController controller;
    readonly RigidBody net;
    readonly Node netanim;

    public NetCollider(BaseController controller, int index) : base(controller.World.Nets[index].name)
    {
        this.controller = controller;
        net = controller.World.Nets[index];
        Add(netanim = new Sparks(controller.Table.Board.Pockets, index));
        net.Entered += OnTriggerEnter;
    }

    /// <summary>Where trick shots keep their pocketed pucks.</summary>
    static System.Numerics.Vector3 LevelParking => new(BoardFrame.ParkingX, -0.1f, 5);

    static Sound_handler Sounds => Sound_handler.Instance;

    public void OtherMode(GameController match, RigidPiece piece)
    {
        if (!match._ListPottedObjects.Contains(piece)) match._ListPottedObjects.Add(piece);
        // The path must end in the net, or the other player's net would never take the piece.
        if (match is { IsOnline: true, isFakeShot: false }) piece.OnCollectSimulation();
        Mark(piece);
        if (piece is LegacyCoin puck)
        {
            // CoinGroup turns only pucks whose value is 1, so a pocketed one stays parked when the
            // group's yaw changes.
            puck._IsCoinActive = 0;
            puck.SetOnCoinPot();
            puck.position = BoardFrame.Parking;
            FlyAway(puck);
            // Or-ed, so a puck that falls after the queen doesn't clear the flag; EmitGameSync
            // resets it.
            match._IsqueenPotted |= puck.tag == Tags.Queen;
        }
        else
        {
            Foul((SVStriker)piece);
            match._IsFoul = true;
        }
    }

    public void ChallengeMode(ITrickShotLevel level, RigidPiece piece)
    {
        switch (piece)
        {
            case LegacyCoin { tag: not Tags.Queen } puck:
                GameManager.Instance._trickShotCoinPotCounter++;
                CoinPocket(level, puck, puck.tag == Tags.Black ? BlackColour : WhiteColour);
                break;
            // Once the game is over the queen and the striker are ignored, while black and white
            // pucks still count.
            case LegacyCoin queen when !level._IsGameOver:
                GameManager.Instance.QueenPlayerNumber = 0;
                CoinPocket(level, queen, QueenColour);
                break;
            case SVStriker striker when !level._IsGameOver:
                Mark(striker);
                level._IsStrikerCollNet = true;
                Foul(striker);
                break;
        }
    }

    public void CoinPocket(ITrickShotLevel level, LegacyCoin puck, int colour)
    {
        if (colour == QueenColour) level._IsQueenPocketed = 1;
        else
        {
            level._IsCoinPocketed = true;
            level._ListCoinsPotted.Add(puck);
        }
        level._GamePlayinfo.pocketCoinCount++;
        level._GamePlayinfo.pocketedCoinInfo.Add(new() { coincolor = colour, coinName = puck.tag });
        // Called after the lists and the count are filled, so the controller finds this puck in
        // them.
        level.UpdateData();
        Mark(puck);
        FlyAway(puck);
        // Under its new parent the puck is no longer among CoinGroup's pucks, and BorderScript
        // passes it over.
        puck.MoveTo(level._PottedCoinsParent);
        puck.Stop();
        puck.Body.freezeRotation = true;
        puck.Body.isTrigger = true;
        puck.position = LevelParking;
    }

    public static void CallbackCoinFlyToHUD(LegacyCoin coin) => coin.position = BoardFrame.Parking;

    public IEnumerable<Wait> stopAnimation1() => HideAfter(1.5f);

    public IEnumerable<Wait> stopAnimation() => HideAfter(2.5f);

    void OnTriggerEnter(RigidBody body)
    {
        if (body.owner is not RigidPiece piece) return;
        // The trick-shot test comes first, so a controller that is both kinds goes to
        // ChallengeMode.
        if (controller is ITrickShotLevel level) ChallengeMode(level, piece);
        else if (controller is GameController match) OtherMode(match, piece);
    }

    void Mark(RigidPiece piece)
    {
        // For the next Follow the picture takes the net's place instead of the body's, so the body
        // can be parked in the same step.
        piece.meshRenderer.FallInto(net);
        netanim.Active = true;
        Run(stopAnimation1());
    }

    void FlyAway(LegacyCoin puck)
    {
        puck.pLastPottedNet = net;
        Sounds.Play_GoalSound();
        puck.PlayAnimation(AnimType.AnimBoardToHUD, 0, BoardFrame.Parking);
    }

    static void Foul(SVStriker striker)
    {
        Sounds.Play_MistakeSound();
        striker.SetOnFoul();
    }

    IEnumerable<Wait> HideAfter(float seconds)
    {
        yield return Wait.Seconds(seconds);
        // The sparks play in OnShow, so they must be hidden before a later pocketing can show them
        // anew.
        netanim.Active = false;
    }

    internal sealed class Sparks : Node
    {
        readonly Action play;

        public Sparks(BoardPockets pockets, int index) : base("animation")
        {
            play = () => pockets.PlayPocketingParticle(index);
            // Starts hidden, so that the first pocketing shows it and OnShow plays this pocket's
            // particles.
            Active = false;
        }

        protected override void OnShow() => play();
    }
}
