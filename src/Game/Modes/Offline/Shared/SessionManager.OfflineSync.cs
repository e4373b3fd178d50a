namespace Strivane.Game;

// Reporting the coins and results of matches that were played without the server.
public partial class SessionManager
{
    bool isSynching;

    /// <summary>Sends one report at a time. What is played meanwhile goes into the next.</summary>
    public void OfflineDataSynching()
    {
        if (isSynching || !CanCall) return;
        DropAbsurdReports(Profile);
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

    /// <summary>Drops a report that no server would ever take, with the coins and results that it covers.</summary>
    internal static void DropAbsurdReports(APIPlayerProfileData profile)
    {
        if (profile.offlineSent is { IsAbsurd: true } sent) Settle(profile, sent);
        var rest = OfflineSynch.Of(profile);
        if (rest.IsAbsurd) Settle(profile, rest);
    }

    /// <summary>What was played since the last report, or null if that is nothing.</summary>
    static OfflineSynch? NewReport()
    {
        var report = OfflineSynch.Of(Profile);
        return report.IsEmpty ? null : report;
    }

    // The server's new numbers and the end of the report are stored by one save, so nothing counts twice after a crash.
    void OnSynched(OfflineSynch report, Reply reply)
    {
        if (!IsAccepted(reply) || Profile.offlineSent != report) return;
        MergeProfile(reply.Text);
        Settle(Profile, report);
        Data.SavePlayerProfile();
        OfflineDataSynching();
    }

    static void Settle(APIPlayerProfileData profile, OfflineSynch taken)
    {
        taken.AddTo(profile, -1);
        profile.offlineSent = null;
    }
}
