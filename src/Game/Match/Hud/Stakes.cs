using System.Numerics;

namespace Strivane.Game;

/// <summary>What a player has to lose: a heart for each turn that may still be missed, and coins. In one line where it is low.</summary>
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
            hearts = [.. Enumerable.Range(1, Math.Clamp(value, 0, MostHearts)).Select(i => Add(new Image($"Heart{i}") { Picture = "heart-full" }))];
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
    public Signal Tap() => (info = Add(new Button("btnAutomoveInfo"))).Clicked;

    protected override void OnArrange()
    {
        var isLine = Height < 80;
        // A low one answers further down, not further up: there the hand takes the slider's knob.
        info?.Place = Place.Fill(0, 0, 0, Math.Min(0, Height - Button.SmallestTarget));
        var step = Math.Min(Step, ((isLine ? Width / 2 : Width - Gap) - Heart) / Math.Max(1, hearts.Length - 1));
        var row = (hearts.Length - 1) * step + Heart;
        var text = Math.Min(amount.NaturalWidth + 1, Width - Coin - Gap - (isLine ? row + 3 * Gap : 0));
        var purse = Coin + Gap + text;
        var heartsLeft = Start(isLine ? row + 3 * Gap + purse : row);
        var purseLeft = isLine ? heartsLeft + row + 3 * Gap : Start(purse) + 2;
        var rise = isLine ? 0 : 23;
        foreach (var (i, heart) in hearts.Index()) heart.Place = Place.Left(heartsLeft + i * step + Heart / 2, rise, Heart, Heart);
        coin.Place = Place.Left(purseLeft + Coin / 2, -rise, Coin, Coin);
        amount.Place = Place.Left(purseLeft + Coin + Gap + text / 2, -rise, text, 40);

        float Start(float breadth) => HasWell ? (Width - breadth) / 2 : 0;
    }
}
