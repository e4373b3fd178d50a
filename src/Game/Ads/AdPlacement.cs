namespace Strivane.Game;

/// <summary>When an interstitial comes.</summary>
public enum AdPlacement
{
    RTB, // before a match
    WF, // after it
}
