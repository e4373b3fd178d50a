namespace Strivane.Game;

/// <summary>How far the download of one kind of content has come.</summary>
public enum ABStatus
{
    /// <summary>An attempt is under way.</summary>
    REQUEST,

    /// <summary>The files are on this machine, and are being loaded.</summary>
    FETCH,
    FAILED,
    READY,

    /// <summary>The configuration lists nothing that the game lacks.</summary>
    NO_DATA,

    /// <summary>Not begun, between two attempts, or given up.</summary>
    NONE,
}
