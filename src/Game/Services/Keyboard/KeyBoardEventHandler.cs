/*
 * OnFocusGain starts a routine that raises the panel when the keyboard appears and lowers it once
 * the keyboard has gone, over and over until OnFocusLost stops it. Where there is no soft
 * keyboard, no routine starts.
 */
namespace Strivane.Game;

/// <summary>Lifts the chat's panel while a keyboard on the screen would cover it.</summary>
public sealed class KeyBoardEventHandler(Node rectCustomChat) : Node("KeyBoardEventHandler")
{
    const float Lifted = 1250, MoveTime = 0.1f, BetweenReadings = 0.2f;

    Routine? loop;

    public static int GetKeyboardSize() => NativeKeyboardVisibleArea.GetKeyboardSize();

    public void OnFocusGain()
    {
        Stop(loop);
        if (SoftKeyboard.Instance != null) loop = Run(Follow());
    }

    public void OnFocusLost() => Stop(loop);

    // The next showing begins with the keyboard down.
    protected override void OnHide() => rectCustomChat.MoveTo(0, 0, seconds: 0);

    IEnumerable<Wait> Follow()
    {
        while (true)
        {
            yield return Wait.Until(static () => GetKeyboardSize() > 0);
            int former, size = 0;
            // Repeats the lift until two readings in a row agree, so a keyboard still growing is
            // waited for. Readings of 300, 500 and 500 end it on the third pass.
            do
            {
                yield return Wait.Seconds(BetweenReadings);
                rectCustomChat.MoveTo(0, Lifted, MoveTime);
                former = size;
                size = GetKeyboardSize();
            }
            while (size != former);
            yield return Wait.Until(static () => GetKeyboardSize() == 0);
            rectCustomChat.MoveTo(0, 0, MoveTime);
            yield return Wait.Frame;
        }
    }
}
