using Material.Icons;
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>Where the player chooses name, picture and country. Everything is filled in, so "Done" alone is enough.</summary>
public sealed class GuestLoginScreen : AccountScreen
{
    const int LastOldAvatar = 14;

    readonly Avatar profileImage;
    readonly InputField mUserNameInputField;
    readonly Label textNameValidation, textBan;
    readonly ShowCountry showCountry;
    readonly ProfileImageSelection profileImageSelection;
    readonly ProviderButtons providers;
    readonly SignInReward fbRewardPanel;
    readonly Chip tick;
    readonly PrimaryButton doneButton;
    bool avatarSelected;
    double refusedAt = -1;

    public GuestLoginScreen()
    {
        var page = Add(new Spread { Widest = 2054 });
        page.Put(new Header("_Your profile", back: false, purse: true));

        var card = page.Put(new Surface("EnterLoginDetails", Palette.Festive)
        {
            Radius = 44,
            EdgeLight = Palette.BrassEdge,
            Place = Place.Box(40, 172, 1000, 388),
        }, Page.Group(right: false, 257, 388), grows: true, share: 0);
        card.Add(new Box("Glow") { Fill = Palette.LampGlow, Place = Place.Left(190, 0, 380, 380) });
        card.Add(profileImage = new Avatar("UserProfileImage") { Place = Place.Left(190, 0, 300, 300) });
        mUserNameInputField = new("UserNameInputField", sign: MaterialIconKind.Pencil) { Place = Place.Box(384, 56, 576, 96) };
        card.Add(mUserNameInputField);
        card.Add(textNameValidation = new Label("EnterAtLeast4Chars") { Style = Letter.Reason, Place = Place.Box(404, 160, 556, 40) });
        card.Add(textBan = new Label("BanText", "_Your name is banned")
        {
            Style = Letter.Reason,
            Color = Palette.Alert,
            Place = textNameValidation.Place,
        });
        card.Add(showCountry = new ShowCountry { Place = Place.Box(384, 232, 576, 96) });

        var pictures = page.Put(new Node("Pictures") { Place = Place.Box(40, 598, 1000, 716) },
            Page.Group(right: true, 93, 716), grows: true);
        pictures.Add(new GroupTitle("_Choose a picture", 34, left: 4));
        pictures.Add(profileImageSelection = new ProfileImageSelection(profileImage) { Place = Place.Box(0, 62, 1000, 654) });

        var account = page.Put(new Node("Account") { Place = Place.Box(40, 1354, 1000, 270) },
            Page.Group(right: false, -116, 270), grows: true);
        account.Add(new GroupTitle("_Keep your progress", 34, left: 4));
        account.Add(providers = new ProviderButtons { KeepsName = true, Place = Place.Box(0, 62, 1000, 108) });
        account.Add(fbRewardPanel = new SignInReward("GET ") { Place = Place.Box(0, 202, 1000, 48) });
        account.Add(tick = new Chip("Tick", "_Signed in", MaterialIconKind.Check)).Place = tick.Place with { Y = -91 };

        var foot = page.Put(new Node("Foot") { Place = Place.Box(40, 1692, 1000, 148) }, Page.Group(right: true, -377, 148), grows: true);
        foot.Add(doneButton = new PrimaryButton("DoneButton", "_Done") { Breathes = true, Sign = MaterialIconKind.Check, TextSize = 52 });
        page.Put(new Node("Bottom") { Place = Place.Box(0, 1920, 1080, 0) }, 0.6f);

        PlayerName.Guard(mUserNameInputField.Field);
        mUserNameInputField.Field.IsWrittenAnew = true;
        mUserNameInputField.Field.Changed.Add(this, OnEditName);
        mUserNameInputField.Field.Focused.Add(this, OnWriting);
        profileImageSelection.OnAvatarSelected.Add(this, HandleAvatarSelected);
        providers.Answered.Add(this, OnAnswered);
        providers.SignedOut.Add(this, provider => EventOf(provider).Raise(false));
        doneButton.Clicked.Add(this, OnClickNext);
    }

    // True when the provider was linked here, false when unlinked.
    public Signal<bool> FacebookLoginEvent { get; } = new();
    public Signal<bool> AppleLoginEvent { get; } = new();
    public Signal<bool> GoogleLoginEvent { get; } = new();

    public void SetPlayerData()
    {
        var isBanned = Hub.dataManager.IsBan(ReportType.Ban_Name);
        SetTick(Provider.Of(Profile.loginType) != null);
        textBan.Active = isBanned;
        textNameValidation.Active = !isBanned;
        mUserNameInputField.Field.Interactable = !isBanned;
        providers.SetPlayerData(appleIn: false, appleOut: true);
        profileImageSelection.Refresh();
        showCountry.SetupCurrentValue();
        ShowName();
    }

