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
    public string ownPuck = ""; // its picture, where the board has another one for it
    public bool tsStart;
    public string pocketed = ""; // the picture of the pucks that fell together: they stand at both sides

    public void SetInGameNotificationSettings(InGameNotificationColor stripC, InGameNotificationColor bgC,
        InGameNotificationColor textC, InGameNotificationColor textGlowC, string titleString, string msz1, string msz2)
    {
        StripColor = (int)stripC;
        bgGlowColor = (int)bgC;
        textColor = (int)textC;
        txtglowColor = (int)textGlowC;
        title = titleString;
        msg1 = msz1;
        msg2 = msz2;
    }
}

/// <summary>The colours of the match banners.</summary>
public enum InGameNotificationColor
{
    BLUE,
    RED,
    GREEN,
    YELLOW,
}
