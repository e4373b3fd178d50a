using Material.Icons;
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>The settings: the account, the switches, help, and the way to delete it all. A row is there once what it leads to is.</summary>
public sealed partial class SettingsPanel : MenuPanel
{
    readonly ScrollView list;
    readonly Avatar picture;
    readonly Label name, standing, playerId, version;
    readonly ProviderButtons providers;
    readonly SwitchRow music, sound, vibration, chat, fullScreen;
    readonly SettingRow language, privacyOptions, contacts, gamesPlatform;
    readonly TextButton btnDelete;
    bool offersApple;

    public SettingsPanel()
    {
        var page = Add(new Page(tabs: true));
        page.Put(new Header("_Settings", purse: true));
        var rows = new Column("Content") { Gap = 24, Padding = 20, Least = 560, Most = 3, InTurn = true };
        page.Put(list = new ScrollView("List", content: rows) { Fades = true, Place = Place.Fill(0, 148, 0, TabBar.Room) },
            Place.Fill(0, Page.Head - rows.Padding, 0, 0));

        var account = list.Content.Add(new Button("BtnChangeProfile") { Place = Place.TopWide(0, 176, 40) });
        account.Add(new Surface("Ground", Palette.PanelChosen) { Radius = 44, EdgeLight = Palette.BrightLight });
        account.Add(picture = new Avatar { Place = Place.Left(104, 0, 132, 132) });
        account.Add(name = new Label("Name")
        {
            Verbatim = true,
            Style = Letter.AccountName,
            Color = Palette.Ivory,
            Place = Place.Fill(196, 38, 164, 84),
        });
        account.Add(standing = new Label("State")
        {
            Style = Letter.SmallBody,
            Color = Palette.OnPlate,
            Place = Place.Fill(196, 92, 164, 40),
        });
        account.Add(new Disc("Edit", MaterialIconKind.Pencil, 84, 46, Palette.Well.Fade(0.45f)) { Place = Place.Right(-78, 0, 84, 84) });
        account.Clicked.Add(this, OnClickStatsPanel);
        list.Content.Add(providers = new ProviderButtons { Place = Place.TopWide(0, 108, 40) });
        providers.SignedOut.Add(this, OnSignedOut);

        AddGroup("Play", "_Sound and play",
            music = Switch("Music", MaterialIconKind.MusicNote, "_Music", OnClickMusic),
            sound = Switch("Sound", MaterialIconKind.VolumeHigh, "_Sounds", OnClickSound),
            vibration = Switch("Vibration", MaterialIconKind.Vibrate, "_Vibration", OnClickVibration),
            chat = Switch("Chat", MaterialIconKind.Message, "_Chat", ChatButtonAction));
        AddGroup("Computer", "_This computer",
            fullScreen = Switch("FullScreen", MaterialIconKind.Fullscreen, "_Full screen", OnClickFullScreen),
            language = Link("Language", MaterialIconKind.Earth, "_Language", OnClickLanguage));
        AddGroup("Help", "_Help",
            Link("Rules", MaterialIconKind.BookOpenVariant, "_Rules", OnClickRulesBtn),
            Link("Tutorial", MaterialIconKind.School, "_Tutorial", OnClickTutorial),
            Link("Support", MaterialIconKind.Email, "_Write to support", OnClickSupport),
            Link("Privacy", MaterialIconKind.Shield, "_Privacy", PrivacyNotice.Open),
            privacyOptions = Link("PrivacyOptions", MaterialIconKind.ShieldAccount, "_Privacy options", OnClickPrivacyOption),
            contacts = Link("Contacts", MaterialIconKind.CardAccountMail, "_Contact details", OnClickContacts));
        AddGroup("More", "_More",
            gamesPlatform = Link("GamesPlatform", MaterialIconKind.GamepadVariant, "_Game services", OnClickGSign),
            Link("Leaderboard", MaterialIconKind.Podium, "_Leaderboard", ShowLeaderboard),
            Link("Achievements", MaterialIconKind.Trophy, "_Achievements", ShowAchievements),
            Link("Store", MaterialIconKind.Store, "_Store", OnStoreBtnClick),
            Link("Share", MaterialIconKind.ShareVariant, "_Tell a friend", OnClickShare),
            Link("Like", MaterialIconKind.Forum, "_Our page", OnFacebookLike),
            Link("Rate", MaterialIconKind.Star, "_Rate Strivane", OnClickRateUs));

        var foot = list.Content.Add(new Node("Foot") { Place = Place.TopWide(0, 132, 44) });
        foot.Add(btnDelete = new TextButton("BtnDelete", "_Delete account") { Place = Place.Box(0, 8, 340, 84) });
        btnDelete.Clicked.Add(this, OnClickDeleteAccount);
        foot.Add(version = new Label("Version") { Style = Letter.Caption.Right, Color = Palette.Hint, Place = Place.Fill(340, 30, 0, 62) });
        foot.Add(playerId = new Label("PlayerId")
        {
            Style = Letter.Caption.Right,
            Color = Palette.Hint,
            Place = Place.Fill(340, 70, 0, 22),
        });
        page.Turned.Add(this, () => Fold(page.Fills));
    }

