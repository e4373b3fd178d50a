namespace Strivane.Game;

/// <summary>
/// As a field's child:
/// lifts the form when a keyboard on the screen would cover the field, and goes on to the next one when that closes.
/// </summary>
public sealed class KeyBoardScript(KeyBoardScript? nextSelection = null) : Node("KeyBoardScript")
{
    KeyboardParent keyBoardParentRect = null!;
    float parentPosOriginal;
    Routine? waiting;

    TextField Target => (TextField)Parent!;

    public void OnSelect()
    {
        var keyboard = SoftKeyboard.Instance;
        if (keyboard == null) return;
        App.Input.Focus = Target;
        Stop(waiting);
        waiting = Run(AwaitKeyboard(keyboard));
        SetPos(App.Height / 2);
    }

    public void OnDeSelect()
    {
        if (waiting is not { Ended: false }) return;
        Stop(waiting);
        // The focus is on its way elsewhere: it can be led only once it has arrived.
        After(0, Reset);
    }

    public void SetPos(float keyboardHeight)
    {
        if (Target.CanvasMiddle.Y is var y && y < keyboardHeight) keyBoardParentRect.Y = parentPosOriginal + keyboardHeight - y / 2;
    }

    public void Reset()
    {
        keyBoardParentRect.Y = parentPosOriginal;
        nextSelection?.OnSelect();
    }

    protected override void OnWake()
    {
        keyBoardParentRect = FindUp<KeyboardParent>()!;
        parentPosOriginal = keyBoardParentRect.Y;
        Target.Focused.Add(this, hasFocus =>
        {
            if (hasFocus) OnSelect();
            else OnDeSelect();
        });
    }

    IEnumerable<Wait> AwaitKeyboard(SoftKeyboard keyboard)
    {
        yield return Wait.Until(() => keyboard.IsShown);
        keyboard.HidesInput = true;
        yield return Wait.While(() => keyboard.IsShown);
        waiting = null;
        Reset();
    }
}
