using SkiaSharp;

namespace Strivane.Stage;

/// <summary>
/// Has a worker bring the pictures that the last start began with, while the window and the game open. A folder holds them as plain
/// pixels, which are read much sooner than drawn; without it the first frame draws them itself.
/// </summary>
public sealed class FirstPictures
{
    readonly string folder;

    public FirstPictures(string folder, string name = "first-pictures")
    {
        this.folder = Path.Combine(folder, name);
        Brought = Task.Run(async () =>
        {
            Skia.Prepare();
            var listing = Task.Run(static () => new SKPaint().Dispose()); // the first one has the system list its fonts
            Try(Bring);
            await listing;
        });
    }

    /// <summary>The program ends no sooner: its end takes the fonts away, and a worker that still reads them would crash.</summary>
    public Task Brought { get; }

    /// <summary>Keeps what this start has shown so far, and nothing else.</summary>
    public void Save() => Try(() =>
    {
        Brought.Wait();
        Directory.CreateDirectory(folder);
        var stale = new HashSet<string>(Directory.GetFiles(folder));
        foreach (var (name, bitmap) in PicturePack.BesideProgram.Shown())
        {
            var edition = PicturePack.BesideProgram.Edition;
            var file = Path.Combine(folder, $"{edition} {bitmap.Size.Width} {bitmap.Size.Height} {name.Replace('/', '+')}");
            if (stale.Remove(file) && new FileInfo(file).Length == bitmap.Bytes) continue;
            using var pixels = bitmap.Image.PeekPixels();
            File.WriteAllBytes(file, pixels.GetPixelSpan());
        }
        foreach (var file in stale) File.Delete(file);
    });

    // A fault only costs a start some time.
    static void Try(Action work)
    {
        try { work(); }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException) { }
    }

    void Bring()
    {
        if (!Directory.Exists(folder)) return;
        foreach (var file in Directory.GetFiles(folder))
        {
            if (Path.GetFileName(file).Split(' ', 4) is not [var edition, var width, var height, var name]) continue;
            if (edition != PicturePack.BesideProgram.Edition) continue;
            if (!int.TryParse(width, out var x) || x is <= 0 or > Picture.MostSide) continue;
            if (!int.TryParse(height, out var y) || y is <= 0 or > Picture.MostSide) continue;
            PicturePack.BesideProgram.FindShown(name.Replace('+', '/'))?.Keep(new(x, y), file);
        }
    }
}
