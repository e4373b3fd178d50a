using Material.Icons;

namespace Strivane.Game;

/// <summary>A player on a result: picture and name, the one button, and what the player says. The result says where they stand.</summary>
public abstract class ResultTile : Node
{
    const string strMsgPlayAgain = "Play Again", strMsgCantPlay = "Can't Play", strMsgOutOfCoins = "I'm out of coins";

    /// <summary>Of the picture of who has left.</summary>
    protected const float Faint = 0.38f;

    protected readonly Avatar imgProfilePic;
    protected readonly Label txtPlayerName;

    readonly float chatTime;
    SpeechBubble? playAgainMsg, chatMsgGO;
    Routine? routineHideChatMsg;
    string gameId = "";

    /// <summary>Who has been asked to be a buddy: the stored record forgets him with a rematch.</summary>
    string? asked;

    /// <param name="name">The node's name.</param>
    /// <param name="isUser">It is the own.</param>
    /// <param name="chatTime">Seconds for which a line stays.</param>
    protected ResultTile(string name, bool isUser, float chatTime = 3) : base(name)
    {
        this.chatTime = chatTime;
        Add(imgProfilePic = new Avatar("imgProfilePic"));
        Add(txtPlayerName = new Label("TxtPlayerName") { Verbatim = true, Color = Palette.Ivory });
        var sign = isUser ? MaterialIconKind.Message : MaterialIconKind.AccountPlus;
        Add(Action = new IconButton(isUser ? "btnChat" : "btnAddBuddy", sign) { Active = isUser });
    }

    /// <summary>At the own picture it opens the chat; at the other's it asks to be buddies.</summary>
    public IconButton Action { get; }

    /// <summary>At an online table: who it is, as the last record has him.</summary>
    public EventJoinGame.PlayerInfo playerInfo { get; private set; } = new();

    /// <summary>Where coins and chests fly to.</summary>
    public FlightEnd GetProfilePosition() => imgProfilePic;

    public void ShowPlayAgainMsg() => ShowVote(strMsgPlayAgain);
    public void ShowCantPlayMsg() => ShowVote(strMsgCantPlay);
    public void ShowNoCoinMsg() => ShowVote(strMsgOutOfCoins);
    public void HidePlayAgainMsg() => playAgainMsg?.Destroy();

    /// <summary>For a moment it lies over what the player has said to the rematch.</summary>
    public void ShowChatMsg(string msg)
    {
        chatMsgGO?.Destroy();
        chatMsgGO = Speak("chatMsg", msg);
        chatMsgGO.Layer = 1;
        Stop(routineHideChatMsg);
        routineHideChatMsg = Run(HideChatMsg());
    }

    public void SetActiveChatFeature(bool isOn) => Action.Interactable = isOn;

    /// <summary>Begins anew with a player, who has said nothing yet.</summary>
    protected void Show(Contender who)
    {
        HidePlayAgainMsg();
        chatMsgGO?.Destroy();
        txtPlayerName.Text = GameUtility.FilterName(who.Name);
        imgProfilePic.Picture = "avatar-nobody";
        imgProfilePic.Alpha = 1;
        imgProfilePic.Frame = GameManager.Instance.dataManager.GetSpriteFrame(who.Frame);
        ProfilePictureLoader.SetupProfilePicture(who.Picture, imgProfilePic, 256, who.Login);
    }

    /// <summary>The tile is that of a player in an online match, who may be asked to be a buddy if he is a stranger.</summary>
    protected void Seat(EventJoinGame.PlayerInfo player, string matchId)
    {
        playerInfo = player;
        gameId = matchId;
        CheckForAddBuddy();
    }

    /// <summary>The request to be this player's buddy has gone through.</summary>
    protected virtual void OnRequestSent() =>
        GameManager.Instance.firebaseManager.FireBuddyRequestEvent(FirebaseConstants.resultScreenAddBuddyKey);

    /// <summary>A bubble with these words, in its place.</summary>
    protected abstract SpeechBubble CreateBubble(string text);

    protected override void OnShow()
    {
        SocketAddBuddy.Instance.OnAddRequestedPlayers.AddWhileShown(this, CheckForAddBuddy);
        SocketAddBuddy.Instance.onAddRequestedPlayersGameOver.AddWhileShown(this, AddRequestedPlayers);
    }

    protected override void OnFrame(float time) => playAgainMsg?.Active = chatMsgGO is not { Alive: true };

    // The request counts only now: until here it might have been refused.
    void AddRequestedPlayers(string userId)
    {
        if (userId != playerInfo.userId) return;
        RequestedPlayers.Of(gameId).Add(userId);
        OnRequestSent();
        CheckForAddBuddy();
    }

    void CheckForAddBuddy()
    {
        if (gameId == "" || playerInfo.IsUser) return;
        var standing = RequestedPlayers.Of(gameId).Check(playerInfo);
        if (standing == RequestedPlayers.Standing.Sent) asked = playerInfo.userId;
        Action.Active = standing == RequestedPlayers.Standing.Stranger && asked != playerInfo.userId;
    }

    void ShowVote(string text)
    {
        if (playAgainMsg is { Alive: true } && playAgainMsg.Text == Phrase.Say(text)) return;
        HidePlayAgainMsg();
        playAgainMsg = Speak("playAgainMsg", text);
    }

    IEnumerable<Wait> HideChatMsg()
    {
        yield return Wait.Seconds(chatTime);
        chatMsgGO?.Destroy();
    }

    SpeechBubble Speak(string name, string text)
    {
        var bubble = Add(CreateBubble(text));
        bubble.Name = name;
        bubble.ScaleTo(0.7f, 1, 0.2f, Ease.OutBack);
        return bubble;
    }
}
