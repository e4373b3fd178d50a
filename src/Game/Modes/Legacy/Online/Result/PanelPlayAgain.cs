namespace Strivane.Game.Modes.Legacy;

/// <summary>The offer of a rematch after an older match: its countdown, the two buttons, and what each player has answered.</summary>
public sealed class PanelPlayAgain : Node
{
    /// <summary>Seconds until the opponent seems to answer an offer that was never sent.</summary>
    const int Reply = 1;

    /// <summary>Seconds that the last shooter has longer for his answer, since the opponent still watches the shot.</summary>
    const int ShootersLead = 3;

    /// <summary>Seconds that the new table may take when both have agreed.</summary>
    const int LongestJoin = 10;
    const int Own = 0, Opponent = 1;

    /// <summary>Seconds left of the offer.</summary>
    public int timeOut = 20;

    readonly GameController controller;
    readonly GameOverOnline refGameOver;
    readonly PushButton btnPlayAgain;
    readonly Label txtTime;
    GameSyncCallbackData record = new();
    bool userIsReadyForReplay, opponentIsReadyForReplay, opponentDeclineReceived;

    public PanelPlayAgain(GameController controller, GameOverOnline refGameOver, PushButton btnPlayAgain) : base("PanelPlayAgain")
    {
        this.controller = controller;
        this.refGameOver = refGameOver;
        this.btnPlayAgain = btnPlayAgain;
        btnPlayAgain.Sign = null;
        btnPlayAgain.Active = false;
        txtTime = btnPlayAgain.AddToLine(new Label("TextTimer")
        {
            Style = Letter.Rank,
            Color = Palette.OnMarigold,
            Place = Place.At(0, 0, 108, 60),
        });
        btnPlayAgain.Clicked.Add(this, OnClickPlayAgain);
    }

    public enum Status { Default, Ready, Cancel, NoMoney }

    static GameManager Hub => GameManager.Instance;
    static int Fee => MySocketManager.Instance.joinGame.data.lobbyChips;

    Player userData => record.PlayerAt(Own);
    Player opponentData => record.PlayerAt(Opponent);
    bool HasBrokenOff => record.reason is MultiplayerStats.TurnsExhausted or MultiplayerStats.OpponentLeft;

    public void InitStart()
    {
        txtTime.Text = TimerConstant.SecondsToTime(timeOut);
        SetButtons(menu: true, playAgain: !HasBrokenOff);
        if (!HasBrokenOff) PotResult.Reveal(btnPlayAgain);
        Every(1, OnTimeTic);
    }

    public void OnTimeTic()
    {
        timeOut--;
        txtTime.Text = TimerConstant.SecondsToTime(timeOut);
        if (timeOut > 0) return;
        refGameOver._BtnChat.Interactable = false;
        EndCountdown(menu: true);
        if (!userIsReadyForReplay) SocketExitGame.EmitPlayAgain(0);
    }

    public void OnClickPlayAgain()
    {
        if (!Needs.Server()) return;
        var couldPlay = !opponentDeclineReceived && !HasBrokenOff && opponentData.tmpCoins >= Fee;
        if (userData.tmpCoins < Shortfall.Cheapest)
        {
            GiveUp(Status.NoMoney);
            if (SessionManager.Instance.IsRescueUsedUp) OfferCoins();
            else SessionManager.Instance.BankRuptAPI(isVideo: false, OnBankRuptCallback);
        }
        else if (!couldPlay) GiveUp(Status.Ready);
        else if (userData.tmpCoins < Fee) GiveUp(Status.NoMoney);
        else if (timeOut >= 1) SocketExitGame.EmitPlayAgain(1);
    }

    public void OnBankRuptCallback(Reply reply)
    {
        if (!Alive || !reply.Succeeded) return;
        var answer = reply.Read<BankruptResponse>();
        if (answer == null) return;
        PopupPriority.Instance?.bankruptResponse = answer;
        if (answer.d.reward < 0) OfferCoins();
        if (answer.d.reward <= 0) return;
        controller.ShowRescue(refGameOver.P1.CanvasMiddle, answer.d.reward);
        Say(Own, Status.Default);
    }

    public void OpponentDeclineDelay()
    {
        var coins = opponentData.tmpCoins + App.Settings.GetInt(Constant.prefAsOppChatCoins);
        Say(Opponent, coins < Fee ? Status.NoMoney : Status.Cancel);
        Withdraw();
    }

