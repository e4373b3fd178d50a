namespace Strivane.Stage;

/// <summary>
/// Has workers draw the pictures that the last start began with, while the window and the game open. The file lists them;
/// without it the first frame draws them itself.
/// </summary>
public sealed class FirstPictures
{
    readonly string file;
    readonly Task<string[]> last;

    public FirstPictures(string folder, string name = "first-pictures.txt")
    {
        file = Path.Combine(folder, name);
        last = Task.Run(Begin);
    }

    /// <summary>Writes down what this start has drawn so far, if it isn't what the last one did.</summary>
    public void Save()
    {
        string[] drawn = [.. PicturePack.BesideProgram.Drawn.OrderByDescending(static one => one.Size.Width * one.Size.Height).Select(static one => $"{one.Size.Width} {one.Size.Height} {one.Name}")];
        if (drawn.SequenceEqual(last.Result)) return;
        try { File.WriteAllLines(file, drawn); }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException) { } // it only costs the next start some time
    }

    string[] Begin()
    {
        var lines = Read(file);
        foreach (var line in lines) Task.Run(() => Draw(line));
        Task.Run(static () => new SkiaSharp.SKPaint().Dispose()); // the first one has the system list its fonts
        return lines;
    }

    static string[] Read(string file)
    {
        try { return File.ReadAllLines(file); }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException) { return []; }
    }

    static void Draw(string line)
    {
        if (line.Split(' ', 3) is [var width, var height, var name] && int.TryParse(width, out var x) && int.TryParse(height, out var y)
            && x is > 0 and <= Picture.MostSide && y is > 0 and <= Picture.MostSide)
            Picture.Find(name)?.Keep(new(x, y));
    }
}
