/*
 * Keeps a Circle for each player, with his buddies, the requests made to him and the players he
 * met lately. Ask files a request in the circle of the player who is asked; Answer takes it out
 * there and, on acceptance, lets Link enter each player in the other's list. MatchEnded and Ask
 * feed the recent players, from whom Recent suggests whom to ask. Handlers look through CircleOf
 * and make new entries through ToChange, and Push tells the other side.
 */
using System.Text.Json.Serialization;

namespace Strivane.Server;

/// <summary>Buddies: asking, answering and parting, who of them is online, and whom a player has met lately.</summary>
sealed class Buddies(GameServer server) : Feature(server)
{
    const int Pending = 1, Accepted = 2, Declined = 3;
    const string Full = "1", Waiting = "2", Already = "5", TooFast = "6";

    // Of the banners: the smallest comes first.
    const int RequestPriority = 3, NewsPriority = 4, OnlinePriority = 5;

    /// <summary>Of one player, to all others: thirty an hour.</summary>
    static readonly Pace pace = new(AtOnce: 30, Seconds: 120);

    /// <summary>
    /// Reads a limit by its name: "buddies", "recent" or "requests".
    /// </summary>
    static int Most(string what) => Tables.Read<int>("rules", $"buddies.{what}");

    public override void Open()
    {
        Post("/buddy/list", (player, _) => Page(Known(CircleOf(player).Buddies)));
        Post("/buddy/gameBuddiesList", Recent);
        Post("/buddy/pending", Requests);
        Post("/buddy/sendRequest", Ask);
        On("addBuddy", Ask).In(Envelope.Short);
        Post("/buddy/acceptOrDecline", Answer);
        Post("/buddy/remove", Remove);
    }

    /// <summary>Buddies, or friends at Facebook: those who may challenge each other.</summary>
    public bool AreFriends(Player one, Player other)
    {
        if (one.Id == other.Id) return false;
        var areAtFacebook = one.LoginType == LoginType.Facebook && other.LoginType == LoginType.Facebook;
        // Looking into one circle is enough, because Link writes both lists and Remove clears
        // both.
        return areAtFacebook || CircleOf(one).Buddies.Contains(other.Id);
    }

    /// <summary>His buddies, and those from his last tables.</summary>
    public IEnumerable<Player> Met(Player player) => Known(CircleOf(player).Met);

    public bool HasMet(Player player, Player other) => CircleOf(player).Met.Contains(other.Id);

    /// <summary>Makes two players buddies, whatever they had asked of each other.</summary>
    public void Link(Player one, Player other)
    {
        // Each turn serves one direction: a circle and the id that belongs in it. Requests between
        // the two vanish from both sides, and the test for Contains keeps a repeated link from
        // listing a buddy twice.
        foreach (var (circle, buddy) in new[] { (ToChange(one), other.Id), (ToChange(other), one.Id) })
        {
            circle.Requests.RemoveAll(request => request.From == buddy);
            if (!circle.Buddies.Contains(buddy)) circle.Buddies.Add(buddy);
        }
    }

    /// <summary>A player who is erased leaves his place in the lists of his buddies.</summary>
    public void Forget(Player player)
    {
        // His own list tells in whose lists he stands, so it must be read before his circle is
        // removed. A buddy without a stored circle is passed over.
        foreach (var buddy in CircleOf(player).Buddies) Store.FindWhole<Circle>(buddy)?.Buddies.Remove(player.Id);
        Store.Remove<Circle>(player.Id);
    }

    protected internal override void Connected(Player player, PlayerLine line)
    {
        var news = News(player, OnlinePriority);
        foreach (var buddy in CircleOf(player).Buddies) Push(buddy, "sendNotificationToOnlineBuddies", news, Envelope.Short);
    }

    protected internal override void MatchEnded(Player player, MatchEnd end)
    {
        var match = Store.Find<OnlineMatch>(end.MatchId);
        // Without a stored online match there are no entrants to remember.
        if (match == null) return;
        Meet(ToChange(player), match.Entrants.Select(entrant => entrant.Id).Where(id => id != player.Id));
    }

