namespace Strivane.Game;

/// <summary>The services that live as long as the game, in the order in which they wake.</summary>
public static class GameServices
{
    /// <summary>Gives a fresh App its scenes and services. Those that hang on the hub stand in its constructor.</summary>
    public static void Start(App app) => app.Do(() =>
    {
        if (app.Find<GameManager>() != null) throw new InvalidOperationException("This game has its services already");
        app.Settings.OwnKeys = Constant.AccountKeys;
        GameScenes.Register(app);
        app.Root.Add(new SVResourceHandler());
        app.Root.Add(new GameManager());
        app.Root.Add(new GameUtility());
        app.Root.Add(new UnsavedNotice());
        app.Root.Add(new ServerLossNotice());
        app.Root.Add(new EventManager());
        app.Root.Add(new TimeManagement());
        app.Root.Add(new LocalizationDataHandler());
        app.Root.Add(new LocalizationManager());
        app.Root.Add(new Sound_handler());
        app.Root.Add(new ProfilePictureLoader());
        app.Root.Add(new InternetCheck());
        app.Root.Add(new InternetReachability());
        app.Root.Add(new LocalPlayPlatform());
        app.Root.Add(new LocalAppleSignIn());
        app.Root.Add(new LocalGoogleSignIn());
        app.Root.Add(new LocalFacebook());
        app.Root.Add(new LocalContacts());
        app.Root.Add(new LocalPurchases());
        app.Root.Add(new SigninGoogle());
        app.Root.Add(new FacebookHandler());
        app.Root.Add(new SocketPVPFacebook());
        app.Root.Add(new PermissionHandler());
        app.Root.Add(new LocalCrashReporter());
        app.Root.Add(new LocalPush());
        app.Root.Add(new LocalAttribution());
        app.Root.Add(new Logger());
        app.Root.Add(new ThirdParty());
        app.Root.Add(new HouseAds());
        app.Root.Add(new LocalPrimaryNetwork());
        app.Root.Add(new LocalSecondaryNetwork());
        app.Root.Add(new LocalConsent());
        app.Root.Add(new AdController(new PrimaryAdHandler(), new SecondaryAdHandler()));
        app.Root.Add(new BannerAdsController());
        app.Root.Add(new BackKey());
        app.Root.Add(new PopupPriority());
        app.Root.Add(new CoinAnimator());
        app.Root.Add(new PVPNotificationHandler());
        app.Root.Add(new HeaderNotificationManager());
        app.Root.Add(new LocalReminders());
        app.Root.Add(new NotificationScheduler());
        app.Root.Add(new InboxManager());
        app.Root.Add(new InboxOfflineData());
        app.Root.Add(new ABHandler());
        app.Root.Add(new ABDownloader());
        app.Root.Add(new ABProgressCanvas());
        app.Root.Add(new GachaService());
        app.Root.Add(new GoalService());
        app.Root.Add(new LoadingHandler());
        app.Root.Add(new GameUIHandler());
        app.Root.Add(new LoadingScreenManager());
        app.Root.Add(new DeepLink());
        app.Root.Add(new LocalDynamicLinks());
        app.Root.Add(new CDeepLinkManager());
        app.Root.Add(new CReferralManager());
        app.Root.Add(new ShareHandler());
        app.Root.Add(new HttpRequestHandler());
        app.Root.Add(new OfflineDataHandler());
        app.Root.Add(new MySocketManager());
        app.Root.Add(new SessionManager());
        app.Root.Add(new OfflineDataConfig());
        app.Root.Add(new SocketDailyReward());
        app.Root.Add(new SocketEquipment());
        app.Root.Add(new SocketStarterPack());
        app.Root.Add(new PowerUpManager());
        app.Root.Add(new SandboxManager());
        app.Root.Add(new JsonDataScript());
        app.Root.Add(new VipTimerHandler());
        app.Root.Add(new Usher());
    });

    /// <summary>The same, in a language of one's choice.</summary>
    public static void Start(App app, LanguageType language)
    {
        Start(app);
        if (language != LanguageType.EN) app.Do(() => LocalizationManager.Instance.SetLanguage(language));
    }

    /// <summary>
    /// Does what the services would wait for: the words, and the program's first address. For a worker, while they are made.
    /// </summary>
    public static void ReadAhead()
    {
        Tables.Get<LocalizationDatumJsonClass>("texts/LocalizationData_EN", Assets.BesideProgram);
        _ = new Uri("http://127.0.0.1:1/?a").Authority;
    }

    /// <summary>The same for tests and benchmarks: the menu opens on its main screen, past the sign-in screen and the lessons.</summary>
    public static void StartPastSignIn(App app)
    {
        Start(app);
        LocalConsent.Allow(app.Settings);
        Lessons.Pass(app.Settings);
        app.Get<GameManager>().isGameRunning = true;
    }
}
