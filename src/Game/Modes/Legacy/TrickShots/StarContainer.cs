/*
 * Turns the seconds that a solved level took into stars, stores them and pops them up one after
 * another. Record has to run before the container is shown, because OnShow plays as many stars as
 * it found, and none without it. The full stars stand hidden at the places of the empty ones, and
 * each pop is two tweens, up to Popped and back to 1.
 */
namespace Strivane.Game.Modes.Legacy;

/// <summary>
/// The stars above an older trick shot's result. A level that is solved is rated by its seconds, and stored before the result shows.
/// </summary>
public sealed class StarContainer : Node
{
    const float FirstPop = 0.5f, NextPop = 0.2f, PopTime = 0.1f, Popped = 1.5f;

    /// <summary>The result gives it its place.</summary>
    public readonly Node mRewardObj = new Well("LblReward") { Active = false };

    readonly ChallengesGameController level;
    readonly Image[] mStarList;
    readonly Label mTextReward;
    int animatingStarCount;

    public StarContainer(ChallengesGameController level) : base(nameof(StarContainer))
    {
        this.level = level;
        foreach (var place in Celebration.places) AddStar("Empty", "star-empty", place);
        mStarList = [.. Celebration.places.Select((place, i) => AddStar($"Star{i + 1}", "star-full", place))];
        mRewardObj.Add(new Image("Image") { Picture = "coins-2", Place = Place.Left(270, 0, 168, 168) });
        mRewardObj.Add(mTextReward = new Label("TextReward")
        {
            Style = Letter.Amount.At(64),
            Color = Palette.Coins,
            Place = Place.Box(378, 36, 400, 76),
        });
        mRewardObj.Add(new Label("Why", "_for three stars")
        {
            Style = Letter.Caption,
            Color = Palette.Muted,
            Place = Place.Box(380, 112, 400, 40),
        });
    }

    public int star { get; private set; }

    /// <summary>Rates a level that was solved, stores what beats the best, and books the reward.</summary>
    public void Record()
    {
        var hub = GameManager.Instance;
        var index = level._GamePlayinfo.currentLevelnumber;
        star = StarsFor(level._GamePlayinfo.winTime, TrickShotProgress.Levels[index]);
        // The old best has to be read before Improve can replace it.
        hub.oldStar = TrickShotProgress.Best(index);
        TrickShotProgress.Improve(index, star);
        // The stars are stored by now, whatever their number. Coins take all three stars and a
        // reward of at least 1.
        if (star < TrickShotProgress.MostStars || level._LevelReward < 1) return;
        hub.dataManager.AddTrickShotReward(index + 1, level._LevelReward);
        mTextReward.Text = Constant.ViewFormatPrize(level._LevelReward);
        mRewardObj.Active = true;
    }

    public void PlayStarAnimation1() => Pop(animatingStarCount).Then(PlayStarAnimation21);

    public void PlayStarAnimation21()
    {
        mStarList[animatingStarCount].ScaleTo(1, PopTime, Ease.InQuad);
        animatingStarCount++;
    }

    /// <summary>Pops the earned stars once more, from the last to the first.</summary>
    public void CallStarAnimation() => PlayStarAnimation(star);

    public void PlayStarAnimation(int argStarCount)
    {
        // Ends at 0. Three stars pop at the indexes 2, 1 and 0, each when the one before has
        // shrunk back.
        if (argStarCount > 0) Pop(argStarCount - 1).Then(() => PlayStarAnimation2(argStarCount));
    }

    public void PlayStarAnimation2(int argStarCount)
    {
        var shrinking = mStarList[argStarCount - 1].ScaleTo(1, PopTime, Ease.InQuad);
        shrinking.Then(() => PlayStarAnimation(argStarCount - 1));
    }

    protected override void OnShow() => StarDisplay();

    void StarDisplay()
    {
        animatingStarCount = 0;
        foreach (var full in mStarList)
        {
            // An earlier showing may have left stars visible or half grown.
            full.Active = false;
            full.Scale = 1;
        }
        // Three stars start at 0.5, 0.7 and 0.9 seconds. Each start takes the star at
        // animatingStarCount, which moves on when the growing ends 0.1 seconds later. NextPop
        // therefore has to stay longer than PopTime, or two starts would take the same star.
        for (var i = 0; i < star; i++) After(FirstPop + i * NextPop, PlayStarAnimation1);
    }

    static int StarsFor(int seconds, LevelStarData limits)
    {
        // A time right on a limit still earns its stars. With limits of 20, 40 and 60 seconds, 38
        // gives 2 stars and 61 gives none. The tests need limits that don't fall from star3 to
        // star1.
        if (seconds <= limits.star3) return 3;
        if (seconds <= limits.star2) return 2;
        return seconds <= limits.star1 ? 1 : 0;
    }

    Tween Pop(int index)
    {
        mStarList[index].Active = true;
        return mStarList[index].ScaleTo(Popped, PopTime);
    }

    Image AddStar(string name, Picture picture, (float X, float Y, float Size, float Turn) at) =>
        Add(new Image(name) { Picture = picture, Rotation = at.Turn, Place = Place.TopLeft(at.X, -at.Y, at.Size, at.Size) });
}
