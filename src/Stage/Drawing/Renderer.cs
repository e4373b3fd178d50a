using System.Collections.Concurrent;
using System.Numerics;
using SkiaSharp;

namespace Strivane.Stage;

/// <summary>Keeps a picture of an App's canvas in memory and repaints what has changed in it.</summary>
public sealed class Renderer : IDisposable
{
    /// <summary>A node as it was drawn, or is to be.</summary>
    struct Item
    {
        public Node Node;
        public int Look;
        public Matrix3x2 Matrix;
        public SKSize Size;
        public float Alpha;
        public SKRect Clip;
        public SKRectI Bounds;
        public bool Met, Moving, Gliding, Still, Blurred;

        public readonly bool Stands(in Item former) => Matrix == former.Matrix && Size == former.Size;

        // What a node may cover can follow something else, as an aim does its striker.
        public readonly bool IsSeen(in Item former) => Alpha == former.Alpha && Clip == former.Clip && Bounds == former.Bounds;
    }

    /// <summary>Nodes that are drawn together and then faded at the edges of a window.</summary>
    readonly record struct Masked(int First, int End, SKRect Window, EdgeFade Fade);

    readonly App app;
    readonly Region changed = new();
    readonly SKPictureRecorder recorder = new();
    readonly List<MissingBitmap> missing = [];
    readonly Stack<Masked> openMasks = [];
    readonly Painter painter;
    List<Masked> masks = [], formerMasks = [];
    Item[] items = new Item[256], former = new Item[256];
    int count, formerCount;
    int seen = -1;
    long usesBefore; // of bitmaps, when the last painting began
    bool blurred, whole = true;
    Screen screen;

    /// <param name="lent">A window's own pixels, which saves copying the picture there.</param>
    public Renderer(App app, int width, int height, (nint Pixels, int RowBytes) lent = default)
    {
        Skia.Prepare();
        this.app = app;
        painter = new(missing);
        screen = new(width, height, lent);
    }

    public int Width => screen.Width;
    public int Height => screen.Height;

    /// <summary>How many states of the canvas lie below the clip: each open mask adds its layer.</summary>
    int Ground => 1 + openMasks.Count;

    /// <summary>The picture: 4 bytes for each pixel, blue first.</summary>
    public nint Pixels => screen.Pixels;
    public int RowBytes => screen.RowBytes;

    public void Resize(int width, int height, (nint Pixels, int RowBytes) lent = default)
    {
        if (width == Width && height == Height && (lent.Pixels == 0 || lent.Pixels == Pixels)) return;
        if (width != Width || height != Height) BitmapShelf.Thin();
        screen.Dispose();
        screen = new(width, height, lent);
        Redraw();
    }

    /// <summary>Has everything painted anew by the next <see cref="Draw"/>.</summary>
    public void Redraw()
    {
        whole = true;
        seen = -1;
    }

    /// <summary>Brings the picture up to date, and tells which parts of it have changed.</summary>
    public IReadOnlyList<SKRectI> Draw()
    {
        changed.Clear();
        if (seen == app.Changes && !blurred) return changed.Parts;
        seen = app.Changes;
        app.Do(static renderer => renderer.Update(), this);
        return changed.Parts;
    }

    /// <summary>For the one that paints a window, between frames: pictures keep no more bitmaps than suit its size.</summary>
    public void Tidy() => BitmapShelf.Fit(4L * Width * Height, usesBefore);

    public void Save(string png)
    {
        using var file = File.Create(png);
        screen.Save(file);
    }

    /// <summary>Saves what the window shows now.</summary>
    public static void Photograph(App app, string png)
    {
        using var renderer = new Renderer(app, (int)app.Width, (int)app.WindowHeight);
        renderer.Draw();
        renderer.Save(png);
    }

    public void Dispose()
    {
        screen.Dispose();
        recorder.Dispose();
    }

    internal SKRect Bounds(SKRect rect, in Matrix3x2 matrix)
    {
        var middle = Vector2.Transform(new(rect.MidX, rect.MidY), matrix);
        var x = rect.Width / 2;
        var y = rect.Height / 2;
        var reach = new Vector2(Math.Abs(matrix.M11) * x + Math.Abs(matrix.M21) * y, Math.Abs(matrix.M12) * x + Math.Abs(matrix.M22) * y);
        return new(middle.X - reach.X, middle.Y - reach.Y, middle.X + reach.X, middle.Y + reach.Y);
    }

