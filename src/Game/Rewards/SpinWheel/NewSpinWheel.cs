/*
 * Claims a spin from the server, turns the wheel to its slice and then swaps the wheel for the
 * prize. A tap goes through OnSpinClick to the server; OnSpun tallies the prize and starts Spin,
 * which ends in ClaimRewardScreen. Leaving goes through OnBackClicked, which lets the tally fly
 * and closes the popup. Meanwhile Watch has UpdateTimer fit the buttons and texts to the shared
 * Spins state four times a second, except while a spin is under way.
 */
using Material.Icons;
using static Strivane.Game.FirebaseConstants;
using Seen = Strivane.Game.FirebaseManager.VideoRewardButtonSeenType;

namespace Strivane.Game;

/// <summary>The lucky wheel. The server has chosen the slice, and pays at the tap. What was won flies to the purse on leaving.</summary>
public sealed partial class NewSpinWheel : RewardPanel
{
    /// <summary>
    /// Seconds for which the stopped wheel stays in sight before the prize replaces it.
    /// </summary>
    const float WonAfter = 1;

    readonly WheelView wheel;
    readonly Node spinning, petals;
    readonly Label status;
    readonly PushButton btnBack, btnSpin;
    readonly SpinWheelNewLocked locked;
    readonly SpinWheelNewWon won;
    /// <summary>
    /// isActive lasts from the tap to the answer, isSpinning from there until the prize is shown.
    /// isResting is what UpdateTimer last saw, kept to notice the moment when the wait ends.
    /// </summary>
    bool isActive, isSpinning, isResting;
    /// <summary>
    /// What this showing has won so far, doubling included. It only feeds the flight on leaving;
    /// the balances have been taken by then.
    /// </summary>
    int savedRewardOfVideoCoin, savedRewardOfVideoCash;

    public NewSpinWheel()
    {
        var page = FillScreen();
        btnBack = page.Put(new Header("_Lucky wheel", purse: true)).Back!;
        var table = page.Put(new Node("Table") { Place = Place.Box(0, 200, 1080, 1640) }, Place.Fill());
        var invitation = table.Add(new ReferAndEarnButton(FirebaseManager.ReferralRedirectType.SpinWheel)
        {
            Place = Place.Box(828, -36, 212, 72),
        });
        table.Add(spinning = new Node("Spinning"));
        var beams = spinning.Add(new Beams { Place = Place.Box(-860, -750, 2800, 2800) });
        spinning.Add(wheel = new WheelView { Place = Wheel });
        status = spinning.Line("TxtStatus", "", Letter.PlayerName, Palette.Ivory, 1340);
        spinning.Add(btnSpin = new PrimaryButton("BtnSpin", "_Spin")
        {
            Sign = MaterialIconKind.RotateRight,
            Breathes = true,
            Place = MainAction,
        });
        table.Add(locked = new SpinWheelNewLocked { Active = false });
        table.Add(won = new SpinWheelNewWon { Active = false });
        Add(petals = new Petals { Active = false });
        page.Put(invitation, Place.TopRight(-624, -Page.Head / 2, 212, 72));
        page.Put(beams, WideWheel with { Width = 2800, Height = 2800 }, grows: true);
        page.Put(wheel, WideWheel, grows: true);
        page.Put(status, Page.Half(right: true).Amid(70, 900, 60));
        page.Put(btnSpin, WideAction);
        locked.StandOn(page);
        won.StandOn(page);

        btnSpin.Clicked.Add(this, OnSpinClick);
        won.btnBack.Clicked.Add(this, OnBackClicked);
        foreach (var again in (Button[])[locked.btnSpinAgain, won.btnSpinAgain]) again.Clicked.Add(this, OnSpinAgainClicked);
        won.btnDoubleUp.Clicked.Add(this, OnDoubleUpClicked);
    }

    public static NewSpinWheel? instance => PopupPriority.Instance?.GetPopUpOfType(PriorityPanelState.SpinWheel) as NewSpinWheel;

    internal static Place Wheel => Place.Box(40, 150, 1000, 1000);
    internal static Place MainAction => Place.Box(40, 1492, 1000, 148);
    internal static Place WideWheel => Page.Half(right: false).Amid(-50, 1000, 1000) with { X = 70 };
    internal static Place WideAction => Page.Half(right: true).Amid(-60, 860, 148);

    /// <summary>The video doubles the prize, in place of giving another spin.</summary>
    static bool OffersDouble => Data.appJSONData.settings.spin_wheel_double_up != 0;

    /// <summary>
    /// IsDoubling also covers a spin's claim, since OnSpinClick passes its handler through
    /// Awaiting.
    /// </summary>
    bool IsBusy => isActive || isSpinning || isAnimationStarted || IsDoubling || Closing;

