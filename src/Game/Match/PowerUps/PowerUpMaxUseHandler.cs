namespace Strivane.Game;

/// <summary>Tells for a moment that the match allows no more power-ups.</summary>
public sealed class PowerUpMaxUseHandler : Node
{
    const float exitTime = 2, popOutSize = 0.6f, ZoomTime = 0.2f;

    readonly Node popUpParent;
    readonly Label powerUpUsedQuantity, powerUpDescription;

    public PowerUpMaxUseHandler() : base("PowerUpMaxUse")
    {
        Add(popUpParent = new Surface("PopUp", Palette.Popup)
        {
            Radius = 44,
            Shadow = Palette.High,
            Active = false,
            Place = Place.At(0, 0, 800, 240),
        });
        popUpParent.Add(powerUpUsedQuantity = new Label("Quantity")
        {
            Style = Letter.Amount.Centered,
            Color = Palette.Ivory,
            Place = Place.TopWide(-84, 100),
        });
        popUpParent.Add(powerUpDescription = new Label("Description")
        {
            Style = Letter.Body.Centered,
            Color = Palette.Muted,
            Place = Place.TopWide(-172, 56, 32),
        });
    }

    public bool isAnimating => popUpParent.Active;

    public void PopInUI(int quantity)
    {
        if (isAnimating) return;
        powerUpUsedQuantity.Text = $"{quantity}/{quantity}";
        powerUpDescription.Text = Phrase.Of("_YOU CAN USE THE POWER BUTTON {0} TIMES", quantity);
        popUpParent.Active = true;
        popUpParent.ScaleTo(popOutSize, 1, ZoomTime, Ease.OutBack);
        After(exitTime, () => popUpParent.ScaleTo(popOutSize, ZoomTime, Ease.InBack).Then(() => popUpParent.Active = false));
    }
}
