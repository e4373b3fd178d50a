namespace Strivane.Game;

/// <summary>A part of the table that changes more than its place and size when the table changes its shape.</summary>
public interface IFolds
{
    void Fold(bool isWide);
}
