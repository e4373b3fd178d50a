namespace Strivane.Game;

/// <summary>Stands in for the server in previews and tests: it makes up a match, and tells the scene of it as the server would.</summary>
/// <remarks>Its records come from real shots, so board and tallies fit. It needs no line; the scene is told that one stands.</remarks>
public sealed class MadeUpMatch
{
    const int TurnTime = 15_000;

    static readonly (string Name, int Picture, int Frame, int Coins, int Level)[] people =
        [("Mira", 0, 1, 11_950, 12), ("Kabir", 1, 2, 8200, 9), ("Leela", 2, 3, 31_900, 27), ("Yuna", 11, 0, 2750, 4)];

    readonly MatchJudge judge;

    /// <param name="gameType">One of <see cref="GameType"/>.</param>
    /// <param name="shots">About so many have been played; then it is my turn.</param>
    /// <param name="ownSeat">I am the first of the people, wherever I sit.</param>
    /// <param name="seats">2 or 4.</param>
    public MadeUpMatch(string gameType, int shots = 12, int ownSeat = 0, int seats = 2)
    {
        judge = new(new() { scene = SceneState.OMP, gameType = gameType, numberOfPlayers = seats });
        HousePlayer[] hands = [.. Enumerable.Range(0, seats).Select(seat => new HousePlayer(judge, seat, AiLevel.Hard, new(), new(7)))];
        while (shots > 0 && judge.Result == null && (judge.TurnNo <= shots || judge.Turn != ownSeat))
        {
            var shot = hands[judge.Shooter].Choose();
            if (shot == null || judge.Play(shot.Value) == null) judge.Judge();
        }
        var turn = TurnRecord.Of(judge);
        Table = new()
        {
            _id = "made-up",
            status = "RUNNING",
            gameType = gameType,
            lobbyId = "2",
            lobbyChips = 500,
            waitTime = TurnTime,
            isVipLobby = "0",
            winPoints = judge.Engine.settings.GetWinPoints(),
            pyValues = CarromCustomPhyConfig.Standard(),
            gameData = GameData.Of(turn.Pucks),
            turnNo = turn.TurnNo,
            players = [.. Enumerable.Range(0, seats).Select(seat => Seated(seat, (seat - ownSeat + seats) % seats, turn))],
        };
        Table.cTurn = Table.players[turn.Shooter].userId;
    }

    /// <summary>Change it before <see cref="Load"/>.</summary>
    public JoinGame.Data Table { get; }

    /// <summary>Only one of my pucks is left beside the queen. Change it before <see cref="Load"/>.</summary>
    public static void LeaveOnePuck(JoinGame.Data table)
    {
        var me = table.players.Find(static player => player.placementId == 0)!;
        var own = me.IsWhite() ? CarromItemTag.W : CarromItemTag.B;
        var pucks = table.gameData.Where(puck => puck.typeTag == own).OrderByDescending(static puck => puck.isActive);
        foreach (var puck in pucks.Skip(1))
        {
            puck.isActive = 0;
            if (!me.coins.Contains(puck.id)) me.coins.Add(puck.id);
        }
        var queen = table.gameData.Find(static puck => puck.typeTag == CarromItemTag.Q)!;
        foreach (var player in table.players) player.coins.Remove(queen.id);
        if (queen.isActive == 1) return;
        queen.isActive = 1;
        queen.x = queen.z = 0;
    }

    /// <summary>
    /// Loads the match's scene. Two seconds later, when its banner has gone, the clock speaks and <paramref name="then"/> is done.
    /// </summary>
    public Node Load<TScene>(string scene, Action<TScene>? then = null) where TScene : OnlineScene
    {
        var app = App.Current;
        var hub = GameManager.Instance;
        hub.dataManager.PlayerProfileData._id = GameProperties.StrOnlinePlayerId = people[0].Name;
        MySocketManager.Instance.joinGame = new() { data = Table };
        hub.gameType = Table.gameType;
        hub.onlineWinAmt = 2 * Table.lobbyChips;
        var profile = hub.dataManager.PlayerProfileData;
        var emojis = hub.dataManager.equipmentDataRoot.d.emojis;
        profile.cash = 45;
        if (emojis.Count == 0) emojis.AddRange(Enumerable.Range(0, ItemTable.BuiltIn.emojis.Count).Select(Emoji));
        var gifts = ItemTable.BuiltIn.gifts.ConvertAll(static gift => Gift(gift.id));
        app.Settings.Set(Constant.giftConfig, Json.Write(new GiftConfig { d = new() { items = gifts } }));
        hub.TakeStakes(Table);
        hub.TakeEquipment(Table);
        app.Scenes.Changed.Add(app.Root, _ => app.Find<TScene>()?.IsMadeUp = true);
        app.Scenes.Load(scene);
        app.Root.After(2, () =>
        {
            var match = app.Get<TScene>();
            var clock = new EventGameTimer.Data { t = TurnTime * 3 / 4, cTurn = Table.cTurn, turnNo = Table.turnNo, waitTime = TurnTime };
            Tell(match.Events.GameTimer, clock);
            then?.Invoke(match);
        });
        return new Node();
    }

