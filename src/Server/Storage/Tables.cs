using System.Collections.Concurrent;
using System.Text.Json;

namespace Strivane.Server;

/// <summary>
/// The JSON files of assets/server and assets/tables, by their names. All servers of a process share them: never change one.
/// </summary>
public static class Tables
{
    static readonly ConcurrentDictionary<(string, string, Type), object> known = [];

    /// <summary>A table, or the section of it at a path such as "match.xp", as it stands; an answer may hold it.</summary>
    public static JsonElement Read(string name, string section = "") => Read<JsonElement>(name, section);

    public static T Read<T>(string name, string section = "") => (T)known.GetOrAdd((name, section, typeof(T)), Load);

    static object Load((string Name, string Section, Type Type) table)
    {
        using var file = typeof(Tables).Assembly.GetManifestResourceStream(table.Name)
            ?? throw new FileNotFoundException($"There is no table {table.Name}");
        using var whole = JsonDocument.Parse(file);
        var steps = table.Section.Split('.', StringSplitOptions.RemoveEmptyEntries);
        var section = steps.Aggregate(whole.RootElement, (outer, name) => outer.GetProperty(name));
        return Records.Read(section, table.Type)!;
    }
}
