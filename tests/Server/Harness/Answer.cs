using System.Text.Json;
using System.Text.Json.Nodes;

namespace Strivane.Server.Tests;

/// <summary>An answer, an acknowledgement or a push, in whichever envelope: <c>(int)answer["coins"]</c>.</summary>
public sealed record Answer(string Text, Response? Response = null)
{
    public JsonNode Whole => field ??= JsonNode.Parse(Text)!;
    public JsonNode Data => Whole["d"] ?? Whole["data"] ?? Whole;

    /// <summary>Of a call its HTTP status, else the envelope's; 200 where that has none.</summary>
    public int Status
    {
        get
        {
            if (Response != null) return Response.Status;
            var told = Whole["status"] ?? Whole["s"];
            return told?.GetValueKind() == JsonValueKind.Number ? (int)told : 200;
        }
    }

    public string Message => (string?)(Whole["m"] ?? Whole["message"]) ?? "";

    /// <summary>A field of the data; the test fails, and shows the answer, if there is none.</summary>
    public JsonNode this[string name] => Data[name] ?? throw new KeyNotFoundException($"There is no {name} in {Text}");

    public override string ToString() => Text;
}