    public void OnBroadCastReceived(PlayAgainResponseRoot argData)
    {
        var vote = argData.data;
        var isOwn = vote.userId == GameProperties.StrOnlinePlayerId;
        if (vote.playAgain == 1) TakeAcceptance(isOwn, vote.game_id);
        else if (!isOwn && (timeOut > 0 || userIsReadyForReplay))
        {
            if (userIsReadyForReplay) OpponentDeclineDelay();
            else if (opponentIsReadyForReplay) Say(Opponent, Status.Default);
            refGameOver._BtnChat.Interactable = false;
            opponentIsReadyForReplay = false;
            opponentDeclineReceived = true;
        }
        else if (isOwn || vote.userId == "")
        {
            refGameOver._BtnChat.Interactable = false;
            Withdraw();
        }
        if (!userIsReadyForReplay || !opponentIsReadyForReplay) return;
        EndCountdown(menu: false);
        // If the line breaks before the new table has come, the menu offers that table.
        After(LongestJoin, Withdraw);
    }

    /// <summary>The table of the rematch has come. Its fee is paid, so there is no way home.</summary>
    public void StartGameAgain()
    {
        Cancel(Withdraw);
        EndCountdown(menu: false);
        After(1, DelayOnMatchPlayer);
    }

    public void DelayOnMatchPlayer()
    {
        refGameOver.fireworks.Active = false;
        controller._OnlineUICanvas!.panelMatchPlayer.Active = true;
    }

    /// <summary>Called as the match begins, since the opponent may ask for a rematch while this game still shows the last shot.</summary>
    internal void Listen()
    {
        SocketExitGame.Instance.OnBroadCastReceived.Add(this, OnBroadCastReceived);
        SocketJoinGame.Instance.StartGameAgain.Add(this, StartGameAgain);
    }

    protected override void OnWake()
    {
        record = MySocketManager.Instance.gameSyncCallback.data ?? new();
        if (record.playedBy == GameProperties.StrOnlinePlayerId) timeOut += ShootersLead;
    }

    // The seats have only just been filled, and have forgotten what was said before.
    protected override void OnStart() => After(0, () => Say(Opponent, opponentIsReadyForReplay ? Status.Ready : Status.Default));

    protected override void OnShow() => App.Input.MultiTouch = false;
    protected override void OnHide() => App.Input.MultiTouch = true;

    void TakeAcceptance(bool isOwn, string gameId)
    {
        if (Visible) Say(isOwn ? Own : Opponent, Status.Ready);
        opponentIsReadyForReplay |= !isOwn;
        if (!isOwn) return;
        userIsReadyForReplay = true;
        Wait();
        GameProperties.OnlineGameId.SetValue(gameId);
        App.Settings.Set(Constant.lastGameStatus, nameof(GameOverStatus.RUNNING));
    }

    /// <summary>Nothing is asked of the server, and a moment later the opponent is seen to answer.</summary>
    void GiveUp(Status said)
    {
        Wait();
        Say(Own, said);
        After(Reply, OpponentDeclineDelay);
    }

    void OfferCoins()
    {
        Hub.requiredAmtOnLobbyJoin = Fee - userData.tmpCoins;
        PopupPriority.Offer(10, PriorityPanelState.BankruptPanel);
    }

    void Wait()
    {
        SetButtons(menu: false, playAgain: false);
        btnPlayAgain.Text = "_Waiting";
        txtTime.Color = Palette.Ivory;
    }

    void Withdraw()
    {
        EndCountdown(menu: true);
        btnPlayAgain.Active = false;
    }

    void EndCountdown(bool menu)
    {
        Cancel(OnTimeTic);
        SetButtons(menu, playAgain: false);
        txtTime.Active = false;
    }

    void SetButtons(bool menu, bool playAgain)
    {
        refGameOver.btnOnlineMenu!.Interactable = menu;
        btnPlayAgain.Interactable = playAgain;
    }

    void Say(int user, Status status)
    {
        var seat = user == Own ? refGameOver.P1 : refGameOver.P2;
        Action show = status switch
        {
            Status.Ready => seat.ShowPlayAgainMsg,
            Status.Cancel => seat.ShowCantPlayMsg,
            Status.NoMoney => seat.ShowNoCoinMsg,
            _ => seat.HidePlayAgainMsg,
        };
        show();
    }
}
