namespace Strivane.Game.Modes.Offline;

/// <summary>A seat of a match for two: the player's picture, a field for his name, and the colour that comes with the seat.</summary>
public sealed class NameSeat : Node
{
    readonly Surface ground;
    readonly Avatar avatar;
    readonly Label caption;
    readonly Well mark;
    readonly string coloured, free;

    /// <param name="name">The node's name.</param>
    /// <param name="field">The name of the field.</param>
    /// <param name="puck">The seat's colour.</param>
    /// <param name="coloured">What the seat means in black and white.</param>
    /// <param name="free">What it means in free style.</param>
    public NameSeat(string name, string field, Picture puck, string coloured, string free) : base(name)
    {
        this.coloured = coloured;
        this.free = free;
        Add(ground = new Surface("Ground") { Radius = 44 });
        Add(avatar = new Avatar { Place = Place.Left(102, 0, 148, 148) });
        Add(caption = new Label("Caption") { Style = Letter.Caption, Color = Palette.Muted, Place = Place.Box(208, 22, 560, 40) });
        Add(Input = new InputField(field) { Place = Place.Fill(204, 74, 148, 26) });
        Add(mark = new Well("Mark") { Radius = 48, Place = Place.Box(876, 74, 96, 96) });
        mark.Add(new PuckPicture(puck) { Place = Place.At(0, 0, 60, 60) });
        Input.Field.Limit = 14;
        Input.Field.IsWrittenAnew = true;
        Input.Field.Focused.Add(this, Light);
        Light(false);
    }

    public InputField Input { get; }

    public Picture? Picture { set => avatar.Picture = value; }

    /// <summary>Whether the seat has a colour of its own.</summary>
    public bool IsColoured
    {
        set
        {
            mark.Active = value;
            caption.Text = value ? coloured : Uncoloured;
        }
    }

    // In the older match, chance decides who begins in free style.
    string Uncoloured => GameManager.Instance._CodeBase == CodeBase.Legacy ? "_Chance picks who begins" : free;

    void Light(bool writes)
    {
        ground.Fill = writes ? Palette.PanelChosen : Palette.Panel;
        avatar.Ring = writes ? Palette.Ivory : Palette.GhostLine;
    }
}
