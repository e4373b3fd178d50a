namespace Strivane.Carrom.Legacy;

/// <summary>The tags of the bodies.</summary>
public static class Tags
{
    public const string White = "Coin_White", Black = "Coin_Black", Queen = "Coin_Queen", Striker = "Striker", Net = "Net";

    /// <summary>The tag for the type of a formation's entry: "W", "B", and anything else is the queen.</summary>
    public static string OfType(string type) => type switch { "W" => White, "B" => Black, _ => Queen };
}
