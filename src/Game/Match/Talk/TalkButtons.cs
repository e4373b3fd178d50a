using System.Numerics;
using Material.Icons;

namespace Strivane.Game;

/// <summary>
/// The ways to talk at a table: "Chat", and before it "Write" where lines can be typed. They rest for a while after each use.
/// </summary>
public sealed class TalkButtons : Node
{
    const float Gap = 16, Side = 132;

    public TalkButtons() : base("Talk")
    {
        Add(btnCustomChat = new SignButton("btnCustomChat", MaterialIconKind.Pencil, "_Write") { Active = false });
        Add(btnChat = new SignButton("btnChat", MaterialIconKind.Message, "_Chat"));
    }

    public Button btnChat { get; }
    public Button btnCustomChat { get; }

    public bool IsResting { set => btnChat.Interactable = btnCustomChat.Interactable = !value; }

    /// <summary>The button at this point of the canvas, if it can be clicked.</summary>
    public Button? At(Vector2 canvas) =>
        Children.OfType<Button>().FirstOrDefault(button => button is { Visible: true, Interactable: true } && button.IsUnder(canvas));

    protected override void OnChildrenChanged() => Arrange();
    protected override void OnResize() => Arrange();

    // Where the spot has room for one button only, the second stands above it.
    protected override void OnArrange()
    {
        var isSideBySide = btnCustomChat.Active && Width >= 2 * Side;
        var width = isSideBySide ? (Width - Gap) / 2 : Width;
        btnChat.Place = Place.Box(Width - width, 0, width, Height);
        btnCustomChat.Place = Place.Box(0, isSideBySide ? 0 : -358, width, Height);
    }
}
