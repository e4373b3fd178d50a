/*
 * Turns a text into coloured glyph blobs that can be drawn again without new layout. Shape evens
 * out line breaks and reads marks, then Shaped cuts the text into paragraphs and into runs of one
 * face, script and direction, measured for size 1 so that a new scale needs no new shaping. Fit
 * breaks the lines at smaller and smaller scales until they suit the box, or cuts them with an
 * ellipsis. The constructor then places the lines, and Shaped.Write hands their glyphs in visual
 * order to a Writer, whose Finish must come last.
 */
using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;
using HarfBuzzSharp;
using SkiaSharp;

namespace Strivane.Stage;

/// <summary>A text, shaped and set into a box: wrapped, shrunk and cut to it. Never changes; cheap to draw.</summary>
public sealed class TextBlock
{
    /// <summary>Letters of one face that run one way.</summary>
    sealed record Run(int Start, int End, byte Level, Face Face, Glyph[] Glyphs);

    /// <summary>text[Start..End], seen as one line; Cut when an ellipsis follows.</summary>
    sealed record Line(int Start, int End, bool Cut);

    /// <summary>
    /// Without a Color the letters take that of the paint given to Draw.
    /// </summary>
    sealed record Part(SKTextBlob Letters, SKColor? Color);

    readonly List<Part> parts = [];

    /// <summary>What the letters cover, smaller or equal to the box unless it is smaller than one letter.</summary>
    public float Width { get; }
    public float Height { get; }
    public int Lines { get; }
    /// <summary>1, or less for a text that was shrunk.</summary>
    public float Scale { get; }
    /// <summary>False when letters had to be left out or a word to be broken.</summary>
    public bool Fits { get; }
    /// <summary>False when no font of this machine has one of its letters, which then shows as an empty box.</summary>
    public bool HasAllLetters { get; }

    public TextBlock(string text, TextStyle style, float width = float.PositiveInfinity, float height = float.PositiveInfinity)
    {
        var shaped = Shape(text, style);
        (Scale, var lines, Fits) = shaped.Fit(style, width, height);
        var size = style.Size * Scale;
        var step = size * style.LineHeight;
        Lines = lines.Count;
        HasAllLetters = shaped.HasAllLetters;
        Width = shaped.Widest(lines) * size;
        // The last line counts one size, not a full step: three lines of size 20 at 1.38 make 2 *
        // 27.6 + 20 = 75.2.
        Height = lines.Count == 0 ? 0 : (lines.Count - 1) * step + size;

        var boxWidth = float.IsFinite(width) ? width : Width;
        // The enum's 0, 1 or 2, halved, puts none, half or all of the spare height above the text.
        var top = float.IsFinite(height) ? (height - Height) * (int)style.Vertical / 2 : 0;
        var writer = new Writer(parts, size);
        for (var i = 0; i < lines.Count; i++)
        {
            // The lines of a paragraph begin on the side from which it is read.
            var length = shaped.WidthOf(lines[i]) * size;
            // Left text that is read from the right ends at the block's own Width, not at the far
            // side of the box. Otherwise Align's 0, 1 or 2, halved, is the share of the spare
            // width before the line.
            var x = style.Align == Align.Left && shaped.RunsLeft(lines[i]) ? Width - length : (boxWidth - length) * (int)style.Align / 2;
            shaped.Write(lines[i], writer, x, top + i * step + size * 0.855f);
        }
        writer.Finish();
    }

    /// <summary>How wide a text would be in a box without bounds; much cheaper than setting it.</summary>
    public static float NaturalWidth(string text, TextStyle style)
    {
        var shaped = Shape(text, style);
        return shaped.Widest(shaped.Fit(style, float.PositiveInfinity, float.PositiveInfinity).Lines) * style.Size;
    }

    /// <summary>Where a caret stands before each character of a text in one line, and after the last.</summary>
    public static float[] Carets(string text, TextStyle style) =>
        new Shaped(text, [new(0, null, false)], style.Weight, style.Spacing / style.Size).Carets(style.Size);

