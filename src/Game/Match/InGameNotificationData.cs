namespace Strivane.Game;

/// <summary>What the next banner of a match shows; its colours are numbers of <see cref="InGameNotificationColor"/>.</summary>
public sealed class InGameNotificationData
{
    public string title = "";
    public string msg1 = "";
    public string msg2 = "";
    public int isQueen;
    public int bgGlowColor;
    public int StripColor;
    public int txtglowColor;
    public int textColor;
    public int isFreeStyle;
    public string teamMateName = "";
    public int puckId = -1;
    public bool tsStart;
}

/// <summary>The colours of the match banners.</summary>
public enum InGameNotificationColor
{
    BLUE,
    RED,
    GREEN,
    YELLOW,
}