    internal void List(Node node, in Matrix3x2 matrix, SKSize size, SKRect reach, float alpha, SKRect clip)
    {
        var bounds = Bounds(reach, matrix);
        if (!bounds.IntersectsWith(clip)) return;
        bounds.Intersect(clip);
        if (count == items.Length) Array.Resize(ref items, 2 * count);
        items[count++] = new()
        {
            Node = node,
            Look = node.Look,
            Matrix = matrix,
            Size = size,
            Alpha = alpha,
            Clip = clip,
            Bounds = new(
                (int)MathF.Floor(bounds.Left - 1), (int)MathF.Floor(bounds.Top - 1),
                (int)MathF.Ceiling(bounds.Right + 1), (int)MathF.Ceiling(bounds.Bottom + 1)),
        };
    }

    internal int Listed => count;

    /// <summary>
    /// Fades the nodes listed since then. Masks are kept in the order in which they open: one stands before those inside it.
    /// </summary>
    internal void Mask(int first, SKRect window, EdgeFade fade, float scale)
    {
        if (first == count) return;
        var at = masks.Count;
        while (at > 0 && masks[at - 1].First >= first) at--;
        masks.Insert(at, new(first, count, window, new(fade.Left * scale, fade.Top * scale, fade.Right * scale, fade.Bottom * scale)));
    }

    void Update()
    {
        (masks, formerMasks) = (formerMasks, masks);
        masks.Clear();
        (items, former) = (former, items);
        formerCount = count;
        count = 0;
        var scale = Width / app.Width;
        app.ArrangeAll();
        app.Root.List(this, Matrix3x2.CreateTranslation(0, app.Headroom) * Matrix3x2.CreateScale(scale), 1, new(0, 0, Width, Height));
        LeaveOutHidden();
        Compare();
        if (whole) Change(new(0, 0, Width, Height));
        whole = false;
        Array.Clear(former, 0, formerCount);
        blurred = false;
        if (changed.Parts.Count == 0) return;

        usesBefore = Bitmap.Uses;
        using var drawing = Record(scale);
        screen.Play(drawing, changed.Parts);
    }

    /// <summary>What lies wholly below an opaque background leaves a gap in the list, as if it weren't there.</summary>
    void LeaveOutHidden()
    {
        var window = new SKRectI(0, 0, Width, Height);
        var ground = SKRectI.Empty;
        for (var i = count - 1; i >= 0; i--)
        {
            ref var item = ref items[i];
            if (ground.Contains(SKRectI.Intersect(item.Bounds, window)))
            {
                item = default;
                continue;
            }
            var covered = Covered(item);
            if (covered.Width * covered.Height > ground.Width * ground.Height && !IsMasked(i)) ground = covered;
        }
        if (!ground.IsEmpty) masks.RemoveAll(IsEmpty);

        bool IsMasked(int index) => masks.Exists(mask => mask.First <= index && index < mask.End);

        bool IsEmpty(Masked mask) => Array.FindIndex(items, mask.First, mask.End - mask.First, static item => item.Node != null) < 0;
    }

    /// <summary>
    /// The pixels that an item is sure to hide. One that stands between pixels may have been rounded either way: it hides none.
    /// </summary>
    SKRectI Covered(in Item item)
    {
        const float nearly = 0.01f;
        if (item is not { Alpha: 1, Matrix: { M11: > 0, M22: > 0, M12: 0, M21: 0 } }) return default;
        if (!item.Node.HidesWhatLiesBelow) return default;
        var box = Bounds(new(0, 0, item.Size.Width, item.Size.Height), item.Matrix);
        var pixels = SKRectI.Round(box);
        var aside = Math.Max(Math.Max(Math.Abs(box.Left - pixels.Left), Math.Abs(box.Top - pixels.Top)),
            Math.Max(Math.Abs(box.Right - pixels.Right), Math.Abs(box.Bottom - pixels.Bottom)));
        return aside < nearly ? SKRectI.Intersect(pixels, SKRectI.Floor(item.Clip, inwards: true)) : default;
    }