    /// <summary>Draws the text with the upper left corner of its box at x, y. The paint's colour holds where the text names none.</summary>
    public void Draw(SKCanvas canvas, float x, float y, SKPaint paint)
    {
        var color = paint.Color;
        foreach (var part in parts)
        {
            // The paint's alpha fades the text's own colours too: 128 with 128 gives 64. The paint
            // is the caller's, so its colour is put back after each part.
            if (part.Color is { } own) paint.Color = own.WithAlpha((byte)(own.Alpha * color.Alpha / 255));
            canvas.DrawText(part.Letters, x, y, paint);
            paint.Color = color;
        }
    }

    static Shaped Shape(string text, TextStyle style)
    {
        // Shaped starts a paragraph only at \n, so other line endings must become one first.
        text = text.ReplaceLineEndings("\n").Replace('\t', ' ');
        var (plain, spans) = style.Marks ? Marks.Read(text) : (text, [new(0, null, false)]);
        // Spacing comes in units but is kept per size, so it shrinks along with the letters.
        return new(plain, spans, style.Weight, style.Spacing / style.Size);
    }

    /// <summary>The letters of a text with their measures for size 1, to be broken into lines.</summary>
    sealed class Shaped
    {
        readonly string text;
        readonly List<Marks.Span> spans;
        readonly int weight;
        readonly float spacing;
        readonly List<Run> runs = [];
        readonly List<(int Start, int End, byte Level)> paragraphs = [];
        /// <summary>
        /// It has one entry more than the text, so before[b] - before[a] is the width of text[a..b]
        /// for any a &lt;= b.
        /// </summary>
        readonly float[] before; // the width of everything before a character
        Glyph? ellipsis;

        public Shaped(string text, List<Marks.Span> spans, int weight, float spacing)
        {
            this.text = text;
            this.spans = spans;
            this.weight = weight;
            this.spacing = spacing;
            before = new float[text.Length + 1];
            // The <= gives an empty text, or one that ends in a line break, its last empty
            // paragraph: "a\n" makes (0, 1) and (2, 2).
            for (int start = 0, end; start <= text.Length; start = end + 1)
            {
                end = text.IndexOf('\n', start);
                if (end < 0) end = text.Length;
                var levels = Bidi.Levels(text, start, end, out var main);
                paragraphs.Add((start, end, main));
                Shape(start, end, levels);
            }
            // Advances are first put behind the character their glyph belongs to, then summed: 0.5
            // and 0.6 become 0, 0.5, 1.1. Further characters of a shared glyph add nothing.
            foreach (var run in runs)
                foreach (var glyph in run.Glyphs)
                    before[glyph.Char + 1] += glyph.Advance;
            for (var i = 0; i < text.Length; i++)
                before[i + 1] += before[i];
        }

        Glyph Ellipsis => ellipsis ??= Fonts.Get(weight).Shape("…", 0, 1, false, Script.Common)[0];

        /// <summary>
        /// Glyph 0 is what a font shows for a letter it lacks.
        /// </summary>
        public bool HasAllLetters => runs.TrueForAll(static run => Array.TrueForAll(run.Glyphs, static glyph => glyph.Id != 0));

        void Shape(int start, int end, byte[]? levels)
        {
            var from = start;
            (Face? Face, Script Script, byte Level) now = default;
            for (int i = start, length; i < end; i += length)
            {
                // Going by text elements keeps a letter and its combining marks in one run and one
                // face.
                length = StringInfo.GetNextTextElementLength(text.AsSpan(i, end - i));
                Rune.DecodeFromUtf16(text.AsSpan(i, length), out var letter, out _);
                var script = UnicodeFunctions.Default.GetScript((uint)letter.Value);
                // Digits, signs and marks belong to no script of their own and take that of the
                // letters before them, so they don't cut a run.
                if (script == Script.Common || script == Script.Inherited)
                    script = now.Face is null ? Script.Common : now.Script;
                // Bold is at least 700 and at least 200 above the rest: 500 becomes 700, 600
                // becomes 800.
                var letterWeight = SpanAt(i).Bold ? Math.Max(700, weight + 200) : weight;
                // Spaces and format characters stay with the face before them, as a change would
                // end the run for nothing visible.
                var face = now.Face is not null && IsUnseen(letter) ? now.Face : Fonts.For(letter, letterWeight);
                var next = (face, script, levels?[i - start] ?? 0);
                if (now.Face is not null && next != now)
                {
                    // Only the script may differ here. In "(a" the bracket is Common and the run
                    // goes on as Latin; another face or level still cuts it.
                    if (now.Script == Script.Common && (next.face, next.Item3) == (now.Face, now.Level))
                    {
                        now = next; // leading signs join the first real letters
                        continue;
                    }
                    Add(from, i, now!);
                    from = i;
                }
                now = next;
            }
            if (now.Face is not null) Add(from, end, now!);
        }

