using System.Security.Cryptography;

namespace Strivane.Server;

/// <summary>
/// What anybody may fetch: the files of assets/server/pictures, by their names or, without the ending, as the keys of downloaded
/// content; and the page by which a game probes its connection.
/// </summary>
sealed class Pictures(GameServer server) : Feature(server)
{
    const int LongestKeys = 2 << 10;

    static readonly Dictionary<string, string> types = new() { [".png"] = "image/png", [".jpg"] = "image/jpeg", [".webp"] = "image/webp" };

    /// <summary>Names and keys come from outside, so they are only compared with these.</summary>
    Served[] Files => field ??= List();

    public override void Open()
    {
        Get("~/ping", _ => new Response(200, "ok"u8.ToArray(), "text/plain"));
        Get("~/pictures/*", form => Send(Array.Find(Files, file => file.Name == form.Rest)));
        Get("~/content", Locate);
        Get("~/content/*", form => Send(Array.Find(Files, file => file.Key == form.Rest)));
    }

    /// <summary>Those of the keys that there are, each with what lets a game check its copy.</summary>
    object Locate(Form form)
    {
        var keys = form.Text("keys", longest: LongestKeys).Split(',');
        var known = Files.Where(file => keys.Contains(file.Key));
        return known.Select(file => new { key = file.Key, size = file.Bytes.Length, hash = file.Hash }).ToArray();
    }

    static Response Send(Served? file) =>
        file == null ? throw new Refused("no such picture") { Status = 404 } : new(200, file.Bytes, types[Path.GetExtension(file.Name)]);

    Served[] List()
    {
        var folder = new DirectoryInfo(Path.Combine(Server.Parts.Assets, "server", "pictures"));
        if (!folder.Exists) return [];
        return [.. folder.EnumerateFiles().Where(file => types.ContainsKey(file.Extension)).Select(file => new Served(file))];
    }

    sealed class Served(FileInfo file)
    {
        public string Name => file.Name;
        public string Key => Path.GetFileNameWithoutExtension(file.Name);
        public byte[] Bytes => field ??= File.ReadAllBytes(file.FullName);
        public string Hash => field ??= Convert.ToHexStringLower(SHA256.HashData(Bytes));
    }
}
