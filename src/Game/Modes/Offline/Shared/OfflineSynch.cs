namespace Strivane.Game;

/// <summary>One report of offline play. It is sent again, unchanged and with the same key, until the server answers it.</summary>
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