    public void OnSpinClick()
    {
        if (IsBusy || !Spins.IsReady) return;
        if (!Needs.Server()) return;
        isActive = true;
        // Must come before the claim: ClaimSpin takes the new balances as soon as the answer is
        // in, and the purse would give the prize away before the wheel stops.
        HoldBack(0);
        // Kept from the tap, as the time may be asked again before the wheel turns; it has to stop
        // at the slice that was claimed.
        var index = Spins.Time.index;
        var isGranted = Spins.Granted > 0;
        // isGranted is fixed at the tap, while IsOwed is read when the answer is handled. A
        // granted spin goes first and counts as not owed, so a spin earned by video stays due for
        // the next tap.
        var onSpun = Awaiting<SpinWheelActionRoot?>(spun => OnSpun(spun, index, isOwed: !isGranted && Spins.IsOwed));
        if (isGranted) SessionManager.Instance.EmitSpinWheelOwn(index, onSpun);
        else SessionManager.Instance.EmitSpinWheelAction(index, onSpun);
    }

    public void OnSpinAgainClicked()
    {
        if (IsBusy || Spins.Time.spinAgain < 1) return;
        Video.Watch(evcSpinWheelAgainKey, () =>
        {
            Reports.FireVideoRewardForSpinWheel();
            // Nothing is claimed here. The flag makes the next EmitSpinWheelAction send spinAgain
            // as 1.
            Spins.IsOwed = true;
            TimeOut();
        });
    }

    public void OnDoubleUpClicked()
    {
        // The number comes from the last claim's answer, and tells the server which spin to pay
        // once more.
        var spin = Data.spinWheelActionRoot.d.spin;
        DoubleUp(won.btnDoubleUp, keySpinWheelDoubleUp, NetworkConstant.typeRVSpinWheel, spin, OnDoubleUpReceived);
    }

    public void OnBackClicked()
    {
        if (IsBusy)
        {
            Toast(Constant.strBackKeyBlock);
            return;
        }
        var from = won.Active ? won.PrizePosition : wheel.CanvasMiddle;
        // Only one currency flies, and coins go first. With nothing won both amounts are 0, and
        // FlyAndClose closes at once.
        var cash = savedRewardOfVideoCoin > 0 ? 0 : savedRewardOfVideoCash;
        FlyAndClose(from, savedRewardOfVideoCoin, cash);
    }

    /// <summary>Back to a wheel that can be spun, or that says how long it rests.</summary>
    public void TimeOut()
    {
        wheel.LoadWheelitems(Data.spinWheelRoot.d.values);
        ToggleWonOverlay(showWheel: true);
    }

    public void ShowWonPopup() => ToggleWonOverlay(showWheel: false);

    public void ToggleWonOverlay(bool showWheel)
    {
        spinning.Active = showWheel;
        won.Active = !showWheel;
        btnBack.Active = showWheel;
        // Has to come last, because UpdateTimer reads won.Active to decide whether the locked view
        // shows.
        UpdateTimer();
    }

    protected internal override void OnClickBack() => OnBackClicked();

    protected override void OnWake()
    {
        base.OnWake();
        App.Paused.Add(this, paused =>
        {
            if (!paused && Visible && !RewardVideo.IsReady) AdController.instance.RequestVideo(null);
        });
    }

    protected override void OnShow()
    {
        isActive = false;
        isSpinning = false;
        savedRewardOfVideoCoin = 0;
        savedRewardOfVideoCash = 0;
        petals.Active = false;
        TimeOut();
        // -1 stands for a time not known yet, as ResetSpinWheel leaves it. This question respects
        // the limit of one a minute.
        if (Spins.Time.timer == -1) AskTime(isOnPause: false);
        // Works only after TimeOut, which has settled whether the locked view is shown.
        if (locked.btnSpinAgain.Visible) Reports.FireVideoRewardButtonSeen(Seen.SpinAgain);
        Run(Watch());
    }

    protected override void OnHide()
    {
        base.OnHide();
        // The profile and balances are read again only when the popup closes, not when it is
        // merely hidden.
        if (!Closing) return;
        PlayerProfile.Instance?.SetPlayerData();
        RefreshPurse();
    }

    // The hub counts the time down; this follows it.
    IEnumerable<Wait> Watch()
    {
        while (true)
        {
            yield return Wait.Seconds(0.25f);
            UpdateTimer();
        }
    }

