using Material.Icons;
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>The five tabs at the foot of the menu, or at the left end of a wide window.</summary>
public abstract class MenuFooter : Page
{
    public readonly Button btnEquipments, BtnPVP, btnHome, btnMoreGames, BtnStore;

    protected readonly Badge mBadge;

    static readonly (Tab Tab, State[] Panels)[] tabs =
    [
        (new("BtnShare", "_Equipment", (Picture)"glyph-striker"), [State.PanelEquipment]),
        (new("BtnPVP", "_Friends", MaterialIconKind.AccountMultiple), [State.PanelPVP, State.PVPChallengePanel]),
        (new("BtnHome", "_Home", MaterialIconKind.Home), [State.MainMenuScreen]),
        (new("BtnMoreGames", "_More", MaterialIconKind.Apps), [State.PanelEvent]),
        (new("BtnStore", "_Store", MaterialIconKind.Store), [State.Store]),
    ];

    readonly TabBar bar;
    readonly Button[] buttons;

    protected MenuFooter(string name) : base(name: name)
    {
        Narrow = Place.Fill();
        bar = Put(new TabBar("Bar", 2, [.. tabs.Select(static tab => tab.Tab)]), Place.LeftHigh(TabBar.Rail / 2, TabBar.Rail));
        btnEquipments = bar[0];
        BtnPVP = bar[1];
        btnHome = bar[2];
        btnMoreGames = bar[3];
        BtnStore = bar[4];
        buttons = [btnEquipments, BtnPVP, btnHome, btnMoreGames, BtnStore];
        mBadge = Mark(BtnPVP);
        btnEquipments.Clicked.Add(this, OnClickEquipments);
        BtnPVP.Clicked.Add(this, OnClickPVP);
        btnHome.Clicked.Add(this, OnBtnHomeClicked);
        btnMoreGames.Clicked.Add(this, OnClickMoreGames);
        BtnStore.Clicked.Add(this, OnStoreBtnClick);
    }

    protected static GameManager Hub => GameManager.Instance;
    protected static LoadUnloadOnlineModePannel Navigator => App.Current.Get<LoadUnloadOnlineModePannel>();

    /// <summary>The player lets the game see the friends of the social account.</summary>
    internal static bool SeesFriends => FacebookHandler.GetInstance()?.CheckIfPerUserFriendAdded() == true;

    public abstract void OnBtnHomeClicked();
    public abstract void OnClickEquipments();
    public abstract void OnClickPVP();
    public abstract void OnClickMoreGames();
    public abstract void OnStoreBtnClick();

    /// <summary>The tab that a panel belongs to; null for one that is reached from several.</summary>
    public Button? TabOf(State panel) => buttons.ElementAtOrDefault(Array.FindIndex(tabs, tab => tab.Panels.Contains(panel)));

    /// <summary>Shows a tab as the chosen one. The navigator does so at every change of panels.</summary>
    public void SetInitialButtons(Button button) => bar.Show(Array.IndexOf(buttons, button));

    /// <summary>The hint at the equipment isn't needed any more.</summary>
    public static void HideFTUE()
    {
        if (App.Current.Settings.GetInt(Constant.prefasFTUEequipment) == 0) App.Current.Settings.Set(Constant.prefasFTUEequipment, 100);
    }

    protected static Badge Mark(Button tab, string name = "Badge") => tab.Add(Badge.News(-64, -30, name: name));
}