    /// <summary>Lets an event arrive with this record as its data.</summary>
    public static void Tell(SocketEvent heard, object data) => heard.OnReceived(Json.Write(new { status = 200, data }));

    /// <summary>Lets the next turn record arrive: the last one with these changes.</summary>
    public static void TellRecord(OnlineScene scene, Action<EventGameSync.Data> change)
    {
        var record = Json.Read<EventGameSync.Data>(Json.Write(scene.Record));
        record.turnNo = record.turnNo + 1;
        record.outcome = (int)EventGameSync.GameOutcomeType.PASS;
        record.Number();
        change(record);
        Tell(scene.Events.GameSync, record);
    }

    /// <summary>Ends the match, which brings its result a good three seconds later.</summary>
    /// <param name="scene">The match.</param>
    /// <param name="hasWon">Whether my side has; null for a draw.</param>
    /// <param name="reason">Why it ends.</param>
    /// <param name="change">Anything else that the last record is to say.</param>
    public static void End(
        OnlineScene scene, bool? hasWon, EventGameSync.GameOverReasonType reason = default, Action<EventGameSync.Data>? change = null)
    {
        TellRecord(scene, record =>
        {
            record.status = "FINISHED";
            record.outcome = (int)EventGameSync.GameOutcomeType.FINISHED;
            record.reason = (int)reason;
            foreach (var player in record.players) player.status = StatusOf(player);
            change?.Invoke(record);
        });

        string StatusOf(EventJoinGame.PlayerInfo player)
        {
            if (hasWon == null) return "DRAW";
            var isOwn = Seats.SideOf(player.placementId) == 0;
            return hasWon == isOwn ? "WON" : "LOST";
        }
    }

    /// <summary>Hands out the pucks as a match has them that was played to this end.</summary>
    public static void PlayOut(OnlineScene scene, EventGameSync.Data record, bool? hasWon)
    {
        foreach (var mate in record.players.Skip(2)) mate.coins = [];
        foreach (var player in record.players.Take(2))
        {
            var isOwn = Seats.SideOf(player.placementId) == 0;
            var colour = player.IsWhite() ? CarromItemTag.W : CarromItemTag.B;
            var pucks = scene.Join.gameData.ToLookup(static puck => puck.typeTag, static puck => puck.id);
            var white = pucks[CarromItemTag.W];
            var black = pucks[CarromItemTag.B];
            var queen = pucks[CarromItemTag.Q];
            if (hasWon == null && isOwn) player.coins = [.. white.Take(5), .. black.Take(1), .. queen];
            else if (hasWon == null) player.coins = [.. white.Skip(5), .. black.Skip(1)];
            else if (hasWon == isOwn) player.coins = [.. pucks[colour], .. queen];
            else player.coins = [.. pucks[colour].Take(6)];
        }
    }

    static GiftDetails Gift(int id) => new() { id = id, amt = 5 + 15 * (id % 8), cType = id / 8 };

    /// <summary>The first emojis are free; then come some for coins, and the last are for cash.</summary>
    static EquipmentItemData Emoji(int id)
    {
        var emoji = new EquipmentItemData { id = id, state = EuipmentItemStatus.PURCHASED, spend = new() };
        if (id >= 20) emoji.spend = new() { amt = 1, type = 1 };
        else if (id >= 12) emoji.spend = new() { amt = 25 };
        return emoji;
    }

    EventJoinGame.PlayerInfo Seated(int seat, int placement, TurnRecord turn)
    {
        var (name, picture, frame, coins, level) = people[placement];
        return new()
        {
            userId = name,
            name = name,
            status = "PLAYING",
            s_profile = $"{picture}",
            frame = frame,
            striker = placement,
            tmpCoins = coins,
            level = level,
            xp = 340,
            xpReq = 900,
            loginType = (int)LoginType.GuestLogin,
            s_country_code = 100 + placement,
            OMPBWW = 9 * level,
            OMPBWL = 6 * level,
            OMPFSW = 4 * level,
            OMPFSL = 3 * level,
            OMPFSD = 2,
            winStreak = 3 - placement,
            OMP2BWW = 2 * level,
            OMP2BWL = 2 * level + 3,
            COMBWW = 31,
            COMBWL = 7,
            strikerData = new()
            {
                strikerInventoryItem = ItemTable.BuiltIn.strikers[placement].name,
                strikerLevel = 2,
                strikerPower = 50,
                strikerAim = 40,
                strikerTime = 30,
            },
            isWhite = judge.Engine.settings.GetPlayerCoinTypeOnIndex(seat) == CarromItemTag.W ? 1 : 0,
            coins = [.. turn.Coins[seat]],
        };
    }
}
