namespace Strivane.Game.Modes.Legacy;

/// <summary>The displays of pocketed pucks in an older scene, by seat.</summary>
public sealed class CoinDisplayHandler(params CoinDisplay[] displays) : Node("CoinDisplayHandler")
{
    public IReadOnlyList<CoinDisplay> coinDisplay => displays;

    /// <param name="id">The seat.</param>
    /// <param name="coinsArray">Black, white, queen.</param>
    /// <param name="totalWinCoin">The points that win; online the table has named its own.</param>
    public void UpdateCoinCount(int id, int[] coinsArray, int totalWinCoin)
    {
        if (GameUtility.currentSceneState != SceneState.OMP) displays[id].Points?.WinPoints = totalWinCoin;
        displays[id].SetCoinsCount(new(coinsArray[1], coinsArray[0], coinsArray[2]));
    }

    /// <param name="id">The seat.</param>
    /// <param name="coin">1 black, 2 white, 3 the queen.</param>
    public void ShowCoinZoomAnimation(int id, int coin)
    {
        CarromItemTag[] kinds = [CarromItemTag.B, CarromItemTag.W, CarromItemTag.Q];
        if (coin is < 1 or > 3) return;
        var kind = kinds[coin - 1];
        if (displays[id].GetImage(kind) != null) displays[id].ShowCoinZoomAnimation(kind);
    }

    /// <summary>Online: shows both players' points as the last turn record has them.</summary>
    public void FreeStylePtsCalculation()
    {
        if (MySocketManager.Instance.gameSyncCallback.data is not { gameData.Count: > 0 } record) return;
        foreach (var player in record.players)
        {
            var seat = player.userId == GameProperties.StrOnlinePlayerId ? 0 : 1;
            var points = 10 * record.PucksOf(player).Score;
            displays[seat].Points?.Show(points);
        }
    }

    protected override void OnStart()
    {
        if (GameUtility.currentSceneState == SceneState.OMP) After(1, FreeStylePtsCalculation);
    }
}
