using System.Text.Json;

namespace Strivane.Carrom;

/// <summary>The starting formations.</summary>
public static class Formations
{
    /// <summary>Nine white and nine black pucks round the queen.</summary>
    public static IReadOnlyList<GameResourcesData> NinePuck { get; } = Read(BuiltIn("JsonFile_OfflineMode_CoinPosition"));

    /// <summary>Six white and six black pucks round the queen.</summary>
    public static IReadOnlyList<GameResourcesData> SixPuck { get; } = Read(BuiltIn("JsonFile_OfflineMode_CoinPosition_6puck"));

    /// <summary>The pockets' centres, round the board.</summary>
    public static IReadOnlyList<Vec2> Pockets { get; } = ReadPockets(BuiltIn("PocketFormation"));

    /// <summary>Reads the pieces ("gameData") of a layout text; its other keys are of no effect.</summary>
    public static IReadOnlyList<GameResourcesData> Read(string json) => JsonSerializer.Deserialize<DataMain>(json)?.gameData ?? [];

    /// <summary>Reads the places of the pockets (tag 5) of a formation text.</summary>
    public static IReadOnlyList<Vec2> ReadPockets(string json) =>
        [.. from piece in JsonSerializer.Deserialize<Formation>(json)?.coins ?? []
            where piece.tag == (int)CarromItemTag.Pocket
            select new Vec2(piece.pos.x, piece.pos.z)];

    static string BuiltIn(string name)
    {
        using var text = new StreamReader(typeof(Formations).Assembly.GetManifestResourceStream(name + ".json")!);
        return text.ReadToEnd();
    }

    sealed record DataMain(List<GameResourcesData>? gameData);

    sealed record Formation(List<CoinPosInfo>? coins);

    sealed record CoinPosInfo(int tag, Position pos);

    readonly record struct Position(float x, float y, float z);
}
