using static Strivane.Game.ReportType;

namespace Strivane.Game;

// The warnings and bans of the player's own account.
public partial class SessionManager
{
    const int BanLifted = 8;

    static readonly Offence[] offences =
    [
        new('1', Warning_Name, Ban_Name, UnBan_Name, static ban => (ban.nameEndTime, ban.ndays)),
        new('2', Warning_ProfilePic, Ban_ProfilePic, UnBan_ProfilePic, static ban => (ban.imageEndTime, ban.idays)),
        new('3', Warning_Chat, Ban_Chat, UnBan_Chat, static ban => (ban.chatEndTime, ban.cdays)),
    ];

    /// <summary>Lists the notices that the profile holds: warnings, permanent bans, temporary ones, and those that have ended.</summary>
    public void SetReportData()
    {
        var notices = Hub.reportData;
        var ban = Profile.ban ?? new();
        notices.Clear();
        notices.AddRange(from it in Named(Profile.eStatusType) select new ReportData(it.Warning, ReportBanType.None, 0));
        notices.AddRange(from it in Named(ban.paramentType) select new ReportData(it.Banned, ReportBanType.PARAMENT, 0));
        notices.AddRange(from it in Named(ban.type)
                         where it.StateOf(ban) == BanTimeStatus.Running
                         select new ReportData(it.Banned, ReportBanType.Temp, it.Term(ban).Days));
        notices.AddRange(from it in offences
                         where Profile.eStatus == BanLifted && it.StateOf(ban) == BanTimeStatus.Expaired
                         select new ReportData(it.Lifted, ReportBanType.Temp, 0));
        notices.RemoveAll(Hub.readReports.Contains);

        static IEnumerable<Offence> Named(string digits) => offences.Where(offence => digits.Contains(offence.Digit));
    }

    /// <summary>Tells the server that a notice was seen: 3 a warning or a ban, 8 the end of a ban.</summary>
    public void ClearWarning(int flag)
    {
        if (!CanCall) return;
        new Call(NetworkConstant.clearWarning) { ["eStatus"] = flag }.Send(this, reply => App.Log.Info($"ClearWarning : {reply.Status}"));
    }

    sealed record Offence(char Digit, ReportType Warning, ReportType Banned, ReportType Lifted, Func<Ban, (long End, int Days)> Term)
    {
        public BanTimeStatus StateOf(Ban ban) => GameUtility.IsValidBan(Term(ban).End, Banned);
    }
}
