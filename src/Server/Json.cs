using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Strivane.Server;

/// <summary>The server's two ways with JSON; <see cref="Records"/> are its own.</summary>
static class Json
{
    /// <summary>What clients send: nothing that a record needs may be missing or null, and numbers are finite.</summary>
    public static readonly JsonSerializerOptions Received = new()
    {
        TypeInfoResolver = ReceivedKinds.Default,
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
