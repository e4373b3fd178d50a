namespace Strivane.Game;

/// <summary>The teacher and what she says: side by side in the column, one above the other beside the board.</summary>
public sealed class Teacher : Node, IFolds
{
    public static readonly Spot Spot = new(Place.Box(40, 172, 1000, 216), Spot.Middle, Place.Box(32, 250, 440, 634));

    readonly Avatar portrait;
    readonly SpeechBubble bubble;
    readonly Label txtHeading, more;

    public Teacher() : base("Teacher")
    {
        Add(portrait = new Avatar("Portrait", "avatar-3") { Frame = "frame-garland" });
        Add(bubble = new SpeechBubble(" ", tailAt: 0.5f));
        bubble.Add(txtHeading = new Label("txtHeading") { Style = Letter.AccountName.Centered.Wrapped, Color = Palette.OnIvory });
        bubble.Add(more = new Label("txtMore") { Style = Letter.SmallBody.Centered.Wrapped, Color = Palette.OnIvory.Fade(0.78f) });
    }

    public void Say(Lesson lesson)
    {
        txtHeading.Text = lesson.Heading;
        more.Text = lesson.More;
        bubble.ScaleTo(0.88f, 1, 0.3f, Ease.OutBack);
    }

    public void Fold(bool isWide)
    {
        if (isWide)
        {
            portrait.Place = Place.Top(0, -150, 300, 300);
            bubble.Place = Place.Box(0, 344, 440, 290);
            bubble.Tail = Tail.Up;
            txtHeading.Place = Place.Fill(24, 24, 24, 126);
            more.Place = Place.Fill(28, 164, 28, 24);
            return;
        }
        portrait.Place = Place.Left(104, 0, 216, 216);
        bubble.Place = Place.Box(250, 20, 750, 176);
        bubble.Tail = Tail.Left;
        txtHeading.Place = Place.Fill(20, 26, 20, 82);
        more.Place = Place.Fill(20, 94, 20, 28);
    }
}
