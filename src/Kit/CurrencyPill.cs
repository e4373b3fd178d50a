using Material.Icons;

namespace Strivane.Kit;

/// <summary>What the player has of a currency, and the way to more of it.</summary>
public sealed class CurrencyPill : Button
{
    readonly RollingNumber number;

    public CurrencyPill(string name, Picture currency, long amount = 0, float width = 240, bool plus = true) : base(name)
    {
        Place = Place.At(0, 0, width, 64);
        Interactable = plus;
        Add(new Well("Well", 0.78f) { Radius = 32 });
        Add(new Image("Icon") { Picture = currency, Place = Place.Left(26, 0, 72, 72) });
        Add(number = new RollingNumber("Text") { Value = amount, Style = Letter.CardTitle.Centered, Color = Palette.Ivory, Place = Place.Fill(68, 0, plus ? 62 : 20, 0) });
        if (plus) Add(new Disc("Plus", MaterialIconKind.Plus, 48, 32) { Place = Place.Right(-32, 0, 48, 48) });
    }

    public long Amount { get => number.Value; set => number.Value = value; }

    /// <summary>Counts to a new amount, with a bump as when coins arrive.</summary>
    public void CountTo(long amount)
    {
        number.RollTo(amount);
        ScaleTo(1.12f, 0.1f).Then(() => ScaleTo(1, 0.2f, Ease.OutBack));
    }
}
