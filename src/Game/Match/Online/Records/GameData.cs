/*
 * Copies pucks into new records, each with an empty listPos, so that changing a copy's own fields
 * leaves the source piece alone.
 */
namespace Strivane.Game;

/// <summary>One puck in a record of the server.</summary>
public sealed class GameData : GameResourcesData
{
    public CarromItemTag typeTag => tag;

    public static List<GameData> Of(IEnumerable<GameResourcesData> pieces) => [.. pieces.Select(From)];

    static GameData From(GameResourcesData piece) =>
        new() { type = piece.type, id = piece.id, x = piece.x, z = piece.z, isActive = piece.isActive, listPos = "" };
}
