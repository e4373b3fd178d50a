using System.Numerics;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Strivane.Server;

/// <summary>The server's three ways with JSON.</summary>
static class Json
{
    /// <summary>Records and tables: names in any case, and what is missing keeps its default.</summary>
    public static readonly JsonSerializerOptions Stored = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        PropertyNameCaseInsensitive = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    /// <summary>What leaves: names are spelt as in the code, and null is left out.</summary>
    public static readonly JsonSerializerOptions Sent = new()
    {
        IncludeFields = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    /// <summary>What clients send: nothing that a record needs may be missing or null, and numbers are finite.</summary>
    public static readonly JsonSerializerOptions Received = new()
    {
        IncludeFields = true,
        PropertyNameCaseInsensitive = true,
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
        Converters = { new Finite<float>(), new Finite<double>() },
    };

    public static byte[] Write(object? value) => Records.Write(value, stored: false);

    sealed class Finite<T> : JsonConverter<T> where T : IFloatingPointIeee754<T>
    {
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            T.TryParse(reader.ValueSpan, null, out var number) && T.IsFinite(number) ? number : throw new JsonException();

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => throw new NotSupportedException();
    }
}
