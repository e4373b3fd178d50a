namespace Strivane.Game;

/// <summary>A keyboard that covers the foot of the screen. A desktop has none; a test adds one, and shows it by giving it a size.</summary>
public sealed class SoftKeyboard() : Node("SoftKeyboard")
{
    public static SoftKeyboard? Instance => App.Current.Find<SoftKeyboard>();

    /// <summary>How much of the canvas's height it covers.</summary>
    public int Size { get; set; }

    public bool IsShown => Size > 0;

    /// <summary>Its key "Done" has been pressed since it was opened.</summary>
    public bool IsDone { get; set; }

    /// <summary>It shows no line of its own above the keys.</summary>
    public bool HidesInput { get; set; }

    /// <summary>What it was opened with.</summary>
    public string Text { get; private set; } = "";

    public void Open(string text)
    {
        Text = text;
        IsDone = false;
    }
}
