using System.Text.Json.Serialization;
using static Strivane.Server.ChallengeStatus;

namespace Strivane.Server;

/// <summary>Challenges among friends, to a match of two or into a room of four. Fees are taken only as the match begins.</summary>
sealed partial class Challenges(GameServer server) : Feature(server)
{
    /// <summary>Seconds for the friend's answer: his banner's 30, and as many to find it among his requests.</summary>
    public const double Life = 60;

    /// <summary>Seconds for the challenger's, within the 45 that his friend waits.</summary>
    public const double ConfirmWithin = 40;

    /// <summary>Anybody at Facebook may challenge anybody there, so a list is cut, and a full one is closed to strangers.</summary>
    const int MostListed = 100;

    const int NotFound = 1, TooOld = 10;

    /// <summary>Of one player, to all his friends.</summary>
    static readonly Pace pace = new(AtOnce: 20, Seconds: 30);

    static Refused TooMany => Refusal(RoomRefusal.For(Lobbies.TooFast));

    Lobbies Lobbies => field ??= Server.Get<Lobbies>();
    TeamRooms Rooms => field ??= Server.Get<TeamRooms>();

    public override void Open()
    {
        Post("/challenge/send", Send);
        Post("/challenge/list", List);
        Post("/challenge/count", Count);
        On("acceptChallenge", Answer);
        On("leaveChallenge", Leave);
        TakeUp<Challenge>(challenge =>
        {
            challenge.Until = Clocks.Due(challenge.Until, Now, TimeSpan.FromSeconds(Life));
            AwaitEnd(challenge);
        });
    }

    // A friend who has accepted waits on a screen of his game. It may be gone with his line, so the challenge ends.
    protected internal override void Disconnected(Player player, PlayerLine line)
    {
        foreach (var challenge in To(player.Id).Where(challenge => challenge.Status == Accepted))
        {
            End(challenge, Impossible, challenge.Sender);
            Store.Put(player.Id, new Missed(challenge with { Status = Unconfirmed }), challenge.Until);
        }
    }

    // All that he may have missed, or has only now started his game for.
    protected internal override void Connected(Player player, PlayerLine line)
    {
        // If his game still shows that screen, only this news ends his waiting.
        if (Store.Find<Missed>(player.Id) is { Challenge: var missed })
        {
            Store.Remove<Missed>(player.Id);
            if (Now < missed.Until) Tell(missed, player.Id);
        }
        foreach (var open in Waiting(player).OrderBy(static waiting => waiting.SentAt).TakeLast(MostListed)) Tell(open, player.Id);
        foreach (var agreed in Store.All<Agreed>($"{player.Id}-"))
            if (Store.Glance<Challenge>(agreed.Challenge) is { Status: Accepted } challenge) Tell(challenge, player.Id);
    }

    object Send(Player player, Form form)
    {
        player.ChallengedUntil = pace.Next(player.ChallengedUntil, Now) ?? throw TooMany;
        var friend = Players.Find(form.Text("receiverId"));
        if (friend == null || Sanctions.IsBlocked(friend) || !Server.Get<Buddies>().AreFriends(player, friend))
            throw Refusal(NotFound, "no such friend");
        var line = LineOf(friend.Id);
        if (line != null && Lobbies.IsTooOld(line.Query.Text("version", ""))) throw Refusal(TooOld, "his version is too old");
        var (gameId, terms) = form.Int("roomMode", 0) == (int)TeamRoomMode.FourInvited ? RoomOf(player, form) : TableOf(player, form);
        if (!Lobbies.Suits(friend, terms)) throw Refusal(TooOld, Lobbies.OtherKind);
        if (Lobbies.Obstacle(player, terms) is { } obstacle) throw Refusal(RoomRefusal.For(obstacle, terms));
        if (Between(player.Id, friend.Id) is { } former)
        {
            if (former.Status == Accepted) throw Refusal(0, "he has accepted already");
            End(former, Replaced, friend.Id);
        }
        else if (To(friend.Id).Count >= MostListed && !Server.Get<Buddies>().HasMet(friend, player)) throw TooMany;
        var id = $"{friend.Id}-{Server.Parts.NewId()}";
        var challenge = new Challenge(id, gameId, player.Id, friend.Id, terms, Now) { Until = Now.AddSeconds(Life) };
        AwaitEnd(Store.Put(challenge.Id, challenge));
        Tell(challenge, friend.Id);
        return Told(challenge, player, shown: friend);
    }

    (string, Terms) TableOf(Player player, Form form)
    {
        var isOlder = LineOf(player.Id) is { IsOlder: true };
        return (Server.Parts.NewId(), Lobbies.TermsOf(form, "pwf") with { RoomMode = "CH", OwnerId = player.Id, IsOlder = isOlder });
    }

