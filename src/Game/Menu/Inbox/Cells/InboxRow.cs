namespace Strivane.Game.Inbox;

/// <summary>A row of one of the inbox's three lists.</summary>
public abstract class InboxRow : InboxCell
{
    const float TextLeft = 300, TextRight = 80;

    protected InboxRow(InboxTab window) : base(window, radius: 36, pictureRadius: 24)
    {
        Place = Place.At(0, 0, PanelInbox.Inside, 200);
        frame.Place = Place.Box(16, 16, 256, 168);
        textTitle.Style = Letter.PlayerName;
        textDesc.Style = Letter.SmallBody.Wrapped with { Vertical = VerticalAlign.Top };
        Add(new Icon("Chevron", Phrase.Onwards) { Color = Palette.Muted, Place = Place.Right(-40, 0, 44, 44) });
        Arrange();
    }

    // Title and text stand in the middle together, with two lines of text, with one or with none.
    protected override void OnArrange()
    {
        var width = Width - TextLeft - TextRight;
        var top = textDesc.Text == "" ? 76 : textDesc.NaturalWidth > width ? 34 : 54;
        textTitle.Place = Place.Box(TextLeft, top, width, 48);
        textDesc.Place = Place.Box(TextLeft, top + 52, width, 84);
    }
}
