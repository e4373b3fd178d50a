using System.Collections.Concurrent;
using System.Xml.Linq;
using Microsoft.Win32.SafeHandles;
using SkiaSharp;
using Svg.Skia;

namespace Strivane.Stage;

/// <summary>The game's drawings in one file, in a form that needs no parsing; the build makes it from the SVG files.</summary>
public sealed class PicturePack
{
    const string Mirrored = " mirrored";

    readonly SafeFileHandle file;
    readonly Dictionary<string, (int Start, int Length)> places = [];
    readonly ConcurrentDictionary<string, Picture> pictures = new();

    // Only the list at its head is read now, and each drawing when it is first asked for.
    PicturePack(string path)
    {
        file = File.OpenHandle(path, share: FileShare.ReadWrite | FileShare.Delete);
        Edition = $"{File.GetLastWriteTimeUtc(file).Ticks:x}";
        using var reader = new BinaryReader(new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete));
        for (var count = reader.ReadInt32(); count > 0; count--) places[reader.ReadString()] = (reader.ReadInt32(), reader.ReadInt32());
    }

    public static PicturePack BesideProgram => Shared.Value;
    static readonly Lazy<PicturePack> Shared = new(() => new(Path.Combine(AppContext.BaseDirectory, "assets", "pictures.pack")));

    public IReadOnlyCollection<string> Names => places.Keys;

    /// <summary>Tells this pack from that of any other build.</summary>
    internal string Edition { get; }

    /// <summary>The bitmaps that have been shown so far, with the names of their pictures.</summary>
    internal IEnumerable<Tuple<string, Bitmap>> Shown()
    {
        foreach (var (name, picture) in pictures)
        {
            foreach (var bitmap in picture.Bitmaps)
                if (bitmap.WasShown) yield return new(name, bitmap);
            foreach (var bitmap in picture.WasMirrored ? picture.Mirrored.Bitmaps : [])
                if (bitmap.WasShown) yield return new(name + Mirrored, bitmap);
        }
    }

    /// <summary>A picture by the name that <see cref="Shown"/> gives it.</summary>
    internal Picture? FindShown(string name) =>
        name.EndsWith(Mirrored, StringComparison.Ordinal) ? Find(name[..^Mirrored.Length])?.Mirrored : Find(name);

    public Picture? Find(string name) => places.TryGetValue(name, out var place)
        ? pictures.GetOrAdd(name, _ => new(SKPicture.Deserialize(Read(place.Start, place.Length))!))
        : null;

    /// <summary>
    /// Packs the SVG files of some folders; those of the first are known by their plain name, the others' as "folder/name".
    /// A drawing with a group "mark" is packed in three layers too: "name/mark", and what lies "name/under" and "name/over" it.
    /// </summary>
    public static void Write(string file, params string[] folders)
    {
        var drawings = folders.SelectMany((folder, i) => Drawings(folder, i == 0 ? "" : Path.GetFileName(folder) + "/"))
            .OrderBy(static drawing => drawing.Name, StringComparer.Ordinal)
            .AsParallel().AsOrdered()
            .SelectMany(static drawing => Packed(drawing.Name, drawing.File))
            .ToArray();

        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        var start = 4 + drawings.Sum(static drawing => System.Text.Encoding.UTF8.GetByteCount(drawing.Name) + 1 + 8);
        writer.Write(drawings.Length);
        foreach (var (name, bytes) in drawings)
        {
            writer.Write(name);
            writer.Write(start);
            writer.Write(bytes.Length);
            start += bytes.Length;
        }
        foreach (var (_, bytes) in drawings) writer.Write(bytes);
        File.WriteAllBytes(file, stream.ToArray());
    }

    /// <summary>
    /// Draws an SVG file into a PNG or WebP file of that width, for where a drawing can't go: over the web, or to the system.
    /// </summary>
    public static void Export(string svg, string file, int width)
    {
        using var reader = new SKSvg();
        var drawing = reader.Load(svg) ?? throw new InvalidDataException($"{svg} is no SVG picture");
        var scale = width / drawing.CullRect.Width;
        using var surface = SKSurface.Create(new SKImageInfo(width, (int)MathF.Round(drawing.CullRect.Height * scale)));
        surface.Canvas.Scale(scale);
        surface.Canvas.DrawPicture(drawing);
        using var image = surface.Snapshot();
        using var encoded = image.Encode(Path.GetExtension(file) == ".png" ? SKEncodedImageFormat.Png : SKEncodedImageFormat.Webp, 90);
        File.WriteAllBytes(file, encoded.ToArray());
    }

    ReadOnlySpan<byte> Read(int start, int length)
    {
        var bytes = new byte[length];
        return bytes.AsSpan(0, RandomAccess.Read(file, bytes, start));
    }

    static IEnumerable<(string Name, string File)> Drawings(string folder, string prefix) =>
        Directory.EnumerateFiles(folder, "*.svg").Select(svg => (prefix + Path.GetFileNameWithoutExtension(svg), svg));

    static IEnumerable<(string Name, byte[] Bytes)> Packed(string name, string svg) =>
        Parts(svg).Select(part => (name + part.Name, Pack(part.Drawing, svg)));

    static IEnumerable<(string Name, XElement Drawing)> Parts(string svg)
    {
        var whole = XElement.Load(svg);
        yield return ("", whole);
        if (!whole.Elements().Any(IsMark)) yield break;
        yield return ("/under", Only(static (part, mark) => part.IsBefore(mark)));
        yield return ("/mark", Only(static (part, mark) => part == mark));
        yield return ("/over", Only(static (part, mark) => part.IsAfter(mark)));

        XElement Only(Func<XElement, XElement, bool> belongs)
        {
            var layer = new XElement(whole);
            var mark = layer.Elements().First(IsMark);
            layer.Elements().Where(part => part.Name.LocalName != "defs" && !belongs(part, mark)).Remove();
            return layer;
        }

        static bool IsMark(XElement part) => (string?)part.Attribute("id") == "mark";
    }

    static byte[] Pack(XElement drawing, string file)
    {
        using var reader = new SKSvg();
        var picture = reader.FromSvg(drawing.ToString(SaveOptions.DisableFormatting));
        if (picture == null) throw new InvalidDataException($"{file} is no SVG picture");
        return picture.Serialize().ToArray();
    }
}
