/*
 * Puts an icon and a caption on the button's face, so that both sink with it when it is pressed.
 */
namespace Strivane.Kit;

/// <summary>A quiet button at the table, with its name below its sign.</summary>
public sealed class SignButton : PushButton
{
    readonly Icon icon;
    readonly Label caption;

    public SignButton(string name, Sign sign, string text) : base(name, "", Palette.Quiet)
    {
        Face.Add(icon = new Icon("Icon", sign) { Place = Place.At(0, 18, 52, 52) });
        Face.Insert(0, caption = new Label("Caption", text) { Style = Letter.Tapped.Centered, Place = Place.BottomWide(30, 40, 8) });
        icon.Color = caption.Color = Palette.Ivory;
    }

    protected override void OnStateChanged()
    {
        base.OnStateChanged();
        // The base class colours only what is in its own row, so these two, placed on the face,
        // are coloured here.
        icon.Color = caption.Color = Interactable ? Palette.Ivory : Palette.Disabled;
    }
}
