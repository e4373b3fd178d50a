namespace Strivane.Game;

/// <summary>The player at the head of the menu, with a dot that is lit while the server is there. A tap opens the statistics.</summary>
public sealed class PlayerProfile : Node
{
    readonly PlayerPlate plate;
    readonly Image imgCountryFlag;
    readonly Box imgOnline, imgOffline;

    public PlayerProfile() : base("PlayerProfile")
    {
        Place = Place.Box(40, 40, 402, 124);
        Add(plate = new PlayerPlate("ProfileIcon", "", 1, 0) { Place = Place.Fill() }).Clicked.Add(this, OnClickStatsPanel);
        plate.Add(imgCountryFlag = new Image("ImgFlag") { Radius = 5, Place = Place.Box(-2, 92, 42, 30) });
        plate.Add(imgOnline = Dot("ImgOnline", Palette.TealLine));
        plate.Add(imgOffline = Dot("ImgOffline", Palette.Hint));
    }

    public static PlayerProfile? Instance => App.Current.Find<PlayerProfile>();

    public void SetPlayerData()
    {
        var hub = GameManager.Instance;
        var profile = hub.dataManager.PlayerProfileData;
        plate.Player = profile.s_name;
        plate.Level = profile.level;
        plate.Progress.Share = profile.LevelShare;
        plate.Avatar.ShowOwn(128);
        hub.LoadFlagDetails(profile.s_country_code, imgCountryFlag);
    }

    public void SetGreenDot()
    {
        imgOnline.Active = MySocketManager.Instance.isGlobalConnect;
        imgOffline.Active = !imgOnline.Active;
    }

    /// <summary>For a button of the bar that leads to the store.</summary>
    public static void OnTopBarBtnClick()
    {
        if (!Needs.Server()) return;
        var menu = LoadUnloadOnlineModePannel.GetInstance();
        menu?.OnlineTransitionToState(MainMenuUIPanelState.Store, isblackBgOn: true, argFlash: false);
    }

    protected override void OnWake()
    {
        GameManager.Instance.dataManager.OnProfileSaved.Add(this, SetPlayerData);
        ABHandler.Instance.ABDownloaded.Add(this, _ => SetPlayerData());
        MySocketManager.Instance.ConnectionChanged.Add(this, _ => SetGreenDot());
    }

    protected override void OnShow()
    {
        SetPlayerData();
        SetGreenDot();
    }

    static void OnClickStatsPanel()
    {
        var menu = LoadUnloadOnlineModePannel.GetInstance();
        menu?.OnlineTransitionToState(MainMenuUIPanelState.StatsPanel, isblackBgOn: false, argFlash: true);
    }

    static Box Dot(string name, SkiaSharp.SKColor color) =>
        new(name) { Fill = color, Border = Palette.Well, BorderWidth = 5, Radius = 16, Place = Place.Box(90, 90, 32, 32) };
}
