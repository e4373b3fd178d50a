namespace Strivane.Game;

/// <summary>Inviting friends. No running game has this service so far, so nobody is invited and nothing waits.</summary>
public sealed class CReferralManager() : Node("CReferralManager")
{
    public static CReferralManager? instance => App.Current.Find<CReferralManager>();

    /// <summary>The code of the friend by whose link the player came.</summary>
    public string friendCode = "";

    /// <summary>The Facebook invitation by which the player came, and what that makes them.</summary>
    public string fbRequestId = "";
    public RewardType currRewardType;

    public enum RewardType { Sender, Receiver }

    public void SyncREData() { }
    public void GetReferralListFromServer() { }
    public void CheckForReferalPopup() { }
}
