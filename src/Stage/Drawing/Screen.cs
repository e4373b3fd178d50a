using SkiaSharp;

namespace Strivane.Stage;

/// <summary>The pixels of a window, painted by several threads at once.</summary>
sealed class Screen : IDisposable
{
    const int Threads = 8, PixelsOfStrip = 60_000;

    readonly SKBitmap pixels;
    readonly Hand[] hands;
    readonly List<SKRectI> strips = [];
    SKPicture? drawing;
    int left, done; // counted down, so that a thread that comes late finds nothing left, whatever has begun since

    /// <param name="lent">Somebody else's pixels to paint on; without them it has its own.</param>
    public Screen(int width, int height, (nint Pixels, int RowBytes) lent)
    {
        var format = new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque);
        pixels = lent.Pixels == 0 ? new(format) : new();
        if (lent.Pixels != 0) pixels.InstallPixels(format, lent.Pixels, lent.RowBytes);
        hands = new Hand[Math.Clamp(Environment.ProcessorCount, 1, Threads)];
        for (var i = 0; i < hands.Length; i++) hands[i] = new(this);
    }

    public int Width => pixels.Width;
    public int Height => pixels.Height;
    public nint Pixels => pixels.GetPixels();
    public int RowBytes => pixels.RowBytes;

    /// <summary>Paints some parts anew; this thread works too, so a busy machine never keeps it waiting for the others to begin.</summary>
    public void Play(SKPicture drawing, List<SKRectI> parts)
    {
        strips.Clear();
        foreach (var part in parts)
        {
            var cuts = Math.Clamp(part.Width * part.Height / PixelsOfStrip, 1, 4 * Threads);
            for (var i = 0; i < cuts; i++)
                strips.Add(new(part.Left, part.Top + part.Height * i / cuts, part.Right, part.Top + part.Height * (i + 1) / cuts));
        }
        this.drawing = drawing;
        done = 0;
        Volatile.Write(ref left, strips.Count);
        for (var i = 1; i < Math.Min(hands.Length, strips.Count); i++) hands[i].Call();
        hands[0].Work();
        var wait = new SpinWait();
        while (Volatile.Read(ref done) < strips.Count) wait.SpinOnce(-1);
    }

    public void Save(Stream file)
    {
        using var map = pixels.PeekPixels();
        map.Encode(file, new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, zLibLevel: 3));
    }

    public void Dispose()
    {
        foreach (var hand in hands) hand.Dispose();
        pixels.Dispose();
    }

    /// <summary>One thread's canvas over the shared pixels.</summary>
    sealed class Hand(Screen screen) : IThreadPoolWorkItem, IDisposable
    {
        readonly SKSurface surface = SKSurface.Create(screen.pixels.Info, screen.Pixels, screen.RowBytes);
        int called;

        // One that was called before and has not come yet will take part when it comes.
        public void Call()
        {
            if (Interlocked.Exchange(ref called, 1) == 0) ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
        }

        public void Execute()
        {
            Work();
            Volatile.Write(ref called, 0);
        }

        public void Work()
        {
            int strip;
            while ((strip = Interlocked.Decrement(ref screen.left)) >= 0)
            {
                var canvas = surface.Canvas;
                canvas.Save();
                canvas.ClipRect(screen.strips[strip]);
                canvas.Clear(SKColors.Black);
                canvas.DrawPicture(screen.drawing!);
                canvas.Restore();
                Interlocked.Increment(ref screen.done);
            }
        }

        public void Dispose() => surface.Dispose();
    }
}
