using System.Buffers.Binary;
using System.Text;
using Strivane.Stage;

namespace Strivane.Pack;

/// <summary>The fonts for Arabic and India's scripts, which a package for Linux takes along: a friend's system may have none.</summary>
static class Letters
{
    /// <summary>Copies them, and names the languages whose font this machine lacks.</summary>
    public static List<string> Take(string folder, Notices notices)
    {
        var lacking = new List<string>();
        var known = Known();
        foreach (var font in NotoFont.All)
        {
            if (font.Files.Any(file => !known.ContainsKey(file)))
            {
                lacking.Add(font.Language);
                continue;
            }
            Directory.CreateDirectory(folder);
            foreach (var file in font.Files) File.Copy(known[file], Path.Combine(folder, file));
            notices.AddFont(font.Family, CopyrightOf(known[font.Files[0]]));
        }
        return lacking;
    }

    static Dictionary<string, string> Known()
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        string[] places = ["/usr/share/fonts", "/usr/local/share/fonts", Path.Combine(home, ".local/share/fonts")];
        var everywhere = new EnumerationOptions { RecurseSubdirectories = true };
        return places.Where(Directory.Exists)
            .SelectMany(place => Directory.EnumerateFiles(place, "NotoSans*.ttf", everywhere))
            .DistinctBy(Path.GetFileName)
            .ToDictionary(static file => Path.GetFileName(file));
    }

    /// <summary>The first of the names that a font file has for people.</summary>
    static string CopyrightOf(string file)
    {
        const int header = 12, entry = 16, names = 6, name = 12, windows = 3;
        var font = File.ReadAllBytes(file);
        int Short(int at) => BinaryPrimitives.ReadUInt16BigEndian(font.AsSpan(at));
        int Long(int at) => BinaryPrimitives.ReadInt32BigEndian(font.AsSpan(at));
        for (var table = header; table < header + entry * Short(4); table += entry)
        {
            if (Encoding.ASCII.GetString(font, table, 4) != "name") continue;
            var start = Long(table + 8);
            var texts = start + Short(start + 4);
            for (var at = start + names; at < start + names + name * Short(start + 2); at += name)
                if (Short(at) == windows && Short(at + 6) == 0)
                    return Encoding.BigEndianUnicode.GetString(font, texts + Short(at + 10), Short(at + 8));
        }
        return "";
    }
}
