namespace Strivane.Game;

/// <summary>A flip-book told by how long each picture stays.</summary>
public sealed class SpriteAnimation : FlipBook
{
    public SpriteAnimation(string name, float ttime, params Picture[] listOfSprite) : base(name, listOfSprite) =>
        PicturesPerSecond = 1 / ttime;
}
