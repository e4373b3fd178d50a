using System.Net;
using System.Security.Cryptography;
using System.Text.RegularExpressions;

namespace Strivane.Server;

/// <summary>Invitations: their short links, who came by whose, and the reward that both claim once the newcomer has played.</summary>
sealed partial class Referrals(GameServer server) : Feature(server)
{
    const int CoinsType = 0, DaysOfALink = 90;

    /// <summary>A player's; then his oldest one goes.</summary>
    public const int MostLinks = 50;

    public override void Open()
    {
        Post("/referral/list", static (player, _) => player.ReferralRewards.ConvertAll(Told));
        Post("/referral/claim", Claim);
        Post("/link/shorten", Shorten);
        Get("~/link/*", Lengthen);
    }

    /// <summary>
    /// Hears every login. Only a new player on a device that has never been here is somebody's guest: so nobody invites himself
    /// from his own machine, and a friend who begins anew isn't paid for again.
    /// </summary>
    public void Greet(Player player, string device, Form form, bool isNew)
    {
        if (Knows(device)) return;
        if (player.GoesAt == null) Know(Tokens.Hash(device));
        if (isNew && OwnerOf(form.Text("refferalCode", "", longest: Request.Largest)) is { } inviter && inviter.Id != player.Id)
            player.Invitation = new(inviter.Id);
    }

    public bool Knows(string device) => Store.Glance<KnownDevice>(Tokens.Hash(device)) != null;

    public void Know(string deviceHash) => Store.Put(deviceHash, new KnownDevice());

    /// <summary>A player has played a match to its end.</summary>
    public void CountMatch(Player player)
    {
        var invitation = player.Invitation;
        if (invitation == null) return;
        player.Invitation = invitation with { Matches = invitation.Matches + 1 };
        if (player.Invitation.Matches < Tables.Read<int>("rules", "referral.afterMatchesOfTheFriend")) return;
        player.Invitation = null;
        var inviter = Store.FindWhole<Player>(invitation.By);
        if (inviter == null) return;
        var coins = Tables.Read<int>("rules", "referral.coins");
        var reward = new ReferralReward(player.Id, coins, new(inviter.Id, inviter.Name), new(player.Id, player.Name));
        player.ReferralRewards.Add(reward);

        // Anybody may name him as the inviter, and his record is read with each of his calls: so the list stays short.
        if (inviter.ReferralRewards.Count < Tables.Read<int>("rules", "referral.mostWaiting")) inviter.ReferralRewards.Add(reward);
    }

    protected internal override void MatchEnded(Player player, MatchEnd end)
    {
        if (end.Status != Status.Exit) CountMatch(player);
    }

    static object Told(ReferralReward reward) =>
        new { _id = reward.Id, nAmount = AmountOf(reward), status = 0, from = reward.From, to = reward.To };

    static object AmountOf(ReferralReward reward) => new { type = CoinsType, amount = reward.Coins };

    static object Claim(Player player, Form form)
    {
        var id = form.Text("referralId", longest: 64);
        var reward = player.ReferralRewards.Find(reward => reward.Id == id) ?? throw new Refused("no such reward");
        player.ReferralRewards.Remove(reward);
        player.Pay("invitation", reward.Coins);
        return new { _id = id, nAmount = AmountOf(reward), coins = Live.Coins, cash = Live.Cash };
    }

    // A link bears the first ten letters of a player's id, an invitation through Facebook all of them.
    Player? OwnerOf(string code) =>
        PlayersCode().IsMatch(code) && Store.All<Player>(code.ToLowerInvariant()) is [{ House: null } owner] ? owner : null;

    [GeneratedRegex(@"\A[0-9a-fA-F]{10,24}\z")]
    private static partial Regex PlayersCode();

    object Shorten(Player player, Form form)
    {
        var code = RandomNumberGenerator.GetHexString(20, lowercase: true);
        var until = Now.AddDays(DaysOfALink);
        Store.Put(code, new ShortLink(form.Text("link", longest: 512)), until);
        var own = Store.Put(player.Id, Store.FindWhole<OwnLinks>(player.Id) ?? new(), until);
        own.Codes.Add(code);
        if (own.Codes.Count > MostLinks)
        {
            Store.Remove<ShortLink>(own.Codes[0]);
            own.Codes.RemoveAt(0);
        }
        return new { link = $"{OriginOf(form.Request)}/link/{code}" };
    }

    // The address by which the player has come in: his friend is likely to reach that too, unless it means "this machine".
    string OriginOf(Request request)
    {
        var called = request.Server;
        var address = called.IsLoopback ? Server.Parts.NetworkAddress() : null;
        return address == null ? $"{called.Scheme}://{called.Authority}" : $"http://{new IPEndPoint(address, called.Port)}";
    }

    // A game is told the long link, and a person how he comes here. Nobody follows it: a player has written it.
    object Lengthen(Form form)
    {
        var link = Store.FindWhole<ShortLink>(form.Rest)?.Link;
        if (form.Request.Header("Accept").Contains("text/html")) return Pages.Invite(form.Request, isValid: link != null);
        return new { link = link ?? throw new Refused("no such link") };
    }

    sealed record KnownDevice;

    sealed record ShortLink(string Link);

    /// <summary>The codes of a player's links, the oldest first.</summary>
    sealed class OwnLinks
    {
        public List<string> Codes { get; set; } = [];
    }
}
