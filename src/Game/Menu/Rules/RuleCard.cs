/*
 * Lays out a rule's picture beside a column of title, lines and an optional button. The
 * constructor fills the column, and OnArrange then fits the card's height to it.
 */
namespace Strivane.Game;

/// <summary>One rule on a card that is as high as its words.</summary>
sealed class RuleCard : Surface
{
    const float Padding = 28, Picture = 148;

    readonly Column words;

    public RuleCard(int number, RulesBook.Rule rule) : base($"{number}")
    {
        IsPassage = true;
        Place = Place.TopWide(0, 0, 40);
        Add(new Image("Picture") { Picture = rule.Picture, Place = Place.Box(24, 26, 100, 100) });
        // Leaves 148 on the left for the picture and 28 on the right: the width gives up 176, and
        // the middle moves by (148 - 28) / 2 = 60.
        var beside = Place.TopWide(-Padding, 0) with { X = (Picture - Padding) / 2, Width = -Picture - Padding };
        Add(words = new Column("Words") { IsPassage = true, Gap = 8, Place = beside });
        words.Add(new Label("Title", rule.Title) { Style = Letter.Title, Color = Palette.Ivory, Place = Place.TopWide(0, 44) });
        foreach (var line in rule.Lines)
        {
            if (rule.Lines.Length > 1) words.Add(new Node("Gap") { Place = Place.TopWide(0, 6) });
            words.Add(new Label("Text", line)
            {
                Style = Letter.Value.Wrapped,
                Color = Palette.OnPlate,
                Grows = true,
                Place = Place.TopWide(0, 0),
            });
        }
        // More stays null here, so callers must check it.
        if (rule.More == null) return;
        More = new SecondaryButton("BtnMoreDetails", rule.More) { Place = Place.Left(160, -8, 320, 84) };
        words.Add(new Node("More") { IsPassage = true, Place = Place.TopWide(0, 100) }).Add(More);
    }

    public Button? More { get; }

    /// <summary>
    /// Words 200 high give 256; below 96, the minimum of 152 holds, which leaves room for the
    /// picture.
    /// </summary>
    protected override void OnArrange() => this.Grow(Width, Math.Max(152, words.Height + 2 * Padding));
}
