/*
 * Builds everything around the board of an online match in its constructor, then changes it as the
 * match calls in or the socket signals. Index 0 is the player at this device and index 1 the
 * opponent, in listPlayerProfile, PlayerAt and ShowTurn alike. OnStart fills both profiles from
 * the join record, gives them their ids and subscribes to connection, away and emoji signals,
 * whose handlers find a seat by those ids. Panels are shown and hidden through Active, and the
 * result, gameOverRoot, holds the rematch offer that is reached through _PanelPlayAgain.
 */
using Material.Icons;
using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

/// <summary>What surrounds the board of an older match online: the two players, the prize, the ways to talk, and every panel.</summary>
public sealed class OnlineUICanvas : MatchCanvas, ITalk
{
    /// <summary>
    /// Seconds for which a chat button is withheld after a message has been sent, during play and
    /// on the result.
    /// </summary>
    const float ChatRest = 2, PostChatRest = 3;

    public readonly OlderPanel panelNoInternet, panelSyncInProgress, panelLifeHelp;
    public readonly OMPPlayerStats panelPlayerStats;
    public readonly PanelOMPChatEmoji panelChatEmoji;
    public readonly PanelMatchPlayer panelMatchPlayer;
    public readonly GameWinnerPrize PanelWinner;

    readonly PanelOMPOption options;
    readonly PrizePill txtWinAmt;
    readonly TalkButtons objChat;
    /// <summary>
    /// The phrase last handed to App.Calls, kept so that ShowTurn can end that very call; null
    /// until the first own turn.
    /// </summary>
    string? callToTurn;

    public OnlineUICanvas(GameController controller) : base(controller, "btn_Quit", "_You lose the match and your entry.")
    {
        // The profiles come first, because the seating, the turn timer and the click handlers
        // below take them from this list by index.
        listPlayerProfile = [NewProfile(0), NewProfile(1)];
        Seat(listPlayerProfile);
        Add(new TurnTimerManager(listPlayerProfile[0].Ring, listPlayerProfile[1].Ring));
        Parts.Put(btnBack, TableLayout.Corner).Sign = MaterialIconKind.Logout;
        options = Parts.Put(new PanelOMPOption(Parts), Parts.Layout.Settings[0]);
        txtWinAmt = Parts.Put(new PrizePill(0), Parts.Layout.Prize!.Value);
        objChat = Parts.Put(new TalkButtons(), Parts.Layout.Talk!.Value);
        var btnGift = Parts.Put(new IconButton("BtnGift", MaterialIconKind.Gift), TableLayout.BesideCorner);
        toDisableArray.AddRange([btnBack, options, objChat, btnGift]);
        Add(PanelWinner = new() { Active = false });
        Add(panelChatEmoji = new(this, Parts));
        Add(panelPlayerStats = new(controller));
        Add(panelLifeHelp = new("PanelLifeHelp", AutomoveInfoScreen.Note("BtnOK", out var btnOK)));
        Add(panelSyncInProgress = new("PanelSyncInProgress", SyncScreen.Note()));
        Add(panelNoInternet = new("PanelNoInternet", NoInternetNote()));
        // This must stay a GameOverOnline, since gameOverPopup casts gameOverRoot to it. It also
        // receives this canvas, through which its chat sends lines.
        Add(gameOverRoot = new GameOverOnline(controller, this));
        Add(panelMatchPlayer = new(controller));
        objChat.btnChat.Clicked.Add(this, listPlayerProfile[0].OnClickChatPanel);
        btnGift.Clicked.Add(this, listPlayerProfile[1].OnClickGift);
        btnOK.Clicked.Add(this, OnClickCloseLifeLostHelp);
        // An OlderPanel only raises Dismissed and does not hide itself, so the cross and the veil
        // need this handler to do what the OK button does. The sync and connection panels get none
        // here and wait for their Hide methods.
        panelLifeHelp.Dismissed.Add(this, OnClickCloseLifeLostHelp);
        foreach (var profile in listPlayerProfile) profile.Stakes!.Tap().Add(this, OnClickLifeLostHelp);

        MultiplayerProfile NewProfile(int seat) => new(controller, seat, SpotOf(seat), NewDisplay(seat));
    }

    /// <summary>The player at this device, and the opponent.</summary>
    public IReadOnlyList<MultiplayerProfile> listPlayerProfile { get; }

    public GameOverOnline gameOverPopup => (GameOverOnline)gameOverRoot;
    public PanelPlayAgain _PanelPlayAgain => gameOverPopup.panelPlayAgain;

    /// <summary>A panel lies over the board.</summary>
    public bool IsCovered => options.IsOpen || Panels.Any(static panel => panel.Visible);

    static GameManager Hub => GameManager.Instance;
    static JoinGame.Data Join => MySocketManager.Instance.joinGame.data;

