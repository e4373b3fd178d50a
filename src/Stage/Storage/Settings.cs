using System.Globalization;
using System.Numerics;

namespace Strivane.Stage;

/// <summary>What the game remembers between runs. A value set has reached its file when the call returns.</summary>
public sealed class Settings : IDisposable
{
    readonly Log log;
    readonly Task<SettingsFile?> opening;
    readonly Lazy<Dictionary<string, string>> values;
    readonly string? folder;
    bool failed;

    /// <summary>Settings in memory only, which end with the program.</summary>
    public Settings(Log? log = null)
    {
        this.log = log ?? new Log();
        opening = Task.FromResult<SettingsFile?>(null);
        values = new([]);
    }

    /// <summary>Settings in <paramref name="folder"/>, read on a worker: only the first use waits for it.
    /// The values of <paramref name="secretKeys"/> are encrypted there.</summary>
    public Settings(string folder, IEnumerable<string> secretKeys, Log log)
    {
        this.log = log;
        this.folder = folder;
        opening = Task.Run(() => SettingsFile.Open(folder, secretKeys.ToHashSet(), log));
        values = new(() => opening.Result?.Values ?? []);
    }

    /// <summary>Called when a value doesn't reach its file, the first time only.</summary>
    internal Action? NotKept { get; set; }

    public int GetInt(string key, int orElse = 0) => GetNumber(key, orElse);
    public long GetLong(string key, long orElse = 0) => GetNumber(key, orElse);
    public float GetFloat(string key, float orElse = 0) => GetNumber(key, orElse);
    public string GetString(string key, string orElse = "") => values.Value.GetValueOrDefault(key, orElse);
    public bool Has(string key) => values.Value.ContainsKey(key);

    public void Set(string key, long value) => Set(key, value.ToString(CultureInfo.InvariantCulture));
    public void Set(string key, float value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public void Set(string key, string value)
    {
        if (values.Value.TryGetValue(key, out var old) && old == value) return;
        values.Value[key] = value;
        Keep(file => file.Write(key, value));
    }

    public void Delete(string key)
    {
        if (values.Value.Remove(key)) Keep(file => file.Delete(key));
    }

    public void DeleteAll()
    {
        values.Value.Clear();
        Keep(file => file.DeleteAll());
    }

    public void Dispose() => opening.Result?.Dispose();

    T GetNumber<T>(string key, T orElse) where T : INumber<T>
    {
        if (!values.Value.TryGetValue(key, out var text)) return orElse;
        if (T.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)) return number;

        // A whole number asked for where a fraction stands, unless it's out of range.
        if (double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var real)
            && Math.Abs(double.CreateSaturating(T.CreateSaturating(real)) - real) < 1)
        {
            return T.CreateSaturating(real);
        }

        log.Warn($"Setting {key} is no {typeof(T).Name}: taken as absent");
        return orElse;
    }

    void Keep(Action<SettingsFile> write)
    {
        try
        {
            if (opening.Result is { } file) write(file);
            else if (folder != null) Fail();
        }
        catch (SqlException e)
        {
            if (!failed) log.Warn(SettingsFile.NothingIsSaved(folder!, e));
            Fail();
        }
    }

    void Fail()
    {
        if (!failed) NotKept?.Invoke();
        failed = true;
    }
}
