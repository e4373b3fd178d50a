namespace Strivane.Game;

/// <summary>The chest that a match grants; a type below 0 means none.</summary>
public sealed class ChestBoxData
{
    public int chestType = -1;
    public bool chestSlotFull;
}
