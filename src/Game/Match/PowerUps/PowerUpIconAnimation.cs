namespace Strivane.Game;

/// <summary>On the board's frame, until the shot has ended: which power-up it has.</summary>
public sealed class PowerUpIconAnimation : Box
{
    readonly Image picture;
    readonly Label text;

    public PowerUpIconAnimation() : base("OverBoardNotification")
    {
        Fill = Palette.PrizeGround;
        Border = Palette.Brass;
        Shadow = Palette.Low;
        Radius = 28;
        Place = Place.Top(0, -26, 300, 56);
        Active = false;
        Add(picture = new Image("Icon") { Place = Place.Left(26, 0, 76, 76) });
        Add(text = new Label("Text") { Style = Letter.Tapped, Color = Palette.Coins, Place = Place.Fill(72, 0, 0, 0) });
    }

    /// <summary>None hides it.</summary>
    public void SetThePowerUpIcon(PowerUpType type)
    {
        Active = type != PowerUpType.NONE;
        if (!Active) return;
        var kind = PowerUpKind.Of(type);
        picture.Picture = kind.Picture;
        text.Text = kind.Activated;
        Width = text.NaturalWidth + 98;
        ScaleTo(0, 1, 0.3f, Ease.OutBack);
    }
}
