namespace Strivane.Game.Modes.Offline;

/// <summary>
/// What the first match adds to the offline table: clocks and hearts, the prize, the players' cards, and talk that stays on this device.
/// </summary>
public sealed class TutorialHUD : Node
{
    public const int Hearts = 3;

    /// <summary>Seconds for which the talk buttons can't be used again.</summary>
    const float AfterEmoji = 4, AfterLine = 3, AfterTyping = 5;

    static readonly Spot rulesSpot = new(Place.Box(0, 0, 440, 688), Spot.Head, Place.Box(1576, 238, 440, 688));

    readonly TutorialMatchManager manager;
    readonly TurnTimer playerTimer, botTimer;
    readonly TalkButtons talk;

    public TutorialHUD(TutorialMatchManager manager) : base("TutorialHUD")
    {
        this.manager = manager;
        var table = Main.hudHandler.Table;
        table.Put(new PrizePill(Lessons.FirstPrize), table.Layout.Prize!.Value);
        table.Put(new RulesInBrief(isNarrow: true), rulesSpot);
        talk = table.Put(new TalkButtons(), table.Layout.Talk!.Value);
        talk.btnChat.Clicked.Add(this, BtnEmojiAndChat);
        talk.btnCustomChat.Clicked.Add(this, BtnChat);
        playerTimer = AddSide(isPlayer: true);
        botTimer = AddSide(isPlayer: false);
        Add(Reactions = new FTUEBotEmojiManager(this, Main.Running.TurnResult));
    }

    /// <summary>A side has run out of time and has no heart left. True if it is the player's.</summary>
    public Signal<bool> OnGameOverByTimer { get; } = new();

    public FTUEBotEmojiManager Reactions { get; }

    LocalVsGameStateMain Main => manager.stateMain;
    static DataManager Data => GameManager.Instance.dataManager;

    public TurnTimer TimerOf(bool isPlayer) => isPlayer ? playerTimer : botTimer;

    public void BtnEmojiAndChat() => Open(Screens.ScreenChatAndEmoji);
    public void BtnChat() => Open(Screens.ScreenGroupChat);

    public void BtnProfilePic(bool clickedOnPlayer)
    {
        var statsScreen = (FTUEScreenPlayerStats)Main.pScreenController.GetScreenObj(Screens.ScreenPlayerStats);
        if (clickedOnPlayer) statsScreen.InitializePlayer();
        else statsScreen.InitializeBot();
        Open(Screens.ScreenPlayerStats);
    }

    public void ShowChat(string message, bool isSentByPlayer) => SeatOf(isSentByPlayer).ShowChatMsg(message);

    public void ShowEmoji(int emojiId, bool isSentByPlayer)
    {
        var isKnown = Data.equipmentDataRoot.d.emojis.Exists(emoji => emoji.id == emojiId);
        if (isKnown) SeatOf(isSentByPlayer).ShowEmoji(Data.GetPrefabEmoji(emojiId));
    }

    public void HandleSendEmojiByPlayer(int emojiId)
    {
        ShowEmoji(emojiId, isSentByPlayer: true);
        Rest(AfterEmoji);
    }

    public void HandleSendChatByPlayer(string message)
    {
        ShowChat(message, isSentByPlayer: true);
        Rest(AfterLine);
    }

    public void HandleSendCustomChatByPlayer(string message)
    {
        SeatOf(isPlayer: true).ShowCustomChatMsg(message);
        Rest(AfterTyping);
    }

    public void ReEnableChatAndEmojiBtn() => talk.IsResting = false;

    /// <summary>The turn ends without a shot and costs a heart. Who has no heart left loses the match.</summary>
    public void HandleTimerExpire(bool isPlayer)
    {
        if (Main.IsLeft) return;
        var seat = SeatOf(isPlayer);
        var missed = seat.Stakes!.Missed;
        if (missed == Hearts) OnGameOverByTimer.Raise(isPlayer);
        else
        {
            seat.ShowMissed(missed + 1);
            Main.Running.WaitingForShot.HandleFTUETimerExpire(isPlayer);
        }
    }

    public void SetupPlayerUI() => SeatOf(isPlayer: true).Stakes!.Coins = Data.PlayerProfileData.coins;

    public void SetupBotUI(Stats bot)
    {
        var seat = SeatOf(isPlayer: false);
        var who = bot.AsContender();
        ProfilePictureLoader.SetupProfilePicture(who.Picture, seat.Avatar, 128, who.Login);
        seat.Avatar.Frame = Data.GetSpriteFrame(who.Frame);
        seat.Avatar.Level = bot.level;
        seat.Stakes!.Coins = bot.coins;
    }

    protected override void OnWake()
    {
        SetupPlayerUI();
        SetupBotUI(manager.SelectedBot);
        manager.socketFTUE.Charged.Add(this, SetupPlayerUI);
        Reactions.Muted.Add(this, SeatOf(isPlayer: false).UpdateChatIconStatus);
        talk.btnCustomChat.Active = Data.appJSONData.settings.customchat_On_Off == 1;
    }

    PlayerPanel SeatOf(bool isPlayer) => Main.hudHandler.Players[isPlayer ? 0 : 1];

    TurnTimer AddSide(bool isPlayer)
    {
        var seat = SeatOf(isPlayer);
        seat.TapPicture().Add(this, () => BtnProfilePic(isPlayer));
        seat.Stakes!.Tap().Add(this, () => Open(Screens.ScreenAutomoveInfo));
        var timer = Add(new TurnTimer(seat, isPlayer));
        timer.OnTurnTimerExpire.Add(this, HandleTimerExpire);
        return timer;
    }

    void Open(Screens screen)
    {
        if (!Main.isGameOver) Main.ShowScreen(screen);
    }

    void Rest(float seconds)
    {
        talk.IsResting = true;
        After(seconds, ReEnableChatAndEmojiBtn);
    }
}