        void Add(int start, int end, (Face Face, Script Script, byte Level) kind)
        {
            var glyphs = kind.Face.Shape(text, start, end - start, kind.Level % 2 == 1, kind.Script);
            // Glyphs without an advance, such as marks set over a letter, get no spacing, or the
            // mark would push the next letter away twice.
            if (spacing != 0 && StandsApart(kind.Script))
                for (var i = 0; i < glyphs.Length; i++)
                    if (glyphs[i].Advance > 0)
                        glyphs[i] = glyphs[i] with { Advance = glyphs[i].Advance + spacing };
            runs.Add(new(start, end, kind.Level, kind.Face, glyphs));
        }

        static bool IsUnseen(Rune letter) => Rune.IsWhiteSpace(letter) || Rune.GetUnicodeCategory(letter) == UnicodeCategory.Format;

        // Spacing would tear the letters of Arabic and of India's scripts from each other.
        static bool StandsApart(Script script) =>
            script == Script.Latin || script == Script.Common || script == Script.Cyrillic || script == Script.Greek;

        public bool RunsLeft(Line line) => paragraphs.Last(p => p.Start <= line.Start).Level == 1;

        /// <summary>
        /// Finds the last span that starts at or before the letter. The spans must be in order and
        /// the first must start at 0, or the search runs off the list.
        /// </summary>
        Marks.Span SpanAt(int letter)
        {
            var i = spans.Count - 1;
            while (spans[i].Start > letter)
                i--;
            return spans[i];
        }

        public float WidthOf(Line line)
        {
            // Each spaced letter carries its spacing behind it, so the one after the line's last
            // letter is taken off again.
            var letters = before[line.End] - before[line.Start] - (line.End > line.Start ? spacing : 0);
            return Math.Max(0, letters) + (line.Cut ? Ellipsis.Advance : 0);
        }

        public float Widest(List<Line> lines) => lines.Count == 0 ? 0 : lines.Max(WidthOf);

        /// <summary>The largest scale at which the text fits its box, and its lines there.</summary>
        public (float Scale, List<Line> Lines, bool Fits) Fit(TextStyle style, float width, float height)
        {
            List<Line> lines = [];
            // An empty text has no lines at all, hence no height, though Break would give it one.
            if (text.Length == 0) return (1, lines, true);
            for (var scale = 1f; ; scale = Math.Max(style.Smallest, scale - 0.02f))
            {
                var size = style.Size * scale;
                // The box's width in measures for size 1. The small extra keeps rounding from
                // breaking a text whose box is just as wide as itself.
                var room = width / size + 0.001f;
                var whole = Break(lines, style.Wrap ? room : float.PositiveInfinity);
                // The first line needs one size, each further one LineHeight. Height 100 at size
                // 20 and 1.38 gives 4 / 1.38 + 1.001 = 3.9, so 3 lines.
                var most = Math.Max(1, (int)((height / size - 1) / style.LineHeight + 1.001f));
                var widest = Widest(lines);
                // As at least one line is granted, a single line must still be checked against the
                // height.
                if (whole && lines.Count <= most && widest <= room && (lines.Count > 1 || size <= height * 1.001f))
                    return (scale, lines, true);
                // From here on the text is at its smallest and has to lose letters.
                if (scale > style.Smallest) continue;
                if (lines.Count > most)
                {
                    lines.RemoveRange(most, lines.Count - most);
                    lines[^1] = Cut(lines[^1] with { Cut = true }, room);
                }
                // Lines stay too wide when wrapping is off, or when a single letter exceeds the
                // box.
                for (var i = 0; i < lines.Count; i++)
                    if (WidthOf(lines[i]) > room) lines[i] = Cut(lines[i] with { Cut = true }, room);
                return (scale, lines, false);
            }
        }

