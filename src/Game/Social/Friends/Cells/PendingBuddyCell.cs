/*
 * Shows one request and answers it or opens the asker's profile. Both buttons end in Answer, which
 * sends the status under the request's id and takes the row out of the list without waiting for a
 * reply. The profile gets that same id, so the request can be accepted there too.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>Somebody who asks to be a buddy.</summary>
public sealed class PendingBuddyCell : FriendCell, IListCell<PendingBuddy>
{
    const int maxLength = 12;

    public PendingBuddyCell() : base("PendingBuddyCell", "BtnAccept", "_Accept")
    {
        Action.Clicked.Add(this, OnClickAccept);
        AddBeside(new IconButton("BtnReject", MaterialIconKind.Close) { Purpose = "_Not now" }).Clicked.Add(this, OnClickReject);
    }

    public PendingBuddy dataRef { get; private set; } = new();

    /// <summary>
    /// The record's _id is that of the request; the asker's own is userId.
    /// </summary>
    public string GetRequestID() => dataRef._id;
    public override string GetName() => dataRef.s_name;

    public void SetData(PendingBuddy record)
    {
        dataRef = record;
        ReloadView();
    }

    public void ReloadView()
    {
        // A name of 12 letters stays whole and one of 13 is cut. GetName still gives the full
        // name, so a search also finds the part that isn't shown.
        var name = Letters.Count(dataRef.s_name) > maxLength ? GameUtility.Cut(dataRef.s_name, maxLength) : dataRef.s_name;
        Show(name, Phrase.Of("_Buddy request, level {0}", dataRef.level), Palette.AmberLine, free: true);
        SetProfilePic(dataRef.s_profile, dataRef.loginType);
    }

    public void OnClickAccept() => Answer(AddBuddyStatus.ACCEPTED);
    public void OnClickReject() => Answer(AddBuddyStatus.DECLINED);

    public override void OnClickViewProfile() => ViewProfile(ScrollViewEnabled.Requests, new()
    {
        playerInfo = dataRef.stats.Of(dataRef.userId, dataRef.s_name, dataRef.level, dataRef.s_profile, dataRef.loginType),
        requestId = dataRef._id,
        isaddFriendBtnEnabled = true,
        isBlockUserBtnEnabled = true,
    });

    void Answer(AddBuddyStatus status)
    {
        if (!Needs.Server()) return;
        MySocketManager.Instance.eventAcceptDeclineRequest.AcceptDeclineBuddyReq(dataRef._id, status);
        DeactiveMe();
    }
}
