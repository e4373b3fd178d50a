using System.Numerics;

namespace Strivane.Game.Modes.Legacy;

/// <summary>Lets the pictures of pucks fly: from a pocket to a player's counter, and from either of the two back to the board.</summary>
public sealed class CoinPotAnimator(BaseController controller) : Node("CoinPotAnimation")
{
    /// <summary>A pocketed puck sets out so much later.</summary>
    const float cDelayedAnimationBy = 1;

    const float Size = 60;

    /// <summary>Of the first player; online, of the player at this device.</summary>
    public PlayerProfileHUD? P1Profile;

    /// <summary>Of the other player.</summary>
    public PlayerProfileHUD? P2Profile;

    readonly List<CoinFlyData> mListCoinFly = [];

    /// <summary>The share of its remaining way that a picture covers in a frame, by the share of its time that has passed.</summary>
    public Func<float, float> _AnimCurve { get; set; } = Ease.InCubic;

    /// <summary>A puck goes to who shot it, but in black and white to the owner of its colour.</summary>
    public void PlayCoinFlyBoardToHUD(
        LegacyCoin coin, Vector3 worldStartPosition, Vector3 coinFinalPosition, CoinFlyAnimCompleteCallBack? callback)
    {
        var profile = ProfileOf(ReceiverOf(coin));
        if (profile != null) AddCoinFlyBoardToHUD(profile, coin, worldStartPosition, coinFinalPosition, callback);
    }

    public void PlayCoinFlyHUDToBoard(int playerTurn, LegacyCoin coin, Vector3 coinFinalPosition, CoinFlyAnimCompleteCallBack? callback)
    {
        var end = controller.ToScreen(coinFinalPosition);
        var start = ProfileOf(playerTurn)?.PotOf(coin).CanvasMiddle ?? end;
        AddInAnimList(coin, AnimType.AnimHUDToBoard, start, end, coinFinalPosition, callback);
    }

    public void PlayCoinFlyPocketToBoard(
        LegacyCoin coin, Vector3 worldStartPosition, Vector3 coinFinalPosition, CoinFlyAnimCompleteCallBack? callback)
    {
        var start = controller.ToScreen(worldStartPosition);
        var end = controller.ToScreen(coinFinalPosition);
        AddInAnimList(coin, AnimType.AnimPocketToBoard, start, end, coinFinalPosition, callback);
    }

    public bool IsPlayerOnePlaying()
    {
        if (controller.IsOnline) return GameController.HoldsRecordedTurn;
        return controller is not GameController match || match._PlayerTurn == 0;
    }

    protected override void OnFrame(float time) => UpdateCoinFlyList(time);

    PlayerProfileHUD? ProfileOf(int player) => player == 0 ? P1Profile : P2Profile;

    int ReceiverOf(LegacyCoin coin)
    {
        if (controller is not GameController match) return 0;
        var shooter = IsPlayerOnePlaying() ? 0 : 1;
        return match.Settings.GetTallySide(shooter, coin.Kind);
    }

    void AddCoinFlyBoardToHUD(
        PlayerProfileHUD profile, LegacyCoin coin, Vector3 from, Vector3 final, CoinFlyAnimCompleteCallBack? callback) =>
        AddInAnimList(coin, AnimType.AnimBoardToHUD, controller.ToScreen(from), profile.PotOf(coin).CanvasMiddle, final, callback);

    void AddInAnimList(LegacyCoin coin, AnimType animType, Vector2 start, Vector2 end, Vector3 final, CoinFlyAnimCompleteCallBack? callback)
    {
        var image = Add(new Image("UI_CoinFlyPrefab")
        {
            Picture = coin.meshRenderer.View.Picture,
            Place = Place.At(0, 0, Size, Size),
            Active = false,
        });
        image.CanvasPosition = start;
        image.Scale = controller._uiImageScale > 0 ? controller._uiImageScale : 1;
        coin.SetVisibility(false);
        var flight = new CoinFlyData(coin, animType, image, end, final, callback) { _StartPosition = start };
        if (animType == AnimType.AnimBoardToHUD) Run(DelayedAddInList(flight));
        else Begin(flight);
    }

    IEnumerable<Wait> DelayedAddInList(CoinFlyData flight)
    {
        yield return Wait.Seconds(cDelayedAnimationBy);
        Begin(flight);
    }

    void Begin(CoinFlyData flight)
    {
        flight._CoinImage.Active = true;
        mListCoinFly.Add(flight);
    }

    // By index: the end of one flight may begin another.
    void UpdateCoinFlyList(float time)
    {
        for (var i = 0; i < mListCoinFly.Count; i++)
        {
            var flight = mListCoinFly[i];
            if (flight._TimeCounter <= 1)
            {
                flight._TimeCounter += time / CoinFlyData._AnimationDuration;
                var share = Math.Clamp(_AnimCurve(flight._TimeCounter), 0, 1);
                flight._StartPosition += (flight._EndPosition - flight._StartPosition) * share;
                flight._CoinImage.CanvasPosition = flight._StartPosition;
                continue;
            }
            flight._Callback?.Invoke(flight._Coin, flight._CoinFinalPosition, flight._AnimType);
            flight._MarkDone = true;
            flight._CoinImage.Destroy();
        }
        mListCoinFly.RemoveAll(static flight => flight._MarkDone);
    }

    /// <summary>One flight. The picture's places are on the canvas, the puck's final one is on the board.</summary>
    sealed record CoinFlyData(
        LegacyCoin _Coin, AnimType _AnimType, Image _CoinImage,
        Vector2 _EndPosition, Vector3 _CoinFinalPosition, CoinFlyAnimCompleteCallBack? _Callback)
    {
        public const float _AnimationDuration = 0.5f;

        /// <summary>Where the picture is by now.</summary>
        public Vector2 _StartPosition;

        public float _TimeCounter;
        public bool _MarkDone;
    }
}
