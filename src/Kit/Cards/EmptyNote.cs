namespace Strivane.Kit;

/// <summary>What an empty list shows in its place: a picture, a line, and the button that fills it.</summary>
public sealed class EmptyNote : Column
{
    readonly Image picture;
    readonly Label text;

    public EmptyNote(string name, Picture picture, string text, PushButton? action = null) : base(name)
    {
        Gap = 36;
        Place = Place.At(0, 0, 720, 0);
        Add(this.picture = new Image("Picture") { Picture = picture, Place = Place.At(0, 0, 200, 200) });
        Add(this.text = new Label("Text", text) { Style = Letter.Row.Centered.At(36), Color = Palette.Ivory });
        this.text.Place = Place.TopWide(0, 50);
        if (action == null) return;
        action.Place = Place.At(0, 0, 420, 128);
        Add(action);
    }

    public string Text { set => text.Text = value; }

    /// <summary>It has a whole page to itself.</summary>
    public bool IsLarge { set => picture.Place = value ? Place.At(0, 0, 514, 360) : Place.At(0, 0, 200, 200); }
}
