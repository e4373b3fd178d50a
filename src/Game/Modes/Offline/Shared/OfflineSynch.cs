namespace Strivane.Game;

/// <summary>One report of offline play. It is sent again, unchanged and with the same key, until the server answers it.</summary>
public sealed class OfflineSynch
{
    const int Most = 1_000_000;

    public string Key = "";
    public int coins;
    public int COMBWW;
    public int COMBWL;
    public int COMFSW;
    public int COMFSL;
    public int COMFSD;

    /// <summary>No server takes such a report, and it would be sent for ever.</summary>
    public bool IsAbsurd => coins is < -Most or > Most || Results.Any(static count => count is < 0 or > Most);

    public bool IsEmpty => (coins, COMBWW, COMBWL, COMFSW, COMFSL, COMFSD) == default;

    int[] Results => [COMBWW, COMBWL, COMFSW, COMFSL, COMFSD];
}
