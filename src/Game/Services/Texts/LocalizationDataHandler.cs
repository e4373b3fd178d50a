using Newtonsoft.Json;

namespace Strivane.Game;

/// <summary>Holds the terms of the loaded language.</summary>
public sealed class LocalizationDataHandler() : Node("LocalizationDataHandler")
{
    public static LocalizationDataHandler Instance => App.Current.Get<LocalizationDataHandler>();

    public Dictionary<string, string> languageDictionary { get; } = [];

    protected override void OnWake() => LoadLocalizedData((int)LanguageType.EN);

    /// <summary>Reads a language's table. Without a readable one the present terms stay.</summary>
    public void LoadLocalizedData(int langIndex)
    {
        var name = $"LocalizationData_{GetFileName(langIndex)}";
        if (SVResourceHandler.Instance.GetTextAsset(name) is not { } table) return;
        try { ParseData(table); }
        catch (JsonException fault) { App.Log.Error($"{name} can't be read: {fault.Message}"); }
    }

    public static string GetFileName(int langCode) => Enum.GetName((LanguageType)langCode) ?? "Default";

    public bool GetData(string key) => languageDictionary.ContainsKey(key);

    void ParseData(string table)
    {
        var terms = Json.Read<LocalizationDatumJsonClass>(table).localisationData;
        languageDictionary.Clear();
        foreach (var term in terms) languageDictionary.TryAdd(term.Key, term.Value.Replace("\\n", "\n"));
    }
}