    /// <summary>Finds what differs from the list of the last frame.</summary>
    void Compare()
    {
        var highest = -1;
        for (var i = 0; i < count; i++)
        {
            ref var item = ref items[i];
            if (item.Node == null) continue;
            var slot = item.Node.Slot;
            item.Node.Slot = i;
            if (slot >= formerCount || former[slot].Node != item.Node)
            {
                Change(item.Bounds);
                continue;
            }
            ref var old = ref former[slot];
            old.Met = true;
            item.Moving = !item.Stands(old);
            item.Gliding = item.Moving && item.Look != old.Look;
            item.Still = !item.Moving && item.Look == old.Look;
            if (!item.Still || !item.IsSeen(old) || slot < highest)
            {
                Change(old.Bounds);
                Change(item.Bounds);
            }
            else if (old.Blurred) Change(item.Bounds);
            highest = Math.Max(highest, slot);
        }
        for (var i = 0; i < formerCount; i++)
            if (!former[i].Met) Change(former[i].Bounds);
        for (var i = 0; i < Math.Max(masks.Count, formerMasks.Count); i++)
        {
            var mask = masks.ElementAtOrDefault(i);
            var old = formerMasks.ElementAtOrDefault(i);
            if (mask.Window == old.Window && mask.Fade == old.Fade) continue;
            Change(SKRectI.Ceiling(mask.Window, outwards: true));
            Change(SKRectI.Ceiling(old.Window, outwards: true));
        }
    }

    void Change(SKRectI bounds)
    {
        bounds.Intersect(new(0, 0, Width, Height));
        changed.Add(bounds);
    }

    SKPicture Record(float scale)
    {
        for (var round = 1; ; round++)
        {
            missing.Clear();
            blurred = false;
            var canvas = recorder.BeginRecording(new(0, 0, Width, Height), useRTree: true);
            painter.Begin(canvas, scale);
            var clip = new SKRect(0, 0, Width, Height);
            var mask = 0;
            canvas.Save();
            for (var i = 0; i < count; i++)
            {
                ref var item = ref items[i];
                while (openMasks.TryPeek(out var open) && i == open.End) CloseMask(canvas, out clip);
                while (mask < masks.Count && i == masks[mask].First) OpenMask(canvas, masks[mask++], out clip);
                if (!changed.Touches(item.Bounds)) continue;
                if (clip != item.Clip)
                {
                    canvas.RestoreToCount(Ground);
                    canvas.Save();
                    canvas.ClipRect(clip = item.Clip);
                }
                // A stroke outside of the node's reach would stay behind when the node moves on.
                var depth = canvas.Save();
                canvas.ClipRect(item.Bounds);
                canvas.SetMatrix(new SKMatrix(
                    item.Matrix.M11, item.Matrix.M21, item.Matrix.M31,
                    item.Matrix.M12, item.Matrix.M22, item.Matrix.M32,
                    0, 0, 1));
                painter.Alpha = item.Alpha;
                painter.Moving = item.Moving;
                painter.Gliding = item.Gliding;
                painter.Still = item.Still;
                painter.Blurred = false;
                painter.Zoom = item.Moving ? item.Node.ZoomInWindow : 1;
                item.Node.Paint(painter);
                canvas.RestoreToCount(depth);
                blurred |= item.Blurred = painter.Blurred;
            }
            while (openMasks.Count > 0) CloseMask(canvas, out _);
            var drawing = recorder.EndRecording();
            if (missing.Count == 0 || round == 5) return drawing;
            drawing.Dispose();
            // The biggest first, each taken as soon as a thread is free.
            var wanted = missing.Distinct().OrderByDescending(static wanted => wanted.Size.Width * wanted.Size.Height);
            var oneByOne = Partitioner.Create(wanted, EnumerablePartitionerOptions.NoBuffering);
            Parallel.ForEach(oneByOne, static wanted => wanted.Picture.Keep(wanted.Size));
        }
    }

    void OpenMask(SKCanvas canvas, in Masked mask, out SKRect clip)
    {
        canvas.RestoreToCount(Ground);
        canvas.SaveLayer(mask.Window, null);
        openMasks.Push(mask);
        canvas.Save();
        clip = default;
    }

    void CloseMask(SKCanvas canvas, out SKRect clip)
    {
        canvas.RestoreToCount(Ground);
        var mask = openMasks.Pop();
        mask.Fade.Cut(canvas, mask.Window);
        canvas.RestoreToCount(Ground);
        canvas.Save();
        clip = default;
    }
}
