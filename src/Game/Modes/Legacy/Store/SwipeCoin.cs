/*
 * Supplies FivePicker with five puck pictures and two setting keys: it opens at "CoinSelectedNo"
 * and writes each move to "CoinNo".
 */
namespace Strivane.Game.Modes.Legacy;

/// <summary>Picks the design of the pucks.</summary>
public sealed class SwipeCoin() : FivePicker(nameof(SwipeCoin), "CoinSelectedNo", "CoinNo",
    ["puck-white", "puck-lotus-white", "puck-pearl-white", "puck-star-white", "puck-gem-white"])
{
    public static SwipeCoin Instance => OnDemand.Get<SwipeCoin>();

    public Node Coin_Object => Strip;
}
