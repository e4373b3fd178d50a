using Material.Icons;
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>The first screen: play as a guest, or sign in.</summary>
public sealed class SelectLoginScreen : AccountScreen
{
    const string HadLoggedInBefore = "HadLoggedInBefore";
    const float SheetHeight = 664, WelcomeHeight = 580, CardZoom = 0.92f;
    const float LongestWait = 3; // seconds, for the server's answer to a guest from elsewhere

    readonly Node welcome;
    readonly PrimaryButton guest;
    readonly GoOnButton goOn;
    readonly IconButton next;
    readonly Label or;
    readonly ProviderButtons providers;
    readonly SignInReward reward;
    readonly Button terms;
    readonly GuestConfirmation guestConfirmPopup;
    readonly AutoLogout panelAutoLogout;
    List<GuestElsewhere> offered = [];
    bool loggedInBefore;

    public SelectLoginScreen()
    {
        var page = Add(new Page { Narrow = Place.Fill(), Widest = 2200 });
        var lights = page.Put(new Node("Lights") { Place = Place.Fill(0, 0, 0, SheetHeight) }, Place.Fill());
        lights.Add(new Box("Glow") { Fill = Palette.LampLight, Place = Place.At(0, -150, 1520, 1240) });
        lights.Add(new Lanterns((150, 100, 300), (930, 60, 360), (730, 16, 180)));
        lights.Add(new Image("Logo") { Picture = "logo", Place = Place.At(0, 140, 880, 229) });
        lights.Add(new Image("Board") { Picture = "board-tilted", Place = Place.At(0, -300, 900, 625) });
        page.Put(lights.Find("Glow")!, Page.Half(right: false).Amid(-80, 1520, 1240));
        page.Put(lights.Find("Lanterns")!, Page.Half(right: false, top: 0, bottom: 0));
        page.Put(lights.Find("Logo")!, Page.Half(right: false).Amid(146, 800, 208));
        page.Put(lights.Find("Board")!, Page.Half(right: false).Amid(-228, 816, 567));

        // The sheet of a narrow window is a card in a wide one, and has a greeting there.
        page.Put(new Box("Ground")
        {
            Fill = Palette.Popup,
            Radius = 56,
            Shadow = Palette.High,
            EdgeLight = Palette.BrightLight,
            Place = Place.BottomWide(SheetHeight / 2 - 30, SheetHeight + 60, -4),
        }, Page.Half(right: true).Amid(0, CardZoom * 1020, CardZoom * (SheetHeight + WelcomeHeight)));
        page.PutWide(welcome = Welcome(), Page.Half(right: true).Amid(CardZoom * SheetHeight / 2, 1020, WelcomeHeight));
        var choices = page.Put(new Node("Choices") { Place = Place.Bottom(0, SheetHeight / 2, 900, SheetHeight) },
            Page.Half(right: true).Amid(-CardZoom * WelcomeHeight / 2, CardZoom * 900, CardZoom * SheetHeight), grows: true);
        choices.Add(guest = new PrimaryButton("PlayAsGuestButton", "_Play as guest")
        {
            Breathes = true,
            Sign = MaterialIconKind.Play,
            TextSize = 52,
        }).Clicked.Add(this, OnClickPlayAsGuest);
        choices.Add(goOn = new GoOnButton("GoOnButton")).Clicked.Add(this, OnClickGoOn);
        choices.Add(next = new IconButton("NextGuestButton", MaterialIconKind.ChevronRight) { Purpose = "_Another address" })
            .Clicked.Add(this, OfferNext);
        choices.Add(or = new Label("Or") { Style = Letter.Value.Centered, Color = Palette.Muted });
        choices.Add(providers = new ProviderButtons());
        choices.Add(reward = new SignInReward());
        choices.Add(terms = Terms()).Clicked.Add(this, PrivacyNotice.Open);
        Add(guestConfirmPopup = new GuestConfirmation(OnClickNext, providers.OnClickFbLogin));
        Add(panelAutoLogout = new AutoLogout());

        providers.appleLogin.Active = false;
        providers.Asked.Add(this, static provider => Reports.FireFirstTimeFTUE(provider.FunnelKey));
    }

    /// <summary>Asks before the player goes on as a guest. The button on the screen doesn't ask, to keep a first start short.</summary>
    public void OnClickGuest() => guestConfirmPopup.Active = true;

    protected override void OnWake()
    {
        Reports.FireFirstTimeFTUE(FirebaseConstants.ftueKeyFirstOpen);
        Reports.FireFirstTimeFTUE(FirebaseConstants.ftueKeyLoginLoaded);
    }

    protected override void OnShow()
    {
        Hub.isGameRunning = true;
        guestConfirmPopup.Active = false;
        loggedInBefore = App.Settings.GetInt(HadLoggedInBefore) != 0;
        App.Settings.Set(HadLoggedInBefore, 1);
        panelAutoLogout.Active = MySocketManager.Instance.fbAutoLogout;
        MySocketManager.Instance.fbAutoLogout = false;
        if (SessionManager.Instance.StrangeGuest is { Length: > 0 } stranger) Canvas.AddAbove(new StrangeGuestNotice(stranger));
        SessionManager.Instance.StrangeGuest = "";
        offered = [.. Hub.dataManager.OfferedGuests];
        ShowOffer();
        // A guest is asked again every few starts, and mustn't think that his progress is gone.
        var isBack = Profile.loginType == LoginType.GuestLogin || Hub.dataManager.KnownGuest != null;
        guest.Text = isBack ? Phrase.Of("_Go on as {0}", GameUtility.FilterName(Profile.s_name)) : "_Play as guest";
        welcome.Find<Label>("Title")!.Text = isBack ? "_Welcome back" : "_Take a seat";
        // Who signs in for the first time begins anew after somebody else, and takes no guest of another address along.
        or.Text = SessionManager.IsGuestAnother || offered.Count > 0 ? "_or" : "_Or keep your progress everywhere";
    }

