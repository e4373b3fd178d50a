using System.Text.RegularExpressions;

namespace Strivane.Game;

/// <summary>The words of the game in the language that is spoken now.</summary>
public sealed partial class LocalizationManager() : Node("LocalizationManager")
{
    const float Leeway = 0.8f;

    public static LocalizationManager Instance => App.Current.Get<LocalizationManager>();

    public LanguageType currentLanguage { get; private set; }

    /// <summary>Another language is spoken. Labels follow by themselves; who composes texts is told, one in a frame.</summary>
    public Signal onLanguageChange { get; } = new();

    protected override void OnWake() => Speak();

    /// <summary>
    /// The text of a key, its {0}, {1} … filled in, in the form that suits the last of them.
    /// An unknown key gives an empty text and a line in the log.
    /// </summary>
    public string GetTerm(string key, params string[] values)
    {
        if (!LocalizationDataHandler.Instance.languageDictionary.TryGetValue(key, out var text))
        {
            App.Log.Warn($"Localization Key not found {key}");
            return "";
        }
        if (values.Length == 0) return text;
        if (FormFor(values[^1]) is { } form) text = LocalizationDataHandler.Instance.languageDictionary.GetValueOrDefault(key + form, text);
        return Placeholder().Replace(text, hole =>
            values.ElementAtOrDefault(hole.Value[1] - '0') is { } value ? Phrase.Apart(value) : hole.Value);
    }

    public void SetLanguage(LanguageType language)
    {
        LocalizationDataHandler.Instance.LoadLocalizedData((int)language);
        currentLanguage = language;
        App.Leeway = language == LanguageType.EN ? 1 : Leeway;
        App.ReadsLeftwards = language == LanguageType.AR;
        Speak();
        if (onLanguageChange.Count > 0) Run(TellListeners());
    }

    IEnumerable<Wait> TellListeners()
    {
        App.Log.Info($"onLanguageChange.GetInvocationList : {onLanguageChange.Count}");
        foreach (var listener in onLanguageChange.Handlers)
        {
            try { listener(); }
            catch (Exception fault) { App.Log.Error($"Exception Caught : {fault.Message}"); }
            yield return Wait.Frame;
        }
    }

    /// <summary>What ends the key of a term's special form for this count. Only Arabic has more than a singular.</summary>
    string? FormFor(string value) => !long.TryParse(value, out var count) ? null : (count, count % 100) switch
    {
        (1, _) => "#one",
        _ when currentLanguage != LanguageType.AR => null,
        (2, _) => "#two",
        (_, >= 3 and <= 10) => "#few",
        (_, >= 11) => "#many",
        _ => null,
    };

    void Speak() => App.Words = LocalizationDataHandler.Instance.languageDictionary.GetValueOrDefault;

    [GeneratedRegex(@"\{[0-9]\}")]
    private static partial Regex Placeholder();
}
