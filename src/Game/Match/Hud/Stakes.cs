using System.Numerics;

namespace Strivane.Game;

/// <summary>
/// What a player has to lose: his hearts, one for each turn that he may still miss, and his coins.
/// Where there is little height, both stand in one line.
/// </summary>
public sealed class Stakes : Box
{
    const float Heart = 38, Step = 42, Coin = 32, Gap = 8;
    const int MostHearts = 10;

    readonly Image coin;
    readonly Label amount;
    Image[] hearts = [];
    Button? info;

    public Stakes(int hearts, int coins) : base("Stakes")
    {
        Radius = 30;
        Hearts = hearts;
        Add(coin = new Image("Coin") { Picture = "coin" });
        Add(amount = new Label("Coins") { Style = Letter.Tab with { Smallest = 0.6f }, Color = Palette.Coins });
        Coins = coins;
    }

    /// <summary>How many turns may be missed in all; setting it lights them all.</summary>
    public int Hearts
    {
        set
        {
            foreach (var heart in hearts) heart.Destroy();
            var count = Math.Clamp(value, 0, MostHearts);
            hearts = [.. Enumerable.Range(1, count).Select(i => Add(new Image($"Heart{i}") { Picture = "heart-full" }))];
            Missed = 0;
            Arrange();
        }
    }

    /// <summary>The turns that were missed: their hearts go out, from the right.</summary>
    public int Missed
    {
        get;
        set
        {
            foreach (var (i, heart) in hearts.Reverse().Index())
            {
                heart.Picture = i < value ? "heart-empty" : "heart-full";
                if (i >= field && i < value && Visible) heart.ScaleTo(1.8f, 1, 0.4f, Ease.OutBack);
            }
            field = value;
        }
    }

    /// <summary>The hearts that still burn.</summary>
    public int Left => Math.Max(0, hearts.Length - Missed);

    public int Coins
    {
        set
        {
            amount.Text = Constant.ViewFormatPrize(value);
            Arrange();
        }
    }

    /// <summary>Where coins fly to.</summary>
    public Vector2 CoinOnCanvas => coin.CanvasMiddle;

    /// <summary>In a well it stands in the middle; bare, at the left like the texts around it.</summary>
    public bool HasWell
    {
        get;
        set
        {
            field = value;
            Fill = value ? Palette.Night.Fade(0.72f) : null;
            Arrange();
        }
    }

    /// <summary>Makes it answer a tap, as for the note on missed turns.</summary>
    public Signal Tap()
    {
        info = Add(new Button("btnAutomoveInfo") { Purpose = "_Each heart is a turn that you may miss." });
        return info.Clicked;
    }

    protected override void OnArrange()
    {
        // Where it is too low for a finger, it takes taps further down, not further up: there lies the slider's knob.
        info?.Place = Place.Fill(0, 0, 0, Math.Min(0, Height - Button.SmallestTarget));
        if (Height < 80) StandInLine();
        else StandInTwoRows();
    }

    void StandInLine()
    {
        const float apart = 3 * Gap;
        var step = StepWithin(Width / 2);
        var row = RowOf(step);
        var text = Math.Min(amount.NaturalWidth + 1, Width - Coin - Gap - (row + apart));
        var left = Start(row + apart + PurseOf(text));
        PlaceHearts(left, step, 0);
        PlacePurse(left + row + apart, text, 0);
    }

    void StandInTwoRows()
    {
        const float rise = 23;
        var step = StepWithin(Width - Gap);
        var text = Math.Min(amount.NaturalWidth + 1, Width - Coin - Gap);
        PlaceHearts(Start(RowOf(step)), step, rise);
        PlacePurse(Start(PurseOf(text)) + 2, text, -rise);
    }

    /// <summary>From one heart to the next; many stand closer together.</summary>
    float StepWithin(float room) => Math.Min(Step, (room - Heart) / Math.Max(1, hearts.Length - 1));

    float RowOf(float step) => (hearts.Length - 1) * step + Heart;

    static float PurseOf(float text) => Coin + Gap + text;

    float Start(float breadth) => HasWell ? (Width - breadth) / 2 : 0;

    void PlaceHearts(float left, float step, float y)
    {
        foreach (var (i, heart) in hearts.Index()) heart.Place = Place.Left(left + i * step + Heart / 2, y, Heart, Heart);
    }

    void PlacePurse(float left, float text, float y)
    {
        coin.Place = Place.Left(left + Coin / 2, y, Coin, Coin);
        amount.Place = Place.Left(left + Coin + Gap + text / 2, y, text, 40);
    }
}
