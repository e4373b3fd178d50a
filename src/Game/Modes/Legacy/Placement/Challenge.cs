namespace Strivane.Game.Modes.Legacy;

/// <summary>The pucks of a trick shot, as the oldest tables had them.</summary>
public sealed class Challenge
{
    public List<CoinInfo> coinInfo = [];
}

/// <summary>One of them.</summary>
public sealed class CoinInfo
{
    public int colour;
    public float posX, posZ;
}
