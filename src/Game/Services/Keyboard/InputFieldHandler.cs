namespace Strivane.Game;

/// <summary>A field that moves its container above the keyboard on the screen, by that keyboard's height.</summary>
/// <param name="touchBlockerRect">Shown while the container is on its way.</param>
public sealed class InputFieldHandler(string name, Node currentInputRectParent, Node? touchBlockerRect = null) : TextField(name)
{
    const float KeyboardSettles = 0.5f;

    public bool canMoveObj = true;

    /// <summary>Room between keyboard and container.</summary>
    public int moveObjectHeight;

    float originalY;
    Routine? placing;

    public static new InputFieldHandler? Selected => App.Current.Input.Focus as InputFieldHandler;

    public void MoveObjectAboveKeyboard()
    {
        Stop(placing);
        if (SoftKeyboard.Instance != null) placing = Run(PlaceContainer());
    }

    public void MoveObjectAtBottom()
    {
        Stop(placing);
        currentInputRectParent.Y = originalY;
    }

    /// <summary>Lets touches through again, and drops the selection.</summary>
    public void Enable()
    {
        touchBlockerRect?.Active = false;
        if (Selected != null) App.Input.Focus = null;
    }

    protected override void OnWake()
    {
        originalY = currentInputRectParent.Y;
        Focused.Add(this, hasFocus => (hasFocus ? (Action)OnSelect : OnDeselect)());
    }

    void OnSelect()
    {
        if (canMoveObj) MoveObjectAboveKeyboard();
    }

    void OnDeselect()
    {
        if (canMoveObj) MoveObjectAtBottom();
        touchBlockerRect?.Active = false;
    }

    IEnumerable<Wait> PlaceContainer()
    {
        touchBlockerRect?.Active = true;
        yield return Wait.Until(static () => NativeKeyboardVisibleArea.GetKeyboardSize() > 0);
        yield return Wait.Seconds(KeyboardSettles);
        if (NativeKeyboardVisibleArea.GetKeyboardSize() is > 0 and var size)
            currentInputRectParent.Y = size * currentInputRectParent.Height / App.Height + moveObjectHeight;
        touchBlockerRect?.Active = false;
    }
}
