using Material.Icons;
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>The player's own card, what was won and lost in each mode, and the equipment in use.</summary>
public sealed class StatsPanel : AccountScreen
{
    readonly ProfileCard card;
    readonly Figure coins, diamonds, online, computer;
    readonly ModeResults oneVsOne, teamUp, vsComputer;
    readonly EquippedItem striker, puck;

    public StatsPanel() : base(State.StatsPanel)
    {
        var column = Add(new Spread());
        var header = column.Put(new Node("Head") { Place = Place.Box(0, 0, 1080, 168) }).Add(new Header("_Profile"));
        var btnShare = header.AddRight(new IconButton("BtnShare", MaterialIconKind.ShareVariant) { Place = Place.At(0, 0, 84, 84) });
        column.Put(card = new ProfileCard { Place = Place.Box(40, 168, 1000, 380) }, 0);

        var figures = column.Put(new Grid("Figures")
        {
            Columns = 4,
            GapX = 20,
            CellHeight = 124,
            Place = Place.Box(40, 572, 1000, 124),
        }, 0);
        figures.Add(coins = new Figure("Coins", "_Coins"));
        figures.Add(diamonds = new Figure("Diamonds", "_Diamonds"));
        figures.Add(online = new Figure("Online", "_Online"));
        figures.Add(computer = new Figure("Computer", "_Computer"));

        var results = column.Put(new Node("Results") { Place = Place.Box(0, 730, 1080, 762) });
        results.Add(new GroupTitle("_Won and lost", 34));
        var modes = results.Add(new Grid("Modes") { Columns = 1, GapY = 20, CellHeight = 220, Place = Place.Box(40, 62, 1000, 0) });
        modes.Add(oneVsOne = new ModeResults("OneVsOne", "_1 vs 1", "puck-white", "puck-black"));
        modes.Add(teamUp = new ModeResults("TeamUp", "_2 vs 2", "mode-2v2"));
        modes.Add(vsComputer = new ModeResults("VsComputer", "_Vs computer", "mode-computer") { ShowsRate = false });

        var inUse = column.Put(new Node("InUse") { Place = Place.Box(0, 1526, 1080, 334) });
        inUse.Add(new GroupTitle("_In use", 34));
        inUse.Add(striker = new EquippedItem("Striker", EquipmentItemType.STRIKER) { Place = Place.Box(40, 62, 660, 272) });
        inUse.Add(puck = new EquippedItem("Puck", EquipmentItemType.PUCK) { Place = Place.Box(720, 62, 320, 272) });
        column.Put(new Node("Bottom") { Place = Place.Box(0, 1920, 1080, 0) });

        header.Back!.Clicked.Add(this, OnClickBack);
        btnShare.Clicked.Add(this, OnShareClicked);
        card.Edit.Add(this, OnEditClicked);
        striker.Clicked.Add(this, EditStriker);
        puck.Clicked.Add(this, EditPuck);
    }

    protected override void OnShow()
    {
        base.OnShow();
        SetPlayerData();
        Hub.dataManager.OnProfileSaved.Add(this, SetPlayerData);
    }

    protected override void OnHide()
    {
        base.OnHide();
        Hub?.dataManager.OnProfileSaved.Remove(SetPlayerData);
    }

    protected override void OnClickBack() => SlideTo(State.MainMenuScreen);

    void OnEditClicked() => SlideTo(State.GuestLoginScreen);

    static void OnShareClicked() => ButtonHandler.Instance?.OnClickFacebook();

    void EditStriker() => EquipmentScreen(EquipmentTab.STRIKER);

    void EditPuck() => EquipmentScreen(EquipmentTab.PUCK);

    void EquipmentScreen(EquipmentTab tab)
    {
        if (IsCurrent) PanelEquipment.Open(tab);
    }

    void SetPlayerData()
    {
        var data = Hub.dataManager;
        card.SetPlayerData();
        coins.Show(Constant.ViewFormatPrize(Profile.coins), Palette.Coins);
        diamonds.Show(Constant.ViewFormatPrize(Profile.diamonds), Palette.Ivory);
        online.Show(data.GetOnlineWinCounter(), data.GetOnlineLoseCounter());
        computer.Show(data.GetComputerWinCounter(), data.GetComputerLoseCounter());
        striker.Show(Profile.striker);
        puck.Show(Profile.puck);
        NewStatsData(Profile);
    }

    void NewStatsData(APIPlayerProfileData profile)
    {
        oneVsOne.Show(new(profile.OMPBWW, profile.OMPBWL), new(profile.OMPFSW, profile.OMPFSL, profile.OMPFSD));
        teamUp.Show(new(profile.OMP2BWW, profile.OMP2BWL), new(profile.OMP2FSW, profile.OMP2FSL, profile.OMP2FSD));
        vsComputer.Show(new(profile.COMBWW, profile.COMBWL), new(profile.COMFSW, profile.COMFSL, profile.COMFSD));
    }

    /// <summary>A number above its name, or victories and defeats.</summary>
    sealed class Figure : Well
    {
        readonly Label first, between, second;

        public Figure(string name, string title) : base(name, 0.6f)
        {
            Radius = 32;
            var row = Add(new Row("Value") { Gap = 10, Place = Place.Top(0, -44, 0, 52) });
            first = row.Add(Number("First"));
            between = row.Add(Number("Between"));
            second = row.Add(Number("Second"));
            between.Text = ":";
            between.Color = Palette.Hint;
            second.Color = Palette.Alert;
            Add(new Label("Title", title) { Style = Letter.Reason.Centered, Color = Palette.Muted, Place = Place.BottomWide(32, 36, 8) });
        }

        public void Show(string value, SkiaSharp.SKColor color)
        {
            first.Text = value;
            first.Color = color;
            first.SnugTo = 210;
            between.Active = false;
            second.Active = false;
        }

        public void Show(int victories, int defeats)
        {
            first.Text = $"{victories}";
            first.Color = Palette.Mint;
            second.Text = $"{defeats}";
        }

        static Label Number(string name) => new(name) { Style = Letter.Rank, SnugTo = 96, Place = Place.At(0, 0, 0, 52) };
    }
}
