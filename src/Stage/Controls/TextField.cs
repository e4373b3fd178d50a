using System.Globalization;
using System.Numerics;
using System.Text;
using SkiaSharp;

namespace Strivane.Stage;

/// <summary>One line of text that the keyboard writes, with a caret, a selection and the clipboard.</summary>
public class TextField : Node
{
    const float CaretWidth = 3, Blink = 0.53f, CaretHeight = 1.18f, DoubleTapTime = 0.4f, DoubleTapReach = 40;
    const int LongestLetter = 16; // in code units: room for any emoji, but not for marks without end

    string text = "";
    int caret, anchor;      // the selection lies between them
    bool takesAll;          // the last press has selected everything
    float shift;            // how far a long text has moved to the left
    double shownAt;
    Touch? last;
    TextBlock? block, hint;
    float[]? carets;        // where the caret stands before each character

    public TextField(string name = "") : base(name) => Touchable = Clips = true;

    /// <summary>Told each change that the player makes.</summary>
    public Signal<string> Changed { get; } = new();

    /// <summary>The Enter key was pressed; the field has lost the focus already.</summary>
    public Signal<string> Submitted { get; } = new();

    /// <summary>The field got the focus, or lost it.</summary>
    public Signal<bool> Focused { get; } = new();

    /// <summary>The most letters that it takes, as <see cref="Letters"/> counts them.</summary>
    public int Limit { get; set; } = int.MaxValue;

    /// <summary>
    /// Asked for each character that comes in, with the text so far and the place: answers the character to write, or '\0' for none.
    /// </summary>
    public Func<string, int, char, char>? Check { get; set; }

    /// <summary>Answers what is written of a text that is pasted; without it, the whole text is.</summary>
    public Func<string, string>? Pasted { get; set; }

    /// <summary>Most players write another text: whoever enters the field finds the old one selected.</summary>
    public bool IsWrittenAnew { get; set; }

    /// <summary>Off: it takes no text.</summary>
    public bool Interactable
    {
        get;
        set
        {
            field = value;
            if (!value && Visible && HasFocus) App.Input.Focus = null;
        }
    } = true;

    public TextStyle Style { get; set { field = value; Renew(); } } = new(34, 700);
    public SKColor Color { get; set { field = value; Redraw(); } } = SKColors.White;
    public SKColor CaretColor { get; set; } = SKColors.White;
    public SKColor SelectionColor { get; set; } = SKColors.White.WithAlpha(80);

    /// <summary>Shown while the field is empty.</summary>
    public string Hint { get; set { field = value; Renew(); } } = "";
    public TextStyle HintStyle { get; set { field = value; Renew(); } } = new(34, 500);
    public SKColor HintColor { get; set { field = value; Redraw(); } } = SKColors.Gray;

    /// <summary>The hint as it is set now, in the player's language.</summary>
    public TextBlock HintBlock =>
        hint ??= new(App.Words?.Invoke(Hint) ?? Hint, HintStyle with { Smallest = HintStyle.Smallest * App.Leeway }, Width, Height);

    /// <summary>What the field holds. Setting it asks no check and tells nobody.</summary>
    public string Text
    {
        get => text;
        set
        {
            value = value.ReplaceLineEndings(" ");
            if (text == value) return;
            text = value;
            caret = anchor = value.Length;
            Renew();
        }
    }

    /// <summary>For secrets: it shows dots, and gives nothing to the clipboard.</summary>
    public bool Masked { get; set { field = value; Renew(); } }

    public bool HasFocus => App.Input.Focus == this;
    public string Selected => text[Start..End];

    string Drawn => Masked ? new('•', text.Length) : text;
    int Start => Math.Min(caret, anchor);
    int End => Math.Max(caret, anchor);

    public void Select(int from, int to)
    {
        anchor = Math.Clamp(from, 0, text.Length);
        Move(Math.Clamp(to, 0, text.Length), extend: true);
    }

    protected internal override Cursor Cursor => Interactable ? Cursor.Text : Cursor.Arrow;

    /// <summary>Begins to write over what stands there.</summary>
    internal void SelectAll()
    {
        App.Input.Focus = this;
        Select(0, text.Length);
    }

    protected internal override void OnPress(Touch touch)
    {
        if (!Interactable) return;
        var enters = !HasFocus;
        App.Input.Focus = this;
        takesAll = IsSecondTap(touch) || (enters && IsWrittenAnew);
        if (takesAll) Select(0, text.Length);
        else Move(IndexAt(touch.Position), extend: false);
        last = touch;
    }

    protected internal override void OnDrag(Touch touch)
    {
        if (!HasFocus) return;
        // A hand that slips in a click keeps the whole text selected.
        if (takesAll && Vector2.Distance(touch.Start, touch.Position) < Touch.Still) return;
        if (takesAll) Move(IndexAt(touch.Start), extend: false);
        takesAll = false;
        Move(IndexAt(touch.Position), extend: true);
    }

    protected internal override void OnFocus(bool focused)
    {
        if (!focused) anchor = caret;
        else if (IsWrittenAnew) Select(0, text.Length);
        Focused.Raise(focused);
        Awake();
    }

    protected internal override void OnText(string typed)
    {
        var changed = text.Remove(Start, End - Start);
        var at = Start;
        foreach (var letter in typed.EnumerateRunes())
        {
            var written = Checked(changed, at, letter);
            var longer = changed.Insert(at, written);
            // Nothing after a letter that doesn't fit: its signs would join the one before it.
            if (Letters.Count(longer) > Limit || longer.Length > (long)Limit * LongestLetter) break;
            changed = longer;
            at += written.Length;
        }
        if (at > Start) Write(changed, at);
    }