    void UpdateTimer()
    {
        // Without this the next tick would overwrite "Good luck!" and change the buttons in the
        // middle of a spin.
        if (isActive || isSpinning) return;
        // A granted spin may be taken while the free one is ready too; its prize stays in sight.
        var wasResting = isResting;
        isResting = Spins.Time.timer >= 1;
        // Only the step from resting to ready puts the prize away, as when the timer goes from 200
        // to 0. A prize won while the timer already stood below 1 stays.
        if (won.Active && wasResting && !isResting && !IsBusy)
        {
            // This calls UpdateTimer again through ToggleWonOverlay. The prize is inactive by
            // then, so the inner call does the rest and goes no deeper.
            TimeOut();
            return;
        }
        var isReady = Spins.IsReady;
        var left = RewardLook.Clock(Spins.Time.timer);
        btnSpin.Active = isReady;
        status.Active = isReady;
        locked.Active = !isReady && !won.Active;
        status.Text = Spins.Granted > 1 ? Phrase.Of("_You have {0} free spins", Spins.Granted) : "_You have a free spin";
        wheel.ShowLights(isReady);
        locked.Show(left, offersSpin: !OffersDouble, Spins.Time.spinAgain);
        var next = isResting ? Phrase.Of("_Next free spin in {0}", left) : "_You have a free spin";
        // A spin for a video is offered here only if videos don't double the prize and no granted
        // spin is left.
        won.ShowTime(next, offersSpin: !OffersDouble && Spins.Granted < 1, Spins.Time.spinAgain);
    }

    void OnSpun(SpinWheelActionRoot? spun, int index, bool isOwed)
    {
        // Cleared before the failure branch, or OnBackClicked would find the screen busy and show
        // a toast instead of closing.
        isActive = false;

        // Also after a failure: the server may have paid, and only its answer be lost.
        AskTime(isOnPause: true);
        if (spun == null)
        {
            OnBackClicked();
            return;
        }
        var earned = spun.d.earned;
        // The answer's cash is the new balance, and 0 when the prize is coins; earned is the
        // amount in either currency. With earned 5 and cash 91, the prize is 5 cash.
        var isCash = spun.d.cash != 0;
        var source = isOwed ? evcSpinWheelAgainKey : evcSpinWheelKey;
        var placement = isOwed ? "Spin again" : "Spin wheel";
        Save(earned, isCash, source);
        Reports.FireOnSpinWheelEvent();
        StrivaneAllEvents.virtualCurrencyReceived("SpinWheelAction", placement, isCash ? "cash" : "coin", earned, source);
        // Reached only on success, so a failed claim doesn't use up the spin that the video
        // earned.
        if (isOwed) Spins.IsOwed = false;
        Spins.Time.spinAgain = spun.d.spinAgain;
        Run(Spin(index));
    }

    IEnumerable<Wait> Spin(int stopIndex)
    {
        isSpinning = true;
        btnBack.Active = false;
        btnSpin.Interactable = false;
        status.Text = "_Good luck!";
        // The finally block unlocks the screen even if the routine is disposed early.
        try
        {
            yield return Run(wheel.RotateWheel(stopIndex));
            yield return Wait.Seconds(WonAfter);
        }
        finally
        {
            isSpinning = false;
            btnSpin.Interactable = true;
        }
        // Stands after the block because isSpinning must be false by now: UpdateTimer would return
        // at once and leave the prize's texts unset.
        ClaimRewardScreen();
    }

    void ClaimRewardScreen()
    {
        FreeChips.Instance?.CheckAndSetTimer();
        // Reads the answer that ClaimSpin stored, so that has to be in Data before this runs.
        won.ShowPrize(Data.spinWheelActionRoot.d.earned, isCash: Data.spinWheelActionRoot.d.cash != 0, OffersDouble && MayDouble);
        ShowWonPopup();
        petals.Active = true;
        Reports.FireVideoRewardButtonSeen(OffersDouble ? Seen.SpinWheelDoubleUp : Seen.SpinAgain);
    }

    void AskTime(bool isOnPause) => SessionManager.Instance.EmitSpinWheelTimeRequest(answer =>
    {
        Spins.TakeTime(answer);
        // Without a time the popup leaves, taking along what was won, but not while it is hidden
        // or busy.
        if (answer == null && Visible && !IsBusy) OnBackClicked();
    }, isOnPause);

    void OnDoubleUpReceived(Wallet? doubleUp)
    {
        // Matches a null answer as well as one that paid neither coins nor cash.
        if (doubleUp?.d is not ({ eCoins: > 0 } or { eCash: > 0 }))
        {
            App.Log.Info(doubleUp == null
                ? "Error: Double up response data is empty!"
                : "Error: Neither cash nor coins received in double up spin wheel!");
            Toast(Constant.msgOnToastSomethingwentWrong);
            return;
        }
        var (more, isCash) = doubleUp.d.eCoins > 0 ? (doubleUp.d.eCoins, false) : (doubleUp.d.eCash, true);
        // DoubleUp has taken the balances already; this only adds to the flight. After 600 coins
        // and 600 more, 1200 fly.
        Save(more, isCash, keySpinWheelDoubleUp);
        won.ShowDouble(more);
    }

    void Save(int amount, bool isCash, string source)
    {
        if (isCash)
        {
            savedRewardOfVideoCash += amount;
            Reports.FireEarnCash(source, amount);
        }
        else
        {
            savedRewardOfVideoCoin += amount;
            Reports.FireEarnCoins(source, amount);
        }
    }
}
