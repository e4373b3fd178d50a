namespace Strivane.Game;

/// <summary>A part of the table that is more than moved and resized when the table changes its shape.</summary>
public interface IFolds
{
    void Fold(bool isWide);
}