        /// <summary>
        /// Breaks the text into lines no wider than this, inside a word only when the word alone is wider;
        /// tells whether all words stayed whole.
        /// </summary>
        bool Break(List<Line> lines, float width)
        {
            lines.Clear();
            var whole = true;
            foreach (var (from, end, _) in paragraphs)
            {
                var start = from;
                do
                {
                    int stop = start, next = start; // the line ends at stop, the following one starts at next
                    for (var i = start + 1; i <= end; i++)
                        if (i == end || MayBreak(i))
                        {
                            // Spaces at the end of a wrapped line hang over and don't count;
                            // without a limit they are kept and measured.
                            var trimmed = float.IsFinite(width) ? Trim(start, i) : i;
                            if (before[trimmed] - before[start] > width) break;
                            stop = trimmed;
                            // No later break can fit once a letter stands beyond the width. A
                            // space may, since it could still be trimmed.
                            next = i;
                        }
                        else if (before[i] - before[start] > width && text[i - 1] != ' ') break;
                    // No break fits, so the word is split where the width ends. It takes one
                    // letter at least, or the loop would never move on.
                    if (next == start && start < end)
                    {
                        whole = false;
                        next = start + NextLetter(start, end);
                        while (next < end && before[next + NextLetter(next, end)] - before[start] <= width)
                            next += NextLetter(next, end);
                        stop = next;
                    }
                    lines.Add(new(start, stop, false));
                    // An empty paragraph has already got its empty line by now, since the
                    // condition comes last.
                    start = next;
                }
                while (start < end);
            }
            return whole;
        }

        int NextLetter(int at, int end) => StringInfo.GetNextTextElementLength(text.AsSpan(at, end - at));

        int Trim(int start, int end)
        {
            while (end > start && text[end - 1] == ' ')
                end--;
            return end;
        }

        /// <summary>
        /// Tells whether a line may end before text[at]; needs a character on both sides. After
        /// several spaces only the last allows it, so that the next line doesn't begin with a
        /// space.
        /// </summary>
        bool MayBreak(int at)
        {
            var last = text[at - 1];
            var next = text[at];
            if (last is ' ' or '\u200b' && next != ' ') return true;
            // A hyphen breaks only between letters: "well-known" may part, "3-4" and "-x" not.
            if (last == '-' && char.IsLetter(next) && at > 1 && char.IsLetter(text[at - 2])) return true;
            // No space is needed here, but a closing bracket stays with the ideograph before it.
            if (IsIdeograph(last) && !char.IsPunctuation(next) && next != ' ') return true;
            return IsIdeograph(next) && char.IsLetterOrDigit(last);
        }

        /// <summary>
        /// Kana, Han and Hangul syllables, and three signs after which a line may break as well.
        /// </summary>
        static bool IsIdeograph(char letter) => letter
            is >= '\u3040' and <= '\u30ff' or >= '\u3400' and <= '\u9fff' or >= '\uac00' and <= '\ud7a3'
            or '。' or '、' or '，';

        /// <summary>
        /// Keeps as many whole letters as fit. The line must come with Cut set, so that WidthOf
        /// counts the ellipsis; with little room nothing but the ellipsis remains.
        /// </summary>
        Line Cut(Line line, float width)
        {
            var end = line.Start;
            for (var next = end; next < line.End; end = next)
            {
                next += NextLetter(next, line.End);
                if (WidthOf(line with { End = next }) > width) break;
            }
            return line with { End = Trim(line.Start, end) };
        }

        /// <summary>Writes a line's letters in the order in which they are seen.</summary>
        public void Write(Line line, Writer writer, float x, float baseline)
        {
            // In a line read from the right the ellipsis stands at the left end, so it is written
            // first and moves the rest along.
            if (line.Cut && RunsLeft(line))
                x = writer.Write(Fonts.Get(weight), SpanAt(line.Start).Color, Ellipsis, x, baseline);
            // A run may reach over several lines, so its glyphs are picked by their character.
            foreach (var run in Seen(line))
                foreach (var glyph in run.Glyphs)
                    if (glyph.Char >= line.Start && glyph.Char < line.End)
                        x = writer.Write(run.Face, SpanAt(glyph.Char).Color, glyph, x, baseline);
            // Takes the colour of the last letter kept. Max guards a line that has none, where End
            // - 1 would lie before its start.
            if (line.Cut && !RunsLeft(line))
                writer.Write(Fonts.Get(weight), SpanAt(Math.Max(line.Start, line.End - 1)).Color, Ellipsis, x, baseline);
        }

