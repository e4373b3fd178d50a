using System.Web;

namespace Strivane.Game;

// Inviting others, and having been invited.
public sealed partial class FacebookHandler
{
    public void SendFBAppRequestToAppUsers()
    {
        if (!Needs.Internet()) return;
        if (Data.appJSONData.refer_earn.is_On_Off == 1) SendInviteFromReferShare();
        else Facebook.AppRequest(new("Invite Friends For Strivane", "Hey, Let's Play Strivane", Filter: "app_non_users"), LogResult);
    }

    public void SendInviteFromReferShare()
    {
        if (!Needs.Internet() || CReferralManager.instance == null) return;
        var inviter = Json.Write(new FBAppInviteData { refCode = Profile._id, name = Profile.s_name });
        Facebook.AppRequest(new("Invite Friends To Install", "Hey, Let's Play Strivane...", Data: inviter), OnInvited);
    }

    static void OnInvited(FacebookResult result)
    {
        if (result.RawResult != "")
            GameManager.Instance.toastMsg.ShowToast(Json.Read<Invited>(result.RawResult).to != "" ? "Invited" : "Something went wrong!");
    }

    void GetAppLink()
    {
        var referral = CReferralManager.instance;
        if (referral == null || !Uri.TryCreate(Facebook.AppLink, UriKind.Absolute, out var link)) return;
        var request = HttpUtility.ParseQueryString(link.Query)["request_ids"];
        if (request == null) return;
        referral.fbRequestId = request;
        referral.currRewardType = CReferralManager.RewardType.Receiver;
    }

    sealed class Invited
    {
        public string to = "";
    }
}
