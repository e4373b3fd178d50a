namespace Strivane.Game.Modes.Offline;

/// <summary>The table of a match on one device: who sits there, and what each has to do.</summary>
public sealed partial class LocalVsMainHudHandler : MatchHud
{
    readonly LocalVsGameStateMain stateMain;
    readonly OfflineMatch match;

    public LocalVsMainHudHandler(LocalVsGameStateMain stateMain, OfflineMatch match, BoardView board)
        : base("LocalVsMainHudHandler", stateMain, match, board, LayoutOf(stateMain.Kind), "compModeSetting")
    {
        this.stateMain = stateMain;
        this.match = match;
        Tallies = [new(board.Look, match.Settings, 0), new(board.Look, match.Settings, 1)];
        Players = [.. match.Settings.Seats.Select((who, seat) =>
            Table.Put(new PlayerPanel($"Profile{seat + 1}", Table.Layout.Seats[seat], Tallies[seat], NewStakes()) { Player = who.Name }))];

        Stakes? NewStakes() => stateMain.FirstMatch == null ? null : new(TutorialHUD.Hearts, coins: 0);
    }

    public static LocalVsMainHudHandler? Instance => App.Current.Find<LocalVsMainHudHandler>();

    /// <summary>The computer has the first shot, and waits until the player has turned the pucks.</summary>
    bool IsLaidForComputer => match is { Phase: MatchPhase.Formation, Computer: not null };

    public override void ShowTurn(int turn)
    {
        base.ShowTurn(turn);
        var waiting = IsLaidForComputer ? "_Turn the pucks" : "_Waiting";
        foreach (var player in Players) player.State = waiting;
        if (stateMain.IsPlayerBot(turn)) Players[turn].State = IsLaidForComputer ? "_Begins" : "_Playing";
        else if (match.totalStrikeCount == 0) Players[turn].State = "_You begin";
        else ShowTask(turn);
    }

    public override void ShowNotification(int seat, OutcomeType outcome)
    {
        if (!stateMain.IsComputerMode()) InGameNotification.isInvetred = seat == 1;
        base.ShowNotification(seat, outcome);
    }

    protected override void OnWake()
    {
        base.OnWake();
        // In the top layer, for its hand reaches over the slider.
        if (PullHint.IsDue) Table.Top.Add(new PullHint(match, Board));
        foreach (var (seat, player) in Players.Index()) LocalPortraits.Show(player.Avatar, seat, stateMain.IsComputerMode());
        if (!stateMain.IsComputerMode()) return;
        var data = GameManager.Instance.dataManager;
        Players[0].Avatar.Frame = data.GetSpriteFrame(data.PlayerProfileData.frame);
        Players[0].Avatar.Level = data.PlayerProfileData.level;
    }

    static TableLayout LayoutOf(SceneState kind) => kind switch
    {
        SceneState.TUTORIALMATCH => TableLayout.TwoWithoutPowerUps,
        SceneState.COMPUTER => TableLayout.Two,
        _ => TableLayout.TwoAtOneDevice,
    };

    protected override void OnStart()
    {
        if (match.Settings.scene == SceneState.COMPUTER) Run(WaitForBannerAds());
        else if (match.Settings.scene == SceneState.LMP) BannerAdsController.onDidBannerShow(BannerScreen.BANNER_NONE, false);
    }

    IEnumerable<Wait> WaitForBannerAds()
    {
        yield return Run(BannerAdsController.WaitForBannerAds());
        if (stateMain is { currentState: GameState.Loading or GameState.Running, IsLeft: false })
            BannerAdsController.onDidBannerShow(BannerScreen.BANNER_COMPUTER_INGAME, true);
    }
}
