using System.Numerics;
using Material.Icons;

namespace Strivane.Game;

/// <summary>One of two players on a result: picture, name, what was won or went wrong, the pucks, and what the player says.</summary>
public class ResultSeat : Node
{
    public const float Wide = 400, High = 440;

    const string strMsgPlayAgain = "Play Again", strMsgCantPlay = "Can't Play", strMsgOutOfCoins = "I'm out of coins";
    const float PictureY = -96, LineY = -302;

    static readonly CarromItemTag[] kinds = [CarromItemTag.W, CarromItemTag.B, CarromItemTag.Q];

    readonly int way;
    readonly float chatTime;
    readonly Avatar imgProfilePic;
    readonly Label txtPlayerName, txtPlayerGameResult, txtGameOverReason;
    readonly Box winnerTag;
    readonly Figure txtWinningCoins;
    readonly Well panelStats;
    SpeechBubble? playAgainMsg, chatMsgGO;
    Routine? routineHideChatMsg;

    /// <param name="name">The node's name.</param>
    /// <param name="isUser">The own seat is the left one.</param>
    /// <param name="chatTime">Seconds for which a line stays.</param>
    public ResultSeat(string name, bool isUser, float chatTime = 3) : base(name)
    {
        (way, this.chatTime) = (isUser ? -1 : 1, chatTime);
        var x = way * 60;
        Add(imgProfilePic = new Avatar("imgProfilePic") { Place = Place.Top(x, PictureY, 184, 184) });
        Add(winnerTag = new Box("WinnerTag") { Fill = Palette.Ribbon, Radius = 22, Shadow = Palette.Low, Place = Place.Top(x, -188, 164, 44) });
        winnerTag.Add(txtPlayerGameResult = new Label("txtPlayerGameResult") { Style = Letter.Badge.Centered, Color = Palette.Ivory });
        Add(txtPlayerName = new Label("TxtPlayerName") { Verbatim = true, Style = Letter.Title.Centered, Place = Place.Top(x, -242, 280, 48) });
        Add(txtWinningCoins = new Figure("txtWinningCoins", Letter.CardTitle) { Place = Place.Top(x, LineY + 8, 0, 48) });
        Add(txtGameOverReason = new Label("txtReason") { Style = Letter.Tapped.Centered, Color = Palette.Alert, Place = Place.Top(x, LineY + 8, 280, 44) });
        Add(panelStats = new Well("panelStats", 0.62f) { Radius = 32, Place = Place.Top(0, 40 - High, Wide, 80) });
        Add(Action = new IconButton(isUser ? "btnChat" : "btnAddBuddy", isUser ? MaterialIconKind.Message : MaterialIconKind.AccountPlus));
        (Action.Active, Action.Place) = (isUser, Place.Top(way * 166, -50, 76, 76));
    }

    /// <summary>At the own picture it opens the chat; at the other's it asks to be buddies.</summary>
    public IconButton Action { get; }

    public Vector2 GetProfilePosition() => imgProfilePic.CanvasMiddle;

    /// <summary>Begins anew with a player.</summary>
    /// <param name="who">Whose seat it is.</param>
    /// <param name="prize">What that player has won; null for who hasn't.</param>
    /// <param name="hasLost">A loser is a little smaller and dimmer.</param>
    public void Show(Contender who, long? prize, bool hasLost)
    {
        HidePlayAgainMsg();
        chatMsgGO?.Destroy();
        (txtGameOverReason.Active, winnerTag.Active, txtWinningCoins.Active) = (false, prize != null, prize > 0);
        (txtPlayerGameResult.Text, txtWinningCoins.Text) = (way < 0 ? "_YOUWON!" : "_WINNER!", Constant.ViewFormatPrize(prize ?? 0));
        (txtPlayerName.Text, txtPlayerName.Color) = (GameUtility.FilterName(who.Name), hasLost ? Palette.GhostLine : Palette.Ivory);
        (imgProfilePic.Picture, imgProfilePic.Alpha, imgProfilePic.Scale) = ("avatar-nobody", 1, hasLost ? 0.88f : 1);
        imgProfilePic.Frame = GameManager.Instance.dataManager.GetSpriteFrame(who.Frame);
        ProfilePictureLoader.SetupProfilePicture(who.Picture, imgProfilePic, 256, who.Login);
    }

    /// <summary>The pucks that count for this player, as they looked on the board, and their sum.</summary>
    public void ShowPucks(Tally tally, BoardLook look)
    {
        panelStats.DestroyChildren();
        foreach (var (i, kind) in kinds.Index())
        {
            panelStats.Add(new PuckPicture(look.Of(kind)) { Place = Place.Left(38 + 94 * i, 0, 42, 42) });
            AddCount($"Txt{CoinDisplay.NameOf(kind)}Count", tally.Of(kind), 68 + 94 * i);
        }
        panelStats.Add(new Label("All", "_All") { Style = Letter.Reason.Centered, Color = Palette.Muted, Place = Place.Left(318, 0, 48, 44) });
        AddCount("TxtTotalCount", tally.Count, 346);

        void AddCount(string name, int count, float left) => panelStats.Add(new Label(name, $"{count}")
        {
            Style = Letter.CardTitle,
            Color = count > 0 ? Palette.Ivory : Palette.Hint,
            Place = Place.Left(left + 22, 0, 44, 44),
        });
    }

    /// <summary>Says at a loser's picture what went wrong; who has left is only faintly there.</summary>
    public void ShowGameOverReason(string localizationKey)
    {
        (txtGameOverReason.Text, txtGameOverReason.Active, txtWinningCoins.Active) = (localizationKey, true, false);
        if (localizationKey == "_Opponent Left") imgProfilePic.Alpha = 0.38f;
    }

    public void ShowPlayAgainMsg() => ShowVote(strMsgPlayAgain);
    public void ShowCantPlayMsg() => ShowVote(strMsgCantPlay);
    public void ShowNoCoinMsg() => ShowVote(strMsgOutOfCoins);
    public void HidePlayAgainMsg() => playAgainMsg?.Destroy();

    /// <summary>For a moment it lies over what the player has said to the rematch.</summary>
    public void ShowChatMsg(string msg)
    {
        chatMsgGO?.Destroy();
        (chatMsgGO = Speak("chatMsg", msg)).Layer = 1;
        Stop(routineHideChatMsg);
        routineHideChatMsg = Run(HideChatMsg());
    }

    public void SetActiveChatFeature(bool isOn) => Action.Interactable = isOn;

    protected override void OnFrame(float time) => playAgainMsg?.Active = chatMsgGO is not { Alive: true };

    void ShowVote(string text)
    {
        if (playAgainMsg is { Alive: true } && playAgainMsg.Text == text) return;
        HidePlayAgainMsg();
        playAgainMsg = Speak("playAgainMsg", text);
    }

    IEnumerable<Wait> HideChatMsg()
    {
        yield return Wait.Seconds(chatTime);
        chatMsgGO?.Destroy();
    }

    // It stands where the prize or the reason does, and stays inside the panel.
    SpeechBubble Speak(string name, string text)
    {
        var bubble = Add(new SpeechBubble(text, Tail.None, widest: Wide, verbatim: true) { Name = name });
        var (width, height) = (Math.Max(bubble.Width, 284), bubble.Height - 18);
        bubble.Place = Place.Top(way * Math.Min(60, (Wide - width) / 2), LineY + 30 - height / 2, width, height);
        bubble.ScaleTo(0.7f, 1, 0.2f, Ease.OutBack);
        return bubble;
    }
}
