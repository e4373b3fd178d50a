using SkiaSharp;

namespace Strivane.Game;

/// <summary>Shares texts and pictures. A desktop has no list of apps to share with: whichever is named, they go to the clipboard.</summary>
public sealed class ShareHandler() : Node("ShareHandler")
{
    const string ScreenshotFile = "Tarnell.png", TextureFile = "Image.png";

    public static ShareHandler Instance => App.Current.Get<ShareHandler>();

    /// <summary>Where the last screenshot lies; empty while one is being taken.</summary>
    public string img_path { get; private set; } = "";

    public static bool IsAppInstalled(string appName) => true;

    public static void ShareText(string msg, string appPackageId) => ShareText("", msg, appPackageId);

    public static void ShareText(string subject, string msg, string appPackageId)
    {
        Note(subject, appPackageId);
        GameUtility.Share(msg);
    }

    public static void SendEmail(string subject, string msg, string emailId, string appPackageId)
    {
        Note(subject, appPackageId);
        App.Current.Links.OpenMail(emailId, subject, msg);
    }

    public void ShareTexture(SKImage texture, string appPackageId) => ShareTextureWithText(texture, "", appPackageId);

    public void ShareTextureWithText(SKImage texture, string shareText, string appPackageId)
    {
        using var png = texture.Encode(SKEncodedImageFormat.Png, 100);
        var path = PathOf(TextureFile);
        File.WriteAllBytes(path, png.ToArray());
        ShareFile(path, "", shareText, appPackageId);
    }

    public void ShareScreenshot(string subject, string msg, string appPackageId) => Run(Capture(subject, msg, appPackageId));

    static void Note(string subject, string appPackageId)
    {
        var target = appPackageId == "" ? "any app" : appPackageId;
        App.Current.Log.Info($"Share \"{subject}\" with {target}");
    }

    IEnumerable<Wait> Capture(string subject, string msg, string appPackageId)
    {
        yield return Wait.EndOfFrame;
        img_path = "";
        var path = PathOf(ScreenshotFile);
        Renderer.Photograph(App, path);
        img_path = path;
        ShareFile(path, subject, msg, appPackageId);
    }

    string PathOf(string file) => System.IO.Path.Combine(Directory.CreateDirectory(App.Folder).FullName, file);

    void ShareFile(string png, string subject, string text, string appPackageId)
    {
        Note(subject, appPackageId);
        App.Input.WritePicture(File.ReadAllBytes(png), text);
        GameManager.Instance.toastMsg.ShowToast("_Copied");
    }
}
