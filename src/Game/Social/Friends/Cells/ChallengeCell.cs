using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>The cell of a friend who can be challenged; for a minute after that its button says "Sent".</summary>
public abstract class ChallengeCell : FriendCell
{
    protected ChallengeCell(string name) : base(name, "BtnChallenge", "_Challenge") => Action.Clicked.Add(this, OnClickChallenge);

    /// <summary>The friend has been invited into the room.</summary>
    public Signal Invited { get; } = new();

    protected abstract (string UserId, string FbId) Friend { get; }

    /// <summary>Leads to the choice of game and table, after which that friend is challenged.</summary>
    public static void ChooseTableFor(string userId, string fbId)
    {
        Hub.lobbyNavigation = LobbyNavigation.Other;
        Hub.ompGameType = OMPGameType.PlayWithFBfriends;
        Hub.dataManager._ChallengeRecieverId = userId;
        Hub.dataManager._ChallengeRecieverFbId = fbId;
        Navigator.OnlineTransitionToState(State.OnlineSelectModePanel, AnimationType.LEFTENTRY);
    }

    public abstract void OnClickChallenge();

    /// <summary>Who is away can be challenged too, but those online are asked first.</summary>
    protected void ShowFriend(string name, int level, bool isOnline)
    {
        ShowPlayer(name, level, isOnline);
        Action.Look = isOnline ? Palette.Secondary : Palette.Quiet;
    }

    public void StartCheckChallenge()
    {
        Cancel(CheckChallengeSent);
        Every(1, CheckChallengeSent, first: 0.1f);
    }

    public void CheckChallengeSent()
    {
        var isSent = Activation && SentChallengePlayers.IsSent(Friend.FbId, Friend.UserId);
        Action.Text = isSent ? "_Sent" : "_Challenge";
        Action.Interactable = !isSent;
        if (!Activation || Hub.dataManager._SentChallengePlayers._ListSentChallengePlayersData.Count == 0) Cancel(CheckChallengeSent);
    }

    protected override void OnShow() => StartCheckChallenge();
    protected override void OnHide() => Cancel(CheckChallengeSent);

    /// <summary>Invites the friend into the room of four in which the player waits.</summary>
    protected void Invite()
    {
        var data = Hub.dataManager;
        (data._ChallengeRecieverId, data._ChallengeRecieverFbId) = Friend;
        var lobby = data.appJSONData.lobby_setting.teamup.ElementAtOrDefault(Hub.currLobby);
        SocketPVPChallenge.Challenge(lobby?.id ?? "", TeamUpRoomMode.FB_4_FRIEDS);
        Invited.Raise();
    }
}
