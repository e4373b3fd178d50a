/*
 * Stages the match online for previews. Start fills the shared managers with a table of two
 * players, loads the scene and, once it has had time to settle, runs the action that brings up the
 * wanted state. End serves the previews of a result: it writes a finished record where the
 * server's would be and lets the match handle it in the usual way. The delay of each preview must
 * leave room for these timers.
 */
namespace Strivane.Game.Modes.Legacy;

/// <summary>The older match online, with a made-up table and no server.</summary>
static class OlderOnlinePreviews
{
    const string Me = "mira", Rival = "kabir";

    /// <summary>
    /// The action runs at 2.2 seconds, so at 3.4 the emoji has ended its flight of one second and
    /// the lost heart is still in its 1.5 seconds of beating.
    /// </summary>
    [Preview("older-online", After = 3.4f)]
    static Node Table() => Start(static (match, canvas) =>
    {
        match._DelegateOnChat.Raise(new() { data = new() { userId = Rival, msg = "Good luck!" } });
        canvas.listPlayerProfile[1].SetMissedDots(1);
        canvas.listPlayerProfile[0].ShowEmojiAnimation(3, Me, Rival);
    });

    [Preview("older-online-chat", After = 3)]
    static Node Chat() => Start(static (_, canvas) => canvas.listPlayerProfile[0].OnClickChatPanel());

    [Preview("older-online-options", After = 3)]
    static Node Options() => Start(static (match, _) => match.FindDown<PanelOMPOption>()!.OnClickOption());

    /// <summary>
    /// The rival's made-up counts give 61 and 48 against players, 17 and 0 against the computer.
    /// </summary>
    [Preview("older-online-player", After = 3)]
    static Node Card() => Start(static (_, canvas) => canvas.listPlayerProfile[1].OnClickStats());

    [Preview("older-online-hearts", After = 3)]
    static Node Hearts() => Start(static (_, canvas) => canvas.OnClickLifeLostHelp());

    [Preview("older-online-sync", After = 3)]
    static Node Sync() => Start(static (_, canvas) => canvas.ShowSyncInProgress());

    [Preview("older-online-no-internet", After = 3)]
    static Node NoInternet() => Start(static (_, canvas) => canvas.ShowNoInternet());

    [Preview("older-online-won", After = 8.5f)]
    static Node Won() => Start(static (match, _) => End(match, GameOverStatus.WON, GameOverStatus.LOST, 0));

    [Preview("older-online-lost", After = 4.2f)]
    static Node Lost() => Start(static (match, _) =>
        End(match, GameOverStatus.AUTOEXIT, GameOverStatus.WON, MultiplayerStats.TurnsExhausted));

    [Preview("older-online-post-chat", After = 8.5f)]
    static Node PostChat() => Start(static (match, canvas) =>
    {
        End(match, GameOverStatus.DRAW, GameOverStatus.DRAW, 0);
        // Opens the chat at about 2.2 + 5.5 = 7.7 seconds, after the result has appeared and
        // before the preview's 8.5.
        match.After(5.5f, canvas.gameOverPopup.OnClickChatPanel);
    });

    [Preview("older-online-rematch", After = 4.8f)]
    static Node Rematch() => Start(static (_, canvas) => canvas.panelMatchPlayer.Active = true);

    static void End(GameController match, GameOverStatus own, GameOverStatus other, int reason)
    {
        var line = MySocketManager.Instance;
        var table = MySocketManager.Instance.joinGame.data;
        // Statuses and pucks must be in place before SetBoardAfterTurnChange, which reads the
        // record. An own status of WON also makes the match count a win.
        table.players[0].status = $"{own}";
        table.players[1].status = $"{other}";
        table.players[0].coins = Some(own == GameOverStatus.WON ? 10 : 3, static puck => puck.type != "B");
        table.players[1].coins = Some(5, static puck => puck.type == "B");
        line.gameSyncCallback.data = new()
        {
            status = nameof(GameOverStatus.FINISHED),
            players = [.. table.players],
            gameData = table.gameData,
            reason = reason,
        };
        match.SetBoardAfterTurnChange();

        // Takes the first pucks that suit, or fewer if the formation runs out.
        List<int> Some(int count, Func<GameData, bool> suits) =>
            [.. table.gameData.Where(suits).Take(count).Select(static puck => puck.id)];
    }

    static Node Start(Action<GameController, OnlineUICanvas> then)
    {
        var app = App.Current;
        var hub = GameManager.Instance;
        hub._CodeBase = CodeBase.Legacy;
        hub.gameType = GameType.blackAndWhite;
        hub.onlineWinAmt = 1000;
        GameProperties.StrOnlinePlayerId = Me;
        GameProperties.StrCTurn = Me;
        // This player must come first, because End writes the own result to entry 0 and the
        // rival's to entry 1.
        MySocketManager.Instance.joinGame.data = new()
        {
            gameType = hub.gameType,
            lobbyId = "1",
            lobbyChips = 500,
            cTurn = Me,
            waitTime = 30_000,
            gameData = GameData.Of(Formations.NinePuck),
            players =
            [
                new() { userId = Me, name = "Mira", s_profile = "0", isWhite = 1, tmpCoins = 12_400, level = 12 },
                new()
                {
                    userId = Rival,
                    name = "Kabir",
                    s_profile = "1",
                    tmpCoins = 8_150,
                    level = 14,
                    OMPBWW = 61,
                    OMPBWL = 48,
                    COMFSW = 17,
                    xpReq = 400,
                },
            ],
        };
        // The managers are filled before this, since the match reads the joined table when it sets
        // itself up.
        app.Scenes.Load("OnlineModeScene");
        // Panels that open with the scene are closed well before the action at 2.2 seconds, so
        // they can't cover its result.
        app.Root.After(1, static () => GameController.Instance!._OnlineUICanvas!.ClosePanels());
        app.Root.After(2.2f, () => then(GameController.Instance!, GameController.Instance!._OnlineUICanvas!));
        // The loaded scene is what shows; this empty node only satisfies the return type.
        return new Node();
    }
}
