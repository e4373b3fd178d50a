using Strivane.Server;

namespace Strivane.Game.Tests;

/// <summary>
/// A world of restless players, all of it drawn from one seed. It goes in rounds: for some minutes they do anything while anything
/// befalls them; then there is peace, each must find the main screen, and his purse there must be the server's.
/// </summary>
sealed class Evening : IDisposable
{
    const double ShortestRest = 2, LongestSettling = 60;
    const string Table = "ScrollObj/BtnPlay";

    static readonly string[] friendsWays = ["1v1Button/BtnPlay", "2v2Button/BtnPlay", Table, "BtnStart"];
    static readonly string[] accounts =
    [
        "btn_Settings", "GoogleLogoutButton", "FbLogOutButton", "GoogleLoginButton", "FbLoginButton", "PlayAsGuestButton", "DoneButton",
        "Name/Field", "Word/Field", "BtnSignIn", "Foot/BtnDelete", "BtnDelete", "BtnLogOut",
    ];

    static readonly double[] secondsBetweenMishaps = [2, 4, 8, 20];

    /// <summary>What all are after in a round, so that they meet.</summary>
    static readonly string[][] plans =
    [
        [],
        ["Btn1v1", "Btn1v1/BtnPlay", Table, "btnRematch", "BtnResume"],
        ["Btn2v2", Table, "btnRematch", "BtnResume"],
        [],
        ["BtnVip", "ScrollObjVip/BtnPlay", "BtnAllow", "BtnResume"],
        ["BtnFriends", "BtnGameFriend", "Cell/BtnChallenge", .. friendsWays, "BtnRequestAccepted", "BtnChallengeAccept", "PlayButton"],
        accounts,
        ["BtnGoals", "BtnWatch", "BtnFreeRewards", "BtnOpen", "BtnWatchAd", "WatchAd", "WatchAD", "Chest1/Niche"],
        ["BtnFriends", "BtnConnect", "BtnCreate", "InputFieldCode/Field", "BtnJoin", .. friendsWays],
    ];

    readonly Random random;
    readonly Mishaps mishaps;
    readonly List<(RestlessPlayer Player, double At)> tempting = [];
    readonly int seed;
    int rounds;
    double between = double.PositiveInfinity;

    public Evening(int seed, Action<string>? diary = null, Role[]? cast = null, bool isSpoilt = false)
    {
        this.seed = seed;
        IsSpoilt = isSpoilt;
        random = new(seed);
        Diary = diary;
        World = new(server => server.Dice.Source = new(seed)) { Greets = true };
        mishaps = new(this, random);
        mishaps.Switch(seed);
        mishaps.Switch(seed + 1);
        Players = [.. (cast ?? Role.Cast).Select(role => new RestlessPlayer(this, role, random.Next()))];
        foreach (var player in Players) Establish(player);
    }

    public World World { get; }
    public RestlessPlayer[] Players { get; }
    public Habits Habits { get; } = new();
    public List<Fault> Faults { get; } = [];

    /// <summary>Seconds until everybody must be home. A match that has no way out is played to its end first.</summary>
    public double LongestWayHome { get; init; } = 400;

    /// <summary>The server is never killed, so whatever leaks gathers there.</summary>
    public bool ServerStays { get; init; }

    /// <summary>
    /// What the server says may also be spoilt on its way.
    /// Each round then ends with a start against the honest server, and one without any.
    /// </summary>
    public bool IsSpoilt { get; }

    /// <summary>Of any game of a spoilt evening, in real time.</summary>
    public TimeSpan LongestFrame { get; private set; }

    /// <summary>The panels, popups and scenes that somebody has had before him.</summary>
    public HashSet<string> Seen { get; } = [];

    /// <summary>Seconds in which a game ran, all games added up.</summary>
    public double Played { get; private set; }

    /// <summary>The last code that was on anybody's screen.</summary>
    public string RoomCode { get; set; } = "12345678";

    /// <summary>The last link that anybody has copied.</summary>
    public string Link { get; set; } = "strivane://open?store";

    /// <summary>Is told each move and each line of the games' logs.</summary>
    public Action<string>? Diary { get; }

    /// <summary>Is told of a fault while it is still on the screen.</summary>
    public Action<Fault, TestGame?>? Found { get; set; }

