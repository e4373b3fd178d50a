using System.Collections.Concurrent;
using System.Reflection;

namespace Strivane.Game.Tests;

/// <summary>
/// Counts what one game or server holds, by following every reference.
/// Unlike the heap, that isn't moved by what runs beside it.
/// </summary>
sealed class Census
{
    public const char Dagger = '†';
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<Type, FieldInfo[]> fieldsOf = [];

    public Census(App app) : this(app, stranger: typeof(Server.GameServer).Assembly) { }
    public Census(Server.GameServer server) : this(server, stranger: typeof(App).Assembly) { }

    Census(object root, Assembly stranger)
    {
        var met = new HashSet<object>(ReferenceEqualityComparer.Instance) { root };
        var waiting = new Queue<(object Thing, string Holder)>([(root, "")]);
        while (waiting.TryDequeue(out var next))
        {
            Count(next.Thing, next.Holder);
            foreach (var (field, held) in HeldBy(next.Thing))
                if (held != null && !IsOutside(held.GetType(), stranger) && met.Add(held))
                    waiting.Enqueue((held, HolderOf(held, next.Thing, field, next.Holder)));
        }
    }

    public int Nodes { get; private set; }

    /// <summary>Nodes that were destroyed, and that something still holds.</summary>
    public int Ghosts { get; private set; }
    public int Handlers { get; private set; }

    /// <summary>The number of objects under each field of ours; a dagger marks those that hang on a destroyed node.</summary>
    public Dictionary<string, int> Objects { get; } = [];

    void Count(object thing, string holder)
    {
        if (thing is ValueType) return;
        Objects[holder] = Objects.GetValueOrDefault(holder) + 1;
        if (thing is Node { Alive: true }) Nodes++;
        else if (thing is Node) Ghosts++;
        else if (thing.GetType().BaseType is { IsGenericType: true } signal && signal.GetGenericTypeDefinition() == typeof(SignalOf<>))
            Handlers += (int)signal.GetProperty(nameof(Signal.Count))!.GetValue(thing)!;
    }

    /// <summary>A living node goes by where it stands, all else by the last of our fields on the way to it.</summary>
    static string HolderOf(object held, object by, FieldInfo? field, string above)
    {
        if (held is Node { Alive: true } node) return string.Join('/', node.Path.Split('/').Take(2));
        if (above.StartsWith(Dagger)) return above;
        if (by is Node { Alive: false }) return Dagger + above;
        var type = by.GetType();
        var isOurs = type.Namespace?.StartsWith("Strivane") == true && !type.IsNested;
        return isOurs && field is { Name: not "entries" } ? $"{type.Name}.{field.Name}" : above;
    }

    /// <summary>The harness, the other end of the line, what the whole process shares, and the runtime's own.</summary>
    static bool IsOutside(Type type, Assembly stranger) =>
        type.Assembly == typeof(Census).Assembly || type.Assembly == stranger
        || type == typeof(Log) || type == typeof(Picture) || type == typeof(Shadow) || type.IsPointer
        || type.IsAssignableTo(typeof(MemberInfo))
        || type.Namespace is { } room && (room.StartsWith("System.Reflection") || room.StartsWith("System.Threading"));

    static IEnumerable<(FieldInfo?, object?)> HeldBy(object thing) => thing switch
    {
        string => [],
        Delegate call => call.GetInvocationList().Select(one => ((FieldInfo?)null, one.Target)),
        Array array when !HoldsReferences(array.GetType().GetElementType()!) => [],
        Array array => array.Cast<object?>().Select(item => ((FieldInfo?)null, item)),
        _ => FieldsOf(thing.GetType()).Select(field => ((FieldInfo?)field, field.GetValue(thing))),
    };

    static bool HoldsReferences(Type type) =>
        !type.IsPrimitive && !type.IsPointer && !type.IsFunctionPointer && (!type.IsValueType || FieldsOf(type).Length > 0);

    static FieldInfo[] FieldsOf(Type type) => fieldsOf.GetOrAdd(type, static type =>
        [.. type.GetFields(Own).Where(field => HoldsReferences(field.FieldType)), .. type.BaseType is { } above ? FieldsOf(above) : []]);
}
