namespace Strivane.Game;

/// <summary>A form that its fields' <see cref="KeyBoardScript"/>s move.</summary>
public sealed class KeyboardParent(string name) : Node(name)
{
    protected override void OnWake() => SoftKeyboard.Instance?.HidesInput = true;
}