        public float[] Carets(float size)
        {
            var carets = new float[text.Length + 1];
            // NaN marks characters at which no glyph begins. The last caret stays 0, which is
            // right for an empty text.
            carets.AsSpan(..^1).Fill(float.NaN);
            var x = 0f;
            var last = -1;
            foreach (var run in Seen(new(0, text.Length, false)))
                foreach (var glyph in run.Glyphs)
                {
                    var left = x;
                    var right = x += glyph.Advance * size;
                    var back = run.Level % 2 == 1;
                    // Before a letter means left of it, or right of it in a run that goes left.
                    // Where a character has several glyphs, the outermost edge on that side wins.
                    if (back || float.IsNaN(carets[glyph.Char])) carets[glyph.Char] = back ? right : left;
                    // The caret after the text belongs to the last character in reading order,
                    // wherever it is seen.
                    if (glyph.Char > last || (glyph.Char == last && !back))
                    {
                        last = glyph.Char;
                        carets[^1] = back ? left : right;
                    }
                }
            // A ligature of three letters that is 9 wide gets carets at 0, 3, 6 and 9.
            for (int i = 1, start = 0; i < carets.Length; i++)
                if (!float.IsNaN(carets[i]))
                {
                    for (var inside = start + 1; inside < i; inside++) // letters that share a glyph share its width
                        carets[inside] = float.Lerp(carets[start], carets[i], (inside - start) / (float)(i - start));
                    start = i;
                }
            return carets;
        }

        /// <summary>A line's runs from left to right.</summary>
        Run[] Seen(Line line)
        {
            var shown = runs.Where(r => r.Start < line.End && r.End > line.Start).ToArray();
            // From the highest level down, each stretch of runs at that level or above is turned
            // round. A, B, C, D at levels 0, 1, 2, 1 become A, D, C, B.
            for (var level = shown.Select(r => r.Level).DefaultIfEmpty().Max(); level > 0; level--)
                for (var i = 0; i < shown.Length; i++)
                {
                    var end = i;
                    while (end < shown.Length && shown[end].Level >= level)
                        end++;
                    shown.AsSpan(i, end - i).Reverse();
                    i = end;
                }
            return shown;
        }
    }

    /// <summary>Gathers placed letters into as few parts as their colours allow.</summary>
    sealed class Writer(List<Part> parts, float size)
    {
        readonly SKTextBlobBuilder builder = new();
        readonly List<ushort> glyphs = [];
        readonly List<SKPoint> places = [];
        Face? face;
        SKColor? color;

        /// <summary>
        /// Returns where the next glyph starts. A new face ends the run, a new colour the part too;
        /// both must end before the fields change, as they use the old face and colour.
        /// </summary>
        public float Write(Face face, SKColor? color, Glyph glyph, float x, float baseline)
        {
            if (face != this.face || color != this.color)
            {
                EndRun();
                if (color != this.color) EndPart();
                this.face = face;
                this.color = color;
            }
            glyphs.Add(glyph.Id);
            places.Add(new(x + glyph.X * size, baseline + glyph.Y * size));
            return x + glyph.Advance * size;
        }

        void EndRun()
        {
            if (glyphs.Count == 0) return;
            using var font = face!.At(size);
            builder.AddPositionedRun(CollectionsMarshal.AsSpan(glyphs), font, CollectionsMarshal.AsSpan(places));
            glyphs.Clear();
            places.Clear();
        }

        void EndPart()
        {
            // Build gives null when nothing was gathered, as at the very first letter, and leaves
            // the builder empty for the next part.
            if (builder.Build() is { } letters) parts.Add(new(letters, color));
        }

        /// <summary>
        /// The last run and part are still open, and their letters would be missing without this.
        /// Nothing can be written afterwards.
        /// </summary>
        public void Finish()
        {
            EndRun();
            EndPart();
            builder.Dispose();
        }
    }
}
