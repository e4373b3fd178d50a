using System.Numerics;

namespace Strivane.Game;

/// <summary>The purse: coins and cash, each with a "+" that leads to the store. It follows the profile by itself.</summary>
public sealed class UIMainMenuHeader : CanvasPart
{
    const float Wide = 448;

    readonly CurrencyPill transformCoin, transformCash;
    int lastValueAdded;
    bool awaitsFlight, besideSettings;
    Tween? moving;

    public UIMainMenuHeader() : base("UIMainMenuHeader")
    {
        Place = Spot;
        Add(transformCoin = new CurrencyPill("Coin", "coin") { Place = Place.Box(0, 0, 240, 64) });
        Add(transformCash = new CurrencyPill("Cash", "cash") { Place = Place.Box(270, 0, 178, 64) });
        transformCoin.Clicked.Add(this, OnClickCoinStore);
        transformCash.Clicked.Add(this, OnClickCashStore);
    }

    /// <summary>Where flying coins land.</summary>
    public Node transformCoinFly => transformCoin.Icon;
    public Node transformCashFly => transformCash.Icon;

    public bool IsShown => transformCoin.Visible;

    /// <summary>Off for the purse of a popup, which would cover the store.</summary>
    public bool LeadsToStore { get; init; } = true;

    static DataManager Data => GameManager.Instance.dataManager;

    public void Show() => ShowCoinCash(isCash: true, isCoin: true);
    public void Hide() => ShowCoinCash(isCash: false, isCoin: false);
    public void ShowCoinCash(bool isCash, bool isCoin)
    {
        transformCash.Active = isCash;
        transformCoin.Active = isCoin;
    }

    public void ShowPlus() => transformCoin.Plus = transformCash.Plus = LeadsToStore;
    public void HidePlus() => transformCoin.Plus = transformCash.Plus = false;

    public void InteractableEnable() => transformCoin.Interactable = transformCash.Interactable = transformCoin.Plus;
    public void InteractableDiable() => transformCoin.Interactable = transformCash.Interactable = false;

    protected override void Fit(Vector2 canvas)
    {
        moving?.Stop(); // it was on its way to a place in the former window
        Zoom = Growth;
        Place = Spot;
    }

    Place Spot => IsWide
        ? Place.TopRight(-Growth * (Wide / 2 + (besideSettings ? 158 : Page.Margin)), -Growth * Page.Head / 2, Wide, 64)
        : Place.Top(besideSettings ? 170 : 276, besideSettings ? -102 : -86, Wide, 64);

    /// <summary>On the main screen it stands left of the settings' button.</summary>
    public void MakeRoom(bool forSettings)
    {
        besideSettings = forSettings;
        moving = MoveTo(Spot.X, Spot.Y, IsShown ? 0.25f : 0, Ease.OutCubic);
    }

    /// <summary>Takes the same place as another purse.</summary>
    internal void StandAs(UIMainMenuHeader other)
    {
        besideSettings = other.besideSettings;
        Refit();
    }

    /// <summary>Adds a change to the profile's coins: a gain is counted up, a loss shown at once, and 0 only refreshes.</summary>
    public void SetCoinText(int argAmount)
    {
        if (argAmount > 0) lastValueAdded = argAmount;
        AddCoins(argAmount, counts: argAmount > 0);
    }

    /// <summary>The same for a reward that may be reported twice: the second time nothing happens.</summary>
    public void SetCoinTextValueWithSafeCheck(int argAmount)
    {
        if (argAmount != 0 && argAmount == lastValueAdded) return;
        App.Log.Info($"=======SetCoinText======  :  {Constant.ViewFormatPrize(Data.GetCoins())}");
        if (argAmount != 0) lastValueAdded = argAmount;
        AddCoins(argAmount, counts: argAmount != 0);
    }

    public void SetCashText(int argAddAmount)
    {
        Data.PlayerProfileData.cash += argAddAmount;
        if (argAddAmount > 0) ItroGameController.TextAnimation(transformCash, Data.GetCash() - argAddAmount, Data.GetCash());
        Refresh();
    }

