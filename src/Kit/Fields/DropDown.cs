/*
 * Holds the chosen item as an index into the choices, whose text the label shows. A tap builds a
 * popover with a row for each choice; a row's tap closes it, stores the index and then raises
 * Chosen. Setting Selected from code changes the label but raises nothing.
 */
using Material.Icons;

namespace Strivane.Kit;

/// <summary>Shows one of several choices; a tap opens the list of them.</summary>
public sealed class DropDown : Button
{
    readonly string[] choices;
    readonly Label label;

    public DropDown(string name, params string[] choices) : base(name)
    {
        this.choices = choices;
        Add(new Well("Well", 1) { Radius = 30 });
        // With no choices the label starts empty.
        Add(label = new Label("Text", choices.FirstOrDefault(""))
        {
            Style = Letter.Input,
            Color = Palette.Ivory,
            Place = Place.Fill(32, 0, 84, 0),
        });
        Add(new Icon("Chevron", MaterialIconKind.ChevronDown) { Color = Palette.Muted, Place = Place.Right(-48, 0, 44, 44) });
    }

    /// <summary>Told the choice that the player has made.</summary>
    public Signal<int> Chosen { get; } = new();

    /// <summary>
    /// Indexes the array, so it must lie from 0 to choices.Length - 1.
    /// </summary>
    public int Selected { get; set { field = value; label.Text = choices[value]; } }

    protected override void OnClick()
    {
        var list = App.Root.Add(new Popover("Choices", this, Math.Max(Width, 400)) { Layer = Layers.Choices });
        for (var i = 0; i < choices.Length; i++)
        {
            // Each row needs its own copy: the handlers would otherwise share i, which ends at
            // choices.Length.
            var choice = i;
            var row = list.Rows.Add(new Button(choices[i]) { Place = Place.TopWide(0, 92) });
            row.Add(new Label("Text", choices[i])
            {
                Style = Letter.Row,
                Color = i == Selected ? Palette.Mint : Palette.Ivory,
                Place = Place.Fill(36, 0, 36, 0),
            });
            row.Clicked.Add(this, () =>
            {
                list.Close();
                // Picking the present choice only closes the list.
                if (choice == Selected) return;
                Selected = choice;
                Chosen.Raise(choice);
            });
        }
    }
}
