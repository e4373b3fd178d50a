/*
 * Shows the player's stock and purse with the packs that can still be bought, and keeps them
 * current while it is open. The cells do the buying. The store hears of the result through the
 * manager's timer event: an ordinary tick moves the clock, while an empty text makes it read the
 * stock again and close if that is full. Opening hides the caller's banner, and closing brings it
 * back.
 */
namespace Strivane.Game.Modes.Practice;

/// <summary>The store of pucks: the stock, the time until it is full again, and the packs that fill it at once.</summary>
public sealed class SBPuckStore : Dialog
{
    readonly Action<bool> showBanner;
    readonly Label textPuckCount, textTimer;
    readonly CurrencyPill objCoin, objCash;
    readonly PuckCell pcWhite, pcBlack, pcQueen, pcCombo;

    public SBPuckStore(Action<bool> showBanner) : base("PopupStore", "_Your pucks")
    {
        this.showBanner = showBanner;
        var body = Window.Body;
        body.Gap = 24;
        var purse = body.Add(new Node("Purse") { Place = Place.TopWide(0, 72) });
        objCoin = purse.Add(new CurrencyPill("CoinObject", "coin", plus: false));
        objCash = purse.Add(new CurrencyPill("CashObject", "cash", plus: false));
        objCoin.Place = Place.At(-140, 0, objCoin.Width, objCoin.Height);
        objCash.Place = Place.At(140, 0, objCash.Width, objCash.Height);
        textPuckCount = body.Add(new Label("TextPuckCount") { Style = Letter.AccountName.Centered, Color = Palette.Ivory });
        textPuckCount.Place = Place.TopWide(0, 56);
        pcWhite = body.Add(new PuckCell(PuckPackType.WHITE, "puck-white", "_One white puck"));
        pcBlack = body.Add(new PuckCell(PuckPackType.BLACK, "puck-black", "_One black puck"));
        pcQueen = body.Add(new PuckCell(PuckPackType.QUEEN, "puck-queen", "_The queen"));
        pcCombo = body.Add(new PuckCell(PuckPackType.COMBO, "pack-sandbox", "_All that are missing"));
        textTimer = body.Add(new Label("TextTimer") { Style = Letter.ItemTitle.Centered, Color = Palette.Mint });
        textTimer.Place = Place.TopWide(0, 72);
        // Read once, when the dialog is built. It is the length of the refill period, whereas
        // textTimer shows what is left of it.
        var resetTime = GameUtility.GetSandboxTimer(Manager.user_pucks_reset_time).Trim();
        var rule = Phrase.Of("_Every {0}, all of the pucks will restore", resetTime);
        body.Add(new Label("TextHelp", rule) { Style = Letter.SmallBody.Centered, Color = Palette.Muted, Place = Place.TopWide(0, 40) });
    }

    static SandboxManager Manager => SandboxManager.instance;

    protected override void OnWake()
    {
        // Exchanges only which of the two cells is visible. The swap button shows when ShowPack
        // has made exactly one of them active, so one always takes the other's place.
        Manager.OnSwapPack.Add(this, () => (pcWhite.Active, pcBlack.Active) = (pcBlack.Active, pcWhite.Active));
        Manager.OnTimerTick.Add(this, OnTimerTick);
        ShowPack();
        // The empty text makes the first call act like a change of stock, so the clock is filled
        // in without waiting for a tick.
        OnTimerTick("");
        showBanner(false);
    }

    protected override void OnClickBack()
    {
        showBanner(true);
        Close();
    }

    // There is room for three packs. If all three kinds are missing, only one colour is offered, and a button swaps it for the other.
    void ShowPack()
    {
        var stock = PuckPrices.Stock;
        var data = GameManager.Instance.dataManager;
        // With a single puck missing, at 12 of 13, the combined pack already is that puck, so the
        // single packs are left out.
        var singles = PuckPrices.Owned < PuckPrices.FullStock - 1;
        var white = stock.white < PuckPrices.PerColour;
        var black = stock.black < PuckPrices.PerColour;
        var queen = stock.queen < 1;
        var swaps = white && black && queen;
        // When all kinds are missing, the colour with fewer pucks is offered, and white on a tie.
        // With 4 white, 5 black and no queen, white shows and black waits behind the swap button.
        // The two conditions are opposites, so just one colour is active.
        pcWhite.Show(singles && white && (!swaps || stock.black >= stock.white), swaps);
        pcBlack.Show(singles && black && (!swaps || stock.black < stock.white), swaps);
        pcQueen.Show(singles && queen);
        pcCombo.Show(true);
        objCoin.Amount = data.GetCoins();
        objCash.Amount = data.GetCash();
        textPuckCount.Text = Phrase.Of("_{0}/13 Pucks in collections", PuckPrices.Owned);
    }

    // An empty text comes with every new stock, bought or refilled.
    void OnTimerTick(string text)
    {
        textTimer.Text = SandboxManager.GetTimerFormatted(Manager.timer);
        // Ordinary ticks stop here. Running ShowPack on each of them would undo the player's swap.
        if (text != "") return;
        if (PuckPrices.Owned >= PuckPrices.FullStock) OnClickBack();
        else ShowPack();
    }
}
