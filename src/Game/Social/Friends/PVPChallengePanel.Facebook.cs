/*
 * Keeps the Facebook tab's cells in step with the friends that facebookHandler holds.
 * RefreshFriends builds or updates the cells from the data at hand, then asks who is online; the
 * answer arrives in SetCellOnlineStatus, which updates the cells and moves those online to the
 * top. mListChallengeCells and the content of fbFriendsList hold the same cells, so both have to
 * be filled and emptied together. After a change of cells the search text is applied again.
 */
namespace Strivane.Game;

// The first tab: the friends at Facebook, those who are online first. Their cells are kept from one opening to the next.
public sealed partial class PVPChallengePanel
{
    readonly List<PVPChallengeCell> mListChallengeCells = [];

    static List<UserIdOnlineStatus> Friends => facebookHandler.faceBookFriendData.data.userIds;

    public void InstantiateCells()
    {
        InstantiateFacebookFriends();
        fbFriendsList.Note.Active = IsOfFacebook && mListChallengeCells.Count == 0;
        CheckForFTUE();
    }

    public void InstantiateFacebookFriends()
    {
        // They may be those of the account that was here before.
        var ids = Friends.Select(static friend => friend.fbId).ToHashSet();
        // One cell whose id is no longer among the friends is enough to throw all of them away;
        // otherwise the cells are reused and merely get new data.
        if (mListChallengeCells.Exists(cell => !ids.Contains(cell._fbId))) CleanupChallengeCells();
        var known = CellsById();
        foreach (var friend in Friends)
        {
            // A lookup yields an empty sequence for an unknown id, so a new friend gives null here
            // and no exception.
            var cell = known[friend.fbId].FirstOrDefault();
            if (cell == null) mListChallengeCells.Add(cell = fbFriendsList.Content.Add(new PVPChallengeCell()));
            cell.SetData(friend);
        }
        SortChildren(fbFriendsList.Content);
        ShowSearchResult(fbFriendsList.Search!.Text);
    }

    public static void SortChildren(Node content) =>
        Reorder(content.Children.OrderByDescending(static cell => cell.Name, StringComparer.CurrentCulture));

    /// <summary>Asks who is online; an answer of the last half minute is shown again instead.</summary>
    public void GetFriendsData() => facebookHandler.GetFriendsData(known =>
    {
        // The answer may come after the panel is gone, when there are no cells left to touch.
        if (Alive) SetCellOnlineStatus(known);
    });

    public void SetCellOnlineStatus(OnFbOnlineStatus list)
    {
        var known = CellsById();
        foreach (var friend in list.data.userIds) known[friend.fbId].FirstOrDefault()?.SetData(friend);
        // False sorts before true, so those with _IsOnline 1 come first. The sort is stable:
        // within both groups the cells keep the order they had.
        Reorder(fbFriendsList.Content.Children.OfType<PVPChallengeCell>().OrderBy(static cell => cell._IsOnline != 1));
        ShowSearchResult(fbFriendsList.Search!.Text);
    }

    public void OnSearchValueChanged(string text) => ShowSearchResult(text);
    public void ShowSearchResult(string text) => fbFriendsList.Filter(text);

    public void HideInactiveFBUsers()
    {
        if (IsOfFacebook) mListChallengeCells.ForEach(static cell => cell.Active = !cell.HasNoAccount);
    }

    public void CleanupChallengeCells()
    {
        fbFriendsList.Content.DestroyChildren();
        mListChallengeCells.Clear();
    }

    static void Reorder(IEnumerable<Node> cells)
    {
        // The order is taken in full before the first Index is set, so that moving cells can't
        // disturb the query that yields them.
        foreach (var (i, cell) in cells.ToArray().Index()) cell.Index = i;
    }

    ILookup<string, PVPChallengeCell> CellsById() => mListChallengeCells.ToLookup(static cell => cell._fbId);

    void RefreshFriends()
    {
        InstantiateCells();
        GetFriendsData();
    }

    void ShowFriendsOrLogin()
    {
        fbLoginPopup.Show(isSignedIn: false);
        fbFriendsList.View.Active = IsOfFacebook;
        fbFriendsList.SearchRow!.Active = IsOfFacebook;
        fbLoginPopup.Active = !IsOfFacebook;
    }

    void OnLoginComplete()
    {
        if (!IsOfFacebook) return;
        InstantiateCells();
        ShowFriendsOrLogin();
    }
}
