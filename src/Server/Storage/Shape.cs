using System.Collections.Concurrent;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Strivane.Server;

/// <summary>What JSON holds of a record: its public members and those marked [JsonInclude], but none marked [JsonIgnore].</summary>
sealed class Shape
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    static readonly ConcurrentDictionary<Type, Shape> known = new();

    readonly Dictionary<string, Member> byName = new(StringComparer.OrdinalIgnoreCase);

    Shape(Type type)
    {
        foreach (var property in type.GetProperties(Own))
            if (property.GetMethod is { } getter && Counts(property, getter.IsPublic) && property.GetIndexParameters().Length == 0)
                Add(property, property.PropertyType, property.GetValue, SetterOf(property));
        foreach (var field in type.GetFields(Own))
            if (Counts(field, field.IsPublic))
                Add(field, field.FieldType, field.GetValue, field.IsInitOnly ? null : field.SetValue);
        Constructor = !type.IsValueType && type.GetConstructors() is [var only] ? only : null;
        Parameters = Constructor?.GetParameters() ?? [];
    }

    /// <param name="Set">Null for what is only computed: it is sent, but not stored.</param>
    public sealed record Member(JsonEncodedText Name, Type Type, Func<object, object?> Get, Action<object, object?>? Set);

    public List<Member> Members { get; } = [];

    /// <summary>Null if it is made without arguments. The parameters bear the names of members.</summary>
    public ConstructorInfo? Constructor { get; }
    public ParameterInfo[] Parameters { get; }

    public static Shape Of(Type type) => known.GetOrAdd(type, static type => new(type));

    /// <summary>In any case of letters.</summary>
    public Member? Find(string name) => byName.GetValueOrDefault(name);

    static Action<object, object?>? SetterOf(PropertyInfo property) =>
        property.SetMethod is { } setter && Counts(property, setter.IsPublic) ? property.SetValue : null;

    static bool Counts(MemberInfo member, bool isPublic) =>
        (isPublic || member.IsDefined(typeof(JsonIncludeAttribute), false)) && !member.IsDefined(typeof(JsonIgnoreAttribute), false);

    void Add(MemberInfo info, Type type, Func<object, object?> get, Action<object, object?>? set)
    {
        Members.Add(new(JsonEncodedText.Encode(info.Name), type, get, set));
        byName.TryAdd(info.Name, Members[^1]);
    }
}
