namespace Strivane.Game;

/// <summary>How a popup comes and goes.</summary>
public enum PopupAnimationType
{
    Default,
    TopEntry,
    LeftEntry,

    /// <summary>At once.</summary>
    Flash,
}
