namespace Strivane.Game;

/// <summary>Offers to go on as somebody, and says below when that is right.</summary>
public sealed class GoOnButton : PushButton
{
    readonly Label who, when;

    public GoOnButton(string name) : base(name, "", Palette.Secondary)
    {
        Face.Add(who = new Label("Who") { Style = Letter.Title.Centered, Place = Place.TopWide(-38, 50, 30) });
        Face.Add(when = new Label("When") { Style = Letter.Reason.Centered, Place = Place.BottomWide(30, 40, 30) });
        Colour();
    }

    public void Offer(string who, string when)
    {
        this.who.Text = who;
        this.when.Text = when;
    }

    protected override void OnStateChanged()
    {
        base.OnStateChanged();
        Colour();
    }

    void Colour()
    {
        who.Color = Interactable ? Palette.Ivory : Palette.Off.Text;
        when.Color = Interactable ? Palette.OnTeal : Palette.Off.Text;
    }
}
