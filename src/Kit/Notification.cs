namespace Strivane.Kit;

/// <summary>News over the head of any screen, with up to two buttons; a teal line shows how long it stays.</summary>
public sealed class Notification : Surface
{
    readonly ProgressBar time;
    bool leaving;

    public Notification(string name, Picture picture, string title, string text) : base(name, Palette.Popup)
    {
        (Radius, Shadow, EdgeLight) = (44, Palette.High, Palette.BrightLight);
        Layer = 2;
        Place = Place.Top(0, -116, 1000, 184);
        Add(Avatar = new Avatar("Avatar", picture) { Ring = Palette.GhostLine, RingWidth = 4, Place = Place.Left(92, 0, 124, 124) });
        Add(new Label("Title", title) { Style = Letter.Rank, Color = Palette.Ivory, Place = Place.Fill(180, 46, 260, 88) });
        Add(new Label("Text", text) { Style = Letter.SmallBody, Color = Palette.Muted, Place = Place.Fill(180, 100, 260, 38) });
        Add(Buttons = new Row("Buttons") { Gap = 16, Place = Place.Right(-36, 0, 0, 96) });
        Add(time = new ProgressBar("Time") { Share = 1, Place = Place.BottomWide(12, 8, 44) });
    }

    public Avatar Avatar { get; }

    /// <summary>Icon buttons of 96, from left to right.</summary>
    public Row Buttons { get; }

    public Signal Ended { get; } = new();

    /// <summary>Comes down, and goes when the time is over.</summary>
    public void Play(float seconds)
    {
        Y = 120;
        MoveTo(0, -116, 0.3f, Ease.OutBack);
        Count(1, 0, seconds, share => time.Share = share, Ease.Linear).Then(Leave);
    }

    public void Leave()
    {
        if (leaving) return;
        leaving = true;
        Ended.Raise();
        MoveTo(0, 120, 0.3f, Ease.InBack).Then(Destroy);
    }
}