    /// <summary>
    /// Union keeps the order and drops repeats, so the latest come first: meeting C with A, B, C on
    /// the list gives C, A, B. Take then cuts the oldest off the end.
    /// </summary>
    static void Meet(Circle circle, IEnumerable<string> players) =>
        circle.Recent = [.. players.Union(circle.Recent).Take(Most("recent"))];

    /// <summary>Those of them whom he could still ask.</summary>
    object Recent(Player player, Form form)
    {
        var circle = CircleOf(player);
        // Buddies are left out, and so are those whose circle already holds a request from him,
        // which Ask would refuse.
        return Page(Known(circle.Recent.Except(circle.Buddies)).Where(other => !CircleOf(other).IsAskedBy(player.Id)));
    }

    object Requests(Player player, Form form)
    {
        // Known yields one player or none, so a request drops out of the answer if its sender is
        // gone or his account awaits deletion.
        var list = from request in CircleOf(player).Requests
                   from asker in Known([request.From])
                   select new Dictionary<string, object?>(Entry(asker))
                   {
                       // Entry has put the player's id here. It is replaced by the id of the
                       // request, which Answer needs, and the player's id moves to "userId".
                       ["_id"] = request.Id,
                       ["userId"] = asker.Id,
                       ["fbId"] = FacebookId(asker),
                   };
        return new { list = list.ToList(), pageNo = 0, totalPages = 1 };
    }

    object Ask(Player player, Form form)
    {
        var asked = Someone(form.Text("buddyId", longest: 64));
        if (asked.Id == player.Id) throw new Refused("nobody is his own buddy");
        var mine = CircleOf(player);
        var his = ToChange(asked);
        if (mine.Buddies.Contains(asked.Id)) throw Refusal("buddies already", Already, asked.Id, mine);
        // A request in either direction blocks a new one: if the other has asked first, his
        // request is there to be answered.
        if (his.IsAskedBy(player.Id) || mine.IsAskedBy(asked.Id)) throw Refusal("a request is pending", Waiting, asked.Id, mine);
        NeedRoom(mine, asked.Id);
        // This comes after the other checks, so that only a request that would go through counts
        // towards the pace. Next gives null when it comes too soon.
        player.AskedUntil = pace.Next(player.AskedUntil, Now) ?? throw Refusal("too many requests, wait a moment", TooFast, asked.Id, mine);

        // Most are asked at the table, before the match has ended.
        if (player.LastGame.IsRunning && player.LastGame.Id == asked.LastGame.Id) Meet(his, [player.Id]);
        var request = new BuddyRequest(Guid.NewGuid().ToString("N"), player.Id);
        // A full list gives up one request for the new one. New ones go in at the front, so the
        // search from the end finds the oldest: with C, B, A on the list and only A met at a
        // table, B goes; if all were met, A does.
        if (his.Requests.Count >= Most("requests")) his.Requests.Remove(LeastWanted(his));
        his.Requests.Insert(0, request);
        Server.Get<Goals>().Count(player, Deed.BuddyRequest);
        Push(asked, "addBuddy", News(player, RequestPriority, request.Id, Pending), Envelope.Short);
        // Each side is told of the other: the push above describes the asker, this answer the
        // player asked.
        return News(asked, NewsPriority, request.Id, Pending);
    }

    /// <summary>Strangers can't push out those whom he has met at a table.</summary>
    static BuddyRequest LeastWanted(Circle circle) =>
        circle.Requests.FindLast(request => !circle.Recent.Contains(request.From)) ?? circle.Requests[^1];

    // A request is looked for in the sender's own circle, so nobody answers for another.
    object Answer(Player player, Form form)
    {
        var id = form.Text("requestId", longest: 64);
        var status = form.Int("status", min: Accepted, max: Declined);
        var mine = ToChange(player);
        var request = mine.Requests.Find(request => request.Id == id) ?? throw new Refused("no such request");
        var asker = Someone(request.From);
        mine.Requests.Remove(request);
        if (status == Accepted)
        {
            NeedRoom(mine, id);
            // Link adds to both lists, so both need a free place; the asker's may have filled up
            // since he asked.
            NeedRoom(CircleOf(asker), id);
            Link(player, asker);
        }
        Push(asker, "acceptDeclineBuddyReq", News(player, NewsPriority, id, status), Envelope.Short);
        return News(asker, NewsPriority, id, status);
    }

