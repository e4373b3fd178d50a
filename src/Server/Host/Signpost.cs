using System.Net;

namespace Strivane.Server;

/// <summary>The file beside the lock, by which the other games of this user find the server: where it listens, and its run.</summary>
sealed record Signpost(IPEndPoint ListensAt, string Run)
{
    const string FileName = "address";

    /// <summary>Where a game on this machine finds it.</summary>
    public Uri Address => new($"http://{new IPEndPoint(Reachable, ListensAt.Port)}");

    IPAddress Reachable
    {
        get
        {
            if (ListensAt.Address.Equals(IPAddress.Any)) return IPAddress.Loopback;
            return ListensAt.Address.Equals(IPAddress.IPv6Any) ? IPAddress.IPv6Loopback : ListensAt.Address;
        }
    }

    /// <summary>Null if there is none. It may be left over from a server that was killed.</summary>
    public static Signpost? Read(string folder)
    {
        try
        {
            // Windows would else refuse a new server that writes it meanwhile.
            var file = new FileStream(Path.Combine(folder, FileName), FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
            using var lines = new StreamReader(file);
            if (!Uri.TryCreate(lines.ReadLine(), UriKind.Absolute, out var uri) || lines.ReadLine() is not { } run) return null;
            var listening = uri.Fragment is ['#', .. var any] ? any : uri.IdnHost;
            return IPAddress.TryParse(listening, out var at) ? new(new(at, uri.Port), run) : null;
        }
        catch (IOException) { return null; }
    }

    // Games of an earlier version take two lines, and of the first only the address: http://127.0.0.1:3000#0.0.0.0
    public void Write(string folder)
    {
        var any = Reachable.Equals(ListensAt.Address) ? "" : $"#{ListensAt.Address}";
        File.WriteAllLines(Path.Combine(folder, FileName), [Address.GetLeftPart(UriPartial.Authority) + any, Run]);
    }
}
