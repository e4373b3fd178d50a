using System.Text;
using Material.Icons;

namespace Strivane.Stage;

/// <summary>
/// The outlines of the Material icons in a file that the build makes. Their library loads all seven thousand for the first one that
/// is asked for; here each is read alone.
/// </summary>
public static class IconPack
{
    /// <summary>The file begins with the place of each outline, by the number of its kind; each ends where the next begins.</summary>
    public static void Write(string file)
    {
        var count = Enum.GetValues<MaterialIconKind>().Max(static kind => (int)kind) + 1;
        var outlines = Enumerable.Range(0, count)
            .Select(static kind => Encoding.ASCII.GetBytes(MaterialIconDataProvider.GetData((MaterialIconKind)kind)))
            .ToArray();
        using var writer = new BinaryWriter(File.Create(file));
        var place = sizeof(int) * (count + 1);
        writer.Write(place);
        foreach (var outline in outlines) writer.Write(place += outline.Length);
        foreach (var outline in outlines) writer.Write(outline);
    }

    /// <summary>In the words of an SVG path.</summary>
    internal static string Outline(MaterialIconKind icon)
    {
        var pack = Path.Combine(AppContext.BaseDirectory, "assets", "icons.pack");
        using var file = File.OpenHandle(pack, share: FileShare.ReadWrite | FileShare.Delete);
        var places = Read(sizeof(int) * (int)icon, 2 * sizeof(int));
        var start = BitConverter.ToInt32(places, 0);
        var end = BitConverter.ToInt32(places, sizeof(int));
        return Encoding.ASCII.GetString(Read(start, end - start));

        byte[] Read(int place, int length)
        {
            var bytes = new byte[length];
            RandomAccess.Read(file, bytes, place);
            return bytes;
        }
    }
}
