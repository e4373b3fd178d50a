namespace Strivane.Game;

/// <summary>Another player's striker; aim, power and time from 0 to 100.</summary>
public sealed class StrikerData
{
    public int striker;
    public int strikerLevel;
    public string strikerInventoryItem = ""; // its name
    public int strikerType;
    public int strikerAim;
    public int strikerPower;
    public int strikerTime;

    public EuipmentCardStatus GetEquipmentItemType() => (EuipmentCardStatus)strikerType;
}
