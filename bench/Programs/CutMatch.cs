using Strivane.Carrom;
using Strivane.Game;
using Strivane.Game.Tests;
using Strivane.Server;

namespace Strivane.Bench;

/// <summary>
/// One match of <see cref="CutMatches"/>, from the menu back to the menu,
/// in a world of its own; after every fifth all ask for a rematch.
/// </summary>
sealed class CutMatch : IDisposable
{
    const double LongestMatch = 3600, LongestStandstill = 180;
    const int RematchEvery = 5, GoesEvery = 8, LevelOfTeams = 3;

    static readonly int[] frameRates = [24, 30, 45, 50, 60, 75, 144];
    static readonly string[] allEvents = ["updatePosition", "gameSync", "gameTimer", "getGameSync", "joinGameV1", "resumeGame"];
    static readonly string[] events = [.. allEvents, "isRunning", "lastGameId", "*"];
    static readonly string[] teamEvents = [.. allEvents, "exitGame", "playAgainV1", "*"];
    static readonly string[] names = ["Annika", "Bodhi", "Cyrus", "Divya"];

    /// <summary>What a player taps whenever it shows.</summary>
    static readonly string[] waysOn = ["BtnResume", "btnMainMenu", "BtnOk", "BtnOK"];

    readonly int number;
    readonly Random random;
    readonly World world = new();
    readonly TestGame[] games;
    readonly Hand[] hands;
    readonly List<(DateTime At, Action Mend)> mending = [];
    readonly HashSet<LockstepMatch> watched = [];
    readonly Dictionary<string, OnlineMatch> matches = [];
    readonly Dictionary<(string Match, int Turn), string> boards = [];
    readonly Queue<string> lately = [];
    readonly HashSet<TestGame> leavers = [];
    readonly Outcome outcome = new();
    readonly string gameType, gameTypeButton;
    OnlineMatch? match;
    DateTime movedAt;

    public CutMatch(int number, int seats)
    {
        this.number = number;
        random = new(number);
        var isFreeStyle = number % 2 == 0;
        gameType = isFreeStyle ? GameType.freeStyle : GameType.blackAndWhite;
        gameTypeButton = isFreeStyle ? "BtnFreeStyle" : "BtnBlackWhite";
        games = [.. names.Take(seats).Select(name => world.SignIn(name, Quiet))];
        hands = [.. games.Select(game => new Hand(world, game, random.Next()) { Level = (AiLevel)random.Next(4, 6) })];
        foreach (var game in games) game.FrameRate = frameRates[random.Next(frameRates.Length)];
        if (!IsOfTeams) return;
        foreach (var game in games)
        {
            game.Change(player => player.Level = LevelOfTeams);
            game.Profile.level = LevelOfTeams;
        }
    }

    bool IsOfTeams => games.Length > 2;
    bool IsOver => match is { IsRunning: false };

    /// <summary>
    /// Mishaps are most frequent around the beginning and the end of a match, where much happens in a short time.
    /// If nothing moves on for long, they cease, so that all can meet and go home.
    /// </summary>
    double SecondsBetweenMishaps => (match, (world.Now - movedAt).TotalSeconds) switch
    {
        (null, < 30) => 10,
        ({ IsRunning: true, TurnNo: > 1 }, _) => 15,
        ({ IsRunning: true }, _) or (not null, < 15) => 5,
        _ => double.PositiveInfinity,
    };

    public Outcome Play()
    {
        var purses = games.Select(game => game.Player.Coins).ToArray();
        var end = (movedAt = world.Now).AddSeconds(LongestMatch);
        for (var step = 0; !outcome.HasEnded && world.Now < end && world.Now < movedAt.AddSeconds(LongestStandstill); step++)
        {
            foreach (var hand in hands) hand.Move();
            world.Step();
            Follow();
            if (random.NextDouble() < TestServer.StepTime / SecondsBetweenMishaps) Mishap();
            if (step % 30 == 0) LookUp();
        }
        if (outcome.HasEnded) Count(purses);
        else Fault($"stands at turn {match?.TurnNo}: {string.Join(" and ", games.Select(Describe))}");
        foreach (var line in world.BoardFaults) Differ(line);
        return outcome;
    }

    public void Dispose()
    {
        // What the referee has logged is counted already.
        world.Log.Clear();
        world.Dispose();
    }

