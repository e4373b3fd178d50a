using System.Collections.Concurrent;

namespace Strivane.Game;

/// <summary>Built-in tables that nobody changes. All games of a process share what was read.</summary>
static class Tables
{
    static readonly ConcurrentDictionary<string, object> read = new();

    /// <summary>The record in assets/PATH.json.</summary>
    public static T Get<T>(string path) where T : class, new()
    {
        var assets = App.Current.Assets;
        return (T)read.GetOrAdd($"{assets.Folder}/{path}", static (_, from) => Json.Read<T>(from.assets.Text($"{from.path}.json")), (assets, path));
    }
}
