namespace Strivane.Game.Modes.Offline;

/// <summary>Shows how the striker is pulled, if a player has skipped the tutorial and hesitates before his first shot.</summary>
public sealed class PullHint : Node
{
    const float Patience = 4, Fading = 0.25f, PullTime = 1.8f, Way = 110, LowWay = 90, LowTurn = 80;

    readonly OfflineMatch match;
    readonly BoardView board;
    readonly SpeechBubble words;
    readonly Image hand;
    float waited;
    bool shown;

    internal PullHint(OfflineMatch match, BoardView board) : base("PullHint")
    {
        this.match = match;
        this.board = board;
        Alpha = 0;
        Place = Place.At(0, 0, 0, 0);
        Add(words = new SpeechBubble("_TUTORIAL MSG 3", Tail.Down, 0.5f) { Y = 150 });
        Add(hand = new Image("Hand") { Picture = "hand", Place = Place.At(0, 0, 200, 200).Around(0.3f, 0.8f) with { X = 0 } });
    }

    internal static bool IsDue => !Lessons.IsLearnt && App.Current.Settings.GetInt(Constant.prefasWinCounter) == 0;

    protected override void OnFrame(float time)
    {
        if (match is { Phase: MatchPhase.Rolling, Computer: null })
        {
            Destroy();
            return;
        }
        // The hand pulls downwards, so it is for the lower seat alone.
        var isLowerSeat = board.EdgeOf(match.Turn) == Edge.Bottom;
        var hesitates = isLowerSeat && board.Aim is { IsActivated: true, IsPulling: false, isScreenStateRunning: true };
        waited = hesitates ? waited + time : 0;
        if (shown != waited > Patience)
        {
            shown = !shown;
            FadeTo(shown ? 1 : 0, Fading);
        }
        if (!shown) return;
        var striker = Parent!.ToLocal(board.GetCanvasPosition(board.Engine.turnHandler.currentStriker));
        X = striker.X;
        Y = striker.Y;
        // The words stay in the middle of the board, and their tail follows the striker.
        words.X = Parent.ToLocal(board.CanvasMiddle).X - X;
        words.TailAt = Math.Clamp(0.5f - words.X / words.Width, 0, 1);
        var pull = (waited - Patience) / PullTime % 1;
        // On the wide table the slider and the window's edge lie just below. There the hand comes from the side, and pulls less far.
        var isLow = board.FindUp<MatchTable>()!.IsWide;
        hand.Rotation = isLow ? LowTurn : 0;
        hand.Y = -(isLow ? LowWay : Way) * Math.Min(1, 1.5f * pull);
        hand.Alpha = Math.Min(1, 5 * (1 - pull));
    }
}
