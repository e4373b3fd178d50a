/*
 * Fetches the reward table, asks for the day's status and has a reward doubled after a video. A
 * status request needs a table, so without one the wish is remembered and taken up when the table
 * arrives. A newly granted day is recorded, reported, stored and added to the balances before its
 * screen is queued. A setting marks the day as not yet seen, which lets a later status answer
 * offer it again.
 */
using System.Globalization;
using static Strivane.Game.FirebaseConstants;

namespace Strivane.Game;

/// <summary>The calls of the day's reward. Asking for the status is what grants it; the screen only shows it.</summary>
public sealed class SocketDailyReward() : Node("SocketDailyReward")
{
    const string Status = "status", Table = NetworkConstant.getDailyReward_V2;
    const float RetryAfter = 3;

    // With the key of a lost answer the server tells that day again, so that it is still celebrated.
    readonly OpenKeys keys = new();
    /// <summary>
    /// The first allows one status request at a time; the second remembers a request that was put
    /// off for lack of a table.
    /// </summary>
    bool isAsking, waitsForTable;

    public static SocketDailyReward Instance => App.Current.Get<SocketDailyReward>();

    static GameManager Hub => GameManager.Instance;
    static DataManager Data => Hub.dataManager;
    static FirebaseManager Reports => Hub.firebaseManager;
    static int Version => Data.v2_DailyRewardJsonData.version;
    static bool IsOnline => ThirdParty.Instance.IsInternetAvailable();

    public void GetJson()
    {
        if (!IsOnline) return;
        new Call(Table) { ["version"] = Data.Confirmed.VersionOf(Table, Version) }.Send<V2_DailyRewardJsonRoot>(this, OnGetJson);
    }

    public void GetUserStatus()
    {
        // Set anew on each call, even when offline, so a wish for the status survives until a
        // table has come.
        waitsForTable = Version <= 0;
        if (!IsOnline || waitsForTable || isAsking) return;
        isAsking = true;
        // The handler is wrapped before the request goes out, not when its answer comes in.
        var take = SessionManager.ForThisAccount<Reply>(OnUserStatus);
        new Call(NetworkConstant.getDailyRewardStatus_V2)
        {
            ["version"] = Version,
            ["s_device_type"] = NetworkConstant.GetPlatfromCode(),
            Key = keys.For(Status),
        }.Send(this, reply =>
        {
            // Cleared outside the wrapped handler, so the next request doesn't depend on whether
            // that handler runs OnUserStatus.
            isAsking = false;
            take(reply);
        });
    }

    /// <summary>Has today's reward paid once more, for a video; answers null when it fails.</summary>
    /// <param name="myday">Today's place in the table, from 0.</param>
    public void ClaimRewrd(string argViewAd, int myday, Action<V2_DailyRewardStatusRoot?> callBack)
    {
        var call = new Call(NetworkConstant.claimDailyReward_V2)
        {
            ["version"] = Version,
            ["s_device_type"] = NetworkConstant.GetPlatfromCode(),
            ["viewAd"] = argViewAd,
            Toast = true,
            Queued = new() { Tag = $"{NetworkConstant.claimDailyReward_V2}_{argViewAd}", Id = argViewAd, Type = $"{myday}" },
        };
        call.Send(this, SessionManager.ForThisAccount<V2_DailyRewardStatusRoot?>(answer =>
        {
            // The balances are updated before the callback runs, so the screen finds them current.
            // A null answer leaves them alone but is still passed on.
            if (answer != null) Data.TakeBalances(answer.d.coins, answer.d.cash);
            callBack(answer);
        }));
    }

    /// <summary>Notes the time of a grant: the menu asks again a day later.</summary>
    public void NextDailyRewadTime() => App.Settings.Set(Constant._NextDBTimer, GameUtility.UTCDateTimeToTimestamp(GameUtility.UtcNow));

