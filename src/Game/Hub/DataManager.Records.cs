/*
 * Gives typed access to the records stored under the keys of Constant, and holds state that lasts
 * only for this run. Shared records are loaded through Kept on first read and then stay in a
 * backing field; the account's own records go through Own by key, and those keys are all listed in
 * Constant.AccountKeys. Assigning a record or changing it in place affects memory only. The
 * matching Save method hands it to Keep under the key it was read with, so a change that is to
 * last must be followed by that call.
 */
namespace Strivane.Game;

// The server's records, and what the screens remember of it.
public partial class DataManager
{
    /// <summary>
    /// The first read loads and later ones return the same object, so changes made to it are seen
    /// by all readers. The second argument is a name apart from the settings key, even though both
    /// read "SpinWheelJson" here; changing one doesn't change the other.
    /// </summary>
    public SpinWheelRoot spinWheelRoot { get => field ??= Kept<SpinWheelRoot>(Constant.prefSpinWheelData, "SpinWheelJson"); set; }
    /// <summary>
    /// Has no setter: change the record that it returns instead of replacing it.
    /// </summary>
    public SentChallengePlayers _SentChallengePlayers => Own<SentChallengePlayers>(Constant.sentChallengePlayers);
    public StarterPackListRoot starterPackListRoot { get => field ??= Kept<StarterPackListRoot>(Constant.prefasStarterPackJson); set; }
    public EmojiSet emojiSet { get => field ??= Kept<EmojiSet>(Constant.EmojiSet); set; }
    public OfflineTrickShotReward mOfflineTrickShotReward => Own<OfflineTrickShotReward>(Constant.prefasOfflineTrickShotReward);

    public EquipmentDataRoot equipmentDataRoot
    {
        // Asks by key at each read and keeps no field. A field would go on holding one account's
        // equipment after the entry for that key had been replaced.
        get => Own<EquipmentDataRoot>(Constant.prefasOnlineEquipmentData);
        // Replaces the entry in memory under the key that the getter uses. SaveOnlineEquipmentJson
        // has to follow if the new record is to be stored.
        set => own[Constant.prefasOnlineEquipmentData] = value;
    }

    /// <summary>
    /// How far this account has come with its daily rewards, and so kept by account. The rewards on
    /// offer are in v2_DailyRewardJsonData, a shared record with a key and a Save method of its
    /// own.
    /// </summary>
    public V2_DailyRewardStatus v2_DailyRewardStatus
    {
        get => Own<V2_DailyRewardStatus>(Constant.prefasDailyRewardDataV2);
        set => own[Constant.prefasDailyRewardDataV2] = value;
    }

    public ClaimQueenChestbox claimQueenChestbox
    {
        get => Own<ClaimQueenChestbox>(Constant.prefClaimQueenChestbox);
        set => own[Constant.prefClaimQueenChestbox] = value;
    }

    /// <summary>
    /// Cash has a record of the same type in watchVideoCashEncapsulator, under another key.
    /// SaveMenuAdsJson stores both.
    /// </summary>
    public WatchVideoEncapsulator watchVideoEncapsulator
    {
        get => field ??= Kept<WatchVideoEncapsulator>(Constant.prefMenuAdData, "MenuAdsJson");
        set;
    }

    public WatchVideoEncapsulator watchVideoCashEncapsulator
    {
        get => field ??= Kept<WatchVideoEncapsulator>(Constant.prefMenuAdCashData, "MenuAdsCashJson");
        set;
    }

    public OnlineLobbyRoot onlineLobbyRoot
    {
        get => field ??= Kept<OnlineLobbyRoot>(Constant.prefasOnlineLobbyData, "JsonFile_OnlineLobby_Lobby");
        set;
    }

    public QueenChestboxJson queenchestboxJson
    {
        get => field ??= Kept<QueenChestboxJson>(Constant.prefQueenChestData, "JsonFile_QueenChest_QueenChestboxJson");
        set;
    }

    public OfflineStriker offlineStriker
    {
        get => field ??= Kept<OfflineStriker>(Constant.prefOfflineStriker, "JsonFile_Equipments_StrikerTrajectory");
        set;
    }

