/*
 * Turns moments of the trick shots into event texts for Firebase. Each public method gives Fire a
 * key and its values; Fire fills the key as a format string and hands the text to the firebase
 * manager. Nothing is kept between calls, so callers pass in the state from before the event.
 */
using System.Globalization;
using static Strivane.Game.FirebaseConstants;

namespace Strivane.Game;

/// <summary>Reports the player's way through the trick shots. Levels are named by their numbers, which begin with 1.</summary>
public sealed class TrickshotAnalytics
{
    public void LevelStart(int levelNumber, int previousStars) => Fire(keyTrickshotLevelStart, levelNumber, previousStars);

    /// <summary>The last argument is the seconds that were left.</summary>
    public void LevelComplete(int levelNumber, int previousStars, int currentStars, string striker, int strikerLevel, float timeRequired) =>
        Fire(keyTrickshotLevelComplete, levelNumber, previousStars, currentStars, striker, strikerLevel, timeRequired);

    public void PowerUpRVShown(int level) => Fire(keyPowerUpRVShown, level);
    public void PowerUpRVSkip(int level, int currentPowerUps) => Fire(keyPowerUpRVSkip, level, currentPowerUps);
    public void PowerUpRVAccept(int level, int currentPowerUps) => Fire(keyPowerUpRVAccept, level, currentPowerUps);
    public void TapCollect() => Fire(keyCollectTap);

    /// <summary>
    /// SessionManager calls this before it stores the new list, so the old levels still arrive
    /// here: 1 and 2 become "1,2".
    /// </summary>
    public void CheckpointUnlocked(int checkpoint, List<int> previouslyUnlocked) =>
        Fire(keyCheckpointUnlocked, checkpoint, string.Join(",", previouslyUnlocked));

    public void CheckpointCollected(int checkpoint, List<int> previouslyUnlocked) =>
        Fire(keyCheckpointCollected, checkpoint, string.Join(",", previouslyUnlocked));

    /// <summary>
    /// The order of the values must fit the key's placeholders. The invariant culture keeps a
    /// decimal point in the seconds, whatever the device's language.
    /// </summary>
    static void Fire(string key, params object[] values) =>
        GameManager.Instance.firebaseManager.FireTrickshotEvent(string.Format(CultureInfo.InvariantCulture, key, values));
}
