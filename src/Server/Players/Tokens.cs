using System.Security.Cryptography;
using System.Text.Json.Serialization;
using Strivane.Wire;

namespace Strivane.Server;

/// <summary>What proves who calls. A token is random, and only its hash is stored.</summary>
public sealed class Tokens(GameServer server)
{
    // A device that signs in again may still have calls under way with its former token.
    const int ForEachPlayer = 4;

    /// <summary>A new token. If the player was signed in on another device, he is logged out there.</summary>
    public string Issue(Player player, string device)
    {
        if (player.DeviceHash != Hash(device))
        {
            server.Lines.Push(player.Id, LineKind.Main, "autoLogout", Envelope.Long.Wrap(null));
            Withdraw(player);
            player.MoveTo(Hash(device));
        }
        var token = RandomNumberGenerator.GetHexString(64, lowercase: true);
        player.TokenHashes.Add(Hash(token));
        server.Store.Put(Hash(token), new Token(player.Id), player.GoesAt);
        Forget(player, player.TokenHashes.Count - ForEachPlayer);
        return token;
    }

    /// <summary>Stores his tokens for as long as him.</summary>
    internal void Keep(Player player)
    {
        foreach (var hash in player.TokenHashes) server.Store.Put(hash, new Token(player.Id), player.GoesAt);
    }

    /// <summary>No token of the player holds any longer, and his lines are closed.</summary>
    public void Withdraw(Player player)
    {
        Forget(player, player.TokenHashes.Count);
        server.Lines.Close(player.Id);
    }

    /// <summary>Null for a token that is nobody's. That logs a game out for good, so a damaged record never says so.</summary>
    public Player? Owner(string token)
    {
        if (token == "") return null;
        var hash = Hash(token);
        var known = server.Store.FindWhole<Token>(hash, out var isDamaged);
        if (known != null && server.Players.Find(known.Player) is { } owner)
        {
            if (owner.UnheardToken == hash) server.Get<SignIn>().CloseFormerDoor(owner);
            return owner;
        }
        if (known != null || isDamaged) return FindAgain(hash);
        server.Players.CheckNobodyIsMissed();
        return server.Store.MayLackPlayers ? throw new Refused("the server may have lost this player") { Status = 503 } : null;
    }

    /// <summary>How any secret of a client is stored: a token, a device's id, a provider's word.</summary>
    public static string Hash(string secret) => GuestProof.HashOf(secret);

    void Forget(Player player, int oldest)
    {
        for (; oldest > 0; oldest--)
        {
            server.Store.Remove<Token>(player.TokenHashes[0]);
            player.TokenHashes.RemoveAt(0);
        }
    }

    Player FindAgain(string hash)
    {
        var owner = server.Players.Naming(hash);
        server.Store.Put(hash, new Token(owner.Id), owner.GoesAt);
        return owner;
    }

    sealed record Token(string Player);
}

public sealed partial class Player
{
    const int MostFormerDevices = 4;

    [JsonInclude] internal string DeviceHash { get; private set; } = "";

    /// <summary>Those on which he was signed in before, the last one first.</summary>
    [JsonInclude] internal List<string> FormerDeviceHashes { get; private set; } = [];

    [JsonInclude] internal List<string> TokenHashes { get; set; } = [];

    /// <summary>He has been signed in on this device.</summary>
    internal bool Knows(string deviceHash) => DeviceHash == deviceHash || FormerDeviceHashes.Contains(deviceHash);

    internal void MoveTo(string deviceHash)
    {
        if (DeviceHash != "")
            FormerDeviceHashes = [DeviceHash, .. FormerDeviceHashes.Where(former => former != deviceHash).Take(MostFormerDevices - 1)];
        DeviceHash = deviceHash;
    }
}