    public V2_DailyRewardJsonData v2_DailyRewardJsonData
    {
        get => field ??= Kept<V2_DailyRewardJsonData>(Constant.prefasDailyRewardJsonV2);
        set;
    }

    public TeamupGameOverIAPClass _TeamupGameOverIAPClass
    {
        get => field ??= Kept<TeamupGameOverIAPClass>(Constant.prefasTeamupIAPData);
        set;
    }

    // Of this run only.
    public LevelUpData levelUpData = new();
    /// <summary>
    /// These begin as empty objects, so they can be read before the server has answered; being
    /// non-null doesn't show that data has arrived.
    /// </summary>
    public SpinWheelTimeCallback spinWheelTime = new();
    public SpinWheelActionRoot spinWheelActionRoot = new();
    public PVPCreateRoomRootObject pvpCreateRoom = new();
    public PVPChallengeList requestListData = new();
    public StatsData CurrenctSelectedProfileData = new();
    /// <summary>
    /// Null until something is assigned, unlike its neighbours, so test it before use.
    /// </summary>
    public RootLobbyServer? _RootLobbyServer;
    public RootRunningGame _RootRunningGame = new();
    public bool isSpinWheelTimerRunning;
    public int statsCounter;
    public float menuAdsTimer;
    public float menuAdsCashTimer;
    public string _ChallengeRecieverId = "";
    public string _ChallengeRecieverFbId = "";

    // How often each kind of advert was asked for.
    public int sBoxPreInterval = 1;
    /// <summary>
    /// Like the other counters of this group it starts at 1, not 0, and isn't stored, so each run
    /// counts afresh.
    /// </summary>
    public int sBoxPostInterval = 1;
    public int offlinePreInterval = 1;
    public int offlinePostInterval = 1;
    public int ompPostInterval = 1;
    public int trickShotPostInterval = 1;

    /// <summary>
    /// Reading the property loads the record if nobody has yet, so a save without an earlier read
    /// writes back what Kept returned. The other Save methods for shared records work the same way.
    /// </summary>
    public void SaveSpinWheelJson() => Keep(Constant.prefSpinWheelData, spinWheelRoot);
    public void SaveOnlineLobbyJson() => Keep(Constant.prefasOnlineLobbyData, onlineLobbyRoot);
    public void SaveQueenChestJson() => Keep(Constant.prefQueenChestData, queenchestboxJson);
    public void SaveOfflineStriker() => Keep(Constant.prefOfflineStriker, offlineStriker);
    public void SaveTrickShotReward() => Keep(Constant.prefasOfflineTrickShotReward, mOfflineTrickShotReward);
    public void SaveOnlineEquipmentJson() => Keep(Constant.prefasOnlineEquipmentData, equipmentDataRoot);
    public void SaveStarterPackJson() => Keep(Constant.prefasStarterPackJson, starterPackListRoot);
    public void SaveDailyRewardJson_V2() => Keep(Constant.prefasDailyRewardJsonV2, v2_DailyRewardJsonData);
    public void SaveDailyRewardData_V2() => Keep(Constant.prefasDailyRewardDataV2, v2_DailyRewardStatus);
    public void SaveTeamupIAPData() => Keep(Constant.prefasTeamupIAPData, _TeamupGameOverIAPClass);
    public void SaveClaimQueenChestbox() => Keep(Constant.prefClaimQueenChestbox, claimQueenChestbox);
    public void SaveEmojiSet() => Keep(Constant.EmojiSet, emojiSet);
    /// <summary>
    /// Removes the stored text only. An emojiSet that was already read stays in memory, and
    /// SaveEmojiSet would store it again.
    /// </summary>
    public void ClearEmojiSet() => App.Settings.Delete(Constant.EmojiSet);

    /// <summary>
    /// Writes both records even if only one has changed, and loads either one first if it hasn't
    /// been read in this run.
    /// </summary>
    public void SaveMenuAdsJson()
    {
        Keep(Constant.prefMenuAdData, watchVideoEncapsulator);
        Keep(Constant.prefMenuAdCashData, watchVideoCashEncapsulator);
    }
}
