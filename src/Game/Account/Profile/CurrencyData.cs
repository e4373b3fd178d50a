namespace Strivane.Game;

/// <summary>The answer that carries only the balances.</summary>
public sealed class CurrencyData
{
    public Data d = new();
    public string m = "";
    public int f;

    /// <summary>The balances; one that the answer leaves out stays negative.</summary>
    public sealed class Data
    {
        public int coins = -1;
        public int cash = -1;
        public int chestUnlockKeys = -1;
    }
}
