namespace Strivane.Game.Modes.Legacy;

/// <summary>Where on the screen a player's pucks are counted: there they fly to, and from there they come back.</summary>
public sealed record PlayerProfileHUD(Node BlackCoin, Node WhiteCoin, Node QueenCoin)
{
    /// <summary>A colour that the display doesn't count goes to its middle.</summary>
    public static PlayerProfileHUD Of(CoinDisplay display)
    {
        Node Pot(CarromItemTag kind) => (Node?)display.GetImage(kind) ?? display;
        return new(Pot(CarromItemTag.B), Pot(CarromItemTag.W), Pot(CarromItemTag.Q));
    }

    public Node PotOf(LegacyCoin coin) => coin._CoinType switch { "W" => WhiteCoin, "B" => BlackCoin, _ => QueenCoin };
}
