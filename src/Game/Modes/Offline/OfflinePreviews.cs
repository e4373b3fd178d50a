using System.Numerics;

namespace Strivane.Game.Modes.Offline;

/// <summary>Matches on one device, from the first banner to the result.</summary>
static class OfflinePreviews
{
    [Preview("match", After = 5.7f)]
    static Node Aiming() => Play("GameScene", GameType.blackAndWhite, Pull);

    [Preview("match-start")]
    static Node Banner() => Start("GameScene", GameType.blackAndWhite);

    [Preview("match-queen", After = 5.7f)]
    static Node QueenCovered() => Announce(InGameNotificationType.QUEEN_COVERED);

    [Preview("match-pockets", After = 5.7f)]
    static Node Pockets() => Announce(InGameNotificationType.DOUBLE_POCKET, "puck-white");

    [Preview("match-free", After = 5.7f)]
    static Node FreeStyle() => Play("GameScene", GameType.freeStyle, Pull);

    [Preview("match-formation", After = 2.5f)]
    static Node Formation() => Start("GameScene", GameType.blackAndWhite);

    [Preview("match-pull", After = 7.2f)]
    static Node Hesitating() => Start("GameScene", GameType.blackAndWhite, static main => main.Match.FixFormation());

    [Preview("match-two", After = 5.7f)]
    static Node Two() => Play("LocalModeScene", GameType.blackAndWhite, Pull);

    [Preview("match-settings", After = 5.7f)]
    static Node Settings() => Play("GameScene", GameType.blackAndWhite, static main => main.hudHandler.OnPopUpBox());

    [Preview("match-two-settings", After = 5.7f)]
    static Node SettingsOfTwo() => Play("LocalModeScene", GameType.freeStyle, static main => main.hudHandler.OnPopUpBox());

    [Preview("match-messages", After = 5.7f)]
    static Node Messages() => Play("GameScene", GameType.freeStyle, static main =>
    {
        main.hudHandler.ShowQueenRelatedMsg("FOUL: Pocket your pucks first before Queen!", 0, isBad: true);
        main.hudHandler.ShowQueenRelatedMsg("Queen covered", 1);
    });

    [Preview("match-power-up", After = 5.7f)]
    static Node PowerUp() => Play("GameScene", GameType.blackAndWhite, static main =>
    {
        main.Board.Power.ActivatePower(PowerUpType.ASSISTANCE);
        Pull(main);
    });

    [Preview("match-power-card", After = 5.7f)]
    static Node PowerUpCard() => Play("GameScene", GameType.blackAndWhite, static main =>
        main.hudHandler.powerUpPanel!.TakePaid(PowerUpType.GOD_FINGER));

    [Preview("match-power-limit", After = 5.7f)]
    static Node PowerUpLimit() => Play("GameScene", GameType.blackAndWhite, static main => main.hudHandler.powerUpPanel!.ShowMaxusePopUp());

    [Preview("match-power-slide", After = 5.7f)]
    static Node PowerUpsInLittleRoom() => Play("GameScene", GameType.blackAndWhite, static main =>
    {
        var panel = main.hudHandler.Table.Put(main.hudHandler.powerUpPanel!, TableLayout.One.PowerUps!.Value);
        main.After(0.1f, panel.OnPowerUpbutton);
    });

    [Preview("match-power-store", After = 5.7f)]
    static Node PowerUpStore() => Play("GameScene", GameType.blackAndWhite, static main => main.ShowScreen(Screens.ScreenPowerupStore));

    [Preview("match-power-info", After = 5.7f)]
    static Node PowerUpInfo() => Play("GameScene", GameType.blackAndWhite, static main => main.ShowPowerUpScreen());

    [Preview("match-quit", After = 5.7f)]
    static Node Quit() => Play("GameScene", GameType.freeStyle, static main => main.ShowQuitGameScreen());

    [Preview("result-won", After = 8.7f)]
    static Node Won() => End("GameScene", GameType.blackAndWhite, 0, new(9, 0, 1), new(0, 4, 0));

    [Preview("result-lost", After = 8.7f)]
    static Node Lost() => End("GameScene", GameType.blackAndWhite, 1, new(7, 0, 0), new(0, 9, 1));

