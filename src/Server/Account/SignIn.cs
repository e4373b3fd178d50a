using System.Text.Json.Serialization;
using System.Text.RegularExpressions;

namespace Strivane.Server;

/// <summary>
/// The four ways in. A guest's key is his device's id. It still leads to an account that waits for its deletion, unless his game asks
/// to begin anew. A provider's account belongs to whoever first came with its id and token.
/// </summary>
sealed partial class SignIn(GameServer server) : Feature(server)
{
    /// <summary>So many wrong words may be tried at an account within the seconds: from one machine, and from all together.</summary>
    public const int Guesses = 5, AllGuesses = 30, Seconds = 60;

    /// <summary>The flag of the refusal after them.</summary>
    public const int MustWait = 1;

    /// <summary>Of newcomers from one address, and from a whole region.</summary>
    public static readonly Pace Newcomers = new(AtOnce: 300, Seconds: 2), NewcomersOfRegion = new(AtOnce: 1000, Seconds: 1);

    static readonly Provider[] providers =
    [
        new(LoginType.Facebook, "facebook", "s_facebook_id", "fb_access_token"),
        new(LoginType.Apple, "apple", "s_apple_id", "apple_access_token"),
        new(LoginType.Google, "google", "s_google_id", "google_access_token"),
    ];

    // A stranger uses up only the tries of his own machine and those of all unknown ones, so the owner comes in from his.
    readonly Guesses ofOneMachine = new(Guesses, TimeSpan.FromSeconds(Seconds)), ofAll = new(AllGuesses, TimeSpan.FromSeconds(Seconds));

    // For the pace, by address.
    readonly Dictionary<string, DateTime> arrivals = [];

    Referrals Referrals => field ??= Server.Get<Referrals>();

    public override void Open()
    {
        Post("/guest_login", AsGuest);
        Post("/guest_proof", Prove);
        foreach (var provider in providers) Post($"/{provider.Name}_login", form => With(provider, form));
    }

    /// <summary>Takes away the way into a player's account.</summary>
    public void Lock(Player player)
    {
        Store.Remove<Door>(player.Door);
        CloseFormerDoor(player);
    }

    /// <summary>Stores the way into a player's account for as long as him. His record names it, so it can always be made again.</summary>
    public void Keep(Player player) => Store.Put(player.Door, new Door(player.Id, player.DoorSecret), player.GoesAt);

    /// <summary>
    /// His game has come with the token of his first sign-in by a provider. Until then that may be lost, and he still a guest to it.
    /// </summary>
    internal void CloseFormerDoor(Player player)
    {
        if (player.FormerDoor == "") return;
        Store.Remove<Door>(player.FormerDoor);
        player.FormerDoor = player.UnheardToken = "";
    }

    /// <summary>
    /// Whose account an id and a token open; null if the id is nobody's yet. Refuses a wrong token, and after too many any: but what
    /// others have tried never counts for a device on which the owner has been before.
    /// </summary>
    public Player? Owner(LoginType provider, string id, string token, string device, Request request)
    {
        var account = DoorOf(provider, id);
        var door = Find(account);
        if (door == null) return null;
        var deviceHash = Tokens.Hash(device);
        var isKnown = Store.Glance<Player>(door.Player)?.Knows(deviceHash) == true;
        var guesser = $"{account} {(isKnown ? deviceHash : request.Sender)}";
        var areSpent = ofOneMachine.AreSpent(guesser, Now) || (!isKnown && ofAll.AreSpent(account, Now));
        if (areSpent) throw new Refused("too many wrong words", MustWait);
        if (door.Secret == SecretOf(provider, id, token)) return Players[door.Player];
        ofOneMachine.Miss(guesser, Now);
        ofAll.Miss(account, Now);
        throw new Refused("this account is somebody else's");
    }

    /// <summary>
    /// The id of a provider's account. It goes into the lists of others, and back to the server when their games ask who is online.
    /// </summary>
    public static string IdIn(Form form, string field) =>
        Given(form, field) is var id && IsId(id) ? id : throw new Refused($"{field} is not valid");

    public static bool IsId(string text) => ProvidersId().IsMatch(text);

    /// <summary>A provider's player, to be looked at only.</summary>
    public Player? Look(LoginType provider, string id) => Behind(Store.Glance<Door>(DoorOf(provider, id)));

    /// <summary>Some of a provider's players, to be looked at only. No more are read, however many there are.</summary>
    public IEnumerable<Player> SomeOf(LoginType provider, int most) =>
        Store.Some<Door>(Hall(provider), most).Select(Behind).OfType<Player>();

    Player? Behind(Door? door) => door == null ? null : Store.Glance<Player>(door.Player);

    object AsGuest(Form form)
    {
        var known = GuestOf(form);
        if (known != null && form.Flag("beginsAnew") && Server.Get<AccountDeletion>().IsPending(known))
        {
            Lock(known);
            known.Door = "";
            known = null;
        }
        Arrive(known, form);
        var player = known ?? Server.Guests.Create();
        Fit(player, GuestDoor(form), LoginType.GuestLogin, "");
        Server.Get<Profile>().Introduce(player, form);
        return Welcome(player, form, isNew: known == null);
    }

    object With(Provider provider, Form form)
    {
        var id = IdIn(form, provider.IdField);
        var token = Given(form, provider.TokenField);
        var owner = Owner(provider.Type, id, token, Given(form, "s_did"), form.Request);

