using SkiaSharp;

namespace Strivane.Game;

/// <summary>The countdown of a search for opponents, with waves around it. It tells when each step of the search is due.</summary>
public sealed class SearchClock : Node
{
    public const int Length = 45, BackTime = 5, JoinTime = 6, FirstPoll = 10, PollInterval = 5;
    const float Size = 336, WaveReach = 150, WaveTime = 3;

    readonly Label text;
    readonly Dial dial;
    readonly Box[] waves;
    Delayed? ticking;
    int length = Length;

    /// <param name="size">A smaller one stands among other things, and has no waves.</param>
    public SearchClock(float size = Size) : base("Time")
    {
        Place = Place.Top(0, -300, size, size);
        var count = size < Size ? 0 : 3;
        waves = [.. Enumerable.Range(0, count).Select(_ => Add(new Box("Wave") { Border = Palette.Mint, BorderWidth = 3, Alpha = 0 }))];
        Add(dial = new Dial());
        Add(text = new Label("TxtTime") { Style = Letter.Amount.Centered.At(size / 4), Color = Palette.Ivory });
    }

    /// <summary>Writes the seconds that are left.</summary>
    public Func<float, string> Format { get; init; } = TimerConstant.SecondsToTime;

    /// <summary>Seconds left. Set to 0, the next tick ends the search.</summary>
    public int Left { get; set; } = Length;

    /// <summary>Each second but the last, with the seconds that have passed.</summary>
    public Signal<int> Ticked { get; } = new();

    /// <summary>From now on the search can't be left; the request for a seat is due; a poll is due; the time is up.</summary>
    public Signal BackClosed { get; } = new();
    public Signal JoinDue { get; } = new();
    public Signal PollDue { get; } = new();
    public Signal Expired { get; } = new();

    public void Start(int seconds = Length)
    {
        Stop();
        length = seconds;
        Left = seconds;
        text.Text = Format(Left);
        dial.Share = 1;
        ticking = Every(1, Tick);
    }

    public void Stop() => Cancel(ticking);

    protected override void OnHide()
    {
        Stop();
        Left = length;
    }

    protected override void OnFrame(float time)
    {
        for (var i = 0; i < waves.Length; i++)
        {
            var gone = (float)((App.Time / WaveTime + (float)i / waves.Length) % 1);
            var size = Size + 2 * WaveReach * gone;
            waves[i].Place = Place.At(0, 0, size, size);
            waves[i].Radius = size / 2;
            waves[i].Alpha = 0.4f * (1 - gone);
        }
    }

    void Tick()
    {
        Left = Math.Max(0, Left - 1);
        text.Text = Format(Left);
        dial.Count(dial.Share, (float)Left / length, 0.3f, share => dial.Share = share);
        if (Left == 0)
        {
            Stop();
            Expired.Raise();
            return;
        }
        var passed = length - Left;
        if (passed == BackTime) BackClosed.Raise();
        if (passed == JoinTime) JoinDue.Raise();
        if (passed >= FirstPoll && Left % PollInterval == 0) PollDue.Raise();
        Ticked.Raise(passed);
    }

    sealed class Dial() : Node("Dial")
    {
        public float Share { get; set => Change(ref field, value); } = 1;

        protected override void Draw(Painter painter)
        {
            var box = new SKRect(0, 0, Width, Height);
            painter.Box(box, Width / 2, Palette.Well);
            if (Share > 0) painter.Arc(SKRect.Inflate(box, -3, -3), Math.Max(9, Width / 24), 0, 360 * Share, Palette.TealLine);
        }
    }
}
