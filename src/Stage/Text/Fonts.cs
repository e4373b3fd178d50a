using System.Collections.Concurrent;
using System.Text;
using HarfBuzzSharp;
using SkiaSharp;

namespace Strivane.Stage;

/// <summary>Roboto in the weights of the look, and the system's fonts for letters that it lacks.</summary>
static class Fonts
{
    static readonly int[] Weights = [400, 500, 700, 800, 900];
    static readonly ConcurrentDictionary<int, Face> Roboto = new();
    static readonly ConcurrentDictionary<(string Family, int Weight), Face> System = new();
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
        return letter.Value < 0x250 ? roboto : Chosen.GetOrAdd((letter.Value, weight), static (key, roboto) =>
        {
            if (roboto.Has(key.Letter)) return roboto;
            var face = Match(Typical(key.Letter), key.Weight);
            return face?.Has(key.Letter) == true ? face : Match(key.Letter, key.Weight) ?? roboto;
        }, roboto);
    }

    /// <summary>
    /// Each of India's scripts is asked for by its "ka": other fonts borrow single letters of it, without their vowel signs.
    /// </summary>
    static int Typical(int letter) => letter is >= 0x900 and < 0xd80 ? letter & ~0x7f | 0x15 : letter;

    static Face? Match(int letter, int weight)
    {
        const int width = (int)SKFontStyleWidth.Normal;
        var found = SKFontManager.Default.MatchCharacter(null, weight, width, SKFontStyleSlant.Upright, null, letter);
        if (found == null) return null;
        return System.GetOrAdd((found.FamilyName, found.FontWeight), static (_, found) => new Face(found), found);
    }

    static unsafe Face Load(int weight)
    {
        var file = (UnmanagedMemoryStream)typeof(Fonts).Assembly.GetManifestResourceStream($"Roboto-{weight}")!;
        var start = (nint)file.PositionPointer;
        var length = (int)file.Length;
        return new Face(SKTypeface.FromData(SKData.Create(start, length)), new Blob(start, length, MemoryMode.ReadOnly));
    }
}
