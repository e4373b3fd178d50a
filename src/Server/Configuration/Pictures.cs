namespace Strivane.Server;

/// <summary>What anybody may fetch: the pictures that the configuration names, and the page by which a game probes its connection.</summary>
sealed class Pictures(GameServer server) : Feature(server)
{
    static readonly Dictionary<string, string> types = new() { [".png"] = "image/png", [".jpg"] = "image/jpeg" };

    public override void Open()
    {
        Get("~/ping", _ => new Response(200, "ok"u8.ToArray(), "text/plain"));
        Get("~/pictures/*", form => Picture(form.Rest));
    }

    // The name comes from outside, so it is only compared with those that are there.
    Response Picture(string name)
    {
        var folder = new DirectoryInfo(Path.Combine(Server.Parts.Assets, "server", "pictures"));
        var file = folder.Exists ? folder.EnumerateFiles().FirstOrDefault(file => file.Name == name) : null;
        return file != null && types.TryGetValue(file.Extension, out var type)
            ? new(200, File.ReadAllBytes(file.FullName), type)
            : throw new Refused("no such picture") { Status = 404 };
    }
}
