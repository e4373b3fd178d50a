namespace Strivane.Game;

/// <summary>A gift on its way. It is given the seats' pictures and not their places, for those change with the window.</summary>
public interface IGift
{
    void Animate(int giftId, Node start, Node end);
}
