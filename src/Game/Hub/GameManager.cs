namespace Strivane.Game;

/// <summary>The hub: outlives every scene, and holds what the screens and match modes share.</summary>
public sealed partial class GameManager : Node
{
    public readonly DataManager dataManager;
    public readonly FirebaseManager firebaseManager;
    public readonly ToastMsg toastMsg;
    public GameUtility gameUtility => GameUtility.Instance;

    public GameManager() : base("GameManager")
    {
        Place = Place.Fill();
        Layer = Layers.Notices;
        Add(dataManager = new DataManager());
        Add(firebaseManager = new FirebaseManager());
        Add(mInGameNotificationCanvas = new Node("InGameNotificationCanvas") { Place = Place.Fill() });
        Add(new Closeup("ToastMsgCanvas")).Add(toastMsg = new ToastMsg());
    }

    /// <summary>
    /// The hub of the running App; null once it is destroyed, which only code that runs while the game ends has to expect.
    /// </summary>
    public static GameManager Instance => App.Current.Find<GameManager>()!;

    /// <summary>The remote configuration has changed.</summary>
    public Signal onGameConfigDataUpdated { get; } = new();

    /// <summary>A power-up is to be previewed: its type and picture.</summary>
    public Signal<PowerUpType, string> onPreviewPowerUp { get; } = new();

    /// <summary>What the result screens wait for is done.</summary>
    public Signal _DelegateOnGameOverComplete { get; } = new();

    /// <summary>The sign-in gate has closed: true with a social sign-in. It then forgets who listened.</summary>
    public Signal<bool> onLogingComplete { get; } = new();

    /// <summary>The microphone prompt has closed: true when it is allowed. It then forgets who listened.</summary>
    public Signal<bool> onMicPermissionComplete { get; } = new();

    /// <summary>What locks or unlocks the modes has changed.</summary>
    public Signal onModeState { get; } = new();

    /// <summary>Coins, cash or stars have arrived at the header.</summary>
    public Signal<CoinAnimationType> onCoinAnimationComplete { get; } = new();

    protected override void OnWake()
    {
        App.Paused.Add(this, OnApplicationPause);
        App.Rests = PlaysAlone;
        App.Stays = AsksBeforeClosing;
        App.LowMemory.Add(this, OnLowMemory);
    }

    protected override void OnStart()
    {
        if (App.Settings.GetInt("InitializeLevel") == 0)
        {
            App.Settings.Set("InitializeLevel", 1);
            App.Settings.Set(Constant.ChallangeUnlocked, 1);
        }
        challengesUnlocked = App.Settings.GetInt(Constant.ChallangeUnlocked);
        GetDeviceType();
        InitAdController();

        // A newer game fetches the spin wheel anew.
        if (GameUtility.CompareVersion(GameProperties.LastAppVersion, NetworkConstant.GetAppVersion()) > 0)
            dataManager.spinWheelRoot.d.version = 0;
    }

    protected override void OnDestroy()
    {
        if (ReplayingSandboxFTUE) App.Settings.Set(Constant.prefSandboxFtueDone, 1);
        OfferTime.Destroy();
    }
}
