namespace Strivane.Carrom;

/// <summary>Goes for the queen with what works best; at the end of a match in any case.</summary>
public sealed class AIMoveQueen(IAIMove straight, IAIMove cut, IAIMove nonPockatable) : IAIMove
{
    public StrikerShotData? GetShotData(AIData aiData, Coin? queen = null, bool isEndGame = false) =>
        straight.GetShotData(aiData, queen, isEndGame)
        ?? cut.GetShotData(aiData, queen, isEndGame)
        ?? (isEndGame ? nonPockatable.GetShotData(aiData, queen, isEndGame) : null);
}