    /// <summary>
    /// Made at the first read and then kept, so it must not be read before the constructor has set
    /// these fields, or nulls would stay in it. The result and panelMatchPlayer are left out, and
    /// so ClosePanels does not touch them. The settings popover is no member either, which is why
    /// IsCovered asks for it separately.
    /// </summary>
    Node[] Panels => field ??= [panelNoInternet, panelSyncInProgress, panelLifeHelp, panelChatEmoji, panelPlayerStats, PanelWinner];

    public void ShowSyncInProgress()
    {
        // A lost connection outranks a running sync, and after the end of the match there is
        // nothing to wait for, so in both cases the call does nothing.
        if (!panelNoInternet.Active && !Controller._IsGameOver) panelSyncInProgress.Active = true;
    }

    public void HideSyncInProgress() => panelSyncInProgress.Active = false;
    public void ShowNoInternet() => panelNoInternet.Active = true;
    public void HideNoInternet() => panelNoInternet.Active = false;
    public void ShowGameOverPopup() => gameOverPopup.Active = true;
    public void OnClickLifeLostHelp() => panelLifeHelp.Active = true;
    public void OnClickCloseLifeLostHelp() => panelLifeHelp.Active = false;

    /// <summary>The result has come: whatever is open goes.</summary>
    public void ClosePanels()
    {
        foreach (var panel in Panels) panel.Active = false;
    }

    /// <summary>Gives a seat's counter the puck of its side.</summary>
    public void SetHudCoinsForBW(int id) =>
        SetPuckColor(listPlayerProfile[id].Coins!.GetImage(Controller.Settings.GetPlayerCoinTypeOnIndex(id)), isPlayer: id == 0);

    /// <summary>Experience and missed turns, as the last record has them.</summary>
    public void SetPlayerData()
    {
        // Without a record the loop runs over an empty list and nothing changes.
        foreach (var player in MySocketManager.Instance.gameSyncCallback.data?.players ?? [])
        {
            // The order in the record does not matter: the own id goes to seat 0, and any other id
            // to seat 1. Missed turns are shown for both, while experience is stored and animated
            // for the own player alone.
            var isOwn = player.userId == GameProperties.StrOnlinePlayerId;
            listPlayerProfile[isOwn ? 0 : 1].SetMissedDots(player.missed);
            if (!isOwn) continue;
            GameProperties.TotalGameXP = player.xp;
            Hub.dataManager.PlayerProfileData.xp = player.xp;
            Hub.dataManager.SavePlayerProfile();
            listPlayerProfile[0].ShowXpAnimation(player.cXp);
        }
    }

    public void ShowOwnCoins()
    {
        // The total is the coins of the join record, plus the offline coins, plus those of a
        // rescue. With 500, 200 and 50 the counter shows 750.
        var atStart = PlayerAt(0).tmpCoins + (int)Hub.dataManager.PlayerProfileData.offlineCoins;
        listPlayerProfile[0].Stakes!.Coins = atStart + Controller.bankruptCoins;
    }

    /// <summary>Lights the seat at turn, and says what it has to do.</summary>
    public void ShowTurn()
    {
        var turn = Controller.IsHumansTurn ? 0 : 1;
        // The earlier call ends before a new one is made, and also when the turn passes to the
        // opponent, so "Your turn" does not outlast the turn.
        App.EndCall(callToTurn);
        if (turn == 0) App.Calls = callToTurn = Phrase.Of("_Your turn");
        foreach (var (seat, profile) in listPlayerProfile.Index())
        {
            profile.IsOnTurn = seat == turn;
            profile.State = seat == turn ? "_Playing" : "_Waiting";
        }
        // The task is shown on the own seat only; without a record its outcome counts as 0.
        if (turn == 0) ShowTask(listPlayerProfile[0], 0, (GameOutcomes)(MySocketManager.Instance.gameSyncCallback.data?.outcome ?? 0));
    }

    public void HideChatButton()
    {
        objChat.IsResting = true;
        After(ChatRest, ShowChatButton);
    }

    public void ShowChatButton() => objChat.IsResting = false;

    public void HidePostChatButton()
    {
        gameOverPopup._BtnChat.Active = false;
        After(PostChatRest, ShowPostChatButton);
    }

    public void ShowPostChatButton()
    {
        gameOverPopup._BtnChat.Active = true;
        // The countdown may have run out while the button was away. If a line is sent with 2
        // seconds left, the button returns 3 seconds later, when timeOut is 0, and has to come
        // back untappable.
        if (_PanelPlayAgain.timeOut < 1) gameOverPopup._BtnChat.Interactable = false;
    }

    void ITalk.Say(string line, bool isGameOver)
    {
        SessionManager.Instance.Emitchat(line);
        if (isGameOver) HidePostChatButton();
        else HideChatButton();
    }

