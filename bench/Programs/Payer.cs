using Strivane.Server;

namespace Strivane.Bench;

/// <summary>
/// A game that reports one coin after another, each under a key of its own, and sends a call again until it is answered.
/// Every answer tells the purse, so a coin that was lost can't hide behind one that was paid twice.
/// </summary>
sealed class Payer
{
    /// <summary>The server believes only so much in a day; then a new guest goes on.</summary>
    static readonly int eachGuest = Tables.Read<int>("rules", "offlinePlay.coinsADay") * 9 / 10;

    readonly List<Guest> guests = [];
    string? unanswered;

    public int Paid { get; private set; }
    public int SentAgain { get; private set; }
    public int Lost { get; private set; }
    public int Doubled { get; private set; }

    /// <summary>False if the server died first.</summary>
    public async Task<bool> Pay(Served server)
    {
        if (Paid >= guests.Count * eachGuest && !await SignIn(server)) return false;
        if (unanswered != null) SentAgain++;
        var guest = guests[^1];
        if (await Report(server, guest.Token, 1, unanswered ??= Game.Call.NewKey()) is not { } purse) return false;
        Count(purse - (guest.Coins + 1));
        guest.Coins = purse;
        unanswered = null;
        Paid++;
        return true;
    }

    /// <summary>
    /// Lays what the payers were told beside what the ended server has stored; answers how many purses differ from their ledgers.
    /// </summary>
    public static int Audit(Built program, IEnumerable<Payer> payers)
    {
        using var store = Store.Open(program.ServerData, static line => throw new InvalidOperationException(line));
        var server = new GameServer(new() { Store = store }, DateTime.UtcNow);
        foreach (var payer in payers)
            foreach (var guest in payer.guests) payer.Count(server.Do(() => server.Players[guest.Id].Coins) - guest.Coins);
        return server.Do(server.Players.Audit).Count;
    }

    void Count(int tooMany)
    {
        Lost = Lost + Math.Max(0, -tooMany);
        Doubled = Doubled + Math.Max(0, tooMany);
    }

    async Task<bool> SignIn(Served server)
    {
        if (await server.Post("guest_login", new() { ["s_did"] = Guid.NewGuid().ToString("N") }) is not { } login) return false;
        var token = login.GetProperty("s_access_token").GetString()!;
        if (await Report(server, token, 0) is not { } purse) return false;
        guests.Add(new(login.GetProperty("_id").GetString()!, token) { Coins = purse });
        return true;
    }

    static async Task<int?> Report(Served server, string token, int coins, string? key = null)
    {
        var answer = await server.Post("offline_sync", new() { ["coins"] = $"{coins}", ["s_access_token"] = token }, key);
        return answer?.GetProperty("coins").GetInt32();
    }

    sealed record Guest(string Id, string Token)
    {
        public int Coins { get; set; }
    }
}
