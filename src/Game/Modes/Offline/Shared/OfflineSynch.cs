namespace Strivane.Game;

/// <summary>What one report of offline play holds. Until it is answered it is sent just so, and with the same key.</summary>
public sealed class OfflineSynch
{
    public string Key = "";
    public int coins;
    public int COMBWW;
    public int COMBWL;
    public int COMFSW;
    public int COMFSL;
    public int COMFSD;
}
