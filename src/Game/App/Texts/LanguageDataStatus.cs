namespace Strivane.Game;

/// <summary>Whether a language table has been read.</summary>
public enum LanguageDataStatus
{
    NOT_READY,
    READY,
}
