namespace Strivane.Game;

/// <summary>A flip-book: each picture stays for a while, and after the last the first one returns.</summary>
public sealed class SpriteAnimation(string name, float ttime, params Picture[] listOfSprite) : Image(name)
{
    protected override void OnShow()
    {
        if (listOfSprite.Length > 0) Run(Flip());
    }

    IEnumerable<Wait> Flip()
    {
        for (var index = 0; ; index = (index + 1) % listOfSprite.Length)
        {
            Picture = listOfSprite[index];
            yield return Wait.Seconds(ttime);
        }
    }
}
