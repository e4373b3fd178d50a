using System.Text.Json;

namespace Strivane.Carrom;

/// <summary>The starting formations.</summary>
public static class Formations
{
    /// <summary>Nine white and nine black pucks round the queen.</summary>
    public static IReadOnlyList<GameResourcesData> NinePuck { get; } = [.. Pieces("JsonFile_OfflineMode_CoinPosition")];

    /// <summary>Six white and six black pucks round the queen.</summary>
    public static IReadOnlyList<GameResourcesData> SixPuck { get; } = [.. Pieces("JsonFile_OfflineMode_CoinPosition_6puck")];

    /// <summary>The pockets' centres, round the board.</summary>
    public static IReadOnlyList<Vec2> Pockets { get; } = [.. Places("PocketFormation", CarromItemTag.Pocket)];

    // Read key by key: a serializer takes longer to learn these few records than the rest of a board takes to be built.
    static IEnumerable<GameResourcesData> Pieces(string table)
    {
        using var text = Open(table);
        foreach (var piece in text.RootElement.GetProperty("gameData").EnumerateArray())
            yield return new()
            {
                type = piece.GetProperty("type").GetString()!,
                id = piece.GetProperty("id").GetInt32(),
                x = piece.GetProperty("x").GetSingle(),
                z = piece.GetProperty("z").GetSingle(),
                isActive = piece.GetProperty("isActive").GetInt32(),
            };
    }

    static IEnumerable<Vec2> Places(string table, CarromItemTag tag)
    {
        using var text = Open(table);
        foreach (var piece in text.RootElement.GetProperty("coins").EnumerateArray())
        {
            if (piece.GetProperty("tag").GetInt32() != (int)tag) continue;
            var place = piece.GetProperty("pos");
            yield return new(place.GetProperty("x").GetSingle(), place.GetProperty("z").GetSingle());
        }
    }

    static JsonDocument Open(string table) => JsonDocument.Parse(typeof(Formations).Assembly.GetManifestResourceStream(table + ".json")!);
}
