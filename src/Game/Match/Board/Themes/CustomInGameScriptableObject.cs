/*
 * Finds board and background entries by exact id; the first match counts, and null leaves the
 * fallback to the caller, as LobbyLook does.
 */
namespace Strivane.Game;

/// <summary>The boards and backgrounds by their ids.</summary>
public sealed class CustomInGameScriptableObject
{
    public List<BoardPrefabData> boardPrefabDatas = [];
    public List<BgColor> bgInGameColorDatas = [];

    public BoardPrefabData? GetBoardDataBasedOnId(string id) => boardPrefabDatas.Find(board => board.id == id);
    public BgColor? GetColorDataBasedOnId(string id) => bgInGameColorDatas.Find(background => background.id == id);
}