    static void Quiet(App app)
    {
        app.Log.On = false;
        GameManager.Instance.isGameRunning = true;
    }

    static string Describe(TestGame game)
    {
        if (!game.Running) return "not running";
        var panel = game.App.Find<LoadUnloadOnlineModePannel>()?._OnlineCurrState;
        var line = game.IsConnected ? "" : " without a line";
        return $"{game.App.Scenes.Active} {panel} {game.Screen} {game.Table?.Match.Phase} {game.Table?.Match.Record.TurnNo}{line}";
    }

    /// <summary>Twice a second: mends what is due, and lets each player look at his screen.</summary>
    void LookUp()
    {
        if (double.IsInfinity(SecondsBetweenMishaps)) world.Mend();
        foreach (var due in mending.FindAll(mend => mend.At <= world.Now))
        {
            mending.Remove(due);
            due.Mend();
        }
        foreach (var (game, hand) in games.Zip(hands).Where(pair => pair.First.Running && !pair.Second.IsBusy))
            if (WayOn(game) is { } way) hand.Tap(way);
        outcome.HasEnded = IsOver && mending.Count == 0 && games.All(game => game.IsInMenu && game.IsConnected);
    }

    // Who finds himself in the menu before the match is over goes to play: that leads into a running match, too.
    Node? WayOn(TestGame game)
    {
        if (leavers.Contains(game) && (game.Shown("ok") ?? game.Shown("BtnExit")) is { } wayOut) return wayOut;
        if (leavers.Contains(game) && game.Screen == Screens.ScreenGameRunning) game.App.Do(game.Table!.ShowQuitGameScreen);
        if (game.Screen == Screens.ScreenGameRunning) return null;
        if (number % RematchEvery == 0 && matches.Count == 1 && game.Shown("btnRematch") is { } rematch) return rematch;
        var isDone = IsOver || match?.Entrants[match.SeatOf(game.Id)].Status == Status.Exit;
        var choice = game.App.Get<GameManager>().gameType == gameType ? "BtnPlay" : gameTypeButton;
        var seats = IsOfTeams ? "Btn2v2" : "Btn1v1";
        string[] ways = isDone ? waysOn : [.. waysOn, choice, seats];
        return ways.Select(game.Shown).FirstOrDefault(node => node != null);
    }

    /// <summary>Notes the referee's board of each turn, and has every table compare its own with it.</summary>
    void Follow()
    {
        if (!world.Running) return;
        world.Switches.HouseIsOpen = false;
        if (world.MatchOf(match is { IsRunning: true } ? match.Id : games[0].Player.LastGame.Id) is { } present)
        {
            matches[present.Id] = match = present;
            if (!boards.ContainsKey((match.Id, match.TurnNo)))
            {
                boards[(match.Id, match.TurnNo)] = OnlineSteps.InPlay(match.Board.Pucks);
                movedAt = world.Now;
                if (match.IsRunning && match.Shooter != match.Board.Turn) outcome.TurnsForMates++;
            }
        }
        foreach (var game in games)
            if (game.Table is { } table && watched.Add(table.Match)) Watch(table.Join._id, table.Match);
    }

    void Watch(string id, LockstepMatch shown)
    {
        GameResourcesData[]? rested = null;
        var before = shown.Phase;
        var shot = Vec2.zero;
        shown.Engine.eventData.onStrikerTriggered += striker => shot = striker.v;
        shown.PhaseChanged += phase =>
        {
            if (before == MatchPhase.Rolling) rested = shown.Engine.GetPucks();
            if (phase == MatchPhase.Aiming && boards.TryGetValue((id, shown.Record.TurnNo), out var board))
                Compare(board, shown.Engine.GetPucks(), shown.Record.TurnNo);
            before = phase;
        };
        // What this device has played itself, before the record is laid over it: all but the pucks that the rules bring back.
        shown.Judged += judged =>
        {
            if (rested != null && judged.Record.TurnNo == shown.Record.TurnNo + 1 && judged.Record.Shot?.Velocity == shot)
                Compare(OnlineSteps.InPlay(judged.Record.Pucks.Where(puck => rested[puck.id].isActive == 1)), rested, shown.Record.TurnNo);
            rested = null;
        };
    }

    void Compare(string referees, GameResourcesData[] own, int turn)
    {
        outcome.BoardsCompared++;
        if (referees != OnlineSteps.InPlay(own)) Differ($"a game has another board in turn {turn}");
    }

