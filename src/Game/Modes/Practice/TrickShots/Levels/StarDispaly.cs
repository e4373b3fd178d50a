namespace Strivane.Game.Modes.Practice;

/// <summary>The stars of a level without the empty ones, for a list that has no room for those.</summary>
public sealed class StarDispaly : Node
{
    readonly Stars stars;

    public StarDispaly() : base("StarDispaly") => Place = Add(stars = new Stars("Stars", TrickShotProgress.MostStars)).Place;

    public void StarDisplayCount(int count)
    {
        App.Log.Info($"Stars before this try: {GameManager.Instance.oldStar}");
        if (count is < 0 or > TrickShotProgress.MostStars) return;
        foreach (var star in stars.Children) star.Active = star.Index < count;
    }
}
