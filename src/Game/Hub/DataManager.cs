using Newtonsoft.Json;

namespace Strivane.Game;

/// <summary>The data store: the live profile, the remote configuration, and every server record kept between runs.</summary>
/// <remarks>
/// A kept record is read when it is first asked for: from the settings, else from the built-in table, else it's a new one.
/// Nothing is stored by itself; who changes a record calls its save operation.
/// </remarks>
public sealed partial class DataManager() : Node("DataManager")
{
    /// <summary>The live profile.</summary>
    public APIPlayerProfileData PlayerProfileData { get => field ??= LoadPlayerProfile(); private set; }

    /// <summary>Which of the kept tables this run's server stands by.</summary>
    public ConfirmedTables Confirmed { get; } = new();

    /// <summary>Whether an advert is due.</summary>
    public CheckAdForShowing checkAdForShowing { get; } = new();

    /// <summary>Told after every save of the profile.</summary>
    public Signal OnProfileSaved { get; } = new();

    public APIPlayerProfileData GetPlayerProfileData() => PlayerProfileData;

    public void SetPlayerProfileData(APIPlayerProfileData? profile) => PlayerProfileData = profile ?? PlayerProfileData;

    public void SavePlayerProfile()
    {
        Constant.playerDataJsonString = Json.Write(PlayerProfileData);
        App.Settings.Set(Constant.playerDetailsJason, Constant.playerDataJsonString);
        OnProfileSaved.Raise();
    }

    public int GetComputerWinCounter() => statsCounter =
        PlayerProfileData.COMBWW + PlayerProfileData.COMFSW + PlayerProfileData.offlineCOMBWW + PlayerProfileData.offlineCOMFSW;

    public int GetComputerLoseCounter() => statsCounter =
        PlayerProfileData.COMBWL + PlayerProfileData.COMFSL + PlayerProfileData.offlineCOMBWL + PlayerProfileData.offlineCOMFSL;

    public int GetOnlineWinCounter() => statsCounter = PlayerProfileData.OMPBWW + PlayerProfileData.OMPFSW;
    public int GetOnlineLoseCounter() => statsCounter = PlayerProfileData.OMPBWL + PlayerProfileData.OMPFSL;
    public int GetCoins() => statsCounter = PlayerProfileData.coins + PlayerProfileData.offlineCoins;
    public int GetCash() => PlayerProfileData.cash;
    public int GetKey() => PlayerProfileData.chestUnlockKeys;

    /// <summary>
    /// Whether the player may not change the name or picture, or chat. With a permanent ban, temporary ones aren't asked.
    /// </summary>
    public bool IsBan(ReportType rType)
    {
        var ban = PlayerProfileData.ban;
        if (ban == null) return false;
        var (digit, end) = rType switch
        {
            ReportType.Ban_Name => ('1', ban.nameEndTime),
            ReportType.Ban_ProfilePic => ('2', ban.imageEndTime),
            ReportType.Ban_Chat => ('3', ban.chatEndTime),
            _ => ('-', 0L),
        };
        return ban.paramentType != ""
            ? ban.paramentType.Contains(digit)
            : ban.type.Contains(digit) && GameUtility.IsValidBan(end, rType) == BanTimeStatus.Running;
    }

    protected override void OnWake()
    {
        if (!App.Settings.Has(Constant.prefasUserAILevelSelection)) KeepDefaultAiLevel();
        DropUnprovenGuest();
    }

    APIPlayerProfileData LoadPlayerProfile()
    {
        var profile = Kept<APIPlayerProfileData>(Constant.playerDetailsJason);
        profile.wkOffDay = 0; // only trusted from the server's next answer
        if (!MySocketManager.IsToken(profile.s_access_token)) profile.s_access_token = "";
        SessionManager.DropAbsurdReports(profile);
        if (profile.s_name == "")
        {
            Dress(profile);
            App.Settings.Set(Constant.lastGuestName, profile.s_name); // so that the next start finds the same guest
        }
        if (profile.s_profile == "") profile.s_profile = $"{App.Settings.GetInt(Constant.imageIndex)}";
        return profile;
    }

    /// <summary>The stored record; none when the key is empty or its text can't be read.</summary>
    internal T? Stored<T>(string key) where T : class, new() => Parsed<T>(key, App.Settings.GetString(key));

    T? Parsed<T>(string key, string text) where T : class, new()
    {
        if (text == "") return null;
        try
        {
            return Json.Read<T>(text);
        }
        catch (JsonException)
        {
            App.Log.Error($"The stored {key} can't be read and counts as absent");
            return null;
        }
    }

    /// <summary>A built-in record of one's own, to be changed at will.</summary>
    internal T BuiltIn<T>(string table) where T : class, new() => Json.Read<T>(App.Assets.Text($"tables/{table}.json"));

    internal T Kept<T>(string key) where T : class, new() => Stored<T>(key) ?? new();
    T Kept<T>(string key, string table) where T : class, new() => Stored<T>(key) ?? BuiltIn<T>(table);

    void Keep(string key, object record) => App.Settings.Set(key, Json.Write(record));
}
