namespace Strivane.Game;

/// <summary>The words that explain the power-ups.</summary>
public sealed class PowerUpBook
{
    public List<Page> powerUps = [];
    public List<string> howToUse = [];

    public static PowerUpBook Read() => Json.Read<PowerUpBook>(SVResourceHandler.Instance.GetTextAsset("PowerUps_EN") ?? "{}");

    public Page About(PowerUpType type) => powerUps.Find(page => page.type == (int)type) ?? new();

    /// <summary>One power-up: in a line, in full, and where it can be used.</summary>
    public sealed class Page
    {
        public int type;
        public string line = "", text = "", where = "";
    }
}
