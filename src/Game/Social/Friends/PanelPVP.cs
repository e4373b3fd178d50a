/*
 * Offers three ways to play with friends: signing in to Facebook, a private room, and the buddies
 * met online. The constructor lays out the cards for a tall and for a wide page and wires their
 * buttons. The room buttons go by way of the room code panel, while the buddies card opens
 * PVPChallengePanel on its Game tab. After signing in, OnSignedIn either moves on to that panel or
 * refreshes the Facebook card.
 */
using Material.Icons;
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>The ways to play with friends, for a player who has no lists yet: Facebook, a private room, buddies.</summary>
public sealed class PanelPVP : FriendsScreen
{
    /// <summary>
    /// On a wide page the buddies card lies along the bottom. AboveBuddies is its margin, its
    /// height and one gap, the space that the two cards above must leave free.
    /// </summary>
    const float BuddiesHeight = 132, AboveBuddies = Page.Margin + BuddiesHeight + Page.Gap;

    readonly LoginOffer fbFriends;

    public PanelPVP()
    {
        var page = Add(new Spread(tabs: true) { Widest = 2054 });
        page.Put(new Header("_Play with friends", back: false));
        fbFriends = page.Put(new LoginOffer("FbFriends") { Place = Place.Box(40, 172, 1000, 600) },
            Page.Half(right: false, bottom: AboveBuddies), share: 0);

        // On a tall page the cards are stacked 40 apart: the Facebook card ends at 172 + 600 = 772
        // and this one starts at 812; it ends at 1392 and the buddies start at 1432.
        var room = page.Put(new Surface("CreateJoinRoom") { Radius = 44, Place = Place.Box(40, 812, 1000, 580) },
            Page.Half(right: true, bottom: AboveBuddies));
        var key = room.Add(new Image("Picture") { Picture = "key", Place = Place.Top(0, -130, 180, 180) });
        var title = room.Add(new Label("Title", "_A private room") { Style = Letter.BannerTitle.Centered, Color = Palette.Ivory });
        title.Place = Place.TopWide(-264, 60, 48);
        var line = room.Add(new Label("Line", "_One of you makes it, and tells the other its code.")
        {
            Style = Letter.SmallBody.Centered.Wrapped,
            Color = Palette.Muted,
            Place = Place.TopWide(-340, 80, 48),
        });
        var btnJoin = new QuietButton("BtnJoin", "_Enter a code") { Sign = MaterialIconKind.Key };
        var btnCreate = new PrimaryButton("BtnCreate", "_Make a room") { Sign = MaterialIconKind.Plus, TextSize = 44 };
        room.Add(new ButtonRow(btnJoin, btnCreate) { Place = Place.BottomWide(112, 128, 48) });

        var buddies = new LinkCard("BtnGameFriend", "goal-social", "_Buddies", "_Challenge those you have met online", Palette.Muted);
        buddies.Place = Place.Box(40, 1432, 1000, 160);
        page.Put(buddies, Place.BottomWide(Page.Margin + BuddiesHeight / 2, BuddiesHeight, Page.Margin));
        page.Put(new Node("Bottom") { Place = Place.Box(0, 1920, 1080, 0) });
        // The page places the cards but not what is inside them, so the room's picture and texts
        // are moved here. The values for a tall page repeat those given above and must be changed
        // along with them.
        page.Turned.Add(this, () =>
        {
            key.Place = page.Fills ? Place.At(0, 140, 290, 290) : Place.Top(0, -130, 180, 180);
            title.Place = page.Fills ? Place.At(0, -64, 820, 60) : Place.TopWide(-264, 60, 48);
            line.Place = page.Fills ? Place.At(0, -138, 820, 80) : Place.TopWide(-340, 80, 48);
        });

        fbFriends.BtnFbLogIn.Clicked.Add(this, OnClickFBLogin);
        btnJoin.Clicked.Add(this, OnClickPrivateRoomJoin);
        btnCreate.Clicked.Add(this, OnClickPrivateRoomCreate);
        buddies.Clicked.Add(this, OnClickPlayWithGameFriends);
    }

    /// <summary>
    /// The card stays visible with or without Facebook, so it is told which of the two applies.
    /// PVPChallengePanel hides its offer from Facebook players and can pass false.
    /// </summary>
    public void SetFacebookPanel() => fbFriends.Show(IsOfFacebook);

    public void OnClickPrivateRoomJoin() => OpenRoomCode(mayCreate: false);

    public void OnClickPrivateRoomCreate()
    {
        // The choice of mode opens if BeginsRoom agrees; otherwise the player stays here.
        if (PanelPrivateRoomCode.BeginsRoom()) SlideTo(State.OnlineSelectModePanel);
    }

    public void OnClickPlayWithGameFriends()
    {
        // Has to be set before the change of screen, because the other panel reads it in its
        // OnShow.
        PVPChallengePanel.CurrentScrollViewEnabled = ScrollViewEnabled.Game;
        FlashTo(State.PVPChallengePanel);
    }

    protected override void OnShow() => SetFacebookPanel();

    protected override void OnBackKey()
    {
        var from = Navigator.pvpEcsPanel;
        // Before anything has led here, the navigator names the first of all panels, which signs in.
        FlashTo(from is State.SelectLoginScreen or State.PanelPVP ? State.MainMenuScreen : from);
    }

    protected override void OnSignedIn()
    {
        if (facebookHandler.CheckIfPerUserFriendAdded()) FlashTo(State.PVPChallengePanel);
        else SetFacebookPanel();
    }
}
