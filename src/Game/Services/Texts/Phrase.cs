namespace Strivane.Game;

/// <summary>The player's language, for a text that no label can look up whole.</summary>
public static class Phrase
{
    /// <summary>A term with its {0}, {1} … filled in.</summary>
    public static string Of(string key, params object[] values) =>
        LocalizationManager.Instance.GetTerm(key, [.. values.Select(static value => $"{value}")]);

    /// <summary>A text that is its own key, such as a toast or an item's name; one that no table knows stays as it is.</summary>
    public static string Say(string text) => App.Current.Words?.Invoke(text) ?? text;
}
