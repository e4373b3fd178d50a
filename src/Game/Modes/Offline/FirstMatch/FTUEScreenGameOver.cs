/*
 * Fills the result screen from three sources: the finished match in stateMain, the manager's view
 * of who won, and the server's answer about the prize. OnShow sets seats, title and gains at once,
 * then OverAnimation plays the payout, reveals the buttons and starts the rematch countdown and
 * the chest. A rematch request leads to a scripted refusal, while the menu button leaves through
 * stateMain.
 */
using Ending = Strivane.Game.Modes.Offline.TutorialMatchManager.MatchResult;

namespace Strivane.Game.Modes.Offline;

/// <summary>The result of the first match. The opponent refuses every rematch, so the only way on is the menu.</summary>
public sealed class FTUEScreenGameOver : DuelResult
{
    const int RematchTime = 25, AnswerTime = 5;

    /// <summary>The reason that is shown at the loser's picture.</summary>
    static readonly Dictionary<Ending, string> marks = new()
    {
        [Ending.WinByTimer] = "_Turn Exhausted",
        [Ending.LoseByTimer] = "_Turn Exhausted",
        [Ending.WinByQueenNotCaptured] = "_Queen not Pocketed",
        [Ending.LoseByQueenNotCaptured] = "_Queen not Pocketed",
    };

    readonly TutorialMatchManager manager;
    readonly LocalVsGameStateMain stateMain;
    readonly FTUEGameOverScreenPlayerStats playerStats, botStats;

    /// <summary>
    /// Creates both seats first, so that the same two objects can go to the base constructor and
    /// into this class's fields.
    /// </summary>
    public FTUEScreenGameOver(TutorialMatchManager manager, LocalVsGameStateMain stateMain)
        : this(manager, stateMain, new(isUser: true), new(isUser: false)) { }

    FTUEScreenGameOver(
        TutorialMatchManager manager, LocalVsGameStateMain stateMain, FTUEGameOverScreenPlayerStats own, FTUEGameOverScreenPlayerStats bot)
        : base(stateMain, own, bot)
    {
        this.manager = manager;
        this.stateMain = stateMain;
        playerStats = own;
        botStats = bot;
        own.Action.Clicked.Add(this, ShowChatPanl);
        btnMainMenu.Clicked.Add(this, BtnMenuClick);
        btnRematch.Clicked.Add(this, BtnRematchClick);
    }

    /// <summary>The coins that the server has paid. The screen shows no other prize.</summary>
    int Paid => manager.socketFTUE.Answer?.coins ?? 0;

    public void BtnMenuClick()
    {
        // Once the match has been left, a further press does nothing.
        if (!stateMain.IsLeft) stateMain.ExitToMainMenu();
    }

    public void BtnRematchClick()
    {
        // Hidden at once, so the request can't be sent twice. The refusal follows five seconds
        // later and also closes the player's chat.
        btnRematch.Active = false;
        playerStats.ShowPlayAgainMsg();
        After(AnswerTime, ShowCantPlayNowMsg);
    }

    public void ShowCantPlayNowMsg()
    {
        botStats.ShowCantPlayMsg();
        playerStats.SetActiveChatFeature(false);
    }

    public void ShowChatMessage(string message) => playerStats.ShowChatMsg(message);

    protected override ChatPicker CreateLines() => new FTUEChatOptions(new FirstMatchTalk(manager), isGameOver: true);

    protected override void OnBackKey()
    {
        // Back does no more than the menu button could, and nothing while that button is inactive.
        if (btnMainMenu.Active) BtnMenuClick();
    }

    protected override void OnWake() => App.Settings.Set(Constant.prefasFTUEEquipmentBadgeShown, 0);

    protected override void OnShow()
    {
        base.OnShow();
        var result = stateMain.Completed.Result;
        var isWon = manager.IsWon;
        var look = stateMain.Board.Look;
        // The order matters: index 0 is the player and 1 the opponent, as in result.Tallies and in
        // the seat number that the name lookup below receives.
        Contender[] players = [TutorialMatchManager.SetupPlayerUI(), manager.SelectedBot.AsContender()];
        GameManager.Instance.firebaseManager.FireGachaFTUE(isWon ? FirebaseConstants.keyGachaFtueWin : FirebaseConstants.keyGachaSkipOmp);
        Panel.Title = isWon ? "_CONGRATULATIONS!" : "_Opponent Won";
        Lobby.Show("1", isVip: false, GameType.blackAndWhite);
        playerStats.Initialize(players[0], isWon, Paid, result.Tallies[0], look);
        botStats.Initialize(players[1], !isWon, Lessons.FirstPrize, result.Tallies[1], look);
        var loser = isWon ? botStats : playerStats;
        // Endings that aren't in marks show no reason. With LoseByTimer, for example, "_Turn
        // Exhausted" stands at the player's own seat.
        if (marks.TryGetValue(manager.Result, out var mark)) loser.ShowGameOverReason(mark);
        ShowResult(result, stateMain.Match.Settings, ownSide: 0, seat => GameUtility.FilterName(players[seat].Name), coinsText: "");
        SetGains(Gains());
        Celebrate(isWon ? ResultMood.Victory : ResultMood.Defeat);
        Run(OverAnimation(isWon));
    }

    Gain Gains()
    {
        // Coins that were paid come first: 500 would show as a plus sign and the formatted 500. A
        // win without any server answer promises the prize for later, and a loss that paid nothing
        // shows "_Nothing lost".
        if (Paid > 0) return new("Coins", "coin", $"+{Constant.ViewFormatPrize(Paid)}", "_Your prize");
        var isPrizeMissing = manager.IsWon && manager.socketFTUE.Answer == null;
        return isPrizeMissing
            ? new("noInternetMsg", "chest-gold", Needs.MissingTitle, "_Your prize comes later")
            : new("Coins", "coin", "_Nothing lost", "_The first match is free");
    }

    IEnumerable<Wait> OverAnimation(bool isPlayerWin)
    {
        // Passes on each wait of the payout, so the buttons appear after it has ended.
        foreach (var wait in PayOut(isPlayerWin ? playerStats : botStats)) yield return wait;
        foreach (var button in (Node[])[btnShare, btnMainMenu, btnRematch]) Reveal(button);
        Run(RematchTimer());
        var chest = manager.socketFTUE.Answer?.chestBox;
        // No answer, no chest or a negative chest type ends the sequence here; the countdown runs
        // on by itself.
        if (chest == null || chest.chestType < 0) yield break;
        GameManager.Instance.mFromGameOverScreen = true;
        Run(FlyChest(chest.chestType, playerStats));
    }

    IEnumerable<Wait> RematchTimer()
    {
        // Shows "00 : 25" down to "00 : 01", a second each. The button goes after 25 seconds, so
        // "00 : 00" is never shown.
        for (var left = RematchTime; left > 0; left--)
        {
            txtRematchTimer.Text = $"00 : {left:00}";
            yield return Wait.Seconds(1);
        }
        btnRematch.Active = false;
    }
}
