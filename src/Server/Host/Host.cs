using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Http;

namespace Strivane.Server;

/// <summary>A <see cref="GameServer"/> at work: on its folder, with its thread, behind its port.</summary>
public sealed class Host : IAsyncDisposable
{
    readonly HostParts parts;
    readonly FolderLock held;
    Store? store;
    DeskThread? desk;
    Doors? doors;
    Listener? listener;
    Signpost? post;

    Host(HostParts parts, FolderLock held)
    {
        this.parts = parts;
        this.held = held;
    }

    public IPEndPoint ListensAt => listener!.At;

    /// <summary>Where a game on this machine finds it.</summary>
    public Uri Address => post!.Address;

    /// <summary>Null if another program serves this folder.</summary>
    /// <param name="former">Where the server listened that this one follows: its games still call there.</param>
    /// <exception cref="IOException">It can't serve; the message says why in one line.</exception>
    public static async Task<Host?> Start(HostParts parts, IPEndPoint? former = null)
    {
        Host? host = null;
        try
        {
            var held = FolderLock.Take(parts.Folder);
            if (held == null) return null;
            await (host = new(parts, held)).Open(former);
            return host;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            if (host != null) await host.DisposeAsync();
            var cause = host == null ? $", since {parts.Folder} can't be written" : "";
            throw new IOException($"The server can't start{cause}: {fault.Message}", fault);
        }
    }

    /// <summary>The lines go first, or Kestrel would wait for them; the lock goes last, since another game takes over at once.</summary>
    public async ValueTask DisposeAsync()
    {
        doors?.Close();
        if (listener != null) await listener.DisposeAsync();
        desk?.Dispose();
        store?.Dispose();
        held.Dispose();
    }

    async Task Open(IPEndPoint? former)
    {
        // Kestrel and the store take about as long to open, so they do it side by side.
        var opening = Task.Run(OpenDoors);
        try { listener = await Listen(async context => await (await opening).Serve(context), former); }
        finally { doors = await opening; }
        post = new(ListensAt, (await opening).Run);
        post.Write(parts.Folder);
        parts.Info($"The server listens on {ListensAt}");
    }

    Doors OpenDoors()
    {
        store = Store.Open(parts.Folder, parts.Warn, parts.MayBeginAnew);
        held.KeepPrivate("server.db*");
        var own = new ServerParts
        {
            Store = store,
            Log = Tell,
            Switches = parts.Switches,
            // The first call may come before Kestrel has told where it listens.
            NetworkAddress = () => NetworkAddress.Of(listener?.At.Address ?? IPAddress.Loopback),
            Command = parts.Command,
        };
        var clock = new DeskClock();
        desk = new(new GameServer(own, clock.Now), clock);
        return new(desk);
    }

    void Tell(string line) => (line.StartsWith("Error", StringComparison.Ordinal) ? parts.Warn : parts.Info)(line);

    async Task<Listener> Listen(RequestDelegate serve, IPEndPoint? former)
    {
        var address = parts.Address ?? former?.Address ?? IPAddress.Loopback;
        var wanted = new IPEndPoint(address, parts.Port ?? former?.Port ?? HostParts.StandardPort);
        string why;
        try { return await Listener.Open(wanted, serve); }
        catch (IOException) { why = "taken"; }
        // Windows keeps ranges of ports for virtual machines, often with the standard one among them.
        catch (SocketException fault) when (fault.SocketErrorCode == SocketError.AccessDenied) { why = "forbidden"; }
        catch (SocketException fault) when (parts.Address == null && !address.Equals(IPAddress.Loopback))
        {
            parts.Warn($"The server can't go on listening on {address} ({fault.Message}), so only this machine's games find it");
            return await Listen(serve, new(IPAddress.Loopback, wanted.Port));
        }
        catch (SocketException fault) { throw new IOException($"it can't listen on {wanted} ({fault.Message}).", fault); }
        if (parts.Port != null) throw new IOException($"port {wanted.Port} is {why}.");
        var listening = await Listener.Open(new(address, 0), serve);
        parts.Warn($"Port {wanted.Port} is {why}, so the server listens on port {listening.At.Port}");
        return listening;
    }
}
