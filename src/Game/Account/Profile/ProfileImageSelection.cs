/*
 * Fills a five-column grid with picture buttons and turns a tap on one into the player's stored
 * choice. Refresh builds the grid from the catalogue and the profile, and has to run again before
 * changes in either can show. The choice is held as an index in the settings under
 * Constant.imageIndex, not in a field, and SessionManager writes the same key when it adopts an
 * avatar from the server. A tap passes the ban check, is stored and marked as unsent, and then
 * moves the outline.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>The pictures to choose from: the bought ones, the account's own, the free ones, and the way to more.</summary>
public sealed class ProfileImageSelection : Surface
{
    readonly Avatar profileImage;
    readonly ScrollView scroll;
    readonly Grid gridGroupContent;

    /// <param name="profileImage">Shows the choice at full size.</param>
    public ProfileImageSelection(Avatar profileImage) : base("ChooseImage")
    {
        this.profileImage = profileImage;
        Add(scroll = new ScrollView("ChooseImageScrollView", content: new Column("Content") { Padding = 24 }) { Fades = true });
        scroll.Content.Add(gridGroupContent = new Grid("Grid") { Columns = 5, CellHeight = 202, Place = Place.TopWide(0, 0, 20) });
    }

    /// <summary>The player has tapped a picture, and may have it.</summary>
    public Signal OnAvatarSelected { get; } = new();

    /// <summary>The id of the picture that came with the login; null if none did.</summary>
    public static string? AccountPictureId => Profile.loginType switch
    {
        LoginType.Google => Profile.googleImageUrl,
        LoginType.Facebook => Profile.s_facebook_id,
        _ => null,
    };

    static GameManager Hub => GameManager.Instance;
    static APIPlayerProfileData Profile => Hub.dataManager.PlayerProfileData;
    static bool IsBanned => Hub.dataManager.IsBan(ReportType.Ban_ProfilePic);

    public void Refresh()
    {
        var catalogue = Hub.dataManager.equipmentDataRoot.d.avatars;
        var hasLogin = Profile.loginType != LoginType.None;
        // Without a login this list stays empty, whatever the catalogue says, so a guest gets
        // neither bought pictures nor the plus button.
        var bought = catalogue.FindAll(avatar => hasLogin && avatar.state == EuipmentItemStatus.PURCHASED);
        Hub.TOTAL_AVATAR = Constant.FREE_PROFILE_COUNT + catalogue.Count;

        gridGroupContent.DestroyChildren();
        // The way to more disappears once the number of bought pictures equals
        // PREMIUM_PROFILE_COUNT.
        if (hasLogin && bought.Count != Constant.PREMIUM_PROFILE_COUNT) AddPlus();
        foreach (var avatar in bought.OrderBy(static avatar => avatar.id)) AddPicture(avatar.id);
        if (AccountPictureId != null) AddPicture(ImageButton.AccountPicture, Profile.loginType.ToString()).SetBan(IsBanned);
        for (var index = 0; index < Constant.FREE_PROFILE_COUNT; index++) AddPicture(index, index == 0 ? "Default" : "");

        scroll.Offset = 0;
        profileImage.ShowOwn(256);
        // A profile value of "12" selects picture 12; null or text that isn't a number selects the
        // account's own picture.
        var present = int.TryParse(Profile.s_profile, out var chosen) ? chosen : ImageButton.AccountPicture;
        App.Settings.Set(Constant.imageIndex, present); // "Done" takes what is stored, also if nothing is tapped
        Outline(present);
    }

    ImageButton AddPicture(int index, string caption = "")
    {
        var name = index == ImageButton.AccountPicture ? "AccountPicture" : $"Avatar{index}";
        var button = gridGroupContent.Add(new ImageButton(name, index, caption));
        Show(index, button.MyIcon, 128);
        // The index is compared with the length of the sprite list: with 10 sprites, 0 to 9 need
        // nothing more, while 10 and up also start a load into the button's icon.
        if (button.Visible && index >= Hub.dataManager.spriteAvatar.Count)
            button.Run(ABHandler.Instance.SetABSprite(NetworkConstant.avatarKey + index, button.MyIcon));
        button.Clicked.Add(button, () => OnClickSelectedAvatar(index));
        return button;
    }

    void AddPlus()
    {
        var btnPlus = gridGroupContent.Add(new Button("PlusButton"));
        btnPlus.Add(new Disc("Plus", MaterialIconKind.Plus, 156, 84));
        btnPlus.Clicked.Add(btnPlus, OnClickPlusButton);
    }

    void OnClickSelectedAvatar(int index)
    {
        // A banned player still sees the pictures, but the tap ends here, before anything is
        // stored or raised.
        if (IsBanned)
        {
            Hub.toastMsg.ShowToast(Constant.msgBan);
            return;
        }
        OnAvatarSelected.Raise();
        App.Settings.Set(Constant.imageIndex, index);
        // The flag makes MergeProfile keep the local looks over the server's, and OnLooksChosen
        // raises the count that makes the answer to an earlier update be ignored. Without both, a
        // late answer could undo this tap.
        Profile.isDataChanged = true;
        SessionManager.Instance.OnLooksChosen();
        Hub.dataManager.SavePlayerProfile();
        Show(index, profileImage, 256);
        profileImage.ScaleTo(0.9f, 1, 0.3f, Ease.OutBack);
        Outline(index);
    }

    static void OnClickPlusButton()
    {
        if (!Needs.Server()) return;
        // Until the equipment has been fetched, a tap only asks for it and shows a message; the
        // player has to tap again to get to the shop.
        if (!Hub.isFetchedEquipment)
        {
            Hub.toastMsg.ShowToast(Constant.strConnectingtoserver);
            SocketEquipment.GetEquipment();
            return;
        }
        Hub.firebaseManager.FireAddAvatarClick();
        PanelEquipment.Open(EquipmentTab.AVATAR);
    }

    void Outline(int index)
    {
        // The plus button is no ImageButton and is passed over. If no button has the index, none
        // stays outlined.
        foreach (var button in gridGroupContent.Children.OfType<ImageButton>()) button.Chosen = button.imageIndex == index;
    }

    static void Show(int index, Avatar avatar, int size)
    {
        // The account picture goes by the provider's id, which is null without a Google or
        // Facebook login; others go by their index as text, so 7 becomes "7".
        var id = index == ImageButton.AccountPicture ? AccountPictureId : $"{index}";
        ProfilePictureLoader.SetupProfilePicture(id, avatar, size, Profile.loginType);
    }
}
