namespace Strivane.Game;

// The day's share of the every-day offer comes with the profile.
public partial class SessionManager
{
    /// <summary>A reward that came while the player was busy; it is announced when he arrives in the menu.</summary>
    public WeekendRewardClaimData? savedWeekendReward => Data.Stored<WeekendRewardClaimData>(Constant.savedWeekendReward);

    internal void AnnounceEveryDayReward()
    {
        if (Profile.wkOffDay <= 0 || (savedWeekendReward ?? Profile.weekendReward) is not { reward: > 0 } due) return;
        if (Hub.isInResumeFlow || GameProperties.HelpCount == 0 || !GameUtility.IsInMenu)
        {
            App.Settings.Set(Constant.savedWeekendReward, Json.Write(due));
            return;
        }
        PanelEveryDayOfferReward.Announce(due.reward, Profile.wkOffDay, isCoins: due.type == 0);
        App.Settings.Delete(Constant.savedWeekendReward);
        Profile.weekendReward = null;
        Data.SavePlayerProfile();
    }
}
