namespace Strivane.Game;

/// <summary>What a player has to lose: a heart for each turn that may still be missed, and coins. In one line where it is low.</summary>
public sealed class Stakes : Box
{
    const float Heart = 38, Step = 42, Coin = 32, Gap = 8;

    readonly Image[] hearts;
    readonly Image coin;
    readonly Label amount;

    public Stakes(int hearts, int coins) : base("Stakes")
    {
        Radius = 30;
        this.hearts = [.. Enumerable.Range(1, hearts).Select(i => Add(new Image($"Heart{i}") { Picture = "heart-full" }))];
        Add(coin = new Image("Coin") { Picture = "coin" });
        Add(amount = new Label("Coins") { Style = Letter.Tab, Color = Palette.Coins });
        Coins = coins;
    }

    /// <summary>The turns that were missed: their hearts go out, from the right.</summary>
    public int Missed
    {
        set
        {
            foreach (var (i, heart) in hearts.Index()) heart.Picture = i < hearts.Length - value ? "heart-full" : "heart-empty";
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

    /// <summary>In a well it stands in the middle; bare, at the left like the texts around it.</summary>
    public bool HasWell
    {
        get;
        set
        {
            (field, Fill) = (value, value ? Palette.Night.Fade(0.72f) : null);
            Arrange();
        }
    }

    protected override void OnArrange()
    {
        var isLine = Height < 80;
        var row = hearts.Length * Step - (Step - Heart);
        var text = Math.Min(amount.NaturalWidth + 1, Width - Coin - Gap - (isLine ? row + 3 * Gap : 0));
        var purse = Coin + Gap + text;
        var heartsLeft = Start(isLine ? row + 3 * Gap + purse : row);
        var purseLeft = isLine ? heartsLeft + row + 3 * Gap : Start(purse) + 2;
        var rise = isLine ? 0 : 23;
        foreach (var (i, heart) in hearts.Index()) heart.Place = Place.Left(heartsLeft + i * Step + Heart / 2, rise, Heart, Heart);
        coin.Place = Place.Left(purseLeft + Coin / 2, -rise, Coin, Coin);
        amount.Place = Place.Left(purseLeft + Coin + Gap + text / 2, -rise, text, 40);

        float Start(float breadth) => HasWell ? (Width - breadth) / 2 : 0;
    }
}