    protected override void OnWake()
    {
        FacebookHandler.GetInstance()?.ProfileArrived.Add(this, SetFbData);
        SessionManager.Instance.LoginFailed.Add(this, OnLoginFailed);
    }

    protected override void OnShow()
    {
        avatarSelected = false;
        SetPlayerData();
        Navigator.DisplayEntryAnimation(AnimationType.LEFTENTRY);
    }

    // Facebook also answers unasked: that must not undo what the player is choosing.
    void SetFbData()
    {
        if (Visible && SessionManager.Instance.fbButtonClicked) SetPlayerData();
    }

    void OnLoginFailed()
    {
        if (Visible && tick.Active) SetPlayerData();
    }

    void SetTick(bool setState)
    {
        tick.Active = setState;
        fbRewardPanel.Active = !setState;
    }

    Signal<bool> EventOf(Provider provider)
    {
        if (provider == Provider.Facebook) return FacebookLoginEvent;
        return provider == Provider.Google ? GoogleLoginEvent : AppleLoginEvent;
    }

    void OnAnswered(Provider provider, bool isLinked)
    {
        if (!isLinked) return;
        SetPlayerData();
        EventOf(provider).Raise(true);
    }

    // Only what the player types is tested: a name from the game or a provider is fine as it is.
    void ShowName()
    {
        mUserNameInputField.Text = Profile.s_name;
        ShowFault("");
    }

    void OnEditName(string text) => ShowFault(PlayerName.FaultWhileTyping(text));

    void ShowFault(string fault)
    {
        doneButton.Active = fault == "";
        (textNameValidation.Text, textNameValidation.Color) =
            fault is "" or PlayerName.TooShort ? (PlayerName.TooShort, Palette.OnFestive) : (fault, Palette.Alert);
    }

    void OnWriting(bool begins)
    {
        if (!begins && Visible) OnEditNameComplete();
    }

    void OnEditNameComplete()
    {
        var (name, fault) = PlayerName.Settle(mUserNameInputField.Text.Trim());
        if (name == null) Hub.toastMsg.ShowToast(fault);
        if (name == null || !doneButton.Active) refusedAt = App.Time;
        else if (name != Profile.s_name)
        {
            Profile.s_name = name;
            Profile.isDataChanged = true;
            SessionManager.Instance.OnLooksChosen();
            App.Settings.Delete(Constant.lastGuestNameBeforeDelete); // the next login would replace the new name by it
        }
        ShowName();
        ReportConduct("name");
    }

    void HandleAvatarSelected()
    {
        avatarSelected = true;
        ReportConduct("profile");
    }

    static void ReportConduct(string changed)
    {
        if (Navigator.OpenedFrom(State.GuestLoginScreen) == State.PanelWarning)
            Reports.FireReportPlayerConductSummary(string.Format(FirebaseConstants.keyConductSummaryActionTaken, changed));
    }

    void OnClickNext()
    {
        // The same tap has just ended the writing, and the name was refused: first let the player see that.
        if (App.Input.Touches.Any(touch => touch.Began == refusedAt)) return;
        PanelAccountDeleted.OfferIfPending();
        showCountry.TakeChoice();
        TakePicture(App.Settings.GetInt(Constant.imageIndex));
        SessionManager.Instance.OnLooksChosen();
        Hub.dataManager.SavePlayerProfile();
        if (Profile.loginType != LoginType.Facebook) App.Settings.Set(Constant.lastGuestName, Profile.s_name);

        if (IsCurrent && GameProperties.HelpCount == 0) LoadingScreenManager.LoadScene(Lessons.Tutorial);
        else SlideTo(State.MainMenuScreen);
        if (Profile.loginType == LoginType.None) SessionManager.Instance.LoginWithGuestToServer();
        else SessionManager.Instance.UpdateProfile();
        Reports.LoginClick(FirebaseConstants.keyLoginGuest);
    }

    void TakePicture(int index)
    {
        var own = ProfileImageSelection.AccountPictureId;
        if (index != ImageButton.AccountPicture)
            Reports.FireAvatarSelected(index <= LastOldAvatar ? FirebaseManager.AvatarType.Old : FirebaseManager.AvatarType.New);
        else if (own != null)
        {
            var isGoogle = Profile.loginType == LoginType.Google;
            Reports.FireAvatarSelected(isGoogle ? FirebaseManager.AvatarType.Google : FirebaseManager.AvatarType.Facebook);
        }

        if (own == null) Profile.s_profile = $"{Math.Max(0, index)}";
        else if (avatarSelected) Profile.s_profile = index == ImageButton.AccountPicture ? own : $"{index}";
    }
}
