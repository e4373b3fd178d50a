/*
 * Puts picture, name, progress and level on a plate of fixed size. Name and level are kept in
 * their labels alone, so that setting them changes what is shown at once; picture and bar are
 * handed out for the caller to change.
 */
namespace Strivane.Kit;

/// <summary>The player at the head of the menu: picture, name, and the way to the next level. A tap opens the profile.</summary>
public sealed class PlayerPlate : Button
{
    readonly Label name, level;

    public PlayerPlate(string name, string player, int level, float progress) : base(name)
    {
        Place = Place.Box(40, 40, 402, 124);
        // The ground begins at 62, the middle of the picture, which is added later and covers its
        // left end.
        Add(new Box("Ground") { Fill = Palette.Well.Fade(0.62f), Radius = 52, Place = Place.Fill(62, 10, 0, 10) });
        Add(Avatar = new Avatar { Place = Place.Left(62, 0, 124, 124) });
        Add(this.name = new Label("Name", player)
        {
            Verbatim = true,
            Style = Letter.PlayerName,
            Color = Palette.Ivory,
            Place = Place.Box(142, 18, 156, 46),
        });
        Add(Progress = new ProgressBar { Share = progress, Place = Place.Box(142, 70, 176, 20) });
        // Half of 74 as radius makes a circle; its middle is at 25 + 37 = 62, half the plate's
        // height.
        var disc = Add(new Box("Level")
        {
            Fill = Palette.Quiet.Face,
            Radius = 37,
            EdgeLight = Palette.Quiet.Light.Fade(0.5f),
            Place = Place.Box(313, 25, 74, 74),
        });
        disc.Add(this.level = new Label("Text", $"{level}") { Style = Letter.CardTitle.Centered, Color = Palette.Ivory });
    }

    public Avatar Avatar { get; }
    public ProgressBar Progress { get; }
    public string Player { get => name.Text; set => name.Text = value; }
    public int Level { set => level.Text = $"{value}"; }

    /// <summary>Ground and picture together.</summary>
    protected override Contour Contour => new(new(2, 5, Width, Height - 5), 57);
}