    public void NextDailyRewadTime(long argMilliseconds)
    {
        var next = GameUtility.FromEpochTime(argMilliseconds).AddDays(1);
        App.Settings.Set(Constant._NextDBTimer, next.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Sets the reminder to its first time of day that is a whole day after a moment.</summary>
    public void LNSDailyRewardTime(long argMilliseconds)
    {
        var time = NotificationScheduler.Instance.TimeOfLNS;
        // With a reminder at 18:00, a grant today at 10:00 sets it for tomorrow, 32 hours later. A
        // grant at 20:00 would have only 22 hours until then, so it moves to the day after, 46
        // hours later.
        var day = App.Now.Date.AddDays(GameUtility.FromEpochTime(argMilliseconds).TimeOfDay <= time ? 1 : 2);
        App.Settings.Set(Constant._LNSDBTimeString, (day + time).ToString(CultureInfo.InvariantCulture));
    }

    void OnGetJson(V2_DailyRewardJsonRoot? answer)
    {
        // A missing answer, an empty table or a version that doesn't replace the held one leaves
        // the stored table untouched.
        if (answer?.d is not { items.Count: > 0 } table || !Data.Confirmed.Replaces(Table, table.version, Version)) return;
        Data.v2_DailyRewardJsonData = table;
        Data.SaveDailyRewardJson_V2();
        // Takes up the postponed status request, but only in the menu; GetUserStatus then works
        // out waitsForTable again from the new version.
        if (waitsForTable && GameUtility.IsInMenu) GetUserStatus();
    }

    void OnUserStatus(Reply reply)
    {
        // Settled before any early return, so the key learns of failures as well as successes.
        keys.Settle(Status, reply);
        if (!reply.Succeeded)
        {
            GetJson();
            // Only a failure with status 0 is retried, after 3 seconds; other failures just fetch
            // the table.
            if (reply.Status == 0) After(RetryAfter, AskAgain);
            return;
        }
        App.Log.Info($"DailyRewards OnUserStatus {reply.Text}");
        if (reply.Status != NetworkConstant.responseSuccessCode) return;
        var today = reply.Read<V2_DailyRewardStatusRoot>()?.d;
        if (today == null) return;
        Hub.isDailyRewardRequested = true;
        // Status 1 is handled as a new grant. Otherwise the stored day is left as it is, and is
        // offered again only while its flag says it hasn't been seen.
        if (today.status == 1) Take(today);
        else if (App.Settings.GetInt(Constant._CanShowDailyBonus) == 1) Show();
    }

    static void AskAgain()
    {
        // Goes through the menu instead of repeating the request directly, so nothing is asked
        // when there is no menu or no connection.
        if (Needs.IsConnected) MainMenuScreen.Instance?.CheckDailyBonus();
    }

    void Take(V2_DailyRewardStatus today)
    {
        NextDailyRewadTime();
        LNSDailyRewardTime(GameUtility.ToEpochTime(GameUtility.UtcNow));
        FirebaseEvents(today);
        Own(EquipmentItemType.FRAME, today.frame, "Frame not available for the Id ");
        Own(EquipmentItemType.PUCK, today.puck, "Puck not available for the Id ");
        // Stored before Show, because the screen reads the day from here and not from an argument.
        Data.v2_DailyRewardStatus = today;
        Data.SaveDailyRewardData_V2();
        Data.TakeBalances(today.coins, today.cash);

        // The screen takes this back when it opens: a game that ends before that shows the day at its next start.
        App.Settings.Set(Constant._CanShowDailyBonus, 1);
        Show();
    }

    /// <summary>Queues the screen of a granted day, unless the player is busy elsewhere.</summary>
    public static void Show()
    {
        const PriorityPanelState screen = PriorityPanelState.DailyReward_V2;
        var panel = LoadUnloadOnlineModePannel.GetInstance()?._OnlineCurrState;
        // Outside the main menu, or while a game is being resumed, nothing is queued. The flag set
        // in Take stays, so a later status answer can try again.
        if (panel != MainMenuUIPanelState.MainMenuScreen || Hub.isInResumeFlow) return;
        // Comparing with false also rules out a missing PopupPriority, and a screen already asked
        // for isn't queued twice.
        if (PopupPriority.Instance?.IsAskedFor(screen) == false) PopupPriority.Offer(2, screen);
    }

    void Own(EquipmentItemType kind, int id, string orElse)
    {
        // A negative id means no gift. One at or beyond the item count is passed over without a
        // log entry, while an id in range that finds no item is logged below.
        if (id < 0 || id >= Data.equipmentDataRoot.GetEquipmentData(kind)!.Count) return;
        if (Data.equipmentDataRoot.GetEquipmentOnId(kind, id) is { } item)
        {
            item.active = 1;
            item.level = 1;
            item.state = EuipmentItemStatus.PURCHASED;
        }
        else App.Log.Error(orElse + id);
        Data.SaveOnlineEquipmentJson();
    }

    static void FirebaseEvents(V2_DailyRewardStatus today)
    {
        // Reads the amounts from the table, which is held by now because no status is asked for
        // without one.
        var (coins, cash) = Data.v2_DailyRewardJsonData.RewardOf(today);
        if (coins > 0)
        {
            Reports.FireEarnCoins(evcDailyBonusKey, coins);
            StrivaneAllEvents.virtualCurrencyReceived("Daily Reward", "Daily Bonus", "coin", coins, evcDailyBonusKey);
        }
        Reports.FireDailyBonusDay(today.currentDay);
        if (today is { firstCollect: 1, frame: >= 0 }) Reports.FireEquipmentPurchased($"Frame_{today.frame}");
        if (today is { firstCollect: 1, puck: >= 0 }) Reports.FireEquipmentPurchased($"Puck_{today.puck}");
        // Coins and cash are reported independently, so a day that gives both produces both
        // reports.
        if (cash <= 0) return;
        Reports.FireEarnCash(earncashDailyBonusKey, cash);
        StrivaneAllEvents.virtualCurrencyReceived("Daily Reward", "Daily Bonus", "cash", cash, earncashDailyBonusKey);
    }
}
