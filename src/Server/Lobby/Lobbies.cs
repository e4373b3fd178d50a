namespace Strivane.Server;

/// <summary>The tables at which one can play: what they cost, who may sit down and when, and how many do.</summary>
sealed class Lobbies(GameServer server) : Feature(server)
{
    public const string OtherKind = "another kind of game", TooFast = "too many matches";

    /// <summary>The lounge's hours are Indian Standard Time.</summary>
    static readonly TimeSpan loungeZone = TimeSpan.FromMinutes(330);

    /// <summary>Seconds between two counts. A game asks only every few minutes, so those who have asked are told of changes.</summary>
    const double BetweenCounts = 3;

    /// <summary>
    /// Matches that a player begins. Even if all his opponents walk away at once, the search and the way to the table take as long.
    /// </summary>
    static readonly Pace pace = new(AtOnce: 5, Seconds: 10);

    readonly HashSet<string> watching = [];
    bool isCountDue;

    public override void Open() => On("playerCount", Count);

    /// <summary>The terms of the table that a request names by "gameType", "lobbyId" and "isVipLobby".</summary>
    /// <param name="among">Who meets there: "global" strangers or "pwf" friends, who have fewer tables.</param>
    public static Terms TermsOf(Form form, string among = "global", bool isTeamUp = false)
    {
        var gameType = form.Text("gameType");
        var id = form.Text("lobbyId");
        var isVip = !isTeamUp && form.Flag("isVipLobby");
        var hall = HallOf(isTeamUp, isVip);
        var rules = gameType switch
        {
            MatchSettings.BlackWhite => "blackandwhite",
            MatchSettings.FreeStyle when !isVip => "freestyle",
            _ => throw new Refused("gameType is not valid"),
        };
        if (!Configured.Read<string[]>($"lobby_setting.{hall}_{among}_{rules}").Contains(id)) throw new Refused("lobbyId is not valid");
        var lobby = Array.Find(Of(hall), lobby => lobby.Id == id)!;
        var prize = isTeamUp ? 2 * (lobby.Price - lobby.Deduction) : 2 * lobby.Price - lobby.Deduction;
        var terms = new Terms(gameType, id, isVip, lobby.Price, prize);
        return isTeamUp
            ? terms with { Seats = 4, RoomMode = $"{(int)TeamRoomMode.Anybody}" }
            : terms with { IsOlder = form.Line is { IsOlder: true } };
    }

    /// <summary>
    /// The number of a table, by which its chests are filled. The VIP table counts as the dearest of the others that costs no more.
    /// </summary>
    public static int RungOf(Terms terms)
    {
        var id = terms.IsVip ? Of("online").Where(lobby => lobby.Price <= terms.Fee).MaxBy(static lobby => lobby.Price)?.Id : terms.LobbyId;
        return int.TryParse(id, out var number) ? number : 1;
    }

    public static IEnumerable<string> TeamUpIds => Of("teamup").Select(lobby => lobby.Id);

    /// <summary>Refuses a game whose version may not play online now; it opens a panel by these two messages.</summary>
    public void CheckVersion(Form form)
    {
        var code = form.Text("n_app_version", "").Split('.')[^1];
        var configuration = Server.Get<RemoteConfiguration>();
        if (configuration.Read<string[]>("settings.is_under_maintenance").Contains(code))
            throw new Refused("isUnderMaintain", configuration.Read<string>("settings.maintenance_message"));
        if (IsTooOld(code)) throw new Refused("isForceUpdate");
    }

    public bool IsTooOld(string version) =>
        Server.Get<RemoteConfiguration>().Read<string[]>("updateSetting.forceUpdate.is_update").Contains(version.Split('.')[^1]);

    /// <summary>Why a player can't sit down on these terms now; null if he can.</summary>
    public string? Obstacle(Player player, Terms terms)
    {
        if (player.LastGame.IsRunning) return "a match is running";
        if (Sanctions.IsBlocked(player)) return "blocked";
        if (!Suits(player, terms)) return OtherKind;
        if (terms.IsVip && LoungeObstacle(player, terms) is { } closed) return closed;
        if (pace.Next(player.SeatedUntil, Now) == null) return TooFast;
        return player.Coins < terms.Fee ? "insufficient_coins" : null;
    }

