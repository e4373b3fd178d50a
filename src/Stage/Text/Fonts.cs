using System.Collections.Concurrent;
using System.Text;
using HarfBuzzSharp;
using SkiaSharp;

namespace Strivane.Stage;

/// <summary>Roboto in the weights of the look; for letters that it lacks, the fonts that come along, and then the system's.</summary>
static class Fonts
{
    /// <summary>From here on, a text is set in the bold one where there are only two.</summary>
    const int Bold = 600;

    const int Width = (int)SKFontStyleWidth.Normal;

    /// <summary>Roboto has all letters before this one.</summary>
    const int Foreign = 0x250;

    static readonly int[] Weights = [400, 500, 700, 800, 900];
    static readonly ConcurrentDictionary<int, Face> Roboto = new();
    static readonly ConcurrentDictionary<(string Family, int Weight), Face> System = new();
    static readonly ConcurrentDictionary<string, Face> Brought = new();
    static readonly ConcurrentDictionary<(int Letter, int Weight), Face> Chosen = new();

    /// <summary>In the nearest weight that there is. It is asked for each letter of each text.</summary>
    public static Face Get(int weight)
    {
        var nearest = Weights[0];
        foreach (var other in Weights)
            if (Math.Abs(other - weight) < Math.Abs(nearest - weight)) nearest = other;
        return Roboto.GetOrAdd(nearest, Load);
    }

    /// <summary>The face that has this letter; Roboto, which then draws a box, when no font has it.</summary>
    public static Face For(Rune letter, int weight)
    {
        var roboto = Get(weight);
        return letter.Value < Foreign ? roboto : Chosen.GetOrAdd((letter.Value, weight), static (key, roboto) =>
        {
            if (roboto.Has(key.Letter)) return roboto;
            if (Noto(key.Letter, key.Weight) is { } noto && noto.Has(key.Letter)) return noto;
            var face = Match(Typical(key.Letter), key.Weight);
            return face?.Has(key.Letter) == true ? face : Match(key.Letter, key.Weight) ?? roboto;
        }, roboto);
    }

    /// <summary>False when one of a text's letters would be a box.</summary>
    public static bool HaveAll(string text) =>
        text.All(static letter => letter < Foreign) || new TextBlock(text, new(30)).HasAllLetters;

    /// <summary>
    /// Each of India's scripts is asked for by its "ka": other fonts borrow single letters of it, without their vowel signs.
    /// </summary>
    static int Typical(int letter) => letter is >= 0x900 and < 0xd80 ? letter & ~0x7f | 0x15 : letter;

    /// <summary>Null for another script, and where neither this folder nor the system has its font.</summary>
    static Face? Noto(int letter, int weight)
    {
        var font = NotoFont.All.FirstOrDefault(font => letter >= font.Start && letter < font.End);
        if (font == null) return null;
        var file = Path.Combine(AppContext.BaseDirectory, NotoFont.Folder, font.Files[weight < Bold ? 0 : 1]);
        if (File.Exists(file)) return Brought.GetOrAdd(file, static file => new Face(SKTypeface.FromFile(file)));
        return Known(SKFontManager.Default.MatchFamily(font.Family, new(weight, Width, SKFontStyleSlant.Upright)));
    }

    static Face? Match(int letter, int weight) =>
        Known(SKFontManager.Default.MatchCharacter(null, weight, Width, SKFontStyleSlant.Upright, null, letter));

    static Face? Known(SKTypeface? found) =>
        found == null ? null : System.GetOrAdd((found.FamilyName, found.FontWeight), static (_, found) => new Face(found), found);

    static unsafe Face Load(int weight)
    {
        var file = (UnmanagedMemoryStream)typeof(Fonts).Assembly.GetManifestResourceStream($"Roboto-{weight}")!;
        var start = (nint)file.PositionPointer;
        var length = (int)file.Length;
        return new Face(SKTypeface.FromData(SKData.Create(start, length)), new Blob(start, length, MemoryMode.ReadOnly));
    }
}
