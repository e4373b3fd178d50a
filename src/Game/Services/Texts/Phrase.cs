using Material.Icons;

namespace Strivane.Game;

/// <summary>The player's language, for a text that no label can look up whole.</summary>
public static class Phrase
{
    // Letters that aren't seen and only have a direction.
    const char Leftwards = '\u200f', Rightwards = '\u200e';

    /// <summary>The arrow that points the way in which a passage is read.</summary>
    public static MaterialIconKind Onwards => App.Current.ReadsLeftwards ? MaterialIconKind.ChevronLeft : MaterialIconKind.ChevronRight;

    /// <summary>A term with its {0}, {1} … filled in.</summary>
    public static string Of(string key, params object[] values) =>
        LocalizationManager.Instance.GetTerm(key, [.. values.Select(static value => $"{value}")]);

    /// <summary>A text that is its own key, such as a toast or an item's name; one that no table knows stays as it is.</summary>
    public static string Say(string text) => App.Current.Words?.Invoke(text) ?? text;

    /// <summary>
    /// A name or a number for a sentence: it keeps its own order, and neither turns the sentence nor joins its neighbour.
    /// </summary>
    public static string Apart(string value)
    {
        var isFromRight = value.AsSpan().ContainsAnyInRange('\u0590', '\u08ff');
        if (!App.Current.ReadsLeftwards) return isFromRight ? $"{Rightwards}{value}{Rightwards}" : value;
        if (isFromRight || !value.Any(char.IsLetter)) return $"{Leftwards}{value}{Leftwards}";
        return $"{Leftwards}{Rightwards}{value}{Rightwards}{Leftwards}";
    }
}
