namespace Strivane.Game;

/// <summary>How much a loader darkens what lies behind it.</summary>
public enum LoadingColor
{
    Base,
    Dark,
}