    (string, Terms) RoomOf(Player player, Form form)
    {
        var room = Rooms.Of(player);
        if (room == null || room.IsForPair || room.Id != form.Text("game_id")) throw Refusal(NotFound, "no such room");
        return (room.Id, room.Terms);
    }

    object List(Player player, Form form) => new
    {
        challenges = Waiting(player).OrderByDescending(challenge => challenge.SentAt).Take(MostListed).Select(Listed).ToList(),
    };

    object Count(Player player, Form form)
    {
        var waiting = Waiting(player);
        var vipChallengeCount = waiting.Count(challenge => challenge.Terms.IsVip);
        return new { challengeCount = waiting.Count - vipChallengeCount, vipChallengeCount };
    }

    List<Challenge> To(string player) => Store.All<Challenge>($"{player}-");

    Challenge? Between(string sender, string receiver) => To(receiver).Find(challenge => challenge.Sender == sender);

    List<Challenge> Waiting(Player player) => To(player.Id).FindAll(challenge =>
        challenge.Status == Sent && Store.Glance<Player>(challenge.Sender) != null && Lobbies.Suits(player, challenge.Terms)
        && (!challenge.IsInvitation || Rooms.Look(challenge.GameId) is { HasStarted: false }));

    void AwaitEnd(Challenge challenge)
    {
        var id = challenge.Id;
        At(challenge.Until, () =>
        {
            if (Store.Find<Challenge>(id) is { } open && Now >= open.Until)
                End(open, open.Status == Sent ? Unanswered : Unconfirmed, open.Sender, open.Receiver);
        });
    }

    void End(Challenge challenge, ChallengeStatus status, params string[] told)
    {
        challenge.Status = status;
        Store.Remove<Challenge>(challenge.Id);
        // A game takes any news of an invitation for a new one.
        if (challenge.IsInvitation) return;
        foreach (var player in told) Tell(challenge, player);
    }

    // A banner bears one name and one face: those of the other.
    void Tell(Challenge challenge, string player)
    {
        var other = Store.Glance<Player>(challenge.Other(player));
        if (other != null) Push(player, "challengeRecieved", Told(challenge, other, shown: other));
    }

    object Told(Challenge challenge, Player named, Player shown)
    {
        var receiver = Store.Glance<Player>(challenge.Receiver);
        return new Dictionary<string, object?>(Fields(challenge, named))
        {
            ["receiverId"] = challenge.Receiver,
            ["createdAtMilli"] = (long)(challenge.SentAt - DateTime.UnixEpoch).TotalMilliseconds,
            ["r_name"] = receiver?.Name ?? "",
            ["r_profile"] = receiver?.Picture ?? "",
            ["loginType"] = (int)shown.LoginType,
        };
    }

    object Listed(Challenge challenge)
    {
        var sender = Store.Glance<Player>(challenge.Sender)!;
        return new Dictionary<string, object?>(Fields(challenge, sender))
        {
            ["gameMode"] = challenge.IsInvitation ? "2vs2" : "1vs1",
            ["loginType"] = (int)sender.LoginType,
            ["stats"] = Profile.Stats(sender),
        };
    }

    static Dictionary<string, object?> Fields(Challenge challenge, Player named) => new()
    {
        ["_id"] = challenge.Id,
        ["status"] = (int)challenge.Status,
        ["gameId"] = challenge.GameId,
        ["senderId"] = challenge.Sender,
        ["gameType"] = challenge.Terms.GameType,
        ["lobbyId"] = challenge.Terms.LobbyId,
        ["isVipLobby"] = challenge.Terms.IsVip ? 1 : 0,
        ["roomMode"] = (int)(challenge.IsInvitation ? TeamRoomMode.FourInvited : TeamRoomMode.Anybody),
        ["roomCode"] = int.TryParse(challenge.Terms.RoomCode, out var code) ? code : 0,
        ["name"] = named.Name,
        ["s_profile"] = named.Picture,
        ["level"] = named.Level,
    };

    static Refused Refusal(Refused room) => Refusal(room.Flag, room.Message);
    static Refused Refusal(object flag, string message) => new(message, flag) { Body = new { e = new { flag, message, status = 400 } } };

    /// <summary>A challenge that ended because its receiver was cut off, kept until he is back.</summary>
    sealed record Missed(Challenge Challenge);

    /// <summary>A challenge that waits for its sender's last word, found by his id.</summary>
    sealed record Agreed(string Challenge);
}

public sealed partial class Player
{
    /// <summary>For the pace of his challenges.</summary>
    [JsonInclude] internal DateTime ChallengedUntil { get; set; }
}
