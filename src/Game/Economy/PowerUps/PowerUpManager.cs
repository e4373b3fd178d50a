namespace Strivane.Game;

/// <summary>The power-ups' service: the one that is armed, what each does to the physics, and the three calls.</summary>
public sealed class PowerUpManager : Node
{
    const string powerUpJson = "PowerUpPhysics";

    public readonly GetPowerupsJson getPowerupsJson;
    public readonly PurchasePowerups purchasePowerups;
    public readonly PowerupUse powerupUse;

    public PowerUpManager() : base("PowerUpManager")
    {
        Add(getPowerupsJson = new GetPowerupsJson());
        Add(purchasePowerups = new PurchasePowerups(this));
        Add(powerupUse = new PowerupUse(this));
    }

    public static PowerUpManager instance => App.Current.Get<PowerUpManager>();

    /// <summary>The power-up of the coming shot. <see cref="BoardPower"/> sets it, together with the board's physics.</summary>
    public PowerUpType powerUpType { get; internal set; } = PowerUpType.NONE;

    public PowerUpConfig powerUpConfig { get => field ??= LoadDefaultPowerUpJson(); private set; }

    public DataOfGetPowerupsJson Catalogue => getPowerupsJson.powerupsJson.d;

    /// <summary>The answer to a purchase or a use has reached the profile.</summary>
    public Signal OnPowerupsValueChanged { get; } = new();

    internal static APIPlayerProfileData Profile => GameManager.Instance.dataManager.PlayerProfileData;

    /// <summary>A purchase or a use can be sent.</summary>
    internal static bool CanCall => ThirdParty.Instance.IsInternetAvailable() && Profile.s_access_token != "" && Profile._id != "";

    /// <summary>The server would still pay a power-up for a video today.</summary>
    internal static bool HasVideoLeft => OfflineDataHandler.Instance.HasRoom(
        Profile.powerUpVideosLeft, NetworkConstant.powerupPurchase, NetworkConstant.claimFreeAimerTrickShot);

    internal static void CountVideo()
    {
        if (Profile.powerUpVideosLeft > 0) Profile.powerUpVideosLeft--;
    }

    public void InitValue() => powerUpType = PowerUpType.NONE;

    public void SavePowerUpJson(string argData)
    {
        powerUpConfig = Json.Read<PowerUpConfig>(argData);
        App.Settings.Set(Constant.prefasPowerUpData, Json.Write(powerUpConfig));
    }

    /// <summary>Takes the counts of an answer, and tells of them.</summary>
    internal void Take(PowerUpCounts counts)
    {
        counts.WriteInto(Profile.powerUps);
        GameManager.Instance.dataManager.SavePlayerProfile();
        OnPowerupsValueChanged.Raise();
    }

    PowerUpConfig LoadDefaultPowerUpJson()
    {
        var kept = GameManager.Instance.dataManager.Kept<PowerUpConfig>(Constant.prefasPowerUpData);
        if (kept.data is not { powder: null, godFinger: null }) return kept;
        SavePowerUpJson(SVResourceHandler.Instance.GetTextAsset(powerUpJson) ?? "{}");
        return powerUpConfig;
    }
}
