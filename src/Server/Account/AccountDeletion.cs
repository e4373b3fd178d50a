namespace Strivane.Server;

/// <summary>
/// Deleting an account. It is closed at once and erased after some weeks; until then its player can sign in and revoke that.
/// </summary>
sealed class AccountDeletion(GameServer server) : Feature(server)
{
    DateTime Latest => Now.AddDays(Tables.Read<int>("rules", "account.daysUntilErased"));

    public override void Open()
    {
        Post("/user/account_delete", Delete);
        Post("/user/account_revoke", Revoke);
        TakeUp<Deletion>(deletion =>
        {
            // One that was asked for while the machine's clock was ahead has its weeks from now on.
            if (deletion.Due > Latest) deletion = Store.Put(deletion.Player, deletion with { Due = Latest });
            Await(deletion);
        });
    }

    public bool IsPending(Player player) => Store.Glance<Deletion>(player.Id) != null;

    void Delete(Player player, Form form)
    {
        if (!IsPending(player)) Await(Store.Put(player.Id, new Deletion(player.Id, Latest)));
        player.FcmToken = "";
        Tokens.Withdraw(player);
    }

    void Revoke(Player player, Form form) => Store.Remove<Deletion>(player.Id);

    void Await(Deletion deletion) => At(deletion.Due, () =>
    {
        if (Store.Find<Deletion>(deletion.Player) != deletion) return;
        var player = Players[deletion.Player];
        Store.Remove<Deletion>(player.Id);
        Server.Get<SignIn>().Lock(player);
        Server.Get<Buddies>().Forget(player);
        Players.Erase(player);
    });

    sealed record Deletion(string Player, DateTime Due);
}
