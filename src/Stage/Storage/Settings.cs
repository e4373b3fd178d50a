using System.Globalization;
using System.Numerics;

namespace Strivane.Stage;

/// <summary>What the game remembers between runs. A value set has reached its file when the call returns.</summary>
public sealed class Settings : IDisposable
{
    const string OwnerKey = "Owner";

    readonly Log log;
    readonly Task<(SettingsFile? File, Dictionary<string, string> Values)> opening;
    readonly Lazy<Dictionary<string, string>> values;
    readonly string? folder;
    bool failed;

    /// <summary>Settings in memory only, which end with the program.</summary>
    public Settings(Log? log = null)
    {
        this.log = log ?? new Log();
        opening = Task.FromResult<(SettingsFile?, Dictionary<string, string>)>((null, []));
        values = new(() => opening.Result.Values);
    }

    /// <summary>Settings in <paramref name="folder"/>, read on a worker: only the first use waits for it.
    /// The values of <paramref name="secretKeys"/> are encrypted there, and those of <paramref name="spareKeys"/> outlive all others.
    /// </summary>
    public Settings(string folder, IEnumerable<string> secretKeys, Log log, IReadOnlyList<string>? spareKeys = null)
    {
        this.log = log;
        this.folder = folder;
        opening = Task.Run(() => SettingsFile.Open(folder, secretKeys.ToHashSet(), spareKeys ?? [], log));
        values = new(() => opening.Result.Values);
    }

    /// <summary>
    /// What another folder holds under its spare keys, and perhaps more. Its files are only read, also if they are damaged or in use.
    /// </summary>
    public static IReadOnlyDictionary<string, string> Look(string folder, IReadOnlyList<string> spareKeys) =>
        SettingsFile.Look(folder, spareKeys);

    /// <summary>The keys under which each owner has a value of his own.</summary>
    public IReadOnlySet<string> OwnKeys { get; set; } = new HashSet<string>();

    /// <summary>
    /// Whose values stand under the <see cref="OwnKeys"/> now; empty for nobody. Those of the others stay in the file.
    /// What was kept for nobody goes to the next owner, except where he has a value already.
    /// </summary>
    public string Owner
    {
        get => values.Value.GetValueOrDefault(OwnerKey, "");
        set
        {
            var isHandover = Owner == "" && value != "";
            (string Key, string Text)[] left = isHandover ? [.. OwnKeys.Where(Has).Select(key => (key, GetString(key)))] : [];
            foreach (var (key, _) in left) Delete(key);
            Set(OwnerKey, value);
            foreach (var (key, text) in left)
                if (!Has(key)) Set(key, text);
        }
    }

    /// <summary>Called when a value doesn't reach its file, the first time only.</summary>
    internal Action? NotKept { get; set; }

    public int GetInt(string key, int orElse = 0) => GetNumber(key, orElse);
    public long GetLong(string key, long orElse = 0) => GetNumber(key, orElse);
    public float GetFloat(string key, float orElse = 0) => GetNumber(key, orElse);
    public string GetString(string key, string orElse = "") => values.Value.GetValueOrDefault(NameOf(key), orElse);
    public bool Has(string key) => values.Value.ContainsKey(NameOf(key));

    public void Set(string key, long value) => Set(key, value.ToString(CultureInfo.InvariantCulture));
    public void Set(string key, float value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public void Set(string key, string value)
    {
        var name = NameOf(key);
        if (values.Value.TryGetValue(name, out var old) && old == value) return;
        values.Value[name] = value;
        Keep(file => file.Write(name, value));
    }

    public void Delete(string key)
    {
        var name = NameOf(key);
        if (values.Value.Remove(name)) Keep(file => file.Delete(name));
    }

    public void DeleteAll()
    {
        values.Value.Clear();
        Keep(file => file.DeleteAll());
    }

    /// <summary>What is set and deleted meanwhile reaches the file as a whole, or not at all. No secret may be deleted.</summary>
    public void AtOnce(Action change)
    {
        Keep(static file => file.Begin());
        try { change(); }
        finally { Keep(static file => file.End()); }
    }

    public void Dispose() => opening.Result.File?.Dispose();

    string NameOf(string key) => OwnKeys.Contains(key) && Owner is { Length: > 0 } owner ? $"{key}_{owner}" : key;

    T GetNumber<T>(string key, T orElse) where T : INumber<T>
    {
        if (!values.Value.TryGetValue(NameOf(key), out var text)) return orElse;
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
            if (opening.Result.File is { } file) write(file);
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