    /// <summary>All that the lists of the game's start name.</summary>
    public static string[] Everything =>
    [
        .. MenuPanels.Makers.Keys.Select(panel => $"{panel}"),
        .. PriorityPanels.Makers.Keys.Select(popup => $"{popup}"),
        .. GameScenes.Names,
    ];

    public void See(string place) => Seen.Add(place);
    public void Tell(string line) => Diary?.Invoke($"{World.Seconds:0.00} {line}");

    /// <summary>The worst moment for a mishap is that of a tap.</summary>
    public void Tempt(RestlessPlayer player)
    {
        if (random.NextDouble() < 0.2 / between) tempting.Add((player, World.Seconds + random.NextDouble() / 5));
    }

    /// <summary>Plays rounds until the games have run for so long in all.</summary>
    public void PlayUntil(TimeSpan played)
    {
        while (Played < played.TotalSeconds)
        {
            Romp(Math.Min(random.Next(60, 360), 10 + (played.TotalSeconds - Played) / Players.Length));
            Settle();
            TryTiles();
            if (IsSpoilt) PlayAlone();
        }
    }

    /// <summary>There is peace until each has rested on the main screen with the right purse, or for so long that he should have.</summary>
    public void Settle()
    {
        Tell("peace");
        between = double.PositiveInfinity;
        tempting.Clear();
        Try(() => mishaps.MakePeace(Players));
        var rested = Players.ToDictionary(player => player, _ => 0.0);
        PlayFor(LongestWayHome, () =>
        {
            foreach (var (player, seconds) in rested.ToArray())
            {
                if (player.IsAtPlay && !player.Role.Stays) mishaps.LetUpdate(player);
                player.Mood = player.IsHome ? Mood.Resting : Mood.Leaving;
                rested[player] = player.IsHome ? seconds + 0.5 : 0;
            }
            return Players.All(player =>
                rested[player] > LongestSettling || (rested[player] > ShortestRest && FaultAtRest(player.Game) == null));
        });
        foreach (var player in Players)
        {
            if (rested[player] == 0) Report(FaultKind.Stuck, $"nothing leads away from {player.Place}", player);
            else if (FaultAtRest(player.Game) is var (kind, what)) Report(kind, what, player);
            else continue;
            player.Restart();
        }
        foreach (var line in World.Server.Do(World.Server.Players.Audit)) Report(FaultKind.CoinsOff, line);
        if (!IsSpoilt) foreach (var line in World.BoardFaults) Report(FaultKind.Error, line);
        World.Forget();
    }

    /// <summary>
    /// Restarts all who don't stay, and gives each his popups and a new menu: what is held then hardly tells where he has been.
    /// </summary>
    public void LevelOut()
    {
        Settle();
        foreach (var player in Players.Where(player => !player.Role.Stays)) player.Restart();
        Settle();
        foreach (var app in Players.Select(player => player.Game.App))
        {
            app.Do(() => Array.ForEach(Enum.GetValues<PriorityPanelState>(), popup => app.Get<PopupPriority>().GetPopUpOfType(popup)));
            app.Scenes.Load("IntroScene");
        }
        Settle();
        // The records that a server remembers and a game's latest reports have bounds of their own, and would be anywhere below them.
        World.Step();
        World.Server.Store.Forget();
        foreach (var game in Players.Select(player => player.Game)) game.Do(ForgetReports);
    }

    public void Dispose() => Try(World.Dispose);

    static void ForgetReports()
    {
        AnalyticsLogCapture.logs.Clear();
        (App.Current.Get<FirebaseManager>().Service as LocalAnalytics)?.Events.Clear();
    }

    /// <summary>A main screen whose tiles have gone deaf is as good as none.</summary>
    void TryTiles()
    {
        var tapped = Players.Where(player => player.IsHome).ToDictionary(player => player, player => player.ClickTile());
        PlayFor(LongestSettling, () =>
        {
            foreach (var player in Players.Where(player => !player.IsHome)) tapped.Remove(player);
            return tapped.Count == 0;
        });
        foreach (var (player, tile) in tapped) Report(FaultKind.Stuck, $"{tile} leads nowhere", player);
    }

