/*
 * Shows a room of friends as the line's Membership describes it. OnShow lays out the code and
 * hooks the player-info event, and OnPlayerInfo then redraws seats, texts and start button, once
 * at the end of the first frame and again with each message. Every opening of the line makes new
 * event objects, so OnSocketReconnect hooks the new one. StartGame merely sends the owner's
 * request; the screen changes when JoinAnimation runs. An inactive roomCode tells OnPlayerInfo
 * that this has happened.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>The room of friends: its code, who is there, and for its owner the button that starts the match.</summary>
public sealed partial class TeamUpPVP : TeamUpScreen
{
    /// <summary>
    /// Shared by the start button and the waiting text, which take turns in it.
    /// </summary>
    internal static readonly Place StartPlace = Place.Top(0, -121, 744, 138);

    /// <summary>What is waited for, by how many are there.</summary>
    static readonly string[] waits =
    [
        "_Waiting for your friends",
        "_Waiting for three more",
        "_Waiting for two more",
        "_Waiting for one more",
        "_All four are here",
    ];

    readonly TeamUpPlayerPvp players;
    readonly Node roomCode, waiting;
    readonly Label txtRoomCode, txtWaiting, txtWaitingMore;
    readonly PushButton btnWhatsapp, btnStart;
    /// <summary>
    /// Null until the first invitation.
    /// </summary>
    TeamupPanelChallenge? panelChallenge;
    /// <summary>
    /// The call now standing, or null when there is none, so it also serves as the on/off state for
    /// CallToStart.
    /// </summary>
    string? callToStart;

    public TeamUpPVP() : base("TeamUpPvp")
    {
        Add(players = new TeamUpPlayerPvp(view));
        view.Head.Add(roomCode = new Node("ImageRoomCode"));
        var hint = roomCode.Add(new Label("Hint", "Share Room Code With Friends") { Style = Letter.SmallBody, Color = Palette.OnFestive });
        hint.Place = Place.Box(44, 28, 560, 42);
        roomCode.Add(txtRoomCode = new Label("TextRoomCode") { Style = Letter.ScreenTitle, Color = Palette.Ivory });
        var buttons = roomCode.Add(new Row("BtnContainer") { Gap = 16, Place = Place.Right(-32, 0, 0, 86) });
        buttons.Add(btnWhatsapp = new IconButton("BtnWhatsapp", MaterialIconKind.Whatsapp, Palette.Secondary));
        btnWhatsapp.Place = Place.At(0, 0, 86, 86);
        var btnShare = buttons.Add(new SecondaryButton("BtnShare", "_Share") { Sign = MaterialIconKind.ShareVariant });
        btnShare.Place = Place.At(0, 0, 236, 86);
        view.Foot.Add(waiting = new Node("Waiting") { Place = StartPlace });
        waiting.Add(txtWaiting = new Label("Title") { Style = Letter.Rank.Centered, Color = Palette.Ivory });
        txtWaiting.Place = Place.TopWide(-44, 52);
        waiting.Add(txtWaitingMore = new Label("More") { Style = Letter.Body.Centered.At(32), Color = Palette.Muted });
        txtWaitingMore.Place = Place.TopWide(-98, 46);
        view.Foot.Add(btnStart = new PrimaryButton("BtnStart", "_Start")
        {
            Spends = true,
            Sign = MaterialIconKind.Play,
            Place = StartPlace,
        });

        btnShare.Clicked.Add(this, RoomCodeCard.OnClickShareRoomCode);
        btnWhatsapp.Clicked.Add(this, RoomCodeCard.OnClickWhatsappRoomCode);
        btnStart.Clicked.Add(this, StartGame);
    }

    static ParallelSocketManager Line => ParallelSocketManager.instance;

    public void ActivateDeactivateBtnStart(bool on)
    {
        btnStart.Active = on;
        waiting.Active = !on;
    }

    /// <summary>
    /// The panel is added to the parent and does not go away with this screen, so OnHide and
    /// JoinAnimation put it away themselves. This screen must already have a parent.
    /// </summary>
    public void OnClickInvite() => (panelChallenge ??= Parent!.Add(new TeamupPanelChallenge())).Show();

    protected override void OnShow()
    {
        Line.onSocketReconnect.AddWhileShown(this, OnSocketReconnect);
        view.Title = "";
        roomCode.Active = true;
        btnWhatsapp.Active = WhatsappSharingHandler.IsInstalled();
        // Without the WhatsApp button the text gains 102 in width, from 566 to 668: the button's
        // 86 and the row's gap of 16.
        txtRoomCode.Place = Place.Box(44, 74, btnWhatsapp.Active ? 566 : 668, 76);
        var code = GameProperties.OnlinePrivateRoomCode.GetValue();
        // A code of zero or less counts as none and leaves the text empty.
        txtRoomCode.Text = code > 0 ? Phrase.Of("ROOM CODE - {0}", code) : "";
        base.OnShow();
        // Null before the line's first opening; OnSocketReconnect then does the hooking.
        Line.mEventPlayerInfo?.onReceived.AddWhileShown(this, OnPlayerInfo);
        // The seats empty themselves when they are shown, and that happens after this.
        Run(ShowMembers());

        IEnumerable<Wait> ShowMembers()
        {
            yield return Wait.EndOfFrame;
            OnPlayerInfo();
        }
    }

    protected override void OnHide()
    {
        // The list of friends stays open below a friend's profile, from which the player comes back to it.
        var next = LoadUnloadOnlineModePannel.GetInstance()?._OnlineCurrState;
        if (next != MainMenuUIPanelState.OtherPlayerStats) panelChallenge?.Active = false;
        // The call ends with the screen, even if the room is still full.
        CallToStart(false);
    }

    protected override IEnumerable<Wait> JoinAnimation()
    {
        view.Title = "_The match begins";
        // This also makes OnPlayerInfo return at once. Otherwise a late message would bring back
        // the button or the waiting text during the animation.
        roomCode.Active = false;
        btnStart.Active = false;
        waiting.Active = false;
        panelChallenge?.Hide();
        return base.JoinAnimation();
    }

    // What the screen shows stands until the new line has told who is there.
    void OnSocketReconnect() => Line.mEventPlayerInfo!.onReceived.AddWhileShown(this, OnPlayerInfo);

    void OnPlayerInfo()
    {
        if (!roomCode.Active) return;
        var room = Line.Membership;
        // Stays within 0 to 4 because it is the index into waits. Two named seats and two empty
        // ones give 2, "_Waiting for two more"; no room at all gives 0.
        var there = Math.Min(4, room?.players.Count(static player => player.userId != "") ?? 0);
        players.Show(room);
        if (there == 4) panelChallenge?.Hide();
        ActivateDeactivateBtnStart(room is { IsMineAndFull: true });
        // Reads the button's state, so it must follow the line that sets it.
        CallToStart(btnStart.Active);
        // A pair needs one friend: with one player there the text waits for him, and from two on
        // it speaks of looking for players.
        if (Hub.ompGameType.IsPair)
        {
            txtWaiting.Text = there < 2 ? "_Waiting for your friend" : "_Looking for players";
            txtWaitingMore.Text = "";
        }
        else
        {
            var isHost = room?.ownerId == GameProperties.StrOnlinePlayerId;
            txtWaiting.Text = waits[there];
            txtWaitingMore.Text = isHost ? "_You can start when all four are here." : "_The host starts the match.";
        }
    }

    // All wait for the owner, who may have gone to pass on the code. He is called once each time that the room fills.
    void CallToStart(bool canStart)
    {
        // Nothing to do when the call already matches. The message that fills the room starts it,
        // further messages with a full room stop here, and one that finds a seat free ends it, so
        // the next filling calls again.
        if (canStart == (callToStart != null)) return;
        if (canStart) App.Calls = callToStart = Phrase.Of("_All four are here");
        else
        {
            App.EndCall(callToStart);
            callToStart = null;
        }
    }

    void StartGame()
    {
        // A tap with more than one finger down is ignored.
        if (App.Input.Fingers > 1) return;
        if (Line.isConnected) Line.EmitStartGame(callBack: OnStartAnswered);
        else Hub.toastMsg.ShowToast(Constant.strConnectingtoserver);
    }

    // A second tap is refused too, when the first has already begun the match.
    void OnStartAnswered(string? json)
    {
        App.Log.Info($"{nameof(StartGame)} : {json}");
        // JoinAnimation turns the button off, so a refusal that comes after the match has begun
        // shows no message.
        if (btnStart.Visible && ParallelSocketManager.Read<SocketResposeData>(json).status != NetworkConstant.responseSuccessCode)
            Hub.toastMsg.ShowToast("_Not everybody is ready to play.");
    }
}
