using System.Text.Json;
using System.Text.Json.Serialization;

namespace Strivane.Carrom.Legacy;

/// <summary>The physics table of the older match. Every reader has a copy of its own, and all play by the first record.</summary>
public sealed partial class ChallengeLevelPhysics
{
    public const string AssetName = "JsonFile_Challenge_physicsData";

    public List<PhysicsContainer> physicsContainer = [];

    public static ChallengeLevelPhysics Parse(string text) =>
        JsonSerializer.Deserialize(text, Reader.Default.ChallengeLevelPhysics) ?? new();

    /// <summary>The table as it is built in, for those who have no assets to ask.</summary>
    public static ChallengeLevelPhysics BuiltIn()
    {
        using var text = new StreamReader(typeof(ChallengeLevelPhysics).Assembly.GetManifestResourceStream(AssetName + ".json")!);
        return Parse(text.ReadToEnd());
    }

    [JsonSourceGenerationOptions(IncludeFields = true)]
    [JsonSerializable(typeof(ChallengeLevelPhysics))]
    sealed partial class Reader : JsonSerializerContext;
}