    protected internal override void OnKey(Key key, bool shift, bool control)
    {
        switch (key)
        {
            // Without Shift, an arrow leaves a selection at that end.
            case Key.Left when caret != anchor && !shift: Move(Start, extend: false); break;
            case Key.Right when caret != anchor && !shift: Move(End, extend: false); break;
            case Key.Left: Move(Left(control), shift); break;
            case Key.Right: Move(Right(control), shift); break;
            case Key.Home or Key.Up: Move(0, shift); break;
            case Key.End or Key.Down: Move(text.Length, shift); break;
            case Key.Backspace: Cut(Left(control)); break;
            case Key.Delete: Cut(Right(control)); break;
            case Key.A when control: Select(0, text.Length); break;
            case Key.C when control: Copy(); break;
            case Key.X when control: Copy(); Cut(caret); break;
            case Key.V when control:
            case Key.Insert when shift: Paste(App.Input.ReadClipboard()); break;
            case Key.Enter:
                App.Input.Focus = null;
                Submitted.Raise(text);
                break;
        }
    }

    protected override void OnFrame(float time)
    {
        if (HasFocus && CaretShown(App.Time) != CaretShown(App.Time - time)) Redraw();
    }

    protected override void OnResize() => Renew();

    protected override void Draw(Painter painter)
    {
        if (text.Length == 0) painter.Text(HintBlock, 0, 0, HintColor);
        var top = (Height - Style.Size * CaretHeight) / 2;
        if (caret != anchor)
            painter.Box(new SKRect(XOf(Start) - shift, top, XOf(End) - shift, Height - top).Standardized, 4, SelectionColor);
        block ??= new(Drawn, Style with { Align = Align.Left }, height: Height);
        painter.Text(block, -shift, 0, Color);
        if (!HasFocus || !CaretShown(App.Time)) return;
        var x = XOf(caret) - shift;
        // In the middle of an empty field it would cut through the hint.
        if (text.Length == 0 && Style.Align == Align.Center && Hint.Length > 0) x -= HintBlock.Width / 2 + 3 * CaretWidth;
        painter.Box(new(x, top, x + CaretWidth, Height - top), CaretWidth / 2, CaretColor);
    }

    bool IsSecondTap(Touch touch) => last is { } tap
        && touch.Began < tap.Began + DoubleTapTime
        && Vector2.Distance(touch.Start, tap.Start) < DoubleTapReach;

    int Left(bool word) => word ? WordStart(caret) : Before(caret);
    int Right(bool word) => word ? WordEnd(caret) : After(caret);

    string Checked(string so, int at, Rune letter)
    {
        if (Rune.IsControl(letter) || letter.Value is '\u2028' or '\u2029') return "";
        var written = letter.ToString();
        if (Check == null) return written;
        var first = Check(so, at, written[0]);
        if (first == '\0') return "";
        return written.Length > 1 ? written : first.ToString();
    }

    void Cut(int to)
    {
        if (caret != anchor) Write(text.Remove(Start, End - Start), Start);
        else if (to != caret) Write(text.Remove(Math.Min(to, caret), Math.Abs(to - caret)), Math.Min(to, caret));
    }

    void Copy()
    {
        if (caret != anchor && !Masked) App.Input.WriteClipboard(Selected);
    }

    void Paste(string copied) => OnText(Pasted?.Invoke(copied) ?? copied);

    void Write(string changed, int at)
    {
        var before = text;
        text = changed;
        caret = anchor = at;
        Renew();
        if (text != before) Changed.Raise(text);
    }

    void Move(int to, bool extend)
    {
        caret = to;
        if (!extend) anchor = to;
        Awake();
    }

    void Renew()
    {
        block = hint = null;
        carets = null;
        Awake();
    }

    // The caret has moved: it stands in sight and begins to blink anew.
    void Awake()
    {
        if (Visible) shownAt = App.Time;
        var x = XOf(caret);
        var room = Width - CaretWidth;
        var beyond = carets!.Max() - room;
        shift = room <= 0 ? 0
            : beyond < 0 && Style.Align == Align.Center ? beyond / 2
            : Math.Clamp(shift, Math.Max(0, x - room), Math.Max(0, Math.Min(x, beyond)));
        Redraw();
    }

    bool CaretShown(double time) => (int)((time - shownAt) / Blink) % 2 == 0;

    float XOf(int index) => (carets ??= TextBlock.Carets(Drawn, Style))[index];

    int IndexAt(Vector2 canvas)
    {
        var x = ToLocal(canvas).X + Place.Pivot.X * Width + shift;
        var nearest = 0;
        for (var index = 0; index < text.Length;)
        {
            index = After(index);
            if (MathF.Abs(XOf(index) - x) < MathF.Abs(XOf(nearest) - x)) nearest = index;
        }
        return nearest;
    }

    int After(int index) => index >= text.Length ? text.Length : index + StringInfo.GetNextTextElementLength(text, index);

    int Before(int index)
    {
        var at = 0;
        while (After(at) < index) at = After(at);
        return at;
    }

    int WordStart(int index)
    {
        while (index > 0 && char.IsWhiteSpace(text[index - 1])) index--;
        while (index > 0 && !char.IsWhiteSpace(text[index - 1])) index--;
        return index;
    }

    int WordEnd(int index)
    {
        while (index < text.Length && char.IsWhiteSpace(text[index])) index++;
        while (index < text.Length && !char.IsWhiteSpace(text[index])) index++;
        return index;
    }
}
