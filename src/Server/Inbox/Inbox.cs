using System.Security.Cryptography;
using System.Text;

namespace Strivane.Server;

/// <summary>The inbox: four lists from a table, what each player has read of them, and the entries that pay once.</summary>
sealed class Inbox(GameServer server) : Feature(server)
{
    const int LongestId = 64;

    static InboxEntry[] News => List("news");
    static InboxEntry[] Videos => List("videos");
    static InboxEntry[] Community => List("community");
    static InboxEntry[] OtherGames => List("otherGames");

    public override void Open()
    {
        Post("/inbox/news", (player, _) => Sealed(NewsOf(player)));
        Get("/inbox/videos", (player, _) => Sealed(new { V = Links(player, Videos) }));
        Get("/inbox/community", (player, _) => Sealed(new { C = Links(player, Community) }));
        Get("/inbox/other_games", (player, _) => Sealed(new { O = Games(player) }));
        Post("/inbox/read", Read);
        Post("/inbox/claim", Claim).In(Envelope.Long);
        Post("/inbox/acknowledge", Acknowledge);
    }

    static object NewsOf(Player player) => new
    {
        N = For(player, News).Select((entry, place) => new
        {
            _id = entry.Id,
            IU = entry.Picture,
            NTO = entry.Link,
            NT = "PRO",
            IR = player.InboxRead.Contains(entry.Id),
            S = place,
            T = entry.Title,
            D = entry.Text,
            BT = entry.Button,
            CTA = entry.LeadsTo,
            TYP = entry.Pays ? entry.Currency : null,
            AMT = entry.Coins > 0 ? entry.Coins : entry.Cash,
            IC = player.InboxClaimed.Contains(entry.Id),
        }),
        B = new
        {
            NBA = HasUnread(player, News),
            VBA = HasUnread(player, Videos),
            CBA = HasUnread(player, Community),
            OBA = HasUnread(player, OtherGames),
        },

        // The game numbers its windows in this order.
        E = new[] { News, Videos, Community, OtherGames }.Index().Where(static list => list.Item is []).Select(static list => list.Index),
    };

    static object Links(Player player, InboxEntry[] list) => For(player, list).Select((entry, place) => new
    {
        _id = entry.Id,
        U = entry.Link,
        S = $"{place}",
        IU = entry.Picture,
        T = entry.Title,
        D = entry.Text,
        IR = player.InboxRead.Contains(entry.Id),
    });

    static object Games(Player player) => For(player, OtherGames).Select((entry, place) => new
    {
        _id = entry.Id,
        N = entry.Title,
        D = entry.Text,
        IU = entry.Picture,
        PSU = entry.Link,
        ASU = entry.Link,
        S = $"{place}",
        IR = player.InboxRead.Contains(entry.Id),
    });

    // An id that has left the table is confirmed too, though not stored, or the game would send it for ever.
    object Read(Player player, Form form)
    {
        var ids = form.Read<string[]>("RID");
        var known = News.Concat(Videos).Concat(Community).Concat(OtherGames).Select(static entry => entry.Id);
        player.InboxRead = [.. player.InboxRead.Union(known.Intersect(ids))];
        return Sealed(new { RID = ids });
    }

    static object Claim(Player player, Form form)
    {
        var entry = Named(form);
        if (!entry.Pays) throw new Refused("nothing to claim");
        if (player.InboxClaimed.Contains(entry.Id)) throw new Refused("claimed already");
        player.InboxClaimed.Add(entry.Id);
        player.Pay("inbox", entry.Coins, entry.Cash);
        return new { _id = entry.Id, CNS = Live.Coins, CSH = Live.Cash, TYP = entry.Currency };
    }

    static void Acknowledge(Player player, Form form)
    {
        var entry = Named(form);
        if (entry.Pays && !player.InboxClaimed.Contains(entry.Id)) throw new Refused("not claimed yet");
        if (!player.InboxAcknowledged.Contains(entry.Id)) player.InboxAcknowledged.Add(entry.Id);
    }

    /// <summary>The data of an answer as the game expects it: encrypted with the pair that both know.</summary>
    string Sealed(object data)
    {
        using var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(Server.Parts.InboxKey);
        return Convert.ToBase64String(aes.EncryptCbc(Json.Write(data), Encoding.UTF8.GetBytes(Server.Parts.InboxVector)));
    }

    static InboxEntry Named(Form form)
    {
        var id = form.Text("id", longest: LongestId);
        return Array.Find(News, entry => entry.Id == id) ?? throw new Refused("no such entry");
    }

    static IEnumerable<InboxEntry> For(Player player, InboxEntry[] list) =>
        list.Where(entry => !player.InboxAcknowledged.Contains(entry.Id));

    static bool HasUnread(Player player, InboxEntry[] list) => For(player, list).Any(entry => !player.InboxRead.Contains(entry.Id));
    static InboxEntry[] List(string name) => Tables.Read<InboxEntry[]>("inbox", name);
}
