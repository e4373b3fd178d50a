namespace Strivane.Carrom.Legacy;

/// <summary>What can fall into a pocket: a puck or the striker.</summary>
public interface IPiece
{
    /// <summary>One of <see cref="Tags"/>.</summary>
    string tag { get; }
}
