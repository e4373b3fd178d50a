namespace Strivane.Game;

/// <summary>A language table as its file holds it.</summary>
public sealed class LocalizationDatumJsonClass
{
    public LocalizationDatum[] localisationData = [];
}

/// <summary>One term of a language table.</summary>
public sealed class LocalizationDatum
{
    public string Key = "";
    public string Value = "";
}
