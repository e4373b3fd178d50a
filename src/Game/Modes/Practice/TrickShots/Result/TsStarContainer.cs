/*
 * Lays full stars over empty ones, shows as many as the try has earned, and stores and reports the
 * outcome. Record and the animation are independent: the result screen calls Record while
 * settling, perhaps before anything is visible, and OnShow starts the animation. Both read the
 * star count from the HUD.
 */
namespace Strivane.Game.Modes.Practice;

/// <summary>The three stars above the result. It drops in those that were earned, and records them.</summary>
public sealed class TsStarContainer : Node
{
    readonly TsGameStateMain mainState;
    readonly Image[] mStarList;

    public TsStarContainer(TsGameStateMain mainState) : base("StarContainer")
    {
        this.mainState = mainState;
        foreach (var place in Celebration.places) AddStar("Empty", "star-empty", place);
        mStarList = [.. Celebration.places.Select((place, i) => AddStar($"Star{i + 1}", "star-full", place))];
    }

    int star => mainState.hudHandler.GetStarEarnedInCurrentLevel();

    static GameManager Hub => GameManager.Instance;

    /// <summary>Stores and reports the stars of this try, and the reward if they have earned it.</summary>
    public void Record()
    {
        var hud = mainState.hudHandler;
        var level = mainState.LevelIndex;
        var striker = Hub.dataManager.equipmentDataRoot.GetEquipmentOnId(EquipmentItemType.STRIKER, Hub.localUserStrikerID);
        StrivaneAllEvents.TrickShortLevelPlayed(level, mainState.totalStrikeCount, star);
        // Read before Improve, which may raise the stored best. With a best of 1 and 3 stars now,
        // the analytics get 1 and 3.
        Hub.oldStar = TrickShotProgress.Best(level);
        Hub.trickshotAnalytics.LevelComplete(level + 1, Hub.oldStar, star, striker?.title ?? "", striker?.level ?? 0, hud.GetCurrentTime());
        TrickShotProgress.Improve(level, star);

        // The reward needs full stars and an amount of at least 1; otherwise nothing is added or
        // reported as earned.
        if (star < TrickShotProgress.MostStars || hud.levelReward < 1) return;
        Hub.dataManager.AddTrickShotReward(level + 1, hud.levelReward);
        Hub.firebaseManager.FireEarnCoins(FirebaseConstants.evcTrickshotsKey, hud.levelReward);
        const string source = FirebaseConstants.evcTrickshotsKey;
        StrivaneAllEvents.virtualCurrencyReceived("Star container", "trickshort_level_complete", "coin", hud.levelReward, source);
    }

    protected override void OnShow()
    {
        // Hides the full stars first, so that each showing begins with empty ones.
        foreach (var full in mStarList) full.Active = false;
        Run(PlayeSequenceAnimation(star));
    }

    Image AddStar(string name, Picture picture, (float X, float Y, float Size, float Turn) at) =>
        Add(new Image(name) { Picture = picture, Rotation = at.Turn, Place = Place.TopLeft(at.X, -at.Y, at.Size, at.Size) });

    IEnumerable<Wait> PlayeSequenceAnimation(int count)
    {
        yield return Wait.Seconds(0.5f);
        for (var i = 0; i < count; i++)
        {
            // Each star has its own clip, counted up from Star1. Three stars start at 0.5, 0.7 and
            // 0.9 seconds, and as each takes 0.35 to shrink into place, they overlap.
            var clip = SoundClips.Star1 + i;
            mainState.pSoundHandler.Play((int)clip, clip, volume: 0.2f);
            mStarList[i].Active = true;
            mStarList[i].ScaleTo(1.6f, 1, 0.35f, Ease.OutBack);
            yield return Wait.Seconds(0.2f);
        }
    }
}
