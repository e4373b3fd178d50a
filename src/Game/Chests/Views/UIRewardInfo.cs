/*
 * Turns one RewardProbabilityData into a node, taking text, icon and colour from a table keyed by
 * its type. Amount prints the whole range above a caption, while Certain puts only the range's
 * maximum into the text.
 */
using SkiaSharp;

namespace Strivane.Game;

/// <summary>One thing that a chest promises: an amount below its picture, or in a line the cards that are certain.</summary>
static class UIRewardInfo
{
    /// <summary>
    /// A type without an entry here makes both methods throw. The texts with {0} are filled in by
    /// Certain; Amount shows its text as it stands.
    /// </summary>
    static readonly Dictionary<RewardProbabilityType, (string Text, string Icon, SKColor Color)> looks = new()
    {
        [RewardProbabilityType.CARD] = ("_Cards", "cards", Palette.Ivory),
        [RewardProbabilityType.COIN] = ("_Coins", "coin", Palette.Coins),
        [RewardProbabilityType.CASH] = ("_Cash", "cash", Palette.InUseText),
        [RewardProbabilityType.RARE] = ("_{0} rare", "card-rare", Palette.Ivory),
        [RewardProbabilityType.EPIC] = ("_{0} epic", "card-epic", Palette.Ivory),
    };

    public static Node Amount(RewardProbabilityData data, Place place)
    {
        var (text, icon, color) = looks[data.ProbabilityType];
        // Cuts off the leading underscore for the node's name: "_Coins" becomes "Coins".
        var cell = new Node(text[1..]) { Place = place };
        cell.Line("Text", data.range.GetRangeValue(), Letter.Title, color, 152);
        cell.Line("LabelText", text, Letter.Caption, Palette.Muted, 194);
        cell.Add(new Image("Icon") { Picture = icon, Place = Place.Top(0, -72, 104, 104) });
        return cell;
    }

    public static Node Certain(RewardProbabilityData data)
    {
        var (text, icon, color) = looks[data.ProbabilityType];
        // With a maximum of 2, "_{0} rare" is filled with 2.
        return new Figure($"{data.ProbabilityType}", new Image("Icon") { Picture = icon }, 60, Letter.CardTitle, color)
        {
            Text = Phrase.Of(text, data.range.Max),
            Place = Place.At(0, 0, 0, 60),
        };
    }
}
