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

    /// <summary>All that a profile holds of offline play.</summary>
    public static OfflineSynch Of(APIPlayerProfileData played) => new()
    {
        Key = Call.NewKey(),
        coins = played.offlineCoins,
        COMBWW = played.offlineCOMBWW,
        COMBWL = played.offlineCOMBWL,
        COMFSW = played.offlineCOMFSW,
        COMFSL = played.offlineCOMFSL,
        COMFSD = played.offlineCOMFSD,
    };

    /// <param name="times">-1 takes it off.</param>
    public void AddTo(APIPlayerProfileData profile, int times = 1)
    {
        profile.offlineCoins += times * coins;
        profile.offlineCOMBWW += times * COMBWW;
        profile.offlineCOMBWL += times * COMBWL;
        profile.offlineCOMFSW += times * COMFSW;
        profile.offlineCOMFSL += times * COMFSL;
        profile.offlineCOMFSD += times * COMFSD;
    }

    int[] Results => [COMBWW, COMBWL, COMFSW, COMFSL, COMFSD];
}