    void ITalk.Send(EquipmentItemData emoji)
    {
        var own = listPlayerProfile[0];
        Hub.firebaseManager.FireEmojiEvent(emoji.id);
        // Both profiles are marked before the animation starts, as it runs between the two seats.
        foreach (var profile in listPlayerProfile) profile.isAnimating = true;
        own.senderId = own.userID;
        own.recieverId = listPlayerProfile[1].userID;
        own.ShowEmojiAnimation(emoji.id, own.senderId, own.recieverId);
        // The opponent's game gets the same emoji and ids that were just animated here, so this
        // side does not wait for an echo.
        MySocketManager.Instance.socketEmoji.EmitInGameEmoji(emoji.id, own.senderId, own.recieverId);
        // No answer tells what it has cost.
        if (emoji.spend.amt > 0) After(1, static () => SessionManager.Instance.GetCurrency());
    }

    protected override void OnStart()
    {
        // Profiles and ids are set before the signals are connected, because ShowAway and OnEmoji
        // compare against userID.
        SetUserProfile();
        SetUserId();
        _PanelPlayAgain.Listen();
        MySocketManager.Instance.ConnectionChanged.Add(this, OnConnectionChanged);
        MySocketManager.Instance.socketEventReceiver.CheckTimer.Add(this, ShowAway);
        MySocketManager.Instance.socketEmoji.ShowEmojiAnimation.Add(this, OnEmoji);
    }

    static Popup NoInternetNote()
    {
        // The popup is asked for without a cross, so the button below is the way out that it
        // offers.
        var popup = new Popup("popup", "_Connection lost", Popup.Question, close: false);
        popup.Body.Add(new Halo()).Add(new Image("Failed") { Picture = "no-internet", Place = Place.At(0, 0, 440, 340) });
        popup.Say("_ToInternet", "_The game tries again by itself.");
        var leave = new QuietButton("btnCancel", "_Leave");
        popup.Body.Add(new ButtonRow(leave));
        leave.Clicked.Add(popup, static () => ButtonHandler.Instance?.OnClickHome());
        return popup;
    }

    static Player PlayerAt(int seat)
    {
        var isOwn = seat == 0;
        // Seat 0 finds the own id, and seat 1 the first player with a different id. If nobody
        // matches, a blank Player comes back, so callers can read its fields without a null check.
        return Join.players.Find(player => (player.userId == GameProperties.StrOnlinePlayerId) == isOwn) ?? new();
    }

    void SetUserProfile()
    {
        var data = Hub.dataManager;
        foreach (var (seat, profile) in listPlayerProfile.Index())
        {
            var who = PlayerAt(seat);
            // The opponent's extra coins are not in the join record but in the settings; the own
            // ones come from the stored profile.
            var more = seat == 0 ? data.PlayerProfileData.offlineCoins : App.Settings.GetInt(Constant.prefAsOppChatCoins);
            profile.SetPlayerInfo(who.tmpCoins + (int)more, who.name, who.s_country_code, who.s_profile, (LoginType)who.loginType);
            profile.Avatar.Frame = data.GetSpriteFrame(seat == 0 ? Hub.ompPlayerFrameID : Hub.ompOponentFrameID);
            profile.Avatar.Level = who.level;
        }
        // Keep this ahead of the next line, which reads the prize from the same Hub.
        if (Join.IsAmongFriends) Hub.TakeStakes(Join);
        // The cap keeps the cast from overflowing: a prize of 3,000,000,000 is shown as
        // 2,147,483,647.
        txtWinAmt.Prize = (int)Math.Min(Hub.onlineWinAmt, int.MaxValue);
    }

    void SetUserId()
    {
        foreach (var (seat, profile) in listPlayerProfile.Index()) profile.userID = PlayerAt(seat).userId;
    }

    void ShowAway(GameTimer timer)
    {
        // Each message sets both flags, so a player who is no longer on the away list loses the
        // mark without a separate signal.
        foreach (var profile in listPlayerProfile) profile.IsAway = timer.data.away.Contains(profile.userID);
    }

    void OnEmoji(EventEmoji.Data emoji)
    {
        var sender = listPlayerProfile.FirstOrDefault(profile => profile.userID == emoji.userId);
        // An emoji from an id that sits at neither seat is dropped.
        sender?.ShowEmojiAnimation(emoji.msg, emoji.userId, emoji.recieverId);
    }

    void OnConnectionChanged(bool isConnected)
    {
        // Only a loss is handled here; the panel is taken away by HideNoInternet.
        if (isConnected) return;
        // The sync panel goes if no game sync has arrived yet, and the connection panel takes over
        // unless the match has ended.
        if (!Controller._BGameSyncReceived) HideSyncInProgress();
        if (!Controller._IsGameOver) ShowNoInternet();
    }
}
