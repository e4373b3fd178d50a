using System.Numerics;
using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

/// <summary>A puck of the older match: in play, pocketed, or on a flight between the two.</summary>
public sealed partial class LegacyCoin : RigidPiece, IPuck
{
    /// <summary>Online, a puck this low has fallen through a pocket.</summary>
    public const float FallenDepth = -1;

    /// <summary>Has been in motion during this shot.</summary>
    bool isHitted;

    public LegacyCoin(BaseController controller, GameResourcesData entry) : base(
        Tags.OfType(entry.type),
        controller,
        controller.World.AddPuck(Tags.OfType(entry.type), BoardFrame.At(entry.x, entry.z)),
        entry.tag)
    {
        _CoinId = entry.id;
        _CoinType = entry.type;
    }

    /// <summary>Where a puck waits that has left the board.</summary>
    public static Vector3 Outside => new(100);

    /// <summary>The puck that was laid last; null without a board.</summary>
    public static LegacyCoin? Instance => GameManager.Instance.pBaseController?._CoinGroup.Pucks.LastOrDefault();

    public int _CoinId { get; }

    /// <summary>"W", "B" or "Q".</summary>
    public string _CoinType { get; }

    public int _IsCoinActive { get; set; } = 1;

    /// <summary>The queen's glow.</summary>
    public bool mQueenShine { get => meshRenderer.View.Glows; set => meshRenderer.View.Glows = value; }

    public RigidBody? pLastPottedNet { get; set; }

    protected override bool HasPath => isHitted;

    public void Init()
    {
        Body.centerOfMass = new(0, -0.1f, 0);
        _IsCoinActive = 1;
    }

    public void SetOnCoinPot()
    {
        Body.isTrigger = true;
        Body.isFrozen = true;
        Body.useGravity = false;
        meshRenderer.enabled = false;
        Stop();
    }

    public void SetOnCoinActivation()
    {
        Body.isTrigger = false;
        Body.isFrozen = false;
        Body.freezeRotation = false;
        Body.velocity = default;
        SetVisibility(true);
    }

    public void SetVisibility(bool visible)
    {
        Body.useGravity = visible;
        Body.enabled = visible;
        meshRenderer.enabled = visible;
    }

    /// <summary>Hides the puck and lets its picture fly.</summary>
    /// <param name="animType">From where to where.</param>
    /// <param name="playerTurn">Whose counter a puck that comes back is taken from.</param>
    /// <param name="coinPosition">Where the puck lies afterwards.</param>
    /// <param name="argCallback">Without one, a puck that came back is shown again.</param>
    public void PlayAnimation(AnimType animType, int playerTurn, Vector3 coinPosition, CoinFlyAnimCompleteCallBack? argCallback = null)
    {
        argCallback ??= CoinFlyAnimEndCallback;
        SetVisibility(false);
        var animator = Controller.coinPotAnimator;
        var pocket = pLastPottedNet?.position ?? coinPosition;
        if (animType == AnimType.AnimBoardToHUD) animator.PlayCoinFlyBoardToHUD(this, pocket, coinPosition, argCallback);
        else if (animType == AnimType.AnimHUDToBoard) animator.PlayCoinFlyHUDToBoard(playerTurn, this, coinPosition, argCallback);
        else animator.PlayCoinFlyPocketToBoard(this, pocket, coinPosition, argCallback);
    }

    public void CoinFlyAnimEndCallback(LegacyCoin coin, Vector3 pos, AnimType argAnimType)
    {
        if (argAnimType != AnimType.AnimBoardToHUD) SetVisibility(true);
    }

    public override void OnStartSimulation()
    {
        isHitted = false;
        base.OnStartSimulation();
    }

    public override void OnCollectSimulation()
    {
        if (_IsCoinActive == 1) base.OnCollectSimulation();
    }

    protected override string? PathIn(GameSyncCallbackData record) => record.gameData.Find(entry => entry.id == _CoinId)?.listPos;

    protected override void OnWake() => Init();

    protected override void OnShow()
    {
        base.OnShow();
        Controller.StrikerController.delegateOnCoinShine.AddWhileShown(this, OnShineStart);
    }

    protected override void OnStep()
    {
        isHitted |= BoardForces.Damp(Body);
        var match = Online;
        if (match == null) return;
        if (!match.isFakeShot && position.Y <= FallenDepth) ReportFall(match._GameSync.events);
        else if (match.isFakeShot && isAllowSimulation && HasFrames && _IsCoinActive == 1) PlayFrame();
    }

    void ReportFall(List<int> events)
    {
        if (!events.Contains(_CoinId)) events.Add(_CoinId);
        Stop();
        Body.useGravity = false;
        Body.freezeRotation = true;
        Body.isTrigger = true;
        _IsCoinActive = 0;
        position = BoardFrame.Parking;
    }
}
