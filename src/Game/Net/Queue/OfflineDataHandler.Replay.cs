namespace Strivane.Game;

// Sending again what the server hasn't answered.
public partial class OfflineDataHandler
{
    /// <summary>How each kind of entry is sent again, by the beginning of its tag. A feature that queues a call adds its row.</summary>
    static readonly (string Tag, Action<OfflineDataHandler, OfflineDataElement> Replay)[] replays =
    [
        (NetworkConstant.menuAdsOnClaim, static (queue, entry) => queue.OfflineDataMenuAdsClaimRequest(entry)),
        (NetworkConstant.menuAdsCashOnClaim, static (queue, entry) => queue.OfflineDataMenuAdsCashClaimRequest(entry)),
        (NetworkConstant.purchaseEquipment, static (queue, entry) => queue.OfflineDataPurchaseEquipment(entry)),
        (NetworkConstant.claimDailyReward_V2, static (queue, entry) => queue.OfflineDataDailyBonusReward(entry)),
        (NetworkConstant.GACHA_WATCH_AD, static (queue, entry) => queue.OfflineDataReduceTimeAfterWatchAD(entry)),
        (NetworkConstant.GACHA_PARALLEL_UNLOCK, static (queue, entry) => queue.OfflineStartHatchingAPI(entry)),
        (NetworkConstant.GACHA_MISTRY_CARD, static (queue, entry) => queue.OfflineDataGetMistryCardAfterWatchAD(entry)),
        (NetworkConstant.goalWatchads, static (queue, entry) => queue.OfflineWatchAdsGoals(entry)),
        (NetworkConstant.goalMilestoneCollect, static (queue, entry) => queue.OfflineMilestoneChest(entry)),
        (NetworkConstant.powerupPurchase, static (queue, entry) => queue.OfflinePowerUpPurchase(entry)),
        (NetworkConstant.skipFreeRewardTimer, static (queue, entry) => queue.OfflineSkipFreeRewardTimer(entry)),
        (NetworkConstant.bankrupt, static (queue, entry) => queue.OfflineBankruptVideo(entry)),
        (SessionManager.PurchaseTag, static (_, entry) => SessionManager.Instance.SendReceipt(entry, isAwaited: false)),
        (NetworkConstant.rvDoubleUp, static (queue, entry) => queue.OfflineRVDoubleUpRewardRequest(entry)),
        (NetworkConstant.claimFreeAimerTrickShot, static (queue, entry) => queue.OfflineClaimFreeAimer(entry)),
        (NetworkConstant.rvLocalReward, static (queue, entry) => queue.OfflineRVLocalRewardRequest(entry)),
    ];

    /// <summary>The queue is sending its entries again. Nobody waits for them, so they show neither a spinner nor a failure.</summary>
    public bool IsReplaying { get; private set; }

    static APIPlayerProfileData Profile => Data.PlayerProfileData;

    /// <summary>
    /// Sends the present account's entries again, the newest first. One that is under way, or of an unknown kind, just stays.
    /// </summary>
    /// <param name="path">Only those whose tag begins with it.</param>
    public void SynchOfflineData(string path = "")
    {
        if (Profile.s_access_token == "") return;
        var entries = LoadOfflineData().list.FindAll(entry => entry.Tag.StartsWith(path, StringComparison.Ordinal));
        App.Log.Info($"SynchOfflineData : {entries.Count} entries");
        IsReplaying = true;
        foreach (var entry in Enumerable.Reverse(entries).Where(entry => !IsUnderWay(entry)))
            replays.FirstOrDefault(row => entry.Tag.StartsWith(row.Tag, StringComparison.Ordinal)).Replay?.Invoke(this, entry);
        IsReplaying = false;
    }

    /// <summary>
    /// Claims again what a video has earned already, and tells whether there was such a claim: another video would bring nothing.
    /// </summary>
    public bool ClaimAgain(string path, string? id = null)
    {
        var tag = id == null ? path : $"{path}_{id}";
        if (!offlineData.list.Exists(entry => entry.Tag == tag)) return false;
        GameManager.Instance.toastMsg.ShowToast(Needs.Missing);
        SynchOfflineData(tag);
        return true;
    }

    /// <summary>Announces a reward that a replay has brought, if the player is on the menu's main screen.</summary>
    public void ShowPopup(OfflineRewardType rewardType)
    {
        var popups = PopupPriority.Instance;
        var isAtHome = GameUtility.IsInMenu
            && LoadUnloadOnlineModePannel.GetInstance()?._OnlineCurrState == MainMenuUIPanelState.MainMenuScreen;
        if (!isAtHome || popups == null) return;
        var waiting = GameManager.Instance.offlineRewards;
        waiting.Add(rewardType);

        // With more than one waiting, or with the panel open, the panel shows this reward by itself.
        if (waiting.Count == 1 && popups.GetPopUpOfType(PriorityPanelState.PanelOfflineReward) is not { Active: true, Closing: false })
            popups.AddPriorityState(3, PriorityPanelState.PanelOfflineReward);
    }

    /// <summary>Sends an entry's call; a success is applied to the profile, saved, and announced.</summary>
    void Replay<T>(Call call, OfflineRewardType? announced, Action<T> apply) where T : class, new() =>
        call.Send(this, SessionManager.ForThisAccount<T?>(answer =>
        {
            if (answer == null) return;
            apply(answer);
            Data.SavePlayerProfile();
            if (announced is { } kind) ShowPopup(kind);
        }));
}
