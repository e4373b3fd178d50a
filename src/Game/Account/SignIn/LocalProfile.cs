namespace Strivane.Game;

/// <summary>
/// What only this machine's profile knows of an account, kept while another plays: the offline play that hasn't been reported,
/// and news that the server tells but once.
/// </summary>
public sealed class LocalProfile
{
    public OfflineSynch played = new();
    public OfflineSynch? sent; // the part of it that was on its way
    public bool showRefundPopup;
    public WeekendRewardClaimData? weekendReward;

    public static LocalProfile TakeFrom(APIPlayerProfileData profile)
    {
        var local = new LocalProfile
        {
            played = OfflineSynch.Of(profile),
            sent = profile.offlineSent,
            showRefundPopup = profile.showRefundPopup,
            weekendReward = profile.weekendReward,
        };
        local.played.AddTo(profile, -1);
        profile.offlineSent = null;
        profile.showRefundPopup = false;
        profile.weekendReward = null;
        return local;
    }

    public void AddTo(APIPlayerProfileData profile)
    {
        played.AddTo(profile);
        profile.offlineSent = sent ?? profile.offlineSent;
        profile.showRefundPopup |= showRefundPopup;
        profile.weekendReward = weekendReward ?? profile.weekendReward;
    }
}
