/*
 * The common ground of the views for an open chest: a button over the whole window, a purse with
 * coins and cash, and a Scene built anew for each chest. Init is the way in; it resets the view,
 * lets the subclass Compose the scene and then shows it. The player's balance holds the rewards
 * from the start, so toCome lists the cards whose money the purse still leaves out. Collect takes
 * a card off that list when its money lands, and UpdateHUD counts the purse up to the new sum.
 */
namespace Strivane.Game;

/// <summary>The whole window for an open chest, with a purse that counts up card by card.</summary>
public abstract class ChestStage : View
{
    const float FlightTime = 0.45f;

    readonly CurrencyPill coins, cash;
    readonly Label deduction;
    readonly Node set = new("Set");
    /// <summary>
    /// A mystery joins when it is uncovered, as its money is unknown before.
    /// </summary>
    readonly List<GachaCard> toCome = [];

    protected ChestStage(string name) : base(name)
    {
        Add(new Background());
        Add(new Box("Dusk") { Fill = Palette.Veil.Fade(0.35f) });
        Add(Ground = new Button("BtnTap") { Silent = true });
        Add(set);
        var head = Add(new Page(name: "Purse") { TakesTouches = false });
        head.Put(coins = new CurrencyPill("Coin", "coin", plus: false) { Place = Place.Box(592, 54, 240, 64) },
            Place.TopRight(-368, -Page.Head / 2, 240, 64));
        head.Put(cash = new CurrencyPill("Cash", "cash", width: 178, plus: false) { Place = Place.Box(862, 54, 178, 64) },
            Place.TopRight(-129, -Page.Head / 2, 178, 64));
        deduction = cash.Add(new Label("Paid")
        {
            Style = Letter.Rank.Centered,
            Color = Palette.Alert,
            Alpha = 0,
            Place = Place.At(24, -60, 160, 48),
        });
    }

    protected static Sound_handler Sounds => Sound_handler.Instance;
    protected Button Ground { get; }
    protected OpenedChest Chest { get; private set; } = null!;

    /// <summary>Each chest has its own, so that nothing of the last one runs on.</summary>
    protected Page Scene { get; private set; } = null!;

    public void Init(OpenedChest chest)
    {
        Active = false;
        set.DestroyChildren();
        Chest = chest;
        Scene = set.Add(new Page(name: "Scene") { Narrow = Place.At(0, 0, 1080, 1920), Widest = 2200 });
        // A fade at the end of the last chest may have left the view transparent and without
        // touches.
        Alpha = 1;
        TakesTouches = true;
        toCome.Clear();
        toCome.AddRange(chest.CardList.Where(static card => card.State == CardState.UNLOCKED));
        coins.Amount = Shown(isCash: false);
        cash.Amount = Shown(isCash: true);
        // Both listeners belong to Scene and not to the view, so they end with the chest, and
        // reopening the view doesn't double them.
        chest.Uncovered.Add(Scene, place =>
        {
            // Must come before the subclass shows the card, or its money would appear in the purse
            // ahead of the flight.
            toCome.Add(chest.CardList[place]);
            OnMistryRewardReceived(place);
        });
        Service.Events.CurrencyUpdateEvent.Add(Scene, UpdateHUD);
        // Needs Chest and Scene, and must precede Show, as the subclasses' OnShow uses the nodes
        // that are made here.
        Compose();
        ViewManager.Show(this);
    }

    /// <summary>What the chest has cost drops out of the purse, which the server has charged already.</summary>
    public void ShowCashDeductionLocal(int amount)
    {
        // A purse of 300 drops to 250 at once for a price of 50. UpdateHUD then counts only if the
        // balance says otherwise.
        cash.Amount -= amount;
        UpdateHUD();
        deduction.Text = Constant.ViewFormatPrize(amount);
        deduction.Alpha = 1;
        deduction.Y = -40;
        deduction.MoveTo(deduction.X, -110, 1.2f, Ease.OutCubic);
        deduction.FadeTo(0, 0.4f, delay: 0.8f);
    }

    /// <summary>Builds what the chest shows into <see cref="Scene"/>.</summary>
    protected abstract void Compose();

    protected abstract void OnMistryRewardReceived(int place);

    protected override void OnHide()
    {
        StopTweens();
        set.DestroyChildren();
    }

    /// <summary>A card's money flies into the purse.</summary>
    protected void Collect(GachaCard card, Node from)
    {
        // Cards without money have nothing to fly.
        if (card.RewardValue <= 0) return;
        CoinAnimator.Instance.StartCoinAnimation(from.CanvasPosition, (card.IsCash ? cash : coins).Icon, !card.IsCash);
        if (card.IsCash) Sounds.Play_GachaCashSoundAddInventoryAnimSound();
        // Timed by Scene, so that money still in flight when the chest is closed doesn't touch the
        // list of the next one.
        Scene.After(FlightTime, () =>
        {
            toCome.Remove(card);
            UpdateHUD();
        });
    }

    void UpdateHUD()
    {
        CountTo(coins, Shown(isCash: false));
        CountTo(cash, Shown(isCash: true));
    }

    static void CountTo(CurrencyPill pill, long balance)
    {
        // UpdateHUD runs for both pills though often only one has changed, and the other should
        // rest.
        if (pill.Amount != balance) pill.CountTo(balance);
    }

    /// <summary>The balance without the cards that are still to come.</summary>
    long Shown(bool isCash)
    {
        var data = GameManager.Instance.dataManager;
        var balance = isCash ? data.GetCash() : data.GetCoins();
        // With a balance of 500 and cards of 30 and 20 coins to come, it shows 450, then 480 once
        // the 30 have landed. Max keeps the purse from going below zero if the balance is less
        // than what is to come, and the sum runs in long so as not to overflow.
        return Math.Max(0, balance - toCome.Where(card => card.IsCash == isCash).Sum(static card => (long)card.RewardValue));
    }
}
