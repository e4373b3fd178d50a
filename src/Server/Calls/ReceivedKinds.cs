using System.Text.Json;
using System.Text.Json.Serialization;

namespace Strivane.Server;

/// <summary>
/// All that <see cref="Form"/> reads as a record or a list. The compiler writes the code for it: a game that is compiled ahead of time
/// can't make any.
/// </summary>
[JsonSourceGenerationOptions(GenerationMode = JsonSourceGenerationMode.Metadata, IncludeFields = true)]
[JsonSerializable(typeof(JsonElement))]
[JsonSerializable(typeof(float[]))]
[JsonSerializable(typeof(int[]))]
[JsonSerializable(typeof(string[]))]
[JsonSerializable(typeof(GameResourcesData[]))]
[JsonSerializable(typeof(List<Providers.Asked>))]
[JsonSerializable(typeof(Matches.ReportedPuck[]))]
[JsonSerializable(typeof(Matches.ReportedShot))]
[JsonSerializable(typeof(SandboxPucks))]
[JsonSerializable(typeof(TeamRooms.Seated[]))]
[JsonSerializable(typeof(TrickShots.Ratings))]
sealed partial class ReceivedKinds : JsonSerializerContext;
