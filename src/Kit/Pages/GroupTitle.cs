namespace Strivane.Kit;

/// <summary>The title above a group of cards or rows.</summary>
public sealed class GroupTitle : Label
{
    /// <param name="text">The title.</param>
    /// <param name="baseline">Where it stands, so many units below the parent's upper edge; its cards begin 28 lower.</param>
    /// <param name="left">Where it begins.</param>
    public GroupTitle(string text, float baseline, float left = 44) : base("Title", text)
    {
        Style = Letter.Title;
        Color = Palette.Ivory;
        Place = Place.Box(left, baseline - 34, 900, 44);
    }
}
