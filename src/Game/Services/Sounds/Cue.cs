namespace Strivane.Game;

/// <summary>A short sound that tells what has happened, the same in the menu and at every table.</summary>
public sealed record Cue(string Clip, float Volume = 1)
{
    public static readonly Cue
        Victory = new("WinSound"),
        Draw = new("GoalSound"),
        Defeat = new("LoseSound"),
        WellDone = new("GoalSound", 0.7f),
        Foul = new("MistakeSound", 0.7f),
        PowerUp = new("Gacha_CardOutOfTheChestSound"),
        Bought = new("Gacha_CardUpgradeCompleteAnim"),
        Asked = new("Star2", 0.3f),
        Said = new("TokenSound", 0.4f);

    public void Play()
    {
        if (GameConstants.pIsSoundOn) App.Current.Sound.Play(Clip, Volume);
    }
}
