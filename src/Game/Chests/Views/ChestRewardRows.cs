/*
 * Show splits a promise into amounts, which share the width in equal columns, and certain cards,
 * which go into one line below them. It rebuilds all children on each call and sets the height to
 * match; OnArrange then shrinks the line if it is too wide.
 */
namespace Strivane.Game;

/// <summary>What a closed chest promises: pieces, coins and cash side by side, and below them the cards that are certain.</summary>
sealed class ChestRewardRows : Well
{
    const float Upper = 226, Lower = 92;

    Row? line;

    public ChestRewardRows(float wide = 824) : base("Rewards")
    {
        Radius = 36;
        Place = Place.Top(0, 0, wide, Upper);
    }

    public void Show(ChestPromise promise)
    {
        DestroyChildren();
        var rows = RewardProbabilityData.Of(promise).ToLookup(IsCertain);
        var amounts = rows[false].ToList();
        var certain = rows[true].ToList();
        // Three amounts in the default 824 get about 275 each; Max keeps an empty list from
        // dividing by zero.
        var step = Place.Width / Math.Max(1, amounts.Count);
        foreach (var (i, amount) in amounts.Index())
        {
            var cell = Add(UIRewardInfo.Amount(amount, Place.Box(i * step, 0, step, Upper)));
            if (i > 0) cell.Add(Rule(Place.Box(0, 40, 2, 150)));
        }
        // 318 high with certain cards, 234 without.
        Place = Place with { Height = certain.Count > 0 ? Upper + Lower : Upper + 8 };
        if (certain.Count == 0) return;
        Add(Rule(Place.TopWide(-Upper, 2, 32)));
        line = Add(new Row("Guaranteed") { IsSentence = true, Gap = 16, Place = Place.Bottom(0, Lower / 2, 0, 60) });
        line.Add(new Label("Heading", "_At least")
        {
            Style = Letter.Value,
            Color = Palette.Muted,
            SnugTo = 200,
            Place = Place.At(0, 0, 0, 60),
        });
        foreach (var cards in certain) line.Add(UIRewardInfo.Certain(cards));
    }

    // In some languages the words are longer than the line.
    protected override void OnArrange()
    {
        if (line is { Alive: true }) line.Zoom = Math.Min(1, (Width - 40) / Math.Max(1, line.Width));
    }

    static bool IsCertain(RewardProbabilityData row) => row.ProbabilityType is RewardProbabilityType.RARE or RewardProbabilityType.EPIC;

    static Box Rule(Place place) => new("Rule") { Fill = Palette.WellLine.Fade(0.4f), Place = place };
}