    // Both may part at the same moment: who comes second has what he wanted.
    object Remove(Player player, Form form)
    {
        var id = form.Text("buddyId", longest: 64);
        // The push goes out only if this call did remove the buddy. If the other parted first, his
        // call has already cleared this entry, and the answer is the same without a push.
        if (Store.Find<Circle>(player.Id)?.Buddies.Remove(id) == true)
        {
            Store.FindWhole<Circle>(id)?.Buddies.Remove(player.Id);
            Push(id, "removeBuddy", new { _id = player.Id }, Envelope.Short);
        }
        return new { _id = id };
    }

    /// <summary>
    /// Only for looking: a player without a stored circle gets an empty one that isn't kept, so
    /// anything added to it would be lost. Use ToChange to write.
    /// </summary>
    Circle CircleOf(Player player) => Store.Glance<Circle>(player.Id) ?? new();

    /// <summary>
    /// Stores a circle the first time one is needed, with the player's own KeptUntil as its term.
    /// </summary>
    Circle ToChange(Player player) => Store.FindWhole<Circle>(player.Id) ?? Store.Put(player.Id, new Circle(), player.KeptUntil);

    Player Someone(string id) => Known([id]).FirstOrDefault() ?? throw new Refused("no such player");

    /// <summary>
    /// Ids without a stored player and accounts that await deletion drop out silently, so lists
    /// grow shorter instead of failing. Someone turns the same gap into a refusal.
    /// </summary>
    IEnumerable<Player> Known(IEnumerable<string> ids) =>
        ids.Select(Store.Glance<Player>).OfType<Player>().Where(player => !Server.Get<AccountDeletion>().IsPending(player));

    // The game asks for all at once.
    object Page(IEnumerable<Player> players) => new { buddies = players.Select(Entry).ToList(), pageNo = 0, totalPages = 1 };

    Dictionary<string, object?> Entry(Player player) => new()
    {
        ["_id"] = player.Id,
        ["s_name"] = player.Name,
        ["s_profile"] = player.Picture,
        ["s_facebook_id"] = FacebookId(player),
        ["level"] = player.Level,
        ["loginType"] = (int)player.LoginType,
        ["isOnline"] = LineOf(player.Id) == null ? 0 : 1,
        ["buddyCount"] = CircleOf(player).Buddies.Count,
        ["stats"] = Profile.Stats(player),
    };

    /// <summary>
    /// Describes the player named by "about", so callers pass the sender for a push and the other
    /// player for the answer. Without a request the id is empty and the status 0, as when a buddy
    /// comes online.
    /// </summary>
    object News(Player about, int priority, string request = "", int status = 0) => new
    {
        _id = request,
        status,
        priority,
        senderId = about.Id,
        s_name = about.Name,
        s_profile = about.Picture,
        level = about.Level,
        loginType = (int)about.LoginType,
        isOnline = LineOf(about.Id) == null ? 0 : 1,
    };

    static string FacebookId(Player player) => player.LoginType == LoginType.Facebook ? player.ProviderId : "";

    /// <summary>
    /// Refuses at the limit itself: with 50 allowed, a circle of 50 takes no more. The id in
    /// "about" is only handed back in the refusal; Ask passes a player's, Answer a request's.
    /// </summary>
    static void NeedRoom(Circle circle, string about)
    {
        if (circle.Buddies.Count >= Most("buddies")) throw Refusal("the list of buddies is full", Full, about, circle);
    }

    static Refused Refusal(string why, string flag, string about, Circle circle) => new(why, flag)
    {
        Details = new { _id = about, currentBuddy = circle.Buddies.Count, maxBuddy = Most("buddies"), priority = NewsPriority },
    };
}

public sealed partial class Player
{
    /// <summary>For the pace of his buddy requests.</summary>
    [JsonInclude] internal DateTime AskedUntil { get; set; }
}
