using Strivane.Wire;

namespace Strivane.Game;

/// <summary>Makes and shares the player's link of invitation, and reads the one by which the game was opened.</summary>
public sealed class CDeepLinkManager() : Node("CDeepLinkManager")
{
    const string m_GameName = "Strivane", m_domainPrefix = "https://strivane.example/link", m_IconURL = "https://strivane.example/logo.png";
    const string CurrPackageName = "example.strivane", currAppleId = "0";

    string room = "";       // what the invitation that is being made says of the player's room

    public static CDeepLinkManager Instance => App.Current.Get<CDeepLinkManager>();

    /// <summary>The name in the last link that came.</summary>
    public string FriendName { get; private set; } = "";

    /// <summary>The last short link; empty while one is being made.</summary>
    public string m_genDeepLink { get; private set; } = "";

    IDynamicLinks Links => App.Get<IDynamicLinks>();

    public static string GetPackageName() => CurrPackageName;
    public static string GetAppleID() => currAppleId;

    public static string AddressOf(string code, string name) => string.Format(null, CReferralManager.referralDeeplinkUrl, code, name);

    /// <param name="appId">The app to share with; empty for any.</param>
    public void ShareGameInviteLink(string appId) => Invite(appId, toRoom: "");

    /// <summary>The same, into the room in which the player waits.</summary>
    public void ShareRoom(string appId) => Invite(appId, Constant.GetRoomCodeShareMessage());

    public void GenerateDeepLink(string deepLinkUrl, string appId, bool isAppinvite)
    {
        m_genDeepLink = "";
        CReferralManager.ShowSimpleLoading();
        var wanted = new LinkComponents(deepLinkUrl, m_domainPrefix, GetPackageName(), GetAppleID(), m_GameName, m_IconURL);
        Links.GetShortLink(wanted, link =>
        {
            CReferralManager.HideSimpleLoading();
            if (link == null)
            {
                if (isAppinvite) GameManager.Instance.toastMsg.ShowToast("Something went wrong!");
                return;
            }
            foreach (var warning in link.Warnings) App.Log.Warn(warning);
            m_genDeepLink = link.Url;
            ShareLink(appId, isAppinvite);
        });
    }

    public void ShareLink(string appId, bool isAppinvite)
    {
        if (!isAppinvite) return;
        var link = new Uri(m_genDeepLink);
        if (link.IsLoopback) App.Root.Add(new ClosedGameNote());
        else ShareHandler.ShareText(m_GameName, WayHere(link), appId);
    }

    public void OnDynamicLinkReceived(string url)
    {
        if (url == "") return;
        var query = CReferralManager.GetQueryParameters(url);
        var name = query.GetValueOrDefault("refName");
        FriendName = name ?? FriendName;
        var referral = CReferralManager.instance;
        if (referral == null) return;
        referral.friendCode = query.GetValueOrDefault("referralCode", "");
        referral.friendName = (name ?? "").Replace('+', ' ');
        referral.currRewardType = CReferralManager.RewardType.Receiver;
    }

    protected override void OnShow() => Links.Received.AddWhileShown(this, OnDynamicLinkReceived);

    void Invite(string appId, string toRoom)
    {
        if (!Needs.Server()) return;
        room = toRoom;
        var profile = GameManager.Instance.dataManager.PlayerProfileData;
        GenerateDeepLink(AddressOf(profile.SVID, profile.s_name), appId, isAppinvite: true);
    }

    /// <summary>How a friend gets from an unpacked game to this server, and into the player's room if he has one.</summary>
    string WayHere(Uri link)
    {
        // The older matches are played only with each other.
        var legacy = GameManager.Instance._CodeBase == CodeBase.Legacy ? " --legacy" : "";
        var way = JoinCommand.For(link, link) + legacy;
        string[] lines = [Phrase.Say("_Invitation"), $"./Strivane {way}", Phrase.Say("_On Windows:"), $@".\Strivane.exe {way}", room];
        return string.Join("\n\n", lines).TrimEnd();
    }
}
