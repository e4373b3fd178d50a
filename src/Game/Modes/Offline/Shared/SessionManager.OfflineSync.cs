namespace Strivane.Game;

// Reporting the coins and results of matches that were played without the server.
public partial class SessionManager
{
    bool isSynching;

    /// <summary>Sends one report at a time. What is played meanwhile goes into the next.</summary>
    public void OfflineDataSynching()
    {
        if (isSynching || !CanCall) return;
        var report = Profile.offlineSent ?? NewReport();
        if (report == null) return;
        isSynching = true;
        Profile.offlineSent = report;
        Data.SavePlayerProfile();
        var take = ForThisAccount<Reply>(reply => OnSynched(report, reply));
        new Call(NetworkConstant.offlineSync)
        {
            Key = report.Key,
            ["coins"] = report.coins == 0 ? null : report.coins,
            ["COMBWL"] = Any(report.COMBWL),
            ["COMBWW"] = Any(report.COMBWW),
            ["COMFSD"] = Any(report.COMFSD),
            ["COMFSL"] = Any(report.COMFSL),
            ["COMFSW"] = Any(report.COMFSW),
        }.Send(this, reply =>
        {
            isSynching = false;
            take(reply);
        });

        static int? Any(int count) => count > 0 ? count : null;
    }

    /// <summary>What was played since the last report, or null if that is nothing.</summary>
    static OfflineSynch? NewReport()
    {
        var played = Profile;
        var report = new OfflineSynch
        {
            Key = Call.NewKey(),
            coins = played.offlineCoins,
            COMBWW = played.offlineCOMBWW,
            COMBWL = played.offlineCOMBWL,
            COMFSW = played.offlineCOMFSW,
            COMFSL = played.offlineCOMFSL,
            COMFSD = played.offlineCOMFSD,
        };
        return report is { coins: 0, COMBWW: <= 0, COMBWL: <= 0, COMFSW: <= 0, COMFSL: <= 0, COMFSD: <= 0 } ? null : report;
    }

    void OnSynched(OfflineSynch report, Reply reply)
    {
        if (!IsAccepted(reply) || Profile.offlineSent != report) return;
        MergeProfile(reply.Text);
        ResetOnSynch(report);
        OfflineDataSynching();
    }

    // The server's new numbers and the end of the report are stored by one save, so nothing counts twice after a crash.
    static void ResetOnSynch(OfflineSynch taken)
    {
        var profile = Profile;
        profile.offlineCoins -= taken.coins;
        profile.offlineCOMBWW -= taken.COMBWW;
        profile.offlineCOMBWL -= taken.COMBWL;
        profile.offlineCOMFSW -= taken.COMFSW;
        profile.offlineCOMFSL -= taken.COMFSL;
        profile.offlineCOMFSD -= taken.COMFSD;
        profile.offlineSent = null;
        Data.SavePlayerProfile();
    }
}
