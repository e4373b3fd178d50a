/*
 * Lays out the fields of one kind of body in a grid of three columns. The constructor calls Number
 * and Choice in the order in which the cells are to appear; both go through Cell, which takes the
 * next free place from the cells counter. The group's height is worked out last, from the final
 * count.
 */
using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

/// <summary>The fields for one kind of body on a tuning panel. Each lies at "its name/InputField" or "its name/Dropdown".</summary>
public sealed class PhysicsGroup : Well
{
    const float Margin = 16, Gap = 12, CellWidth = 282, CellHeight = 106;
    const int Columns = 3;

    int cells = 1; // the title has the first

    public PhysicsGroup(string name, string title, Picture picture, bool isPiece, bool hasStaticFriction) : base(name, 0.4f)
    {
        Radius = 32;
        Add(new Image("Picture") { Picture = picture, Place = Place.Box(Margin + 4, Margin + 20, 76, 76) });
        Add(new Label("Title", title)
        {
            Style = Letter.Title,
            Color = Palette.Ivory,
            Place = Place.Box(Margin + 96, Margin + 20, CellWidth - 100, 76),
        });
        FrictionCombine = Choice("FrictionCombine", "_Friction with others");
        BounceCombine = Choice("BounceCombine", "_Bounce with others");
        // For a surface or the cushions these three stay null, and the panels' code has to allow
        // for that.
        if (isPiece)
        {
            Mass = Number("mass", "_Mass");
            Drag = Number("Drag", "_Linear drag");
            AngularDrag = Number("AngularDrag", "_Angular drag");
        }
        DynamicFriction = Number("DynamicFriction", "_Dynamic friction");
        if (hasStaticFriction) StaticFriction = Number("StaticFriction", "_Static friction");
        Bounciness = Number("Bounciness", "_Bounciness");
        // Rounds up. A piece with static friction has 9 cells, so (9 + 2) / 3 = 3 rows and a
        // height of 374; a surface without it has 5 cells, 2 rows and 256.
        var rows = (cells + Columns - 1) / Columns;
        Place = Place.TopWide(0, 2 * Margin + rows * (CellHeight + Gap) - Gap);
    }

    public InputField? Mass { get; }
    public InputField? Drag { get; }
    public InputField? AngularDrag { get; }
    public InputField DynamicFriction { get; }
    public InputField? StaticFriction { get; }
    public InputField Bounciness { get; }

    /// <summary>The choices are in the order of <see cref="CombineMode"/>.</summary>
    public DropDown FrictionCombine { get; }

    public DropDown BounceCombine { get; }

    InputField Number(string name, string caption) => Cell(name, caption, new InputField("InputField"));

    /// <summary>
    /// The panels cast the chosen position straight to CombineMode, so this order must not change
    /// alone.
    /// </summary>
    DropDown Choice(string name, string caption) =>
        Cell(name, caption, new DropDown("Dropdown", "_Average", "_Multiply", "_Minimum", "_Maximum"));

    T Cell<T>(string name, string caption, T control) where T : Node
    {
        // Cell 4 gives row 1, column 1, and so left 16 + 294 = 310 and top 16 + 118 = 134.
        var (row, column) = Math.DivRem(cells++, Columns);
        var left = Margin + column * (CellWidth + Gap);
        var top = Margin + row * (CellHeight + Gap);
        var cell = Add(new Node(name) { Place = Place.Box(left, top, CellWidth, CellHeight) });
        cell.Add(new Label("Caption", caption) { Style = Letter.Note, Color = Palette.Muted, Place = Place.TopWide(-15, 30, 12) });
        control.Place = Place.BottomWide(36, 72);
        return cell.Add(control);
    }
}
