using System.Numerics;
using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

/// <summary>
/// The root of every older scene: the rigid bodies, the table that shows them, the striker, the nets and the counts of pucks.
/// </summary>
public abstract class BaseController : Node
{
    /// <summary>The points that win in free style.</summary>
    public const int WinPoints = 170;

    /// <summary>The force of the next shot.</summary>
    public float _Power;

    /// <summary>The size of flying pucks; 0 until the board is fitted to the window.</summary>
    public float _uiImageScale;

    public int P1WhiteCoins, P1BlackCoins, P1QueenCoins, P2WhiteCoins, P2BlackCoins, P2QueenCoins;

    /// <summary>Null where nothing is counted that way.</summary>
    public CoinDisplayHandler? mCoinDisplayHandler;

    protected BaseController(string name) : base(name)
    {
        Add(new Background());
        Add(new EscHandeler());
    }

    public ChallengeLevelPhysics mStoredPhysics { get; private set; } = null!;
    public RigidWorld World { get; private set; } = null!;
    public RigidTable Table { get; private set; } = null!;
    public CameraSetting _CameraObj { get; private set; } = null!;
    public SVStrikerController StrikerController { get; private set; } = null!;
    public CoinPotAnimator coinPotAnimator { get; private set; } = null!;
    public CoinGroup _CoinGroup { get; } = new();

    /// <summary>Its children are the four <see cref="NetCollider"/>s.</summary>
    public Node _NetBoard { get; } = new("Net");

    /// <summary>Stands for the veil behind the scene's windows: it has the scale 1 while one is open, else 0.</summary>
    public Node _ScenePatch { get; } = new("ScenePatch") { Scale = 0 };

    [System.Diagnostics.CodeAnalysis.AllowNull]
    public GameRules Rules { get => field ??= new(); internal set; }

    public SceneState Kind { get; private set; }
    public bool IsOnline => Kind == SceneState.OMP;

    /// <summary>Nothing keeps the finger from the striker: no window is open, and it is a person's turn.</summary>
    public abstract bool AllowsTouches { get; }

    /// <summary>All is decided: the result follows, or stands.</summary>
    public abstract bool IsOver { get; }

    public float CameraHeight => _CameraObj.height;

    protected static GameManager Hub => GameManager.Instance;

    /// <summary>The striker was let go, with <see cref="_Power"/>.</summary>
    public virtual void SetPowerOff() { }

    /// <summary>Where a point of the board is on the canvas.</summary>
    public Vector2 ToScreen(Vector3 point) => Table.Board.ToCanvas(Table.Board.ToView(point.Flat()));

    public void UpdateCoinUI(IReadOnlyList<LegacyCoin> listPlayer1Coins, IReadOnlyList<LegacyCoin> listPlayer2Coins, bool twoPlayerGame)
    {
        (P1BlackCoins, P1WhiteCoins, P1QueenCoins) = Recount(0, listPlayer1Coins);
        if (twoPlayerGame) (P2BlackCoins, P2WhiteCoins, P2QueenCoins) = Recount(1, listPlayer2Coins);

        (int, int, int) Recount(int player, IReadOnlyList<LegacyCoin> coins)
        {
            int[] counts = [.. new[] { Tags.Black, Tags.White, Tags.Queen }.Select(tag => coins.Count(coin => coin.tag == tag))];
            mCoinDisplayHandler?.UpdateCoinCount(player, counts, WinPoints);
            return (counts[0], counts[1], counts[2]);
        }
    }

    public bool IsMovingStriker() => StrikerController.svStriker.Body.IsMoving;

    public bool IsMovingCoin() => _CoinGroup.Pucks.Any(static puck => puck.Body.IsMoving);

    /// <summary>Plays a shot on a copy of the board, and gives the tags of what falls.</summary>
    public string[] Try(Vector3 spot, float yaw, float force)
    {
        var board = new BareBoard(mStoredPhysics.physicsContainer[0], _CoinGroup.Pucks.Select(Entry));
        board.Shoot(spot, yaw, force);
        while (board.IsMoving) board.World.Step();
        return [.. board.Pocketed.Select(static piece => piece.tag)];

        static GameResourcesData Entry(LegacyCoin puck, int id) => new()
        {
            type = puck._CoinType,
            id = id,
            x = puck.position.X,
            z = puck.position.Z,
            isActive = puck._IsCoinActive,
        };
    }

    /// <summary>Puts a puck back into play.</summary>
    public void PlaceCoinOnBoard(LegacyCoin coin, Vector3 position)
    {
        coin.position = position;
        coin._IsCoinActive = 1;
        coin.SetOnCoinActivation();
    }

    /// <summary>Shows a banner; the colours are those of strip, glow and letters.</summary>
    public static void Announce(
        (InGameNotificationColor Strip, InGameNotificationColor Glow, InGameNotificationColor Text) colors,
        string title, string message = "")
    {
        Hub._InGameNotificationData.SetInGameNotificationSettings(colors.Strip, colors.Glow, colors.Text, colors.Text, title, message, "");
        Hub.PlayInGameNotification();
    }

    /// <summary>For <see cref="OnWake"/>: builds all but the pucks.</summary>
    /// <param name="settings">Their formation names the pucks that <see cref="AddCoin"/> will be given.</param>
    /// <param name="look">The pictures.</param>
    /// <param name="layout">Where things stand.</param>
    protected void LayTable(MatchSettings settings, BoardLook look, TableLayout layout)
    {
        mStoredPhysics = ChallengeLevelPhysics.Parse(SVResourceHandler.Instance.GetTextAsset(ChallengeLevelPhysics.AssetName)!);
        World = new(mStoredPhysics.physicsContainer[0]);
        Table = new(World, settings, look, layout);
        StrikerController = new(this);
        Table.Parts.Top.Add(coinPotAnimator = new(this));
        foreach (var (index, corner) in World.Corners.Index())
        {
            _NetBoard.Add(new NetCollider(this, index));
            new CornerTrigger().Watch(corner);
            new CornerTriggerStriker().Watch(corner);
        }
        new BorderScript(this).Watch(World.Border);
        new CarpetScript(this).Watch(World.Carpet);
        // The table comes last, so that it draws what the others have done in this frame.
        foreach (var part in new[] { _ScenePatch, _NetBoard, _CoinGroup, StrikerController, Table }) Add(part);
        Add(_CameraObj = new());
    }

    protected LegacyCoin AddCoin(GameResourcesData entry) => _CoinGroup.Add(new LegacyCoin(this, entry));

    /// <summary>When a shot is over, a puck that has left the board comes back, credited to nobody.</summary>
    protected void ReturnRunaways()
    {
        foreach (var puck in _CoinGroup.Pucks.Where(static puck => puck.position == LegacyCoin.Outside))
            PlaceCoinOnBoard(puck, CoinPositionUtility.GetEmptyCoinPos(_CoinGroup.Pucks, 1)[0]);
    }

    protected override void OnWake()
    {
        Kind = GameUtility.GetActiveScene();
        GameUtility.currentSceneState = Kind;
        Hub.pBaseController = this;
        Hub.StopInGameNotification();
    }

    protected override void OnStart()
    {
        App.Settings.Set(Constant.prefasInGameCount, App.Settings.GetInt(Constant.prefasInGameCount) + 1);
        GameUtility.Instance.LoadSceneAsync("IntroScene");
        Hub._bLastGameStatus = false;
    }

    protected override void OnFrame(float time) => World.Advance(time);

    protected override void OnDestroy()
    {
        var hub = GameManager.Instance;
        if (hub?.pBaseController != this) return;
        hub.pBaseController = null;
        hub.StopInGameNotification();
    }
}
