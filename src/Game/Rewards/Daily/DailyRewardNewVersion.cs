/*
 * Presents a daily reward that SocketDailyReward has already stored and added to the balances. On
 * opening, it picks the page of seven days around the current one and remembers that day's index
 * and cell, which the later steps rely on. Claiming or going back only plays the payout and
 * closes, without a claim call. Doubling first needs a video and then an answer from the server,
 * after which the same payout is played with twice the amounts.
 */
using static Strivane.Game.FirebaseConstants;

namespace Strivane.Game;

/// <summary>Shows the day that the server has granted among its week, hands it over, and offers to double it for a video.</summary>
public sealed class DailyRewardNewVersion : RewardPanel
{
    const int Week = 7;
    const float CellWidth = 191, CellHeight = 240, Gap = 20;

    readonly DailyTrack traProfile;
    readonly V2DailyRewardUIRoot[] cellDays;
    readonly PushButton btnClaim = new PrimaryButton("BtnClaim", "_Claim") { Breathes = true };
    readonly PushButton btnDoubleup = RewardLook.DoubleButton("BtnDoubleup");
    V2DailyRewardUIRoot myCell;
    int myDay;

    public DailyRewardNewVersion()
    {
        var popup = Add(new Popup("BG", "_Daily reward", close: false));
        popup.Body.Add(traProfile = new DailyTrack());
        // Two rows of 240 and one gap of 20 make a height of 500.
        var days = popup.Body.Add(new Node("DAYS") { Place = Place.TopWide(0, 2 * CellHeight + Gap) });
        cellDays = [.. Enumerable.Range(0, Week).Select(cell => days.Add(new V2DailyRewardUIRoot($"Day{cell + 1}", isLast: cell == Week - 1)
        {
            Place = PlaceOf(cell),
        }))];
        // Gives the field a cell from the start; ShowWeek replaces it with the cell of the current
        // day.
        myCell = cellDays[0];
        popup.Body.Add(new ButtonRow(btnDoubleup, btnClaim) { Name = "ButtonContainer", Even = false });
        btnClaim.Clicked.Add(this, OnClickClaim);
        btnDoubleup.Clicked.Add(this, OnClickDoubleup);
    }

    static V2_DailyRewardStatus Today => Data.v2_DailyRewardStatus;
    static V2_DailyRewardJsonData Table => Data.v2_DailyRewardJsonData;
    /// <summary>
    /// Guards claim, double and back alike, so that a payout or a doubling under way can't be
    /// started a second time.
    /// </summary>
    bool IsBusy => isAnimationStarted || IsDoubling || Closing;

    public void SetBtnState(bool isTrue) => btnClaim.Interactable = btnDoubleup.Interactable = isTrue;

    public void ActivateDoubleup() => btnDoubleup.Interactable = true;

    public void OnClickClaim()
    {
        if (!IsBusy) OnBackScreen(times: 1);
    }

    public void OnClickDoubleup()
    {
        if (IsBusy) return;
        Video.Watch(earndailyRewardDoubleKey, () =>
        {
            // Both buttons are locked while the server is asked, so the day can't be claimed
            // singly in between.
            SetBtnState(false);
            Data.CountDouble();
            SocketDailyReward.Instance.ClaimRewrd("1", myDay, Awaiting<V2_DailyRewardStatusRoot?>(OnClaimedDoubleup));
        });
    }

    public void OnBackButtonClick()
    {
        if (IsBusy)
        {
            Toast(Constant.strBackKeyBlock);
            return;
        }
        OnBackScreen(times: 1);
        Close();
        App.Log.Info("DailyReward OnBackButtonClick");
    }

    protected internal override void OnClickBack() => OnBackButtonClick();

    protected override void OnShow()
    {
        // Clearing the flag on opening keeps a later status answer without a new grant from
        // queueing the same day again.
        App.Settings.Set(Constant._CanShowDailyBonus, 0);
        SetBtnState(true);
        traProfile.Show(Today, Table.items.Count);
        // Must run before the double button is set, because it chooses myCell and fills its
        // HasGift.
        ShowWeek();
        var (coins, cash) = Table.RewardOf(Today);
        HoldBack(coins, cash);
        // A day with a frame or puck isn't offered for doubling. On a repeat round HasGift is
        // false, so the same day can be offered then.
        btnDoubleup.Active = !myCell.HasGift && MayDouble;
        if (btnDoubleup.Active) Reports.FireVideoRewardButtonSeen(FirebaseManager.VideoRewardButtonSeenType.DoubleUpDaily);
        Sound_handler.Instance.Play_GachaChestPopupOpenSound();
    }

    protected override void OnHide()
    {
        base.OnHide();
        if (Closing) RefreshPurse();
    }

    /// <summary>Four days stand above and three below, of which the last is as wide as two.</summary>
    static Place PlaceOf(int cell)
    {
        // The wide cell measures 2 * 191 + 20 = 402. As cell 6 it starts at x 2 * 211 = 422 in the
        // second row and ends at 824, level with the fourth cell above it.
        var width = cell == Week - 1 ? 2 * CellWidth + Gap : CellWidth;
        return Place.Box(cell % 4 * (CellWidth + Gap), cell / 4 * (CellHeight + Gap), width, CellHeight);
    }