    /// <summary>The sheet keeps its height, so that with another button on it all stand closer.</summary>
    void ShowOffer()
    {
        var isOffered = offered.Count > 0;
        var isOneOfSeveral = offered.Count > 1;
        goOn.Active = isOffered;
        next.Active = isOneOfSeveral;
        guest.Place = isOffered ? Place.Box(0, 36, 900, 124) : Place.Box(0, 56, 900, 144);
        goOn.Place = Place.Box(0, 178, isOneOfSeveral ? 772 : 900, 112);
        next.Place = Place.Box(788, 178, 112, 112);
        or.Place = Place.Box(0, isOffered ? 306 : 234, 900, 44);
        providers.Place = Place.Box(0, isOffered ? 358 : 300, 900, 108);
        reward.Place = Place.Box(0, isOffered ? 486 : 442, 900, 48);
        terms.Place = Place.Box(150, isOffered ? 552 : 540, 600, 88);
        if (offered is not [var first, ..]) return;
        goOn.Offer(
            Phrase.Of("_Go on as {0}", GameUtility.FilterName(first.Looks.s_name)), Phrase.Of("_if this host was at {0}", first.Address));
    }

    void OfferNext()
    {
        offered = [.. offered.Skip(1), offered[0]];
        ShowOffer();
    }

    // The menu would show an empty purse until the server has answered. If it doesn't, the offline game is open meanwhile.
    IEnumerable<Wait> GoOn()
    {
        var session = SessionManager.Instance;
        session.GoOnAs(offered[0]);
        goOn.Interactable = false;
        var latest = App.Time + LongestWait;
        try { yield return Wait.Until(() => !session.isWebAPILoginRunning || App.Time >= latest); }
        finally { goOn.Interactable = true; }
        SlideTo(State.MainMenuScreen);
    }

    void OnClickGoOn() => Run(GoOn());

    void OnClickPlayAsGuest()
    {
        if (offered is [var first, ..]) Canvas.AddAbove(new BeginAnewQuestion(first, OnClickNext, OnClickGoOn));
        else OnClickNext();
    }

    void OnClickNext()
    {
        if (Hub.dataManager.MayBeFromElsewhere)
        {
            SessionManager.Instance.BeginAsNewGuest();
            loggedInBefore = false; // he chooses a name, like any newcomer
        }
        if (App.Settings.GetString(Constant.playerDetailsJason) != "")
        {
            PanelAccountDeleted.OfferIfPending();
            StateChange();
            return;
        }
        Reports.FireFirstTimeFTUE(FirebaseConstants.ftueKeyContinueButton);
        var former = App.Settings.GetString(Constant.lastGuestNameBeforeDelete);
        if (former != "") Profile.s_name = former;
        else if (Hub.dataManager.KnownGuest == null) Profile.s_name = Constant.AnyGuestName();
        SlideTo(State.GuestLoginScreen);
    }

    void StateChange()
    {
        SlideTo(loggedInBefore ? State.MainMenuScreen : State.GuestLoginScreen);
        // The first start may have been broken off before the guest's login.
        if (loggedInBefore && Profile.loginType == LoginType.None) SessionManager.Instance.LoginWithGuestToServer();
    }

    static Node Welcome()
    {
        var welcome = new Node("Welcome") { Zoom = CardZoom };
        welcome.Add(new Box("Glow") { Fill = Palette.LampGlow, Place = Place.Top(0, -220, 860, 420) });
        welcome.Add(new Avatar("Left", "avatar-2") { Ring = Palette.Ivory, Place = Place.Top(-210, -240, 212, 212) });
        welcome.Add(new Avatar("Right", "avatar-4") { Ring = Palette.Ivory, Place = Place.Top(210, -240, 212, 212) });
        welcome.Add(new Avatar("Middle", "avatar-1") { Frame = "frame-brass", Place = Place.Top(0, -220, 330, 330) });
        welcome.Add(new Label("Title", "_Take a seat")
        {
            Style = Letter.Amount.Centered,
            Color = Palette.Ivory,
            Place = Place.TopWide(-460, 100, 40),
        });
        welcome.Add(new Label("Text", "_The board waits for you.")
        {
            Style = Letter.Body.Centered,
            Color = Palette.Muted,
            Place = Place.TopWide(-544, 50, 40),
        });
        return welcome;
    }

    static Button Terms()
    {
        var terms = new Button("BtnPrivacyAndPolicy");
        terms.Add(new Label("Text", "_Playing means")
        {
            Style = Letter.Reason.Centered,
            Color = Palette.Muted,
            Place = Place.Fill(0, 4, 0, 44),
        });
        terms.Add(new Label("Link", "_the privacy policy")
        {
            Style = Letter.Tab.Centered,
            Color = Palette.Muted,
            Place = Place.Fill(0, 42, 0, 6),
        });
        return terms;
    }
}
