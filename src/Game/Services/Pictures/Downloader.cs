namespace Strivane.Game;

/// <summary>Shows pictures from the web. Whatever fails is logged and leaves the image as it is.</summary>
public static class Downloader
{
    /// <summary>Fetches the picture anew each time. The loader, a sign of waiting, is hidden once it is there.</summary>
    public static void StreamIcon(string url, Image image, Node? loader = null, Action? failed = null) =>
        Fetch(url, image, loader, null, failed);

    /// <summary>Keeps the picture on this machine, and fetches it only once.</summary>
    public static void DownloadIcon(string url, Image image, Node? loader = null, Action? failed = null)
    {
        var path = GetFileName(url) is { } name ? Constant.INBOX_PATH + name : null;
        if (File.Exists(path) && Picture.Read(File.ReadAllBytes(path)) is { } kept)
        {
            Show(kept, image, loader);
            App.Current.Log.Info($"Inbox File Exists {path}");
        }
        else Fetch(url, image, loader, path, failed);
    }

    public static void SaveImage(string path, byte[] bytes)
    {
        var log = App.Current.Log;
        var shown = path.Replace('/', '\\');
        try
        {
            if (!Directory.Exists(Path.GetDirectoryName(path))) log.Info("Inbox Creating Path");
            DownloadFolder.Write(path, bytes);
            log.Info($"Inbox Saved Image {shown}");
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            log.Warn($"Inbox Failed To Save Image {shown}");
            log.Warn($"Inbox Error: {fault.Message}");
        }
    }

    /// <summary>The last part of the address's path; null unless it's a plain file name, for the address comes from outside.</summary>
    public static string? GetFileName(string url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address)) return null;
        var name = address.Segments.LastOrDefault() ?? "";
        return IsPlainName(name) ? name : null;
    }

    /// <summary>Whether a text from outside can name a file in a folder of ours, and nothing else.</summary>
    public static bool IsPlainName(string name) =>
        name.Trim('.') != "" && name.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter is '.' or '-' or '_');

    static void Fetch(string url, Image image, Node? loader, string? keepAt, Action? failed) =>
        App.Current.Web.SendForPicture(image, new(url) { Largest = ContentStore.Largest }, (answer, picture) =>
        {
            if (picture != null)
            {
                Show(picture, image, loader);
                if (keepAt != null) SaveImage(keepAt, picture.File!);
                return;
            }
            App.Current.Log.Info(answer.Error == null
                ? $"Inbox DownloadIcon Fail with url {url}"
                : $"Inbox DownloadIcon Error {answer.Error}");
            failed?.Invoke();
        });
    static void Show(Picture picture, Image image, Node? loader)
    {
        image.Picture = picture;
        image.Active = true;
        loader?.Active = false;
    }
}
