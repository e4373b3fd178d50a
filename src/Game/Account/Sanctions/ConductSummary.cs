/*
 * Builds a popup with the player's own picture and name, and routes him onward. The constructor
 * lays it out and wires the buttons; OnShow refills name and picture from the profile, so an edit
 * made in between is seen on return. Next leads to the friends or to the chosen lobby, and the
 * back key returns to the main menu.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>Shows the player as others see them, and what is asked of everybody who plays online.</summary>
public sealed class ConductSummary : MenuPanel
{
    readonly Avatar playerProfilePic;
    readonly Label userNametext;

    public ConductSummary()
    {
        var popup = Add(new Popup("Window", "_Play fair"));
        var card = popup.Body.Add(new Well("Player", 0.62f) { Place = Place.TopWide(0, 360) });
        card.Add(playerProfilePic = new Avatar { Place = Place.Top(0, -146, 236, 236) });
        card.Add(userNametext = new Label("Name")
        {
            Verbatim = true,
            Style = Letter.BannerTitle.Centered,
            Color = Palette.Ivory,
            Place = Place.BottomWide(56, 64, 24),
        });
        popup.Say("_This is how others see you", "_Be polite");
        var btnEditProfile = new QuietButton("BtnEditProfile", "_Edit profile") { Sign = MaterialIconKind.Pencil, TextSize = 38 };
        var btnNext = new PrimaryButton("BtnNext", "_Next");
        popup.Body.Add(new ButtonRow(btnEditProfile, btnNext));
        btnEditProfile.Clicked.Add(this, () => FlashTo(MainMenuUIPanelState.GuestLoginScreen));
        btnNext.Clicked.Add(this, OnClickNext);
        popup.Close!.Clicked.Add(this, OnClickBack);
    }

    protected override void OnShow()
    {
        userNametext.Text = Profile.s_name;
        playerProfilePic.ShowOwn(256);
    }

    protected override void OnBackKey() => FlashTo(MainMenuUIPanelState.MainMenuScreen);

    void OnClickNext()
    {
        // A tap that arrives when this panel is no longer the current one is dropped, so it can't
        // start a second change of screen.
        if (!IsCurrent) return;
        // GoesOnToFriends needs the server too; without it the call returns false and the player
        // stays here.
        if (Canvas.isPVPBtnClicked) SanctionNotice.GoesOnToFriends();
        else Canvas.LoadSelectedLobby();
    }
}
