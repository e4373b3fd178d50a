/*
 * Shows one Facebook friend and sends that friend a challenge. SetData may come again with news of
 * the same friend, so it keeps the picture that stands there unless its link has changed. The
 * first picture is left to OnStart, and OnShow both allows the next challenge and listens for the
 * signal to load the picture again.
 */
namespace Strivane.Game;

/// <summary>A friend at Facebook. One who doesn't play the game is never shown.</summary>
public class PVPChallengeCell() : ChallengeCell("")
{
    const string NoUser = "NO_USER";

    public string _fbId = "", _userId = "", _fbImage = "0";
    public int _IsOnline;
    public Stats stats = new();

    string shownName = "";
    bool mCanSendChallenge = true;

    public bool HasNoAccount => _fbId != "" && _userId == NoUser;

    protected override (string UserId, string FbId) Friend => (_userId, _fbId);

    Signal? Settled => FindUp<PVPFbFriendsScrollview>()?.fbLoadCellImage;

    public override string GetName() => shownName;

    /// <summary>Shows what is known of the friend; the name in the game holds over Facebook's.</summary>
    public void SetData(UserIdOnlineStatus friend)
    {
        var picture = _fbImage;
        _fbId = friend.fbId;
        _userId = friend.userId;
        _fbImage = friend.GetFbImageLink();
        _IsOnline = friend.isOnline;
        stats = friend.stats.Of(friend.userId, friend.name, friend.level, _fbImage, LoginType.Facebook);
        if (friend.s_name != "") Name = friend.s_name;
        shownName = GameUtility.FilterName(friend.s_name != "" ? friend.s_name : friend.name);
        ShowFriend(shownName, friend.level, _IsOnline == 1);
        // Only the flag is set here, and Filter carries it over to Active. With a Facebook id, a
        // user id of "" or "NO_USER" gives false; without a Facebook id it is true whatever the
        // user id.
        Activation = _fbId == "" || _userId is not ("" or NoUser);
        if (picture != _fbImage && Avatar.Picture != null) LoadFbImage();
    }

    public void LoadFbImage() => SetProfilePic(_fbImage, LoginType.Facebook);

    public override void OnClickChallenge()
    {
        if (!Needs.Server() || !mCanSendChallenge) return;
        // Further taps do nothing until OnShow sets this again. A tap that fails the check for the
        // server doesn't use it up.
        mCanSendChallenge = false;
        PVPChallengePanel.CurrentScrollViewEnabled = ScrollViewEnabled.FbFriends;
        ChooseTableFor(_userId, _fbId);
    }

    public override void OnClickViewProfile() => ViewProfile(ScrollViewEnabled.FbFriends, new() { playerInfo = stats });

    protected override void OnStart() => LoadFbImage();

    protected override void OnShow()
    {
        base.OnShow();
        mCanSendChallenge = true;
        Settled?.AddWhileShown(this, LoadFbImage);
    }
}
