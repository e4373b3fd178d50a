using Material.Icons;

namespace Strivane.Kit;

/// <summary>
/// One answer to a question: chosen, it turns teal and gets a tick; one that can't be given is set back. Answers of one question share
/// a group.
/// </summary>
public class AnswerCard : Toggle
{
    readonly CardFace face;
    readonly Box tick;

    public AnswerCard(string name, ToggleGroup? group = null) : base(name)
    {
        Add(face = new CardFace());
        Add(Content = new Node("Content"));
        Add(tick = new Box("Tick")
        {
            Fill = Palette.TealLine,
            Border = Palette.Secondary.Lip,
            BorderWidth = 4,
            Radius = 26,
            Shadow = Palette.Low,
            Active = false,
            Place = Place.TopRight(-14, -12, 52, 52),
        });
        tick.Add(new Icon("Icon", MaterialIconKind.Check) { Color = Palette.OnTick, Place = Place.At(0, 0, 30, 30) });
        Group = group;
    }

    /// <summary>What the answer shows: pictures, a title, a line.</summary>
    public Node Content { get; }

    /// <summary>The card's title, and a line below it, at the lower edge.</summary>
    public AnswerCard Say(string title, string line = "")
    {
        Content.Add(new Label("Title", title)
        {
            Style = (line.Length > 0 ? Letter.PlayerName : Letter.Title).Centered,
            Color = Palette.Ivory,
            Place = Place.BottomWide(line.Length > 0 ? 87 : 54, 48, 12),
        });
        if (line.Length == 0) return this;
        Content.Add(new Label("Line", line)
        {
            Style = Letter.Caption.Centered,
            Color = Palette.Muted,
            Place = Place.BottomWide(44, 40, 12),
        });
        return this;
    }

    CardMood Mood => this switch
    {
        { On: true } => CardMood.Chosen,
        { Interactable: false } => CardMood.Locked,
        _ => CardMood.Plain,
    };

    protected override void OnStateChanged()
    {
        face.Mood = Mood;
        tick.Active = On;
        if (Content.Find<Label>("Line") is { } line) line.Color = On ? Palette.OnTeal : Palette.Muted;
        Content.Alpha = Down ? 0.8f : 1;
    }
}
