namespace Strivane.Game;

/// <summary>The ids of the emojis that the player chose.</summary>
public sealed class EmojiSet
{
    public List<int> data = [];
}
