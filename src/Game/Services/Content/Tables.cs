using System.Collections.Concurrent;

namespace Strivane.Game;

/// <summary>Built-in tables that nobody changes. All games of a process share what was read.</summary>
static class Tables
{
    static readonly ConcurrentDictionary<string, Lazy<object>> read = new();

    /// <summary>The record in assets/PATH.json.</summary>
    public static T Get<T>(string path) where T : class, new() => Get<T>(path, App.Current.Assets);

    /// <summary>Any thread may ask; who comes while another reads it waits for him.</summary>
    public static T Get<T>(string path, Assets assets) where T : class, new()
    {
        var table = read.GetOrAdd(
            $"{assets.Folder}/{path}",
            static (_, from) => new(() => Json.Read<T>(from.assets.Text($"{from.path}.json"))),
            (assets, path));
        return (T)table.Value;
    }
}
