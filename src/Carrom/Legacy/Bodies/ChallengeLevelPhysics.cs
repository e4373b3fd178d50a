using System.Text.Json;

namespace Strivane.Carrom.Legacy;

/// <summary>The physics table of the older match. Every reader has a copy of its own, and all play by the first record.</summary>
public sealed class ChallengeLevelPhysics
{
    public const string AssetName = "JsonFile_Challenge_physicsData";

    static readonly JsonSerializerOptions byFields = new() { IncludeFields = true };

    public List<PhysicsContainer> physicsContainer = [];

    public static ChallengeLevelPhysics Parse(string text) => JsonSerializer.Deserialize<ChallengeLevelPhysics>(text, byFields) ?? new();

    /// <summary>The table as it is built in, for those who have no assets to ask.</summary>
    public static ChallengeLevelPhysics BuiltIn()
    {
        using var text = new StreamReader(typeof(ChallengeLevelPhysics).Assembly.GetManifestResourceStream(AssetName + ".json")!);
        return Parse(text.ReadToEnd());
    }
}
