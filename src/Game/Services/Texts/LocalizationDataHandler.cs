/*
 * Fills one dictionary with the terms of a language, read from its table, and falls back on the
 * English table for missing keys. English is loaded on waking, so terms are there before a
 * language is chosen.
 */
using Newtonsoft.Json;

namespace Strivane.Game;

/// <summary>Holds the terms of the loaded language.</summary>
public sealed class LocalizationDataHandler() : Node("LocalizationDataHandler")
{
    public static LocalizationDataHandler Instance => App.Current.Get<LocalizationDataHandler>();

    public Dictionary<string, string> languageDictionary { get; } = [];

    protected override void OnWake() => LoadLocalizedData((int)LanguageType.EN);

    /// <summary>Reads a language's table; what it lacks stays English. Without a readable one the present terms stay.</summary>
    public void LoadLocalizedData(int langIndex)
    {
        var terms = Read(langIndex);
        if (terms == null) return;
        // Cleared and refilled, not replaced, because App.Words holds a delegate bound to this
        // very dictionary.
        languageDictionary.Clear();
        ParseData(terms);
        if (langIndex != (int)LanguageType.EN) ParseData(Read((int)LanguageType.EN) ?? []);
    }

    public static string GetFileName(int langCode) => Enum.GetName((LanguageType)langCode) ?? "Default";

    public bool GetData(string key) => languageDictionary.ContainsKey(key);

    LocalizationDatum[]? Read(int langIndex)
    {
        var name = $"LocalizationData_{GetFileName(langIndex)}";
        try { return Tables.Get<LocalizationDatumJsonClass>($"texts/{name}").localisationData; }
        catch (Exception fault) when (fault is JsonException or IOException)
        {
            App.Log.Error($"{name} can't be read: {fault.Message}");
            return null;
        }
    }

    void ParseData(LocalizationDatum[] terms)
    {
        // The first value of a key wins, which is why the chosen language is parsed before
        // English. A backslash followed by n in the table becomes a line break.
        foreach (var term in terms) languageDictionary.TryAdd(term.Key, term.Value.Replace("\\n", "\n"));
    }
}
