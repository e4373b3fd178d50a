/*
 * Fills a row from one recent opponent and sends that player a buddy request. The row goes as soon
 * as the request is sent, and nothing here waits for the answer.
 */
namespace Strivane.Game;

/// <summary>A recent opponent, who can be asked to be a buddy.</summary>
public sealed class RecentCell : FriendCell, IListCell<Buddy>
{
    public RecentCell() : base("RecentCell", "BtnAdd", "_Add buddy") => Action.Clicked.Add(this, OnClickADD);

    public Buddy dataRef { get; private set; } = new();

    public string GetID() => dataRef._id;
    public override string GetName() => dataRef.s_name;

    public void SetData(Buddy record)
    {
        dataRef = record;
        ReloadView();
    }

    public void ReloadView()
    {
        ShowPlayer(GameUtility.FilterName(dataRef.s_name), dataRef.level, dataRef.isOnline != 0);
        SetProfilePic(dataRef.s_profile, dataRef.loginType);
    }

    public void OnClickADD()
    {
        if (!Needs.Server()) return;
        SocketAddBuddy.AddBuddyAPI(dataRef._id);
        // This clears Activation too, so a later search can't bring the row back; the panel's
        // ActiveRecentBuddyListCellOnMax asks for it again by the id from GetID.
        DeactiveMe();
    }

    public override void OnClickViewProfile() => ViewProfile(ScrollViewEnabled.Recent, new()
    {
        playerInfo = dataRef.Profile(),
        isaddFriendBtnEnabled = true,
        isBlockUserBtnEnabled = true,
    });
}
