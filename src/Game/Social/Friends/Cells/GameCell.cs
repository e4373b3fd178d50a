/*
 * Fills a row of the buddy list from one record, and turns its taps into a challenge, a question
 * about removal or a profile. SetData must store the record before anything else, because the
 * name, the ids and the picture are read from dataRef whenever they are needed. The two buttons
 * share one place, so SetButtonVisibility shows either one or the other.
 */
namespace Strivane.Game;

/// <summary>A buddy, to challenge or to remove. While a room of four is being filled, a challenge invites into that room.</summary>
public sealed class GameCell : ChallengeCell, IListCell<Buddy>
{
    readonly DangerButton btnRemove;

    public GameCell() : base("GameCell")
    {
        Add(btnRemove = new DangerButton("BtnRemove", "_Remove") { TextSize = 33, Active = false, Place = Action.Place });
        btnRemove.Clicked.Add(this, OnClickRemove);
    }

    public Buddy dataRef { get; private set; } = new();

    protected override (string UserId, string FbId) Friend => (dataRef._id, dataRef.s_facebook_id);

    public string GetID() => dataRef._id;
    public override string GetName() => dataRef.s_name;

    public void SetData(Buddy record)
    {
        dataRef = record;
        ReloadView();
        // A refilled cell goes back to challenging; UpdateGameListUI switches the remove mode on
        // again afterwards if it still holds.
        SetButtonVisibility(isRemove: false);
        StartCheckChallenge();
    }

    public void ReloadView()
    {
        ShowFriend(GameUtility.FilterName(dataRef.s_name), dataRef.level, dataRef.isOnline != 0);
        SetProfilePic(dataRef.s_profile, dataRef.loginType);
    }

    public void SetButtonVisibility(bool isRemove)
    {
        btnRemove.Active = isRemove;
        Action.Active = !isRemove;
    }

    public override void OnClickChallenge()
    {
        if (!Needs.Server()) return;
        if (Navigator._OnlineCurrState == MainMenuUIPanelState.SearchingPlayerPannel) Invite();
        else
        {
            PVPChallengePanel.CurrentScrollViewEnabled = ScrollViewEnabled.Game;
            ChooseTableFor(dataRef._id, dataRef.s_facebook_id);
        }
        StartCheckChallenge();
    }

    public void OnClickRemove()
    {
        // Nothing is removed here: the panel above asks first, and a cell outside such a panel
        // does nothing.
        if (Needs.Server()) FindUp<PVPChallengePanel>()?.AskToRemove(this);
    }

    public override void OnClickViewProfile()
    {
        Hub.canOpenFacebookTabInChallengeScreen = false;
        ViewProfile(ScrollViewEnabled.Game, new() { playerInfo = dataRef.Profile() });
    }
}
