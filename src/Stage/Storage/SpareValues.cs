using System.Security.Cryptography;

namespace Strivane.Stage;

/// <summary>
/// The few values without which a player would be a stranger, once more in a small file of their own: the settings may be lost as a
/// whole.
/// </summary>
/// <param name="keys">The first one is always there, if the settings are whole.</param>
sealed class SpareValues(string folder, IReadOnlyList<string> keys, Seal seal)
{
    const string Name = "settings.spare";

    /// <summary>Stands in no value.</summary>
    const char Between = '\0';

    readonly string path = Path.Combine(folder, Name);

    public bool Has(string key) => keys.Contains(key);

    /// <summary>The values that the settings have lost.</summary>
    public Dictionary<string, string> LostBy(Dictionary<string, string> settings)
    {
        if (keys.Count == 0 || settings.ContainsKey(keys[0]) || !File.Exists(path)) return [];
        try
        {
            var texts = seal.Open(Name, SharedFile.Read(path)).Split(Between);
            var pairs = texts.Chunk(2).Where(pair => pair.Length == 2 && !settings.ContainsKey(pair[0]));
            return pairs.ToDictionary(static pair => pair[0], static pair => pair[1]);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or CryptographicException) { return []; }
    }

    /// <summary>An older version made no such file.</summary>
    public void Complete(Dictionary<string, string> settings)
    {
        if (keys.Any(settings.ContainsKey) && !File.Exists(path)) Keep(settings);
    }

    public void Keep(Dictionary<string, string> settings)
    {
        if (keys.Count == 0) return;
        var texts = keys.Where(settings.ContainsKey).SelectMany(key => (string[])[key, settings[key]]);
        try
        {
            File.WriteAllBytes(path + ".new", seal.Close(Name, string.Join(Between, texts)));
            File.Move(path + ".new", path, overwrite: true);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException) { } // the settings tell that nothing is saved
    }
}