    /// <summary>A game that starts without a server must at least lead to a match.</summary>
    void PlayAlone()
    {
        World.Stop();
        foreach (var player in Players)
        {
            player.Restart();
            player.Mood = Mood.Playing;
            player.Wishes = ["BtnVsComputer", "btn_Play"];
        }
        var inMenu = Players.ToList();
        PlayFor(LongestWayHome, () =>
        {
            inMenu.RemoveAll(static player => player.IsAtPlay && !player.Game.IsInMenu && player.Place != GameScenes.First);
            return inMenu.Count == 0;
        });
        foreach (var player in inMenu) Report(FaultKind.Stuck, $"without a server nothing leads from {player.Place} to a match", player);
        mishaps.RestartServer();
        foreach (var player in Players) player.Restart();
    }

    /// <summary>Under a new account too he has friends, and everything is open to him again.</summary>
    void Establish(RestlessPlayer player)
    {
        var id = player.Game.Id;
        var isNew = World.Server.Do(() => World.Server.Players.Find(id) is { } kept && kept.Level < player.Role.Level);
        if (isNew) player.Game.Change(player.Role.Shape);
        foreach (var friend in Players.Select(static other => other.Game.Id).Where(other => other != id))
            World.Server.Do(() => Befriend(id, friend));
        if (!isNew) return;
        if (player.Role.Stays) player.Game.Do(static () => SessionManager.Instance.GetProfile());
        else player.Restart();
    }

    void Befriend(string id, string friend)
    {
        var players = World.Server.Players;
        if (players.Find(id) is { } one && players.Find(friend) is { } other) World.Server.Get<Buddies>().Link(one, other);
    }

    void Romp(double seconds)
    {
        foreach (var player in Players) Establish(player);
        if (random.Next(2) == 0) mishaps.Switch(seed + rounds + 2);
        var plan = plans[(seed + rounds++) % plans.Length];
        between = secondsBetweenMishaps[random.Next(secondsBetweenMishaps.Length)];
        Tell($"a round of {seconds:0} s: {string.Join(' ', plan)}");
        foreach (var player in Players)
        {
            player.Mood = random.Next(2) == 0 ? Mood.Playing : Mood.Restless;
            player.Wishes = random.Next(6) == 0 ? [] : plan;
        }
        PlayFor(seconds, () =>
        {
            if (random.NextDouble() < 0.3 / between) mishaps.Befall(Players[random.Next(Players.Length)]);
            mishaps.Step();
            return false;
        });
    }

    /// <summary>Steps the world and its players, and twice a second looks whether that is enough.</summary>
    void PlayFor(double seconds, Func<bool> isEnough)
    {
        var isOver = false;
        var end = World.Seconds + seconds;
        for (var step = 0; !isOver && World.Seconds < end; step++)
        {
            foreach (var player in Players)
            {
                Try(player.Move, player);
                if (player.IsAtPlay) Played += TestServer.StepTime;
            }
            Try(() => World.Step());
            if (IsSpoilt) Array.ForEach(Players, TellOfSlowFrame);
            if (tempting is [var (tempter, at), ..] && at <= World.Seconds)
            {
                tempting.RemoveAt(0);
                Try(() => mishaps.Befall(tempter));
            }
            if (step % 30 == 0) Try(() => isOver = isEnough());
        }
    }

    void TellOfSlowFrame(RestlessPlayer player)
    {
        var longest = player.Game.LongestFrame;
        if (longest <= LongestFrame) return;
        LongestFrame = longest;
        Tell($"{player.Role.Name} has had the longest frame so far, of {longest.TotalMilliseconds:0} ms");
    }

    (FaultKind Kind, string What)? FaultAtRest(TestGame game)
    {
        // One device isn't told what another one spends.
        var ownsAccount = game.Id != "" && Players.Count(other => other.Game.Id == game.Id) == 1;
        if (ownsAccount && Tidiness.OfPurse(World, game) is { } off) return (FaultKind.CoinsOff, off);
        var left = Tidiness.OfGame(game);
        if (left == null && ownsAccount) left = Tidiness.OfAccount(World, game);
        return left == null ? null : (FaultKind.Untidy, left);
    }

    void Try(Action call, RestlessPlayer? player = null)
    {
        try { call(); }
        catch (Exception fault) { Report(FaultKind.Error, fault.ToString(), player); }
    }

    public void Report(FaultKind kind, string what, RestlessPlayer? player = null)
    {
        var who = player == null ? "" : $", {player.Role.Name} after {string.Join(", ", player.Lately)}";
        Faults.Add(new(kind, what, $"seed {seed} at {World.Seconds:0.00} s{who}"));
        Tell($"FAULT {Faults[^1]}");
        Found?.Invoke(Faults[^1], player?.Game);
    }
}
