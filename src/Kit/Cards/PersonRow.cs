using Material.Icons;
using SkiaSharp;

namespace Strivane.Kit;

/// <summary>Somebody in a list, with a line about them and the button for what can be done now. Who can't be asked stands back.</summary>
public class PersonRow : Button
{
    readonly Surface ground;
    readonly Node content;
    readonly Label title, caption;
    readonly Icon chevron;
    readonly Box status;

    /// <param name="name">The node's name.</param>
    /// <param name="action">The button's text.</param>
    public PersonRow(string name, string action) : base(name)
    {
        Place = Place.TopWide(0, 132);
        Add(ground = new Surface("Ground") { Radius = 32, Shadow = Palette.Low });
        Add(content = new Node("Content"));
        content.Add(Avatar = new Avatar { Place = Place.Left(84, 0, 96, 96) });
        content.Add(status = new Box("Status") { Radius = 16, BorderWidth = 5, Place = Place.Left(120, -34, 32, 32) });
        content.Add(title = new Label("Name")
        {
            Verbatim = true,
            Style = Letter.PlayerName,
            Color = Palette.Ivory,
            Place = Place.Fill(164, 22, 290, 60),
        });
        content.Add(caption = new Label("Caption") { Style = Letter.Stat, Place = Place.Fill(164, 67, 290, 21) });
        content.Add(chevron = new Icon("Chevron", MaterialIconKind.ChevronRight)
        {
            Color = Palette.Muted,
            Place = Place.Right(-56, 0, 44, 44),
        });
        Add(Action = new SecondaryButton("BtnAction", action) { TextSize = 33, Place = Place.Right(-146, 0, 236, 84) });
    }

    public Avatar Avatar { get; }
    public SecondaryButton Action { get; }

    /// <summary>Puts a second, square button to the left of the first.</summary>
    public IconButton AddBeside(IconButton button)
    {
        title.Place = Place.Fill(164, 22, 380, 60);
        caption.Place = Place.Fill(164, 67, 380, 21);
        Add(button).Place = Place.Right(-322, 0, 84, 84);
        return button;
    }

    /// <param name="player">The name.</param>
    /// <param name="about">The line below it.</param>
    /// <param name="state">The colour of the line and of the mark on the picture; null for somebody who is away.</param>
    /// <param name="free">Whether the button is there.</param>
    public void Show(string player, string about, SKColor? state = null, bool free = false)
    {
        title.Text = player;
        caption.Text = about;
        caption.Color = state ?? Palette.Muted;
        status.Active = state != null;
        status.Fill = state ?? Palette.Muted;
        status.Border = (Fill)Palette.PanelBase;
        Action.Active = free;
        chevron.Active = !free;
        content.Alpha = state == null ? 0.76f : 1;
        ground.Fill = state == null ? Palette.PanelAway : Palette.Panel;
        ground.EdgeLight = state == null ? SKColors.White.Fade(0.12f) : Palette.PanelLight;
    }
}
