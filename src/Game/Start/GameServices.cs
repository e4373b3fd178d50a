namespace Strivane.Game;

/// <summary>The services that live as long as the game, in the order in which they wake.</summary>
public static class GameServices
{
    /// <summary>Gives a fresh App its services. Those that hang on the hub stand in its constructor.</summary>
    public static void Start(App app) => app.Do(() =>
    {
        app.Root.Add(new SVResourceHandler());
        app.Root.Add(new GameManager());
        app.Root.Add(new GameUtility());
        app.Root.Add(new EventManager());
        app.Root.Add(new LocalizationDataHandler());
        app.Root.Add(new LocalizationManager());
        app.Root.Add(new Sound_handler());
        app.Root.Add(new FeedBackManager());
        app.Root.Add(new ProfilePictureLoader());
        app.Root.Add(new InternetCheck());
        app.Root.Add(new InternetReachability());
        app.Root.Add(new ThirdParty(new LocalPlayPlatform()));
        app.Root.Add(new AdController(new HouseAdHandler()));
        app.Root.Add(new BackKey());
        app.Root.Add(new PopupPriority());
        app.Root.Add(new LoadingHandler());
        app.Root.Add(new GameUIHandler());
        app.Root.Add(new LoadingScreenManager());
        app.Root.Add(new SessionManager());
        app.Root.Add(new OfflineDataConfig());
    });
}