    public static SettingsPanel? Instance => IntroSceneCanvas.GetInstance()?.GetPanel(State.SettingsPanel) as SettingsPanel;

    DeleteAccountPanel deleteAccountPanel => field ??= Canvas.AddAbove(new DeleteAccountPanel());

    /// <summary>Apple's devices have no game services of this kind, and may offer Apple's sign-in.</summary>
    public void SetUIForIOS(bool isAppleSignInSupported)
    {
        offersApple = isAppleSignInSupported;
        gamesPlatform.Active = false;
        SetPlayerData();
    }

    protected override void OnWake()
    {
        if (Hub.IsiOSPlatform()) SetUIForIOS(isAppleSignInSupported: true);
        Hub.dataManager.OnProfileSaved.Add(this, SetPlayerData);
        App.FullScreenChanged.Add(this, ShowFullScreen);
        App.MotorChanged.Add(this, OfferVibration);
    }

    protected override void OnShow()
    {
        music.Switch.Set(GameProperties.IsMusicOn, quietly: true);
        sound.Switch.Set(GameProperties.IsSoundOn, quietly: true);
        vibration.Switch.Set(GameProperties.IsVibrationOn, quietly: true);
        chat.Switch.Set(GameProperties.IsChatOn, quietly: true);
        privacyOptions.Active = AdController.instance.canShowPrivacyOptionsBtn;
        version.Text = Phrase.Of("_Version {0}", NetworkConstant.GetAppVersion());
        OfferVibration();
        ShowFullScreen();
        language.Value = Languages.NameOf(LocalizationManager.Instance.currentLanguage);
        SetPlayerData();
        ShowServices();
        if (Navigator.onlinepreviousState == State.MainMenuScreen) list.Offset = 0;
    }

    protected override void OnBackKey() => FlashTo(State.MainMenuScreen);

    void SetPlayerData()
    {
        var hasLogin = Profile.loginType != LoginType.None;
        picture.ShowOwn(128);
        name.Text = Profile.s_name;
        var provider = Provider.Of(Profile.loginType);
        standing.Text = provider == null ? "_Guest, only on this device" : Phrase.Of("_Signed in with {0}", provider.Name);
        playerId.Text = Profile._id == "" ? "" : Phrase.Of("_ID {0}", Profile._id);
        btnDelete.Active = contacts.Active = hasLogin;
        providers.SetPlayerData(appleIn: offersApple, appleOut: offersApple);
    }

    void OfferVibration() => vibration.Active = App.Motor != null;

    void ShowFullScreen() => fullScreen.Switch.Set(App.FullScreen, quietly: true);

    void ShowServices()
    {
        gamesPlatform.Value = GameProperties.IsInGamesPlatform ? "_Signed in" : "_Signed out";
        contacts.Value = PermissionHandler.Instance.CheckStateAndShareDetail() == PermissionGranted.None ? "_Not shared" : "_Allowed";
    }

    // One of several columns is too narrow for some lines, and its rows are lower, so that all are in sight.
    void Fold(bool isNarrow)
    {
        foreach (var row in list.Content.All().OfType<SettingRow>()) row.Height = isNarrow ? 98 : 116;
        name.Place = isNarrow ? Place.Fill(196, 18, 140, 104) : Place.Fill(196, 38, 164, 84);
        standing.Place = isNarrow ? Place.Fill(196, 72, 140, 16) : Place.Fill(196, 92, 164, 40);
        standing.Style = isNarrow ? Letter.SmallBody.Wrapped : Letter.SmallBody;
        playerId.Place = isNarrow ? Place.Fill(0, 90, 0, 2) : Place.Fill(340, 70, 0, 22);
    }

    void AddGroup(string group, string title, params Node[] rows)
    {
        var column = list.Content.Add(new Column($"{group}Group") { Gap = 24, Place = Place.TopWide(0, 0, 40) });
        column.Add(new Node("Head") { Place = Place.TopWide(0, 56) }).Add(new GroupTitle(title, 50, left: 4));
        column.Add(new RowPanel(group, rows) { Place = Place.TopWide(0, 0) });
    }

    SwitchRow Switch(string row, Sign sign, string text, Action<bool> turned)
    {
        // The click follows the change, so that it is heard when the sounds come on and not when they go.
        var made = new SwitchRow(row, sign, text, on: true) { Silent = true };
        made.Switch.Silent = true;
        made.Switch.Changed.Add(this, turned);
        return made;
    }

    SettingRow Link(string row, Sign sign, string text, Action tapped)
    {
        var made = new SettingRow(row, sign, text);
        made.Clicked.Add(this, tapped);
        return made;
    }
}
