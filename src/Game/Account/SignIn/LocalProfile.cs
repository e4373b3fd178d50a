namespace Strivane.Game;

/// <summary>
/// What only this machine's profile knows of an account, kept while another plays: offline play and chosen looks that the server
/// hasn't been told, and news that it tells but once.
/// </summary>
public sealed class LocalProfile
{
    public OfflineSynch played = new();
    public OfflineSynch? sent; // the part of it that was on its way
    public Looks? chosen;
    public bool showRefundPopup;
    public WeekendRewardClaimData? weekendReward;

    public static LocalProfile TakeFrom(APIPlayerProfileData profile)
    {
        var local = new LocalProfile
        {
            played = OfflineSynch.Of(profile),
            sent = profile.offlineSent,
            chosen = profile.isDataChanged ? profile.looksBefore ?? Looks.Of(profile) : null,
            showRefundPopup = profile.showRefundPopup,
            weekendReward = profile.weekendReward,
        };
        local.played.AddTo(profile, -1);
        profile.offlineSent = null;
        profile.isDataChanged = false;
        profile.showRefundPopup = false;
        profile.weekendReward = null;
        return local;
    }

    public void AddTo(APIPlayerProfileData profile)
    {
        played.AddTo(profile);
        profile.offlineSent = sent ?? profile.offlineSent;
        chosen?.PutOn(profile);
        profile.isDataChanged |= chosen != null;
        profile.showRefundPopup |= showRefundPopup;
        profile.weekendReward = weekendReward ?? profile.weekendReward;
    }
}
