using SkiaSharp;

namespace Strivane.Game;

/// <summary>A player in a match: the picture in the ring of the turn, the name, and what was earned so far.</summary>
public sealed class PlayerPanel : Node
{
    const float MessageTime = 2.5f, TextLeft = 178;

    readonly Surface ground;
    readonly TimerRing ring;
    readonly Box rim;
    readonly Label name, state;
    readonly PointCounter? points;
    readonly bool isUpper;
    Routine? message;

    /// <param name="name">The node's name.</param>
    /// <param name="isUpper">Above the board: what the player says hangs below the picture.</param>
    /// <param name="look">How the pucks look.</param>
    /// <param name="winPoints">The points that win; null where pucks count for themselves.</param>
    /// <param name="kinds">The pucks that are counted.</param>
    public PlayerPanel(string name, bool isUpper, BoardLook look, int? winPoints, params IEnumerable<CarromItemTag> kinds) : base(name)
    {
        this.isUpper = isUpper;
        Add(ground = new Surface("Ground") { Radius = 40, Place = Place.Fill(76, 0, 0, 0) });
        Add(ring = new TimerRing("Turn") { Place = Place.Left(76, 0, 168, 168) });
        Add(rim = new Box("Rim") { Radius = 76, BorderWidth = 6, Place = Place.Left(76, 0, 152, 152) });
        Add(Avatar = new Avatar("ImgProfile") { Ring = SKColors.Transparent, RingWidth = 10, Place = Place.Left(76, 0, 152, 152) });
        Add(Coins = new CoinDisplay(look, kinds));
        var taken = 14 + Coins.Width + 16;
        if (winPoints is { } target)
        {
            Add(points = new PointCounter(target) { Place = Place.Right(-taken - 14 - PointCounter.Breadth / 2, 0, PointCounter.Breadth, 136) });
            taken += 30 + PointCounter.Breadth;
        }
        Add(this.name = new Label("TxtPlayerName") { Verbatim = true, Style = Letter.PlayerName.At(38), Color = Palette.Ivory, Place = Place.Fill(TextLeft, 22, taken, 62) });
        Add(state = new Label("TxtState") { Style = Letter.Caption, Place = Place.Fill(TextLeft, 70, taken, 26) });
        IsOnTurn = false;
    }

    public Avatar Avatar { get; }
    public CoinDisplay Coins { get; }
    public string Player { get => name.Text; set => name.Text = value; }
    public string State { get => state.Text; set => state.Text = value; }

    /// <summary>What is left of the time for the turn, from 1 to 0.</summary>
    public float TimeLeft { set => ring.Share = value; }

    public bool IsOnTurn
    {
        get;
        set
        {
            field = ring.Active = value;
            (ground.Fill, ground.EdgeLight) = value ? (Palette.PanelOnTurn, Palette.BrightLight) : (Palette.PanelWaiting, SKColors.White.Fade(0.15f));
            (rim.Fill, rim.Border) = value ? (Palette.Well, Palette.Well) : (Palette.WaitingBase, Palette.WaitingRing);
            state.Color = value ? Palette.Mint : Palette.Muted;
        }
    }

    /// <summary>Shows what was earned; the points follow from it.</summary>
    public void Show(Tally tally)
    {
        Coins.SetCoinsCount(tally);
        points?.Show(10 * tally.Score);
    }

    /// <summary>Shows a message beside the picture for a moment; a new one takes the place of the last.</summary>
    public void ShowQueenRelatedMsg(string text, bool isBad)
    {
        Stop(message);
        message = Run(Message(text, isBad ? Palette.Ruby : Palette.OnIvory));
    }

    public void EndMessage() => Stop(message);

    IEnumerable<Wait> Message(string text, SKColor ink)
    {
        var bubble = Add(new SpeechBubble(text, isUpper ? Tail.Up : Tail.Down, 0.1f) { Ink = ink });
        try
        {
            bubble.Place = Place.Box(40, isUpper ? 190 : -146, bubble.Width, bubble.Height).Around(0.1f, isUpper ? 1 : 0);
            bubble.ScaleTo(0.7f, 1, 0.2f, Ease.OutBack);
            yield return Wait.Seconds(MessageTime);
        }
        finally
        {
            bubble.Destroy();
        }
    }
}