    // On the last day the page begins a day earlier, and ends with that day.
    void ShowWeek()
    {
        var count = Table.items.Count;
        myDay = Table.IndexOf(Today);
        var isLast = myDay == count - 1;
        // Integer division finds the first day of the page. On day 10 of 28, myDay is 9 and 9 / 7
        // * 7 = 7, so the page shows days 8 to 14 and today is its third cell.
        var startDay = isLast ? Math.Max(0, count - Week - 1) : myDay / Week * Week;
        foreach (var (place, cell) in cellDays.Index())
        {
            var isEnd = isLast && place == Week - 1 && count > Week;
            var index = isEnd ? myDay : startDay + place;
            // A table that ends in mid-page leaves its surplus cells hidden.
            cell.Active = index < count;
            if (!cell.Active) continue;
            // Today goes by firstCollect, as lastConsecutive may already include it. For other
            // days the index counts from 0, so a lastConsecutive of 10 marks days 1 to 10 as
            // reached.
            var isRepeat = index == myDay ? Today.firstCollect != 1 : Today.lastConsecutive > index;
            // IndexOf holds a later day at the last entry, so the end cell takes its number from
            // the status: day 30 of a table of 28 shows the last reward under the number 30.
            cell.Show(Table.items[index], isEnd ? Today.currentDay : Table.items[index].day, isRepeat, index.CompareTo(myDay));
            if (index == myDay) myCell = cell;
        }
    }

    void OnBackScreen(int times)
    {
        var (coins, cash) = Table.RewardOf(Today);
        SetBtnState(false);
        myCell.Collect();
        // The factor only scales what flies; nothing is added to the stored balances here.
        FlyAndClose(myCell.CanvasMiddle, times * coins, times * cash);
        var menu = ItroGameController.GetInstance();
        // Only a first collection brings equipment, so the badge and the equipment request are
        // left out on repeat rounds.
        var hasItem = Today.firstCollect == 1 && (Today.frame >= 0 || Today.puck >= 0);
        if (menu == null || !hasItem) return;
        if (Today.frame >= 0) menu.isEquipmentFrameBadge = Today.frame;
        if (Today.puck >= 0) menu.isEquipmentPuckBadge = Today.puck;
        SocketEquipment.GetEquipment();
        App.Settings.Set(Constant.prefasFTUEEquipmentBadgeShown, 0);
        menu.uiMainMenuFooter.SetEquipmentBadge();
    }

    void OnClaimedDoubleup(V2_DailyRewardStatusRoot? answer)
    {
        // A failed doubling closes the panel without a payout flight or a report.
        if (answer == null)
        {
            Close();
            return;
        }
        ReportDouble();
        OnBackScreen(times: 2);
    }

    static void ReportDouble()
    {
        var (coins, cash) = Table.RewardOf(Today);
        Reports.FIreBackruptVideoEvent(earndailyRewardDoubleKey, "Video_Rewards");
        // Cash takes precedence: a day with both cash and coins reports only its cash as doubled.
        if (cash > 0)
        {
            Reports.FIreDoubleDailyVideoEvent(earnCashDailyDoubleKey, cash);
            Reports.FireEarnCash(earncashDailyBonusKey, cash);
            StrivaneAllEvents.virtualCurrencyReceived("new Daily Reward", "Daily Bonus", "cash", cash, earncashDailyBonusKey);
        }
        else if (coins > 0)
        {
            Reports.FireEarnCoins(earnCashDailyDoubleKey, coins);
            Reports.FireEarnCoins(earnCashDailyDoubleBonusValue, coins);
            StrivaneAllEvents.virtualCurrencyReceived("new Daily Reward", "Daily Bonus", "coin", coins, earnCashDailyDoubleBonusValue);
        }
    }

    [Preview("daily")]
    static Node TenthDay() => On(10);

    [Preview("daily-gift")]
    static Node GiftDay() => On(3);

    [Preview("daily-last")]
    static Node LastDay() => On(28);

    [Preview("daily-again")]
    static Node SecondRound() => On(30);

    static Node On(int day)
    {
        Profile.s_profile = "0";
        // Days past 28 wrap round as repeats: day 30 becomes currentDay 2 with firstCollect 0,
        // while lastConsecutive stays 30 and so hides the track.
        Data.v2_DailyRewardStatus = new() { currentDay = (day - 1) % 28 + 1, firstCollect = day <= 28 ? 1 : 0, lastConsecutive = day };
        // Two cash entries stand for first and repeat rounds, as in [5, 3]. Day 3 gets puck 1 and
        // day 28 gets frame 9, both by integer division.
        Table.items = [.. Enumerable.Range(1, 28).Select(static day => new V2_DailyRewardJsonItem
        {
            day = day,
            coins = day switch { 28 => 500, 5 or 12 or 19 or 26 => 0, _ => 100 + 50 * (day % 5) },
            cash = day switch { 28 => [5, 3], 5 or 12 or 19 or 26 => [2, 1], _ => [] },
            frame = { id = day % 7 == 0 && day != 21 ? day / 3 : -1 },
            puck = { id = day is 3 or 21 ? day / 3 : -1 },
        })];
        return Opened(new DailyRewardNewVersion());
    }
}