    void Mishap()
    {
        var game = games[random.Next(games.Length)];
        var name = (IsOfTeams ? teamEvents : events)[random.Next(events.Length)];
        if (!world.Running || !game.Running || !game.Plugged) return;
        (string What, Action Do)[] mishaps =
        [
            ("line closed", game.Cut),
            ("cable out", () => Break(() => game.Plugged = false, () => game.Plugged = true, 8)),
            ("game killed", () => Break(game.Quit, () => game.Restart(Quiet), 5)),
            ("server killed", () => Break(world.Stop, world.Restart, 12)),
            ("disk full", () => Break(() => world.IsDiskFull = true, () => world.IsDiskFull = false, 6)),
            ($"{name} lost", () => world.Switches.Drop(name, game.Id, random.Next(1, 4))),
            ($"answer to {name} lost", () => world.Switches.DropAnswer(name, game.Id)),
            ($"{name} twice", () => world.Switches.Twice(name, game.Id)),
        ];
        // A rematch needs all four.
        var mayGo = IsOfTeams && match is { IsRunning: true } && number % RematchEvery != 0;
        var (what, act) = mayGo && random.Next(GoesEvery) == 0 ? Going(game) : mishaps[random.Next(mishaps.Length)];
        lately.Enqueue($"{world.Now:mm:ss} turn {match?.TurnNo}, game {Array.IndexOf(games, game)}: {what}");
        if (lately.Count > 4) lately.Dequeue();
        outcome.Mishaps++;
        act();
    }

    /// <summary>One of four gives up: by the question, or by walking away from the screen.</summary>
    (string, Action) Going(TestGame game) =>
        random.Next(2) == 0 ? ("leaves", () => leavers.Add(game)) : ("walks away", () => hands[Array.IndexOf(games, game)].Plays = false);

    void Break(Action harm, Action mend, double longest)
    {
        harm();
        mending.Add((world.Now.AddSeconds(random.NextDouble() * longest), mend));
    }

    /// <summary>
    /// For each match one fee, the prize or the fee back, and what a new level or an empty purse brings; and the game shows what the
    /// server holds.
    /// </summary>
    void Count(int[] purses)
    {
        world.Mend();
        // A line that has fallen silent is noticed, and replaced, within this time.
        world.Wait(15);
        foreach (var (game, purse) in games.Zip(purses))
        {
            var ledger = world.Server.Do(() => world.Server.Players.Ledger(game.Id));
            var rescue = ledger.Where(line => line.Why == "rescue").Sum(line => line.Coins);
            var due = purse + world.LevelCoins(game) + rescue + matches.Values.Sum(played => GainOf(game, played));
            var off = Math.Abs(game.Player.Coins - due) + Math.Abs(game.Profile.coins - due);
            if (off > 0) Fault($"should leave {due} coins: the server has {game.Player.Coins}, the game {game.Profile.coins}");
            outcome.CoinsOff += off;
        }
        outcome.Turns = matches.Values.Sum(played => played.TurnNo);
        outcome.Missed = matches.Values.Sum(played => played.Board.Seats.Sum(seat => seat.Missed));
        outcome.HasTimedOut = matches.Values.Any(played => played.Board.Result!.Reason == GameOverReason.TimeOut);
        outcome.HasRematch = matches.Count > 1;
    }

    int GainOf(TestGame game, OnlineMatch played)
    {
        var status = played.Entrants[played.SeatOf(game.Id)].Status;
        if (status == Status.Draw) return 0;
        if (status != Status.Won) return -played.Terms.Fee;
        // What a team wins is shared by those of it who are still there.
        var winners = played.Entrants.Count(entrant => entrant.Status == Status.Won);
        return played.Terms.Prize * games.Length / 2 / winners - played.Terms.Fee;
    }

    void Differ(string how)
    {
        outcome.BoardsDiffer++;
        Fault(how);
    }

    void Fault(string what) => outcome.Faults.Add($"match {number} {what} ({string.Join("; ", lately)}; now {world.Now:mm:ss})");

    public sealed class Outcome
    {
        public bool HasEnded, HasTimedOut, HasRematch;
        public int BoardsCompared, BoardsDiffer, CoinsOff, Mishaps, Turns, Missed, TurnsForMates;
        public List<string> Faults = [];
    }
}
