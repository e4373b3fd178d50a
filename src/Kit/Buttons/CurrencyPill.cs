using Material.Icons;

namespace Strivane.Kit;

/// <summary>What the player has of a currency, and the way to more of it.</summary>
public sealed class CurrencyPill : Button
{
    const float Before = 68;

    readonly RollingNumber number;
    readonly Disc plus;

    public CurrencyPill(string name, Picture currency, long amount = 0, float width = 240, bool plus = true) : base(name)
    {
        Place = Place.At(0, 0, width, 64);
        Add(new Well("Well", 0.78f) { Radius = 32 });
        Add(Icon = new Image("Icon") { Picture = currency, Place = Place.Left(26, 0, 72, 72) });
        Add(number = new RollingNumber("Text") { Value = amount, Style = Letter.CardTitle.Centered, Color = Palette.Ivory });
        Add(this.plus = new Disc("Plus", MaterialIconKind.Plus, 48, 32) { Place = Place.Right(-32, 0, 48, 48) });
        Plus = plus;
    }

    /// <summary>Where flying coins land.</summary>
    public Image Icon { get; }

    public long Amount
    {
        get => number.Value;
        set
        {
            number.Value = value;
            Arrange();
        }
    }

    /// <summary>Whether it offers more.</summary>
    public bool Plus
    {
        get => plus.Active;
        set
        {
            Interactable = plus.Active = value;
            number.Place = Place.Fill(Before, 0, value ? 60 : 20, 0);
        }
    }

    /// <summary>Counts to a new amount, with a bump as when coins arrive.</summary>
    public void CountTo(long amount, float seconds = 0.6f)
    {
        number.RollTo(amount, seconds);
        ScaleTo(1.12f, 0.1f).Then(() => ScaleTo(1, 0.2f, Ease.OutBack));
        Arrange();
    }

    protected override void OnStateChanged() => plus.Alpha = Interactable ? 1 : 0.5f;

    // A balance is never cut short: a long one is written smaller.
    protected override void OnArrange()
    {
        var wanted = TextBlock.NaturalWidth(number.Format(number.Value), Letter.CardTitle);
        number.Size = Math.Min(Letter.CardTitle.Size, MathF.Floor(Letter.CardTitle.Size * number.Width / wanted));
    }
}
