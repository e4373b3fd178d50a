using System.Text.Json;

namespace Strivane.Game.Tests;

/// <summary>
/// All that befalls the players of an evening:
/// lines, answers, programs that end, days that pass, and what the server's owner switches.
/// </summary>
sealed class Mishaps(Evening evening, Random random)
{
    static readonly TimeSpan Year = TimeSpan.FromDays(365);
    static readonly string[] thisVersion = [NetworkConstant.GetAppVersionCode()];
    static readonly string[] offences = ["1", "2", "3", "12", "123"];
    static readonly string advertsFile = Path.Combine(AppContext.BaseDirectory, "assets", "server", "adverts-on.json");
    static readonly JsonElement adverts = JsonSerializer.Deserialize<JsonElement>(File.ReadAllText(advertsFile));

    readonly World world = evening.World;
    readonly List<(double At, Action Mend)> mending = [];
    readonly List<Action> switched = [];
    readonly SortedSet<string> paths = [NetworkConstant.spinWheelClaim, NetworkConstant.menuAdsOnClaim];
    double barredUntil = -1;

    /// <summary>Mends what is due.</summary>
    public void Step()
    {
        while (mending.Find(mend => mend.At <= world.Seconds) is { Mend: not null } due)
        {
            mending.Remove(due);
            due.Mend();
        }
    }

    /// <summary>Mends all at once.</summary>
    public void MakePeace(IEnumerable<RestlessPlayer> players)
    {
        for (var i = 0; i < mending.Count; i++) mending[i] = (0, mending[i].Mend);
        Step();
        world.Mend();
        foreach (var player in players)
        {
            if (evening.IsSpoilt) player.Restart();
            player.Game.App.Get<HouseAds>().Mood = AdNetworkMood.Serves;
            LetUpdate(player);
        }
    }

    /// <summary>
    /// A game that was told to update does so, which is a new start. That word may still be on its way when peace begins.
    /// </summary>
    public void LetUpdate(RestlessPlayer player)
    {
        if (player.StartedAt > barredUntil || !player.Game.Do(IsBarred)) return;
        if (player.Role.Stays) player.Game.Do(() => SessionManager.Instance.GetJsonData());
        else player.Restart();
    }

    /// <summary>The owner changes the configuration, which games get when they start; one kind of change after the other.</summary>
    public void Switch(int turn)
    {
        var isShort = random.Next(3) == 0;
        var opens = $"{world.Now.AddDays(random.Next(-20, 20)):yyyy-MM-dd HH:mm:ss}";
        Action[] changes =
        [
            () => world.Switches.Configure(adverts),
            () => world.OpenOffers(TimeSpan.FromMinutes(isShort ? 3 : 50_000)),
            () => world.Switches.Configure(new
            {
                settings = new { whats_new = new { isOn = 1 }, isSpinWheelAutoShow = 1, spin_wheel_double_up = 1 },
            }),
            () => world.Switches.Configure(new { viplobby = new { startTime = opens } }),
            () => world.Switches.Configure(new
            {
                settings = new { customchat_fb_only = 0, aws_analytics = 1 },
                viplobby = new { permissionRequired = 1 },
            }),
        ];
        switched.Add(changes[turn % changes.Length]);
        switched[^1]();
    }

    public void Befall(RestlessPlayer player)
    {
        var game = player.Game;
        if (!world.Running || !player.IsAtPlay || !game.Plugged) return;
        var id = game.Id;
        var mayEnd = player.Role.Stays ? 0 : 1;
        var mayKill = evening.ServerStays ? 0 : 1;
        var isKnown = id != "" && world.Server.Do(() => world.Server.Players.Find(id)) != null ? 1 : 0;
        (int Weight, string What, Action Happen)[] mishaps =
        [
            (12, "line closed", game.Cut),
            (10, "cable out", () => Break(() => game.Plugged = false, () => game.Plugged = true, 40)),
            (14, "calls lost", () => world.Switches.Drop("*", id, random.Next(1, 4))),
            (20, "answers lost", () => world.Switches.DropAnswer("*", id, random.Next(1, 4))),
            (10, "rare answers lost", () => LoseAnswers(id)),
            (6, "answers twice", () => world.Switches.Twice("*", id, 3)),
            (10, "answers late", () => world.Switches.Delay("*", random.Next(1, 9), id, 3)),
            (5, "a proxy's page", () => world.Switches.Answer("*", 502, "<!DOCTYPE html>", id, 2)),
            (8, "minimised", () => player.LookAway(random.Next(50))),
            (25, "challenged", () => Challenge(id)),
            (5, "microphone out", () => Break(() => game.Headset.HasMicrophone = false, () => game.Headset.HasMicrophone = true, 30)),
            (3, "adverts' mood", () => game.App.Get<HouseAds>().Mood = (AdNetworkMood)random.Next(4)),
            (1, "short of memory", () => game.Do(game.App.LowMemory.Raise)),
            (2, "link", () => game.App.Links.Arrive(evening.Link)),
            (2 * mayKill, "server killed", () => Break(world.Stop, RestartServer, 20)),
            (4, "disk full", () => Break(() => world.IsDiskFull = true, () => world.IsDiskFull = false, 15)),
            (2 * mayKill, "server asleep", () => Break(() => world.IsAsleep = true, () => world.IsAsleep = false, 60)),
            (1 * mayKill, "clock a year ahead", () => Break(() => world.Advance(Year), SetClockBack, 30)),
            (3, "hours pass", () => world.Advance(TimeSpan.FromHours(random.Next(1, 40)))),
            (3 * mayEnd * mayKill, "power cut", () => StartAfter(player, () => CutPower(game))),
            (10 * mayEnd, "game killed", () => Break(game.Quit, player.Restart, 10)),
            (player.Role.Level == 0 ? 3 : 0, "installed anew", () => InstallAnew(player)),
            (8 * mayEnd * isKnown, "sanction", () => StartAfter(player, () => game.Change(Sanction))),
            (5 * mayEnd * isKnown, "purse changed",
                () => StartAfter(player, () => world.Switches.Set(id, "coins", random.Next(2) * random.Next(20_000)))),
            (8 * mayEnd * isKnown, "news of the account", () => StartAfter(player, () => game.Change(Surprise))),
            (1 * mayEnd * isKnown, "deletion asked for",
                () => StartAfter(player, () => game.Do(() => new Call(NetworkConstant.deleteUserAccount).Send()))),
            (5 * mayEnd * isKnown, "signed in elsewhere", () => world.Server.Do(() =>
                world.Server.Tokens.Issue(world.Server.Players[id], device: "elsewhere"))),
            (8 * mayEnd, "version barred", () => StartAfter(player, BarVersion)),
            (evening.IsSpoilt ? 80 : 0, "answers spoilt",
                () => Break(() => game.Spoiler = new(new(random.Next())), () => game.Spoiler = null, 60)),
            (1 * mayEnd * isKnown, "token refused",
                () => Break(() => world.Switches.Answer("*", 401, "{}", id), () => StartAfter(player, world.Mend), 20)),
        ];
        var drawn = random.Next(mishaps.Sum(mishap => mishap.Weight));
        var (_, what, happen) = mishaps.First(mishap => (drawn -= mishap.Weight) < 0);
        player.Note($"[{what}]");
        happen();
    }

