namespace Strivane.Game;

/// <summary>Measures the keyboard on the screen.</summary>
public static class NativeKeyboardVisibleArea
{
    /// <summary>0 where there is none.</summary>
    public static int GetKeyboardSize() => SoftKeyboard.Instance?.Size ?? 0;
}
