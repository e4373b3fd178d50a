namespace Strivane.Game;

/// <summary>The whole window for an open chest, with a purse that counts up card by card.</summary>
abstract class ChestStage : Node, ITakesBack
{
    const float FlightTime = 0.45f;

    readonly CurrencyPill coins, cash;
    long coinsShown, cashShown;

    /// <param name="toCome">The cards whose money the purse shows only as they come.</param>
    protected ChestStage(string name, GachaSystem system, OpenedChest chest, IReadOnlyList<GachaCard> toCome) : base(name)
    {
        (System, Chest, Layer) = (system, chest, Layers.Choices);
        var data = GameManager.Instance.dataManager;
        coinsShown = Math.Max(0, data.GetCoins() - toCome.Where(static card => !card.IsCash).Sum(static card => card.RewardValue));
        cashShown = Math.Max(0, data.GetCash() - toCome.Where(static card => card.IsCash).Sum(static card => card.RewardValue));
        Add(new Background());
        Add(new Box("Dusk") { Fill = Palette.Veil.Fade(0.35f) });
        Add(Ground = new Button("BtnTap") { Silent = true });
        Add(Scene = new Node("Scene") { Place = Place.At(0, 0, 1080, 1920) });
        var head = Add(new Node("Purse") { Place = Place.Column(), TakesTouches = false });
        head.Add(coins = new CurrencyPill("Coin", "coin", coinsShown, plus: false) { Place = Place.Box(592, 54, 240, 64) });
        head.Add(cash = new CurrencyPill("Cash", "cash", cashShown, 178, plus: false) { Place = Place.Box(862, 54, 178, 64) });
    }

    protected static Sound_handler Sounds => Sound_handler.Instance;

    protected GachaSystem System { get; }
    protected OpenedChest Chest { get; }
    protected Button Ground { get; }
    protected Node Scene { get; }

    public abstract void OnClickBack();

    /// <summary>A card's money flies into the purse.</summary>
    protected void Collect(GachaCard card, Node from)
    {
        if (card.RewardValue <= 0) return;
        var (pill, sum) = card.IsCash ? (cash, cashShown += card.RewardValue) : (coins, coinsShown += card.RewardValue);
        CoinAnimator.Instance.StartCoinAnimation(from.CanvasPosition, pill.Icon.CanvasPosition, !card.IsCash);
        if (card.IsCash) Sounds.Play_GachaCashSoundAddInventoryAnimSound();
        After(FlightTime, () => pill.CountTo(sum));
    }
}
