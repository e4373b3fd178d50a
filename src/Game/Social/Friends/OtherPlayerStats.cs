/*
 * Shows the profile that was last put into CurrenctSelectedProfileData, which must be set before
 * the panel is shown, since OnShow reads it. SetData fills the page and then decides which buttons
 * are offered. Whether the profile carries a request's id decides both the text of the add button
 * and the call that it makes. Each change of the buttons goes through Offer, which keeps the
 * columns of the row in step with them.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>Another player's profile, from which that player can be asked to be a buddy, or reported.</summary>
public sealed class OtherPlayerStats : MenuPanel
{
    readonly ProfilePage page;
    readonly Figure txtCoinsCount;
    readonly Grid actions;
    readonly PushButton btnAddBuddy, btnReportPlayer;

    StatsData stats = new();

    public OtherPlayerStats()
    {
        actions = new Grid("Actions") { GapX = 20, CellHeight = 112, Place = Place.Box(40, 578, 1000, 112) };
        var purse = actions.Add(new Well("Coins", 0.6f) { Radius = 32 });
        purse.Add(txtCoinsCount = new Figure("Amount", Letter.Rank) { Place = Place.At(0, 0, 0, 52) });
        actions.Add(btnReportPlayer = new QuietButton("btnReportPlayer", "_Report") { Sign = MaterialIconKind.Flag, TextSize = 34 });
        actions.Add(btnAddBuddy = new SecondaryButton("btnAddBuddy") { Sign = MaterialIconKind.AccountPlus, TextSize = 34 });
        Add(page = new ProfilePage(isOwn: false, actions));

        btnAddBuddy.Clicked.Add(this, OnClickAddBuddy);
        btnReportPlayer.Clicked.Add(this, OnClickReportPlayer);
    }

    Stats playerInfo => stats.playerInfo;

    /// <summary>It was opened from that player's request, which the button then accepts.</summary>
    bool IsAsking => stats.requestId != "";

    /// <summary>
    /// Made at first use. Once a report is made its button goes, while the add button stays as it
    /// was.
    /// </summary>
    ReportPlayer reportPlayer => field ??= Add(new ReportPlayer(reported: () => Offer(btnAddBuddy.Active, report: false)));

    public void SetData(StatsData opened)
    {
        stats = opened;
        page.card.Show(playerInfo);
        txtCoinsCount.Text = Constant.ViewFormatPrize(playerInfo.coins);
        NewStatsData();
        page.striker.Show(playerInfo.strikerData.striker, playerInfo.strikerData);
        page.puck.Show(playerInfo.puck);
        btnAddBuddy.Text = IsAsking ? "_Accept" : "_Add buddy";
        // Reports are looked up in the saved data, so a player who was reported earlier isn't
        // offered for it again.
        var isReported = PersistentReportData.FetchCachedReportData().list.Exists(report => report.id == playerInfo._id);
        Offer(CheckForAddBuddy(), opened.isBlockUserBtnEnabled && !isReported);
    }

    public void OnClickAddBuddy()
    {
        if (!Needs.Server()) return;
        if (IsAsking) MySocketManager.Instance.eventAcceptDeclineRequest.AcceptDeclineBuddyReq(stats.requestId, AddBuddyStatus.ACCEPTED);
        else SocketAddBuddy.AddBuddyAPI(playerInfo._id);
        // Both buttons go at once, without waiting for the server, and stay away until SetData
        // runs again.
        Offer(add: false, report: false);
    }

    public void OnClickReportPlayer()
    {
        if (!ReportLimit.Allows()) return;
        Reports.FireReportPlayer(FirebaseManager.ReportPlayerType.RecentTab);
        reportPlayer.SetBlockUserData(playerInfo);
    }

    protected override void OnShow() => SetData(Hub.dataManager.CurrenctSelectedProfileData);

    /// <summary>
    /// The box is searched for rather than taken from reportPlayer, which would build one just to
    /// hide it.
    /// </summary>
    protected override void OnHide() => FindDown<ReportPlayer>()?.Active = false;

    void NewStatsData()
    {
        var player = playerInfo;
        page.oneVsOne.Show(new(player.OMPBWW, player.OMPBWL), new(player.OMPFSW, player.OMPFSL, player.OMPFSD));
        page.teamUp.Show(new(player.OMP2BWW, player.OMP2BWL), new(player.OMP2FSW, player.OMP2FSL, player.OMP2FSD));
        page.vsComputer.Show(new(player.COMBWW, player.COMBWL), new(player.COMFSW, player.COMFSL, player.COMFSD));
    }

    /// <summary>
    /// Nobody can add himself or a present buddy. While a request is pending the button is offered
    /// only if the profile was opened from one, to accept it; anybody else can be added.
    /// </summary>
    bool CheckForAddBuddy() => playerInfo._id != Profile._id && new RequestedPlayers().Check(playerInfo._id) switch
    {
        RequestedPlayers.Standing.Friend => false,
        RequestedPlayers.Standing.Pending => IsAsking,
        _ => true,
    };

    void Offer(bool add, bool report)
    {
        btnAddBuddy.Active = add;
        btnReportPlayer.Active = report;
        // The purse counts as well, so there are three columns with both buttons, two with one and
        // one with none.
        actions.Columns = actions.Children.Count(static child => child.Active);
    }
}
