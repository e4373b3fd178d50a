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
        var lines = Window.Say(" ", " ").Children;
        (text, where) = ((Label)lines[0], (Label)lines[1]);
        var btnPowerUpPreview = new PrimaryButton("btnOK", "_OK");
        Window.Body.Add(new ButtonRow(btnPowerUpPreview));
        btnPowerUpPreview.Clicked.Add(this, Close);
    }

    /// <summary>What is none of the four keeps the words of the one before.</summary>
    public void PreviewPowerUp(PowerUpType type, string sprite)
    {
        if (PowerUpKind.Find((int)type) is { } kind)
        {
            var about = PowerUpBook.Read().About(type);
            (Window.Title, text.Text, where.Text) = (kind.Title, about.text, about.where);
        }
        pwrIcon.Picture = sprite;
        Reopen();
    }
}
