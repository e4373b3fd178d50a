using Material.Icons;
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>Another player's profile, from which that player can be asked to be a buddy, or reported.</summary>
public sealed class OtherPlayerStats : AccountScreen
{
    const string NoRate = "0.00%";

    readonly ProfileCard card;
    readonly Figure txtCoinsCount;
    readonly Grid actions;
    readonly PushButton btnAddBuddy, btnReportPlayer;
    readonly ModeResults oneVsOne, teamUp, vsComputer;
    readonly EquippedItem striker, puck;

    StatsData stats = new();

    public OtherPlayerStats() : base(State.OtherPlayerStats)
    {
        var column = Add(new Spread());
        var header = column.Put(new Node("Head") { Place = Place.Box(0, 0, 1080, 168) }).Add(new Header("_Profile"));
        column.Put(card = new ProfileCard(isOwn: false) { Place = Place.Box(40, 168, 1000, 380) }, 0);

        column.Put(actions = new Grid("Actions") { GapX = 20, CellHeight = 112, Place = Place.Box(40, 578, 1000, 112) }, 0);
        var purse = actions.Add(new Well("Coins", 0.6f) { Radius = 32 });
        purse.Add(txtCoinsCount = new Figure("Amount", Letter.Rank) { Place = Place.At(0, 0, 0, 52) });
        actions.Add(btnReportPlayer = new QuietButton("btnReportPlayer", "_Report") { Sign = MaterialIconKind.Flag, TextSize = 34 });
        actions.Add(btnAddBuddy = new SecondaryButton("btnAddBuddy") { Sign = MaterialIconKind.AccountPlus, TextSize = 34 });

        var results = column.Put(new Node("Results") { Place = Place.Box(0, 730, 1080, 762) });
        results.Add(new GroupTitle("_Won and lost", 34));
        var modes = results.Add(new Grid("Modes") { Columns = 1, GapY = 20, CellHeight = 220, Place = Place.Box(40, 62, 1000, 0) });
        modes.Add(oneVsOne = new ModeResults("OneVsOne", "_1 vs 1", "puck-white", "puck-black") { NoRate = NoRate });
        modes.Add(teamUp = new ModeResults("TeamUp", "_2 vs 2", "mode-2v2") { NoRate = NoRate });
        modes.Add(vsComputer = new ModeResults("VsComputer", "_Vs computer", "mode-computer") { ShowsRate = false });

        var inUse = column.Put(new Node("InUse") { Place = Place.Box(0, 1526, 1080, 334) });
        inUse.Add(new GroupTitle("_In use", 34));
        inUse.Add(striker = new EquippedItem("Striker", EquipmentItemType.STRIKER, isOwn: false) { Place = Place.Box(40, 62, 660, 272) });
        inUse.Add(puck = new EquippedItem("Puck", EquipmentItemType.PUCK, isOwn: false) { Place = Place.Box(720, 62, 320, 272) });
        column.Put(new Node("Bottom") { Place = Place.Box(0, 1920, 1080, 0) });

        header.Back!.Clicked.Add(this, OnClickBack);
        btnAddBuddy.Clicked.Add(this, OnClickAddBuddy);
        btnReportPlayer.Clicked.Add(this, OnClickReportPlayer);
    }

    Stats playerInfo => stats.playerInfo;

    /// <summary>It was opened from that player's request, which the button then accepts.</summary>
    bool IsAsking => stats.requestId != "";

    ReportPlayer reportPlayer => field ??= Add(new ReportPlayer(reported: () => Offer(btnAddBuddy.Active, report: false)));

    public void SetData(StatsData opened)
    {
        stats = opened;
        card.Show(playerInfo);
        txtCoinsCount.Text = Constant.ViewFormatPrize(playerInfo.coins);
        NewStatsData();
        striker.Show(playerInfo.strikerData.striker, playerInfo.strikerData);
        puck.Show(playerInfo.puck);
        btnAddBuddy.Text = IsAsking ? "_Accept" : "_Add buddy";
        var isReported = PersistentReportData.FetchCachedReportData().list.Exists(report => report.id == playerInfo._id);
        Offer(CheckForAddBuddy(), opened.isBlockUserBtnEnabled && !isReported);
    }

    public void OnClickAddBuddy()
    {
        if (!Needs.Server()) return;
        if (IsAsking) MySocketManager.Instance.eventAcceptDeclineRequest.AcceptDeclineBuddyReq(stats.requestId, AddBuddyStatus.ACCEPTED);
        else SocketAddBuddy.AddBuddyAPI(playerInfo._id);
        Offer(add: false, report: false);
    }

    public void OnClickReportPlayer()
    {
        if (!ReportLimit.Allows()) return;
        Reports.FireReportPlayer(FirebaseManager.ReportPlayerType.RecentTab);
        reportPlayer.SetBlockUserData(playerInfo);
    }

    protected override void OnShow()
    {
        base.OnShow();
        SetData(Hub.dataManager.CurrenctSelectedProfileData);
    }

    protected override void OnHide()
    {
        base.OnHide();
        FindDown<ReportPlayer>()?.Active = false;
    }

    protected override void OnClickBack() =>
        SlideTo(Navigator.onlinepreviousState == State.SearchingPlayerPannel ? State.SearchingPlayerPannel : State.PVPChallengePanel);

    void NewStatsData()
    {
        var player = playerInfo;
        oneVsOne.Show(new(player.OMPBWW, player.OMPBWL), new(player.OMPFSW, player.OMPFSL, player.OMPFSD));
        teamUp.Show(new(player.OMP2BWW, player.OMP2BWL), new(player.OMP2FSW, player.OMP2FSL, player.OMP2FSD));
        vsComputer.Show(new(player.COMBWW, player.COMBWL), new(player.COMFSW, player.COMFSL, player.COMFSD));
    }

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
        actions.Columns = actions.Children.Count(static child => child.Active);
    }
}
