/*
 * Shows one power-up in a popup with its picture, title and two lines of text. The parts are built
 * once, and PreviewPowerUp refills them and reopens the popup on each call.
 */
namespace Strivane.Game;

/// <summary>One power-up, large, and what it does.</summary>
public sealed class PowerUpPreview : ShopDialog
{
    readonly Image pwrIcon;
    readonly Label text, where;

    public PowerUpPreview() : base("PanelPowerUpPreview", "_Power-ups")
    {
        var stage = Window.Body.Add(new Node("Preview") { Place = Place.TopWide(0, 320) });
        stage.Add(new Box("Light") { Fill = Palette.LampGlow, Radius = 260, Place = Place.At(0, 0, 520, 420) });
        stage.Add(pwrIcon = new Image("Icon") { Place = Place.At(0, 0, 320, 320) });
        // The labels come back in the order of the arguments, and the casts rely on that.
        var lines = Window.Say(" ", " ").Children;
        text = (Label)lines[0];
        where = (Label)lines[1];
        var btnPowerUpPreview = new PrimaryButton("btnOK", "_OK");
        Window.Body.Add(new ButtonRow(btnPowerUpPreview));
        btnPowerUpPreview.Clicked.Add(this, Close);
    }

    /// <summary>For a type that is none of the four, the words of the last one stay.</summary>
    public void PreviewPowerUp(PowerUpType type, string sprite)
    {
        if (PowerUpKind.Find((int)type) is { } kind)
        {
            var about = PowerUpBook.Read().About(type);
            Window.Title = kind.Title;
            text.Text = about.text;
            where.Text = about.where;
        }
        // Outside the condition, because the picture comes from the caller and needs no known
        // kind.
        pwrIcon.Picture = sprite;
        Reopen();
    }
}
