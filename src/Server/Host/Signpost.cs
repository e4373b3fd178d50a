namespace Strivane.Server;

/// <summary>The file beside the lock, by which the other games of this user find the server: its address and its run.</summary>
sealed record Signpost(Uri Address, string Run)
{
    const string FileName = "address";

    /// <summary>Null if there is none. It may be left over from a server that was killed.</summary>
    public static Signpost? Read(string folder)
    {
        try
        {
            var lines = File.ReadAllLines(Path.Combine(folder, FileName));
            return lines is [var address, var run] && Uri.TryCreate(address, UriKind.Absolute, out var uri) ? new(uri, run) : null;
        }
        catch (IOException) { return null; }
    }

    public void Write(string folder) =>
        File.WriteAllLines(Path.Combine(folder, FileName), [Address.GetLeftPart(UriPartial.Authority), Run]);
}
