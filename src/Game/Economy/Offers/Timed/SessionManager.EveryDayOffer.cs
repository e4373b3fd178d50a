namespace Strivane.Game;

// The day's share of the every-day offer comes with the profile.
public partial class SessionManager
{
    /// <summary>A reward that came while the player was busy; it is announced with a later profile.</summary>
    public WeekendRewardClaimData? savedWeekendReward { get; private set; }

    void AnnounceEveryDayReward()
    {
        if (Profile.wkOffDay <= 0 || (savedWeekendReward ?? Profile.weekendReward) is not { reward: > 0 } due) return;
        if (Hub.isInResumeFlow || GameProperties.HelpCount == 0 || !IsInMenu)
        {
            savedWeekendReward = new() { reward = due.reward, type = due.type, days = due.days };
            return;
        }
        Built.Offer(4, PriorityPanelState.PanelEveryDayOfferReward);
        (PopupPriority.Instance?.GetPopUpOfType(PriorityPanelState.PanelEveryDayOfferReward) as IEveryDayOfferReward)?
            .Setup(due.reward, Profile.wkOffDay, Constant.EveryDayOfferMaxDays, isCoins: due.type == 0);
        Profile.weekendReward = savedWeekendReward = null;
        Data.SavePlayerProfile();
    }
}