    [Preview("result-queen", After = 8.7f)]
    static Node LostByQueen() => End("GameScene", GameType.blackAndWhite, 1, new(9, 0, 0), new(0, 3, 0), GameOverReason.QueenNotCaptured);

    [Preview("result-draw", After = 8.7f)]
    static Node Draw() => End("GameScene", GameType.freeStyle, null, new(5, 1, 1), new(4, 8, 0));

    [Preview("result-two", After = 8.7f)]
    static Node WonOfTwo() => End("LocalModeScene", GameType.freeStyle, 1, new(2, 5, 0), new(6, 1, 1));

    [Preview("result-reward", After = 8.7f)]
    static Node Reward()
    {
        App.Current.Settings.Set(Constant.prefasLocalModeReward, """{"d":{"computerMode":{"rewards":[{"bLevel":1,"amt":50}]}}}""");
        return End("GameScene", GameType.blackAndWhite, 0, new(9, 0, 1), new(0, 3, 0));
    }

    static Node End(string scene, string gameType, int? winner, Tally one, Tally two, GameOverReason? given = null) =>
        Play(scene, gameType, main => End(main, gameType, winner, one, two, given));

    static void End(LocalVsGameStateMain main, string gameType, int? winner, Tally one, Tally two, GameOverReason? given)
    {
        GameProperties.SandboxPromotion = 1; // its offer has a preview of its own
        GameManager.Instance.dataManager.PlayerProfileData.level = 2; // the sandbox is open
        var reason = given ?? (gameType == GameType.freeStyle ? GameOverReason.Points : GameOverReason.PucksGone);
        main.Completed.Result = new(winner, reason, [one, two]);
        foreach (var (player, tally) in main.hudHandler.Players.Zip([one, two])) player.FindDown<CoinDisplay>()!.SetCoinsCount(tally);
        foreach (var kind in main.Match.Engine.entityManager.listEntity.OfType<Coin>().GroupBy(static puck => puck.tag))
        {
            var left = kind.Count() - one.Of(kind.Key) - two.Of(kind.Key);
            foreach (var gone in kind.Where(static puck => puck.isShown).Skip(left)) gone.isShown = false;
        }
        main.ChangeState(GameState.Completed);
    }

    static Node Announce(InGameNotificationType type, string pucks = "") => Play("LocalModeScene", GameType.freeStyle, main =>
    {
        GameManager.Instance._InGameNotificationData.pocketed = pucks;
        main.pInGameNotificationHandler.ShowNotification(type);
    });

    /// <summary>A match in which the computer has played some shots for both sides, long enough ago for its messages to be gone.</summary>
    static Node Play(string scene, string gameType, Action<LocalVsGameStateMain> then) => Start(scene, gameType, main =>
    {
        var match = main.Match;
        AI[] players = [.. match.Settings.Seats.Select((_, seat) => MakePlayer(match, seat))];
        match.FixFormation();
        while (match.Phase != MatchPhase.Over && (match.totalStrikeCount < 12 || match.Turn != 0 || !match.CanShoot))
        {
            if (match.CanShoot && players[match.Turn].GetShot() is { } shot)
            {
                match.Engine.SetStrikerPos(shot.pos.x, shot.pos.y);
                match.Shoot(shot.velocity);
            }
            match.Update(TestStage.FrameTime);
        }
        main.After(2.7f, () => then(main));
    });

    static AI MakePlayer(OfflineMatch match, int seat) =>
        new(match.Engine, match.Rules, seat, AiLevel.Hard, new(), new(), match.Settings.Random);

    static void Pull(LocalVsGameStateMain main)
    {
        var board = main.Board;
        var at = board.GetCanvasPosition(board.Engine.turnHandler.currentStriker);
        main.App.Input.Press(0, at);
        main.App.Input.Move(0, board.ToCanvas(board.ToLocal(at) + new Vector2(0.72f, -1.4f) * board.Unit));
    }

    static Node Start(string scene, string gameType, Action<LocalVsGameStateMain>? then = null)
    {
        var app = App.Current;
        GameManager.Instance.gameType = gameType;
        PowerUpShopPreviews.Stock();
        app.Scenes.Load(scene);
        if (then != null) app.Root.After(2, () => then(LocalVsGameStateMain.Instance!));
        return new Node();
    }
}
