/*
 * Lets the player pick a mode and turns the current company into the matching kind of game. Each
 * mode tile first passes CanPlay, then Choose stores the new kind in the shared GameManager and
 * slides to the lobby. The flag isOneButtonTapped ties the two together: either may set it, and it
 * blocks further choices until the screen is shown again or DiasableEnableButton clears it.
 */
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>The choice of the mode, in the company that has been chosen before: anybody, a challenged friend, or a room code.</summary>
public sealed class OnlineModeSelectionScreen : ModeScreen
{
    const float LoginDelay = 2;
    /// <summary>
    /// Stored under the badge key. The badge shows only while that value is 1, so any other number
    /// retires it.
    /// </summary>
    const int TeamUpWasOpened = 100;

    readonly ModeChoice twoVsTwoBtn = ModeChoice.TwoVsTwo();
    readonly Badge newBadge2v2;
    PanelTypeModeInfo? panelTypeModeInfo;

    /// <summary>Since the screen opened, a mode was chosen or a sign-in begun: nothing else can be chosen.</summary>
    bool isOneButtonTapped;
    Routine? startLoginCall;

    public OnlineModeSelectionScreen() : base(State.OnlineSelectModePanel, "_Play online")
    {
        var infoButton = new LinkCard("InfoBtn", "puck-queen", "_How the modes work", "_Who plays, who pays, who wins", Palette.Muted);
        PutTiles(infoButton, oneVsOneBtn, twoVsTwoBtn, vipButton);
        newBadge2v2 = twoVsTwoBtn.Add(Badge.News(-52, -4, "_New"));
        infoButton.Clicked.Add(this, OnInfoButtonClick);
        oneVsOneBtn.Clicked.Add(this, OnClickOneVsOneButton);
        twoVsTwoBtn.Clicked.Add(this, OnClickTwoVsTwoButton);
        vipButton.Clicked.Add(this, OnClickVipButton);
    }

    /// <summary>Here the lounge is offered only among friends.</summary>
    internal static bool OffersVip => Configuration.viplobby.showInFriendMode == 1 && Hub.lobbyNavigation == LobbyNavigation.Other;

    /// <summary>
    /// The argument goes straight into the flag: true blocks the tiles, false frees them.
    /// </summary>
    public void DiasableEnableButton(bool isEnable) => isOneButtonTapped = isEnable;

    public void CheckIfNewBadgeToShow() =>
        newBadge2v2.Active = !Kind.IsPublic && !Kind.IsVip && App.Settings.GetInt(Constant.redBadgeKey) == 1;

    protected override void OnShow()
    {
        // Decided before base.OnShow, which arranges only the tiles that are active by then.
        vipButton.Active = OffersVip;
        isOneButtonTapped = false;
        header.Title = Kind.IsPublic ? "_Play online" : "_Friends";
        App.Settings.Set(Constant.prefasBadgeTeamUp, 1);
        CheckIfNewBadgeToShow();
        base.OnShow();
    }

    void OnInfoButtonClick() => (panelTypeModeInfo ??= Canvas.AddAbove(new PanelTypeModeInfo())).Reopen();

    void OnClickOneVsOneButton()
    {
        if (CanPlay()) Choose(Kind.ForTwo);
    }

    void OnClickTwoVsTwoButton()
    {
        // Choose has to run before the last test, because it changes what Kind returns. Only the
        // two private team kinds go on to retire the badge; public team play leaves it for later.
        if (!CanPlay() || !Choose(Kind.ForTeams) || Kind is not (OMPGameType.TeamUpFBfriends4P or OMPGameType.TeamUpPrivateCode4P)) return;
        App.Settings.Set(Constant.redBadgeKey, TeamUpWasOpened);
        ItroGameController.GetInstance()?.uiMainMenuFooter.EnableDisableRedBadge(false);
        newBadge2v2.Active = false;
    }

    void OnClickVipButton()
    {
        if (!CanPlay()) return;
        // A guest gets the sign-in offer instead, and the flag stays clear, so the other tiles
        // still work afterwards.
        if (Profile.loginType == LoginType.GuestLogin) PopupPriority.Offer(100, PriorityPanelState.LoginRequiredScreen);
        else Choose(Kind.ForVip);
    }

    /// <summary>
    /// True only if tables, internet and server are all there. Without a server, a player who isn't
    /// signed in gets a delayed guest login, but this tap still returns false: the mode has to be
    /// tapped again once the flag is cleared.
    /// </summary>
    bool CanPlay()
    {
        if (!Needs.OpenTables() || !Needs.Internet()) return false;
        if (Needs.Server()) return true;
        if (Profile.loginType != LoginType.None || isOneButtonTapped) return false;
        isOneButtonTapped = true;
        Stop(startLoginCall);
        startLoginCall = Run(StartLoginCall());
        return false;
    }

    bool Choose(OMPGameType kind)
    {
        // A second tap while the screen slides away would otherwise replace the kind that was just
        // chosen.
        if (isOneButtonTapped) return false;
        isOneButtonTapped = true;
        Canvas.CheckActionsForOMPGame();
        MenuFooter.HideFTUE();
        Hub.ompGameType = kind;
        Hub.String_Toss = Constant.strHead;
        Hub.gameMode = GameMode.Online;
        SlideTo(State.NewLobby);
        return true;
    }

    static IEnumerable<Wait> StartLoginCall()
    {
        yield return Wait.Seconds(LoginDelay);
        // Checked again, since the player may have signed in during the two seconds.
        if (Profile.loginType == LoginType.None) SessionManager.Instance.LoginWithGuestToServer();
    }
}