    /// <summary>Seats a player whom nothing keeps from it, and takes the fee.</summary>
    public void Seat(Player player, Terms terms, string reason)
    {
        if (Obstacle(player, terms) is { } obstacle) throw new Refused(obstacle);
        player.SeatedUntil = pace.Next(player.SeatedUntil, Now)!.Value;
        player.Pay(reason, -terms.Fee);
    }

    /// <summary>His game, if it is there, is of the kind that plays on these terms. Both kinds play team-up.</summary>
    public bool Suits(Player player, Terms terms)
    {
        var line = LineOf(player.Id);
        return line == null || terms.Seats > 2 || line.IsOlder == terms.IsOlder;
    }

    /// <summary>Whether anybody but these players has his game open, and is in no match.</summary>
    public bool HasOthers(params string[] players) => AllLines.Any(line =>
        !players.Contains(line.Player) && Store.Glance<Player>(line.Player) is { LastGame.IsRunning: false });

    /// <summary>Somebody has come to a lobby, or gone.</summary>
    public void Recount() => Then(() =>
    {
        if (isCountDue || watching.Count == 0) return;
        isCountDue = true;
        After(BetweenCounts, TellCounts);
    });

    protected internal override void Disconnected(Player player, PlayerLine line)
    {
        Then(() => watching.Remove(player.Id));
        if (player.LastGame.IsRunning) Recount();
    }

    protected internal override void Connected(Player player, PlayerLine line)
    {
        if (player.LastGame.IsRunning) Recount();
    }

    /// <summary>Friends meet in the lounge at any hour, and whatever their level.</summary>
    string? LoungeObstacle(Player player, Terms terms)
    {
        if (player.LoginType == LoginType.GuestLogin) return "the lounge is not for guests";
        if (terms.IsAmongFriends) return null;
        if (!IsLoungeOpen) return "the lounge is closed";
        return player.Level < Configured.Read<int>("settings.vipUnlockedLevel") ? "the level is too low" : null;
    }

    bool IsLoungeOpen => Now + loungeZone is var time && Hour("startTime") <= time && time < Hour("endTime");

    static DateTime? Hour(string name) => DateTime.TryParse(Configured.Read<string>($"viplobby.{name}"), out var moment) ? moment : null;

    object Count(Player player, Form form)
    {
        Then(() => watching.Add(player.Id));
        // A game of the other kind couldn't go on with it, and would only ask for it.
        var match = Server.Get<OneAgainstOne>().RunningOf(player);
        return Counts(match != null && Suits(player, match.Terms) ? match.Id : "");
    }

    void TellCounts()
    {
        isCountDue = false;
        var counts = Counts(lastGameId: "");
        foreach (var player in watching)
            if (Store.Glance<Player>(player) is { LastGame.IsRunning: false }) Push(player, "playerCount", counts);
    }

    object Counts(string lastGameId)
    {
        var present = Server.Features.OfType<IHoldsPlayers>()
            .SelectMany(feature => feature.Present)
            .CountBy(terms => (HallOf(terms.Seats > 2, terms.IsVip), terms.IsBlackWhite, terms.LobbyId))
            .ToDictionary();
        var freeStyle = Row("online", false);
        var blackWhite = Row("online", true);
        var teamFreeStyle = Row("teamup", false);
        var teamBlackWhite = Row("teamup", true);
        return new
        {
            lastGameId,
            isShow = 1,
            FS = freeStyle.Sum(),
            FSA = freeStyle,
            BW = blackWhite.Sum(),
            BWA = blackWhite,
            BWVIPA = Row("vip", true),
            FSPUBTEAMUP = teamFreeStyle.Sum(),
            FSPUBTEAMUPA = teamFreeStyle,
            BWPUBTEAMUP = teamBlackWhite.Sum(),
            BWPUBTEAMUPA = teamBlackWhite,

            // These are played without the server.
            COMP = 0,
            LOCAL = 0,
            TRICK = 0,
        };

        int[] Row(string hall, bool isBlackWhite) =>
            [.. Of(hall).Select(lobby => present.GetValueOrDefault((hall, isBlackWhite, lobby.Id)))];
    }

    /// <summary>The word by which the configuration names a kind of table.</summary>
    static string HallOf(bool isTeamUp, bool isVip)
    {
        if (isTeamUp) return "teamup";
        return isVip ? "vip" : "online";
    }

    static Lobby[] Of(string hall) => Configured.Read<Lobby[]>($"lobby_setting.{hall}");

    sealed record Lobby(string Id, int Price, int Deduction);
}
