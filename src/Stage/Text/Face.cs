using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;
using Buffer = HarfBuzzSharp.Buffer;

namespace Strivane.Stage;

/// <summary>One typeface, ready for shaping and drawing.</summary>
sealed class Face
{
    const int Unit = 1 << 14;
    readonly Font shaper;

    public SKTypeface Typeface { get; }

    public Face(SKTypeface typeface, Blob? data = null)
    {
        Typeface = typeface;
        var index = 0;
        data ??= typeface.OpenStream(out index).ToHarfBuzzBlob();
        var face = new HarfBuzzSharp.Face(data, index);
        shaper = new Font(face);
        shaper.SetScale(Unit, Unit);
    }

    public bool Has(int letter) => shaper.TryGetNominalGlyph((uint)letter, out _);

    /// <summary>The glyphs of a part of a text, left to right as they are seen, measured for size 1.</summary>
    public Glyph[] Shape(string text, int start, int length, bool rightToLeft, Script script)
    {
        using var buffer = new Buffer();
        buffer.AddUtf16(text, start, length);
        buffer.Direction = rightToLeft ? Direction.RightToLeft : Direction.LeftToRight;
        buffer.Script = script;
        shaper.Shape(buffer);
        var infos = buffer.GetGlyphInfoSpan();
        var places = buffer.GetGlyphPositionSpan();
        var glyphs = new Glyph[infos.Length];
        for (var i = 0; i < glyphs.Length; i++)
            glyphs[i] = new((ushort)infos[i].Codepoint, (int)infos[i].Cluster, (float)places[i].XAdvance / Unit,
                (float)places[i].XOffset / Unit, -(float)places[i].YOffset / Unit);
        return glyphs;
    }

    public SKFont At(float size) => new(Typeface, size) { Subpixel = true, Hinting = SKFontHinting.None, Edging = SKFontEdging.Antialias };
}

/// <summary>A shaped letter: its number in the face, the character that it stands for, its width and shift.</summary>
readonly record struct Glyph(ushort Id, int Char, float Advance, float X, float Y);
