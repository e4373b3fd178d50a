using System.Globalization;

namespace Strivane.Stage;

/// <summary>Small values by key, written through at once.</summary>
public sealed class Settings : IDisposable
{
    readonly Dictionary<string, string> values = [];

    public string GetString(string key, string orElse = "") => values.GetValueOrDefault(key, orElse);
    public int GetInt(string key, int orElse = 0) => int.TryParse(GetString(key), CultureInfo.InvariantCulture, out var value) ? value : orElse;
    public long GetLong(string key, long orElse = 0) => long.TryParse(GetString(key), CultureInfo.InvariantCulture, out var value) ? value : orElse;
    public float GetFloat(string key, float orElse = 0) => float.TryParse(GetString(key), CultureInfo.InvariantCulture, out var value) ? value : orElse;

    public void Set(string key, string value) => values[key] = value;
    public void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));
    public void Set(string key, long value) => Set(key, value.ToString(CultureInfo.InvariantCulture));
    public void Set(string key, float value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public bool Has(string key) => values.ContainsKey(key);
    public void Delete(string key) => values.Remove(key);
    public void DeleteAll() => values.Clear();
    public void Dispose() { }
}
