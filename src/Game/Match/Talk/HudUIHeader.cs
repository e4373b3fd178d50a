namespace Strivane.Game;

/// <summary>What the player has, beside things that cost something during a match.</summary>
public sealed class HudUIHeader : Row
{
    readonly CurrencyPill coin, cash;

    public HudUIHeader() : base("HudUIHeader")
    {
        Gap = 24;
        Add(coin = new CurrencyPill("Coin", "coin", width: 216, plus: false));
        Add(cash = new CurrencyPill("Cash", "cash", width: 168, plus: false));
    }

    protected override void OnShow() => SetCashCoinText();

    /// <summary>For a match in which fewer can be spent.</summary>
    public void SetCoins(int coins) => coin.Amount = coins;

    public void SetCashCoinText()
    {
        var data = GameManager.Instance.dataManager;
        coin.Amount = data.GetCoins();
        cash.Amount = data.GetCash();
    }
}
