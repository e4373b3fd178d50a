namespace Strivane.Kit;

/// <summary>News over the head of any screen, with up to three buttons; a teal line shows how long it stays.</summary>
public class Notification : Surface
{
    /// <summary>Its middle while it shows, from the window's upper edge.</summary>
    public const float Shown = -116;

    const float TextLeft = 180, Margin = 36;

    readonly Box time = new("Left") { Fill = Palette.TealLine, Radius = 3 };

    public Notification(string name, Picture picture, string title = "", string text = "") : base(name, Palette.Popup)
    {
        Radius = 44;
        Shadow = Palette.High;
        EdgeLight = Palette.BrightLight;
        Touchable = true;
        Layer = 2;
        Place = Place.Top(0, Shown, 1000, 184);
        Add(Avatar = new Avatar("ImageProfilePic", picture)
        {
            Ring = Palette.GhostLine,
            RingWidth = 4,
            Place = Place.Left(92, 0, 124, 124),
        });
        Add(Title = new Label("TextName", title) { Style = Letter.Rank, Color = Palette.Ivory, Verbatim = true });
        Add(Text = new Label("Description", text) { Style = Letter.SmallBody, Color = Palette.Muted });
        Add(Buttons = new Row("BtnContainer") { Gap = 16, Place = Place.Right(-Margin, 0, 0, 96).Around(1, 0.5f) });
        Add(new Box("Time") { Fill = Palette.Well, Radius = 3, Place = Place.BottomWide(10, 6, 44) }).Add(time);
        Arrange();
    }

    public Avatar Avatar { get; }

    /// <summary>Often a player's name, so it is never taken for the key of a term.</summary>
    public Label Title { get; }

    public Label Text { get; }

    /// <summary>Icon buttons of 96, from left to right.</summary>
    public Row Buttons { get; }

    /// <summary>Lets the teal line run out.</summary>
    public Tween CountDown(float seconds) =>
        Count(1, 0, seconds, share => time.Place = Place.Fill(right: (1 - share) * time.Parent!.Width), Ease.Linear);

    protected IconButton AddButton(string name, Sign sign, Action clicked, ButtonLook? look = null)
    {
        var button = Buttons.Add(new IconButton(name, sign, look) { Place = Place.At(0, 0, 96, 96) });
        button.Clicked.Add(this, clicked);
        Arrange();
        return button;
    }

    protected override void OnArrange()
    {
        var right = Buttons.Width + 1.5f * Margin;
        Title.Place = Place.Fill(TextLeft, 46, right, 88);
        Text.Place = Place.Fill(TextLeft, 100, right, 38);
    }
}