    /// <summary>Some friend, on whatever screen he is, thinks of him.</summary>
    void Challenge(string id)
    {
        var friends = Array.FindAll(evening.Players, friend => friend.IsAtPlay && friend.Game.Id != id);
        if (friends.Length == 0) return;
        var lobby = $"{random.Next(1, 4)}";
        var gameType = random.Next(2) == 0 ? GameType.freeStyle : GameType.blackAndWhite;
        friends[random.Next(friends.Length)].Game.Do(() => SocketPVPChallenge.SendChallengeAPI(
            gameType, lobby, id, "", TeamUpRoomMode.GLOBLE, SocketPVPChallenge.SendChallengeCallback));
    }

    static bool IsBarred()
    {
        var session = SessionManager.Instance;
        return session.IsHardUpdateAvailable() || session.IsForceUpdateAvailable() || session.IsUnderMaintenanceAvailable()
            || PopupPriority.Instance!.IsAskedFor(PriorityPanelState.PanelForceUpdate);
    }

    static void StartAfter(RestlessPlayer player, Action change)
    {
        change();
        player.Restart();
    }

    /// <summary>Each path as often as any other, however seldom it is called.</summary>
    void LoseAnswers(string id)
    {
        paths.UnionWith(world.Requests.Where(request => request.Method == "POST").Select(request => request.Path));
        foreach (var path in paths.Where(_ => random.Next(3) == 0)) world.Switches.DropAnswer(path, id);
    }

    void CutPower(TestGame game)
    {
        game.Quit();
        RestartServer();
        world.Switches.Advance(TimeSpan.FromMinutes(random.Next(30)));
    }

    void InstallAnew(RestlessPlayer player)
    {
        StartAfter(player, player.Game.App.Settings.DeleteAll);
        player.Game.App.Links.Arrive(evening.Link);
    }

    void Break(Action harm, Action mend, double longest)
    {
        mending.Add((world.Seconds + random.NextDouble() * longest, mend));
        harm();
    }

    void SetClockBack()
    {
        world.Advance(-Year);
        RestartServer();
    }

    public void RestartServer()
    {
        evening.Tell("the server is back");
        world.Restart();
        foreach (var change in switched) change();
    }

    void Sanction(Server.Player player)
    {
        var what = offences[random.Next(offences.Length)];
        var end = new DateTimeOffset(world.Now.AddMinutes(random.Next(-5, 5)), TimeSpan.Zero).ToUnixTimeSeconds();
        (player.EStatus, player.EStatusType, player.Ban) = random.Next(5) switch
        {
            0 => (1, "", new Server.Ban()),
            1 => (2, what, new()),
            2 => (5, "", new() { paramentType = what }),
            var kind => (kind == 3 ? 5 : 0, "",
                new() { type = what, ndays = 1, idays = 1, cdays = 1, nameEndTime = end, imageEndTime = end, chatEndTime = end }),
        };
        var id = player.Id;
        mending.Add((world.Seconds + 60, () => world.Server.Do(() => world.Server.Players.Find(id)?.EStatus = 0)));
    }

    void Surprise(Server.Player player)
    {
        Action[] news =
        [
            () => player.ShowRefundPopup = true,
            () => player.GainXp(player.XpReq),
            () => player.QueenCount += 50,
            () => player.Ftue = -1,
            () => player.ReferralRewards.Add(new($"friend {random.Next()}", 500, new(player.Id, player.Name), new("friend", "Farah"))),
        ];
        news[random.Next(news.Length)]();
    }

    void BarVersion()
    {
        var kind = random.Next(4);
        Break(() => Bar(thisVersion), Lift, 40);

        void Lift()
        {
            Bar([]);
            barredUntil = world.Seconds;
        }

        void Bar(string[] versions) => world.Switches.Configure(kind switch
        {
            0 => new { settings = new { is_under_maintenance = versions } },
            1 => new { updateSetting = new { softUpdate = new { is_update = versions } } },
            2 => new { updateSetting = new { forceUpdate = new { is_update = versions } } },
            _ => (object)new { updateSetting = new { hardUpdate = new { is_update = versions } } },
        });
    }
}
