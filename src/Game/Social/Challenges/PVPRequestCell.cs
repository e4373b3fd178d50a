using Material.Icons;

namespace Strivane.Game;

/// <summary>A friend's challenge in the list of requests: who, which game, and the two answers.</summary>
public sealed class PVPRequestCell : Surface
{
    const float RowHeight = 172;
    const int PictureSize = 64;

    readonly SendChallengeCallbackData challenge;
    readonly Stats stats;
    readonly Avatar picture;
    readonly ChallengeLines lines;
    bool isResponded;

    public PVPRequestCell(PVPChallenge request) : base("PVPRequestCell")
    {
        challenge = request.AsChallenge();
        stats = request.stats;
        stats._id = request.senderId;
        stats.s_name = request.name;
        stats.s_profile = request.s_profile;
        stats.level = request.level;
        Radius = 32;
        Shadow = Palette.Low;
        Place = Place.TopWide(0, RowHeight);
        var profile = Add(new PortraitButton("ProfileIcon") { Place = Place.Left(84, 0, 112, 112) });
        profile.Add(picture = new Avatar("ImgPic", "avatar-nobody") { Level = request.level > 0 ? request.level : null });
        Add(lines = new ChallengeLines { Place = Place.Fill(164, 20, 268, RowHeight - 20 - ChallengeLines.Room) });
        var decline = Add(new IconButton("BtnDecline", MaterialIconKind.Close) { Place = Place.Right(-188, 0, 96, 96) });
        var accept = Add(new IconButton("BtnAccept", MaterialIconKind.Check, Palette.Secondary) { Place = Place.Right(-76, 0, 96, 96) });
        decline.Purpose = "_Not now";
        profile.Clicked.Add(this, OnClickViewProfile);
        decline.Clicked.Add(this, OnClickDecline);
        accept.Clicked.Add(this, OnClickAccept);
    }

    public string _ChallengeId => challenge._id;

    /// <summary>It is about to destroy itself: its challenge is answered, or over.</summary>
    public Signal Removed { get; } = new();

    /// <summary>The list should be fetched anew.</summary>
    public Signal ListStale { get; } = new();

    /// <summary>The challenger's profile is about to open; the way back leads to the requests.</summary>
    public Signal ViewingProfile { get; } = new();

    static GameManager Hub => GameManager.Instance;

    public void OnClickAccept()
    {
        if (isResponded) return;
        if (challenge.IsVip && !VipDoor.Opens(this, OnLogingComplete, OnMicPermissionComplete)) return;
        if (!MayAnswer()) return;
        PVPNotificationHandler.instance.OnClose();
        var answer = new Answer(challenge);
        if (!answer.CanPay()) return;
        isResponded = true;
        if (challenge.IsForFour) PVPNotificationHandler.TeamupChallengeAcceptedFromInbox(answer, this, Remove);
        else
        {
            answer.Acknowledged.Add(this, OnAcknowledged);
            answer.Accept();
        }
        PVPNotificationHandler.Withdraw(challenge._id);
    }

    public void OnClickDecline()
    {
        if (isResponded || !MayAnswer()) return;
        isResponded = true;
        new Answer(challenge).Decline();
        PVPNotificationHandler.Withdraw(challenge._id);
        Remove();
    }

    public void OnClickViewProfile()
    {
        ViewingProfile.Raise();
        stats.loginType = challenge.loginType;
        Hub.dataManager.CurrenctSelectedProfileData = new() { playerInfo = stats };
        var navigator = LoadUnloadOnlineModePannel.GetInstance();
        navigator?.OnlineTransitionToState(MainMenuUIPanelState.OtherPlayerStats, isblackBgOn: false, argFlash: true);
    }

    public void OnLogingComplete(bool isSignedIn)
    {
        if (isSignedIn) OnClickAccept();
    }

    public void OnMicPermissionComplete(bool isGranted) => OnLogingComplete(isGranted);

    protected override void OnWake()
    {
        lines.Show(challenge);
        ProfilePictureLoader.SetupProfilePicture(challenge.s_profile, picture, PictureSize, challenge.loginType);
        PVPNotificationHandler.instance.Ended.Add(this, ended =>
        {
            if (ended._id == challenge._id) Remove();
        });
    }

    static bool MayAnswer()
    {
        if (!Needs.Server()) return false;
        if (!SessionManager.Instance.IsForceUpdateAvailable()) return true;
        PopupPriority.Offer(100, PriorityPanelState.PanelForceUpdate);
        return false;
    }

    void OnAcknowledged(int status)
    {
        if (status == NetworkConstant.responceErrorCode) Remove();
        else if (status != NetworkConstant.responseSuccessCode) ListStale.Raise();
    }

    void Remove()
    {
        Removed.Raise();
        Destroy();
    }

    [Preview("challenge-requests")]
    static Node Preview()
    {
        var root = new Background();
        var list = new Column("Content") { Gap = 16, Place = Place.Top(0, -200, 1000, 0) };
        root.Add(new Page()).Put(list, list.Place);
        PVPChallenge[] requests =
        [
            new() { name = "Leela", s_profile = "2", level = 14, lobbyId = "4", gameType = GameType.freeStyle },
            new() { name = "Kabir", s_profile = "3", level = 9, lobbyId = "2", roomMode = TeamUpRoomMode.FB_4_FRIEDS },
            new() { name = "Yuna", s_profile = "5", level = 21, lobbyId = "1", isVipLobby = 1 },
        ];
        foreach (var request in requests) list.Add(new PVPRequestCell(request));
        return root;
    }

    /// <summary>What differs when the answer is given from the list.</summary>
    sealed class Answer(SendChallengeCallbackData challenge) : ChallengeAnswer(challenge)
    {
        protected override OMPGameType Kind => KindOfTable;

        protected override bool IsCalledOff(int status) => false;

        protected override void DeclineChallengeCallback(AcceptChallengeCallBack answer)
        {
            if (answer.status == NetworkConstant.responseSuccessCode) Tell(FirebaseManager.AnalyticsNotificationChallengeType.Decline);
            Drop();
        }

        protected override void OnTooFewCoins()
        {
            if (Challenge.IsForFour) Shortfall.Tell(Challenge.Fee);
            else Shortfall.CheckBankrupt(Challenge.Fee, Shortfall.Cheapest);
        }
    }
}
