#if DEBUG
namespace Strivane.Game;

/// <summary>For developers: a button at the left edge of a screen, which the debug key brings and takes away.</summary>
public sealed class DebugButton : Node
{
    readonly IconButton button;

    public DebugButton(string name, Sign sign, Action act, float y = 0) : base("DebugButton") =>
        Add(button = new IconButton(name, sign) { Active = false, Place = Place.Left(58, y, 84, 84) }).Clicked.Add(this, act);

    protected override void OnWake() => App.DebugKey.Add(this, () => button.Active = !button.Active);
}
#endif
