/*
 * Shows the challenges and the buddy requests in one list, and counts both in the badge.
 * ReadRequests asks for the challenges; the reply lands in ChallengeListCallback, which stores it
 * and has InstantiateRequests rebuild the cells. Buddy requests come separately, through
 * UpdatePendingBuddyListUI. Either way ends in ShowRequests, which makes the list visible and
 * decides on the empty note.
 */
namespace Strivane.Game;

// The second tab: challenges and buddy requests that wait for an answer, and the badge that counts them.
public sealed partial class PVPChallengePanel
{
    public readonly List<PVPRequestCell> _ListRequestCells = [];

    static bool ListsVip => Hub.dataManager.appJSONData.viplobby.showInFriendMode == 1;
    static List<PendingBuddy> BuddyRequests => Sockets.eventPendingBuddies.rootPendingBuddies.d.list;

    public void SetBadge()
    {
        var waiting = Hub.socketChallengeCountData.d;
        // With 2 challenges, 3 of the VIP lobby and 1 buddy request the badge says 6, or 3 when
        // ListsVip is false.
        var count = waiting.challengeCount + (ListsVip ? waiting.vipChallengeCount : 0) + BuddyRequests.Count;
        badge.Active = count > 0;
        badge.Text = $"{count}";
    }

    /// <summary>A challenge may have come or gone while the panel shows.</summary>
    public void OnChallengesCounted()
    {
        if (_ScrollViewEnabled == ScrollViewEnabled.Requests) SocketPVPChallenge.APIChallengeList(ChallengeListCallback, false);
        else SetBadge();
    }

    public void ChallengeListCallback(Reply response)
    {
        // The reply is stored even if the player has left the tab; cells are built just for a tab
        // on show. A reply that reads as null counts as an empty list.
        Hub.dataManager.requestListData = response.Read<PVPChallengeList>() ?? new();
        if (Visible && IsCurrent && _ScrollViewEnabled == ScrollViewEnabled.Requests) InstantiateRequests();
    }

    public void InstantiateRequests()
    {
        CleanupRequestCells();
        foreach (var challenge in Hub.dataManager.requestListData.d.challenges)
        {
            if (challenge.isVipLobby == 1 && !ListsVip) continue;
            // Buddy requests share this content. Inserting at the count of challenges so far keeps
            // the challenges above them, in the order of the reply.
            var cell = requestsList.Content.Insert(_ListRequestCells.Count, new PVPRequestCell(challenge));
            _ListRequestCells.Add(cell);
            cell.Removed.Add(this, () => Forget(cell));
            cell.ListStale.Add(this, OnClickBtnRequest);
            cell.ViewingProfile.Add(this, static () => CurrentScrollViewEnabled = ScrollViewEnabled.Requests);
        }
        ShowRequests();
    }

    public void UpdatePendingBuddyListUI()
    {
        if (_ScrollViewEnabled != ScrollViewEnabled.Requests)
        {
            SetBadge();
            return;
        }
        listOfPendingBuddy.Fill(BuddyRequests);
        ShowRequests();
    }

    public void ActivePendingBuddyListCellOnMax(string requestId)
    {
        if (_ScrollViewEnabled == ScrollViewEnabled.Requests) listOfPendingBuddy.Reactivate(cell => cell.GetRequestID() == requestId);
    }

    /// <summary>The player looks at them: they are news no more.</summary>
    void ReadRequests()
    {
        if (IsOfFacebook) Hub.socketChallengeCountData.d.challengeCount = 0;
        badge.Active = false;
        ItroGameController.GetInstance()?.uiMainMenuFooter.SetBadge();
        SocketPVPChallenge.APIChallengeList(ChallengeListCallback, true);
    }

    void ShowRequests()
    {
        requestsList.Active = true;
        requestsList.Note.Active = _ListRequestCells.Count == 0 && BuddyRequests.Count == 0;
    }

    void Forget(PVPRequestCell cell)
    {
        // Remove gives false for a cell that a cleanup has already dropped from the list, and then
        // the view is left as it is.
        if (_ListRequestCells.Remove(cell) && _ScrollViewEnabled == ScrollViewEnabled.Requests) ShowRequests();
    }

    void CleanupRequestCells()
    {
        // Loops over a copy, since a cell that raises Removed as it goes would have Forget change
        // the list in the middle of the loop.
        foreach (var cell in _ListRequestCells.ToArray()) cell.Destroy();
        _ListRequestCells.Clear();
    }
}
