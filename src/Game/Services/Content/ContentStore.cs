using System.Security.Cryptography;

namespace Strivane.Game;

/// <summary>Pictures by key: it asks the server which there are, fetches them into the data folder, and loads them from there.</summary>
/// <remarks>Keys, sizes and files all come from outside. Only a whole picture under a plain name is ever kept.</remarks>
public sealed class ContentStore(Node owner)
{
    public const int Largest = 4 << 20;
    const string Address = "/content";

    string Folder => Path.Combine(owner.App.Folder, "Content");

    /// <summary>Tells those of the keys that the server has; null if it can't be asked.</summary>
    public void Locate(IReadOnlyList<string> keys, Action<List<Location>?> found) =>
        new Call($"{Address}?keys={Uri.EscapeDataString(string.Join(',', keys))}") { Via = Via.Get }
            .Send<Catalogue>(owner, catalogue => found(catalogue == null ? null : Asked(keys, catalogue.d)));

    /// <summary>Fetches, side by side, what isn't on this machine as the server has it now.</summary>
    public ContentDownload Fetch(List<Location> locations)
    {
        var download = new ContentDownload(locations);
        foreach (var location in locations)
        {
            if (!Downloader.IsPlainName(location.key)) download.End(location, "A key is no plain name");
            else if (location.size > Largest) download.End(location, $"{location.key} is too large");
            else if (Read(location.key) is { } kept && location.Matches(kept)) download.End(location, null);
            else Fetch(location, download);
        }
        return download;
    }

    /// <summary>
    /// The picture of a key, if it is on this machine. From then on it is known by its key, like a built-in one by its name.
    /// </summary>
    public Picture? Load(string key)
    {
        if (owner.App.Downloaded.TryGetValue(key, out var known)) return known;
        return Read(key) is { } bytes && Picture.Read(bytes) is { } picture ? owner.App.Downloaded[key] = picture : null;
    }

    // A server may name others too, or one of them twice.
    static List<Location> Asked(IReadOnlyList<string> keys, List<Location> told)
    {
        var left = keys.ToHashSet();
        return told.FindAll(location => left.Remove(location.key));
    }

    void Fetch(Location location, ContentDownload download)
    {
        var request = new WebRequest(NetworkConstant.Whole($"{Address}/{location.key}"))
        {
            Largest = Largest,
            Progress = share => download.Tell(location, share),
        };
        owner.App.Web.SendForPicture(owner, request, (answer, picture) =>
            download.End(location, answer.Error ?? Keep(location, answer.Body, picture)));
    }

    /// <summary>Answers what is wrong, if anything.</summary>
    string? Keep(Location location, byte[] bytes, Picture? picture)
    {
        if (!location.Matches(bytes)) return $"{location.key} didn't come whole";
        if (picture == null) return $"{location.key} is no picture";
        owner.App.Downloaded[location.key] = picture;
        try
        {
            DownloadFolder.Write(FileOf(location.key), picture.File!);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            owner.App.Log.Info($"{location.key} serves for this run only: {fault.Message}");
        }
        return null;
    }

    byte[]? Read(string key)
    {
        try
        {
            return Downloader.IsPlainName(key) && File.Exists(FileOf(key)) ? File.ReadAllBytes(FileOf(key)) : null;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    string FileOf(string key) => Path.Combine(Folder, key);

    /// <summary>A file that the server has.</summary>
    public sealed class Location
    {
        public string key = "";
        public int size;
        public string hash = "";

        public bool Matches(byte[] bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes)) == hash;
    }

    sealed class Catalogue
    {
        public List<Location> d = [];
    }
}
