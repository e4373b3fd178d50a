namespace Strivane.Game;

/// <summary>
/// How a match is won, in three lines. Shown at the end of the tutorial, and if there is room beside the board of the first match:
/// there a fourth explains the hearts.
/// </summary>
public sealed class RulesInBrief : Column, IFolds
{
    static readonly (string Picture, string Words)[] rules =
    [
        ("puck-white", "_Pocket all pucks of your colour to win. Each one earns another shot."),
        ("puck-queen", "_Take the red queen before your last puck, and one of yours right after her."),
        ("striker-marigold", "_Keep the striker out of the pockets: that costs you a puck."),
    ];

    public RulesInBrief(bool isNarrow) : base("Rules")
    {
        Gap = isNarrow ? 16 : 24;
        Place = Place.TopWide(0, 0);
        var puck = isNarrow ? 56 : 96;
        var style = isNarrow ? Letter.Reason : Letter.Tip;
        var ink = isNarrow ? Palette.Muted : Palette.Ivory;
        foreach (var (picture, words) in rules) AddRule(new PuckPicture(picture), words);
        const string hearts = "_When your time runs out, the turn passes and a heart goes out.";
        if (isNarrow) AddRule(new Image("Heart") { Picture = "heart-full" }, hearts);

        void AddRule(Node picture, string words)
        {
            var row = Add(new Well("Rule", 0.62f) { IsPassage = true, Place = Place.TopWide(0, 160) });
            row.Add(picture).Place = Place.Left(0.85f * puck, 0, puck, puck);
            row.Add(new Label("Text", words) { Style = style.Wrapped, Color = ink, Place = Place.Fill(1.65f * puck, 8, 20, 8) });
        }
    }

    public void Fold(bool isWide) => Active = isWide;
}