        // The guest who plays on this device takes all that he has into the provider's account. Nobody else does.
        var known = form.Flag("leavesGuest") ? null : GuestOf(form);
        var guest = known != null && !Server.Get<AccountDeletion>().IsPending(known) ? known : null;
        Arrive(owner ?? guest, form);
        if (owner != null) return Welcome(owner, form, isNew: false);
        var player = guest ?? Players.Create();
        Fit(player, DoorOf(provider.Type, id), provider.Type, SecretOf(provider.Type, id, token));
        player.ProviderId = id;
        Server.Guests.Stay(player);
        if (guest != null) KeepFormerDoor(guest, GuestDoor(form));
        PayOnce(player);
        Server.Get<Profile>().Introduce(player, form);
        return Welcome(player, form, isNew: guest == null) with { Message = $"new_{provider.Name}_login" };
    }

    void PayOnce(Player player)
    {
        if (player.IsSignInPaid) return;
        player.IsSignInPaid = true;
        player.Pay("sign-in", Tables.Read<int>("rules", "signIn.coins"));
        Server.Get<Goals>().Count(player, new(DeedType.SignIn));
    }

    void KeepFormerDoor(Player guest, string door)
    {
        guest.FormerDoor = door;
        Store.Put(door, new Door(guest.Id, ""));
    }

    Reply Welcome(Player player, Form form, bool isNew)
    {
        var device = Given(form, "s_did");
        if (form.Flag("flag")) Server.Get<OfflinePlay>().Take(player, form);
        Referrals.Greet(player, device, form, isNew);
        var token = Tokens.Issue(player, device);
        if (player.FormerDoor != "") player.UnheardToken = Tokens.Hash(token);
        return new(new { s_access_token = token, _id = player.Id })
        {
            Status = isNew ? 201 : 200,
            Headers = new() { ["authorization"] = token },
        };
    }

    /// <summary>
    /// Counts what stays on the disk: a new player, or the device of a known one. Refuses an address that sends too many.
    /// </summary>
    void Arrive(Player? known, Form form)
    {
        var address = form.Request.Sender;
        if (address == "" || (known != null && Referrals.Knows(Given(form, "s_did")))) return;
        Count(address, Newcomers);
        if (Sender.RegionOf(address) is var region && region != address) Count(region, NewcomersOfRegion);
    }

    void Count(string from, Pace pace)
    {
        var next = pace.Next(arrivals.GetValueOrDefault(from), Now)
            ?? throw new Refused("Too many new players from your address. Try again in a moment.", MustWait);
        Then(() =>
        {
            // Who comes seldom needs no entry.
            foreach (var (other, moment) in arrivals)
                if (moment <= Now) arrivals.Remove(other);
            arrivals[from] = next;
        });
    }

    // An account has one door: a guest who signs in leaves his former one closed, as soon as his game has heard of it.
    void Fit(Player player, string door, LoginType type, string secret)
    {
        Lock(player);
        player.ProviderId = "";
        player.Door = door;
        player.DoorSecret = secret;
        player.LoginType = type;
        Keep(player);
    }

    // A key that his game has just made can't be that of a player whom the server has lost.
    Player? GuestOf(Form form) =>
        Find(GuestDoor(form), isNew: form.Flag("isNewDevice")) is { } door ? Players[door.Player] : null;

    // A player's record names his door, so a damaged door is made again.
    Door? Find(string name, bool isNew = false)
    {
        var door = Store.FindWhole<Door>(name, out var isDamaged);
        if (door == null && !isDamaged && !isNew) Players.CheckNobodyIsMissed();
        if (isDamaged || (door != null && Players.Find(door.Player) == null))
        {
            var player = Players.Naming(name);
            door = Store.Put(name, new Door(player.Id, player.DoorSecret), player.GoesAt);
        }
        return door;
    }

    [GeneratedRegex(@"\A[0-9A-Za-z-]{1,64}\z")]
    private static partial Regex ProvidersId();

    static string Hall(LoginType provider) => $"{provider}/".ToLowerInvariant();

    static string DoorOf(LoginType provider, string id) => Hall(provider) + Tokens.Hash(id);

    static string SecretOf(LoginType provider, string id, string token) => Tokens.Hash($"{DoorOf(provider, id)}/{token}");

    static string GuestDoor(Form form) => GuestHall + Tokens.Hash(Given(form, "s_did"));

    static string Given(Form form, string field) =>
        form.Text(field, longest: 4096) is { Length: > 0 } text ? text : throw new Refused($"{field} is missing");

    sealed record Provider(LoginType Type, string Name, string IdField, string TokenField);

    /// <summary>Leads from the hash of a device's or a provider's id to a player.</summary>
    sealed record Door(string Player, string Secret);
}

/// <summary>How a player comes in; the numbers are those of the game.</summary>
public enum LoginType { None, GuestLogin, Facebook, Apple, Google }

public sealed partial class Player
{
    public LoginType LoginType { get; set; }

    /// <summary>Who he is to his provider. An older server has stored any text.</summary>
    public string ProviderId { get; set => field = SignIn.IsId(value) ? value : ""; } = "";

    [JsonInclude] internal string Door { get; set; } = "";
    [JsonInclude] internal string DoorSecret { get; set; } = "";
    [JsonInclude] internal string FormerDoor { get; set; } = "";

    /// <summary>The hash of the token that closes the former door.</summary>
    [JsonInclude] internal string UnheardToken { get; set; } = "";

    [JsonInclude] internal bool IsSignInPaid { get; set; }
}
