using System.Numerics;
using Popups = Strivane.Game.PriorityPanelState;

namespace Strivane.Game;

/// <summary>
/// A popup that hands over what the server has paid already. The profile always holds the server's balances: only the purse on
/// the screen is held back, until the reward has flown or the popup has gone, whichever way.
/// </summary>
public abstract class RewardPanel : PriorityPanel
{
    readonly List<UIMainMenuHeader> holding = [];
    bool awaitsAnswer;
    int showing;

    protected RewardPanel() => Add(Video = new RewardVideo());

    protected static GameManager Hub => GameManager.Instance;
    protected static DataManager Data => Hub.dataManager;
    protected static APIPlayerProfileData Profile => Data.PlayerProfileData;
    protected static FirebaseManager Reports => Hub.firebaseManager;

    /// <summary>Only so many rewards are doubled in a day; no video is offered that wouldn't be paid.</summary>
    protected static bool MayDouble => Profile.doublesLeft != 0;

    protected RewardVideo Video { get; }

    /// <summary>The purse of a popup that covers the menu's.</summary>
    protected UIMainMenuHeader? Purse { get; private set; }

    /// <summary>The reward is on its way to the purse, and the popup closes when it has landed.</summary>
    protected bool isAnimationStarted { get; private set; }

    /// <summary>A video runs, or its reward has been claimed and not shown yet.</summary>
    protected bool IsDoubling => Video.IsRunning || awaitsAnswer;

    /// <summary>Takes back every reward that is open or waits: it is that of an account which has left.</summary>
    public static void WithdrawAll()
    {
        Popups[] rewards =
        [
            Popups.SpinWheel, Popups.LevelUpAnimCanvas, Popups.BankruptPanel, Popups.PanelQueenChestClaim, Popups.DailyReward_V2,
            Popups.PanelEveryDayOfferReward, Popups.PanelOfflineReward, Popups.PanelCoinsReturned, Popups.PanelRefundSuccessful,
        ];
        Hub.offlineRewards.Clear();
        foreach (var popup in rewards) PopupPriority.Instance?.Withdraw(popup);
    }

    protected static void Toast(string text) => Hub.toastMsg.ShowToast(text);

    /// <summary>Covers the menu, and gives the page on which the screen stands.</summary>
    protected Spread FillScreen()
    {
        Add(new Background());
        Add(Purse = new UIMainMenuHeader { Layer = 1, LeadsToStore = false });
        return Add(new Spread { Widest = 2200 });
    }

    /// <summary>Lets the purse show the balances without this reward.</summary>
    protected void HoldBack(int coins, int cash = 0)
    {
        foreach (var purse in new[] { Purse, ItroGameController.GetInstance()?.uiMainMenuHeader }.OfType<UIMainMenuHeader>())
        {
            purse.Await(Math.Max(0, coins), Math.Max(0, cash));
            holding.Add(purse);
        }
    }

    /// <summary>Lets the reward fly, and closes when it has landed; at once if there is nothing to fly.</summary>
    protected void FlyAndClose(Vector2 from, int coins, int cash = 0)
    {
        if (coins <= 0 && cash <= 0)
        {
            Close();
            return;
        }
        isAnimationStarted = true;
        Fly(from, coins, cash);
    }

    /// <summary>Lets the reward fly, whatever becomes of the popup.</summary>
    protected void Fly(Vector2 from, int coins, int cash = 0)
    {
        holding.Clear();
        CoinAnimator.Instance.FlyReward(from, coins, cash, Purse);
    }

    /// <summary>Offers a reward once more for a video.</summary>
    /// <param name="button">Goes with any answer: if it was lost, the offline queue claims the reward.</param>
    /// <param name="reward">Which one of its type.</param>
    /// <param name="doubled">Told after the video what was paid; null on a failure.</param>
    protected void DoubleUp(Button button, string key, string type, int reward, Action<Wallet?> doubled)
    {
        if (isAnimationStarted || !MayWatch()) return;
        Video.Watch(key, () =>
        {
            Reports.FireVideoReward(key);
            Data.CountDouble();
            var show = Awaiting<Wallet?>(wallet =>
            {
                button.Active = false;
                doubled(wallet);
            });
            SessionManager.Instance.RVDoubleUpRewardRequest(type, reward, wallet =>
            {
                if (wallet != null) Data.TakeBalances(wallet.d.coins, wallet.d.cash);
                show(wallet);
            });
        });
    }

    /// <summary>No second video while the reward of the first is due: who asks for one is told why he waits.</summary>
    protected bool MayWatch()
    {
        if (awaitsAnswer) Toast(Constant.strConnectingtoserver);
        return !IsDoubling;
    }

    /// <summary>A handler for the answer to a video's claim: told once the video has gone, if this showing still lasts.</summary>
    protected Action<T> Awaiting<T>(Action<T> show)
    {
        var asked = showing;
        awaitsAnswer = true;
        return answer => Video.Afterwards(() =>
        {
            if (asked != showing) return;
            awaitsAnswer = false;
            show(answer);
        });
    }

    protected override void OnWake()
    {
        Hub.onCoinAnimationComplete.Add(this, _ => OnCoinAnimationComplete());

        // A change of scene ends the flight without a word.
        App.Scenes.Changed.Add(this, _ => OnCoinAnimationComplete());
    }

    protected override void OnHide()
    {
        showing++;
        awaitsAnswer = false;
        isAnimationStarted = false;
        foreach (var purse in holding.Where(static purse => purse.Alive)) purse.Receive();
        holding.Clear();
    }

    /// <summary>Reads the balances again, for whatever answer was lost.</summary>
    protected static void RefreshPurse()
    {
        if (ThirdParty.Instance.IsInternetAvailable() && Profile.s_access_token != "") SessionManager.Instance.GetCurrency();
    }

    void OnCoinAnimationComplete()
    {
        if (!isAnimationStarted) return;
        App.Log.Info($"{State} OnCoinAnimationComplete");
        Close();
    }
}
