namespace Strivane.Server;

/// <summary>
/// Answers for the sign-in providers, in whose place the game shows its own dialog: whether a token fits, and who are friends.
/// </summary>
sealed class Providers(GameServer server) : Feature(server)
{
    /// <summary>In both lists.</summary>
    public const int MostFriends = 100;

    SignIn Doors => Server.Get<SignIn>();

    public override void Open()
    {
        Post("/provider/check", Check);
        Post("/provider/friends", Friends);
        On("fbOnlineStatus", OnlineStatus);
    }

    // Any token fits an account that nobody has used yet.
    object Check(Form form)
    {
        var provider = (LoginType)form.Int("provider", min: (int)LoginType.Facebook, max: (int)LoginType.Google);
        Doors.Owner(provider, SignIn.IdIn(form, "id"), form.Text("token"), form.Text("s_did", "", longest: 4096), form.Request);
        return new { };
    }

    /// <summary>
    /// Others who came in by the same provider. Whom he has met comes first, or a stranger with a hundred accounts could fill the list.
    /// </summary>
    object Friends(Player player, Form form)
    {
        var met = Server.Get<Buddies>().Met(player).Where(other => other.LoginType == player.LoginType);
        var others = met.Concat(Doors.SomeOf(player.LoginType, MostFriends + 1)).DistinctBy(static other => other.Id)
            .Where(other => other.Id != player.Id && other.ProviderId != "" && !Server.Get<AccountDeletion>().IsPending(other));
        var data = others.Take(MostFriends).Select(other => new { id = other.ProviderId, name = other.Name }).ToList();
        return new { id = player.ProviderId, friends = new { data } };
    }

    // The answer replaces the game's list, so it names everybody who was asked for.
    object OnlineStatus(Player player, Form form)
    {
        if (player.LoginType != LoginType.Facebook) throw new Refused("this player has no such friends");
        var asked = form.Read<List<Asked?>>("userIds").Select(static asked => asked?.fbId ?? "").Distinct().Take(MostFriends);
        return new { userIds = asked.Select(Status).ToList() };
    }

    object Status(string fbId)
    {
        var friend = Doors.Look(LoginType.Facebook, fbId);
        if (friend == null) return new { fbId };
        return new
        {
            fbId,
            name = friend.Name,
            s_name = friend.Name,
            userId = friend.Id,
            s_profile = friend.Picture,
            isOnline = LineOf(friend.Id) == null ? 0 : 1,
            level = friend.Level,
            loginType = (int)friend.LoginType,
            stats = Profile.Stats(friend),
        };
    }

    internal sealed record Asked(string? fbId);
}