    /// <summary>Shows the balances as the server knows them, without the coins of offline play.</summary>
    public void SetCashCoinText()
    {
        transformCoin.Amount = Data.PlayerProfileData.coins;
        transformCash.Amount = Data.GetCash();
    }

    public void CoinFlyAnimation(Vector2 argStartPosition, bool argIsCoin) =>
        CoinAnimator.Instance.StartCoinAnimation(argStartPosition, argIsCoin ? transformCoinFly : transformCashFly, argIsCoin);

    public void CashFlyAnimation(Vector2 argStartPosition, bool argIsCoin = false) =>
        CoinAnimator.Instance.StartCoinAnimation(argStartPosition, transformCashFly, argIsCoin);

    public void CoinCashFlyAnimation(Vector2 argCoinPosition, Vector2 argCashPosition) =>
        CoinAnimator.Instance.StartCoinCashAnimation(argCoinPosition, transformCoinFly, argCashPosition, transformCashFly);

    public void StarFlyAnimationn(Vector2 startStarPos, FlightEnd endStarPos) =>
        CoinAnimator.Instance.StartStarAnimation(startStarPos, endStarPos);

    public void OnClickCoinStore() => OpenStore(forCash: false);
    public void OnClickCashStore() => OpenStore(forCash: true);

    /// <summary>Shows the balances without a reward that the profile holds already, until <see cref="Receive"/>.</summary>
    internal void Await(int coins, int cash)
    {
        var hadCoins = awaitsFlight ? transformCoin.Amount : Data.GetCoins() - coins;
        var hadCash = awaitsFlight ? transformCash.Amount : Data.GetCash() - cash;
        transformCoin.Amount = Math.Max(0, hadCoins);
        transformCash.Amount = Math.Max(0, hadCash);
        awaitsFlight = true;
        GameManager.Instance.toastMsg.UncoverPurse();
    }

    /// <summary>Counts to whatever the profile holds by now.</summary>
    internal void Receive()
    {
        awaitsFlight = false;
        Follow();
    }

    protected override void OnWake() => Data.OnProfileSaved.Add(this, Follow);

    protected override void OnShow()
    {
        base.OnShow();
        ShowPlus();
        Refresh();
    }

    void AddCoins(int amount, bool counts)
    {
        var had = Data.GetCoins();
        if (amount != 0) Data.PlayerProfileData.coins = had + amount;
        Refresh();
        if (counts) ItroGameController.TextAnimation(transformCoin, had, had + amount);
        else if (amount != 0) transformCoin.Amount = had + amount;
    }

    // Setting an amount ends the counting, so a pill that already counts to the right number is left alone.
    void Refresh()
    {
        if (awaitsFlight) return;
        if (transformCoin.Amount != Data.GetCoins()) transformCoin.Amount = Data.GetCoins();
        if (transformCash.Amount != Data.GetCash()) transformCash.Amount = Data.GetCash();
    }

    void Follow()
    {
        if (awaitsFlight) return;
        CountUp(transformCoin, Data.GetCoins());
        CountUp(transformCash, Data.GetCash());
        Refresh();

        static void CountUp(CurrencyPill pill, int balance)
        {
            if (pill.Visible && balance > pill.Amount) pill.CountTo(balance, ItroGameController.CountingTime);
        }
    }

    static void OpenStore(bool forCash)
    {
        if (LoadUnloadOnlineModePannel.GetInstance() is not { _OnlineCurrState: not MainMenuUIPanelState.Store } navigator) return;
        if (!Needs.Server() || (forCash && !Needs.Purchases())) return;
        PopupPriority.Instance?.ShowPopup(new(PriorityPanelState.PanelInbox, entry: false, PopupAnimationType.Flash));
        var hub = GameManager.Instance;
        hub._ShowCashStore = hub.isCashNotEnoughPopup = forCash;
        UIMainMenuFooter.HideFTUE();
        hub.firebaseManager.FireButtonClickEvent(forCash ? "store_cash_button" : "store_coin_button");
        navigator.OnlineTransitionToState(MainMenuUIPanelState.Store, isblackBgOn: false, argFlash: true);
    }
}
