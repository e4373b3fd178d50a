/*
 * Shows the player's own profile by filling a ProfilePage with values from the live profile and
 * the data manager. The constructor builds the row of four figures first, since the page takes it
 * as the part below the card, and then wires the buttons. Each showing fills everything once and
 * then again whenever OnProfileSaved is raised. Nothing is cached here, so SetPlayerData can run
 * at any time and simply overwrites what stood there.
 */
using Material.Icons;
using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>The player's own card, what was won and lost in each mode, and the equipment in use.</summary>
public sealed class StatsPanel : MenuPanel
{
    readonly ProfilePage page;
    readonly Figure coins, diamonds, online, computer;

    public StatsPanel()
    {
        // ProfilePage reads the height of this row to group it, so the place must be set before
        // the page is made. At a width of 1000, four columns with three gaps of 20 leave 235 for
        // each.
        var figures = new Grid("Figures") { Columns = 4, GapX = 20, CellHeight = 124, Place = Place.Box(40, 572, 1000, 124) };
        figures.Add(coins = new Figure("Coins", "_Coins"));
        figures.Add(diamonds = new Figure("Diamonds", "_Diamonds"));
        figures.Add(online = new Figure("Online", "_Online"));
        figures.Add(computer = new Figure("Computer", "_Computer"));
        Add(page = new ProfilePage(isOwn: true, figures));
        var btnShare = page.header.AddRight(new IconButton("BtnShare", MaterialIconKind.ShareVariant) { Place = Place.At(0, 0, 84, 84) });

        btnShare.Clicked.Add(this, OnShareClicked);
        page.card.Edit.Add(this, OnEditClicked);
        page.striker.Clicked.Add(this, EditStriker);
        page.puck.Clicked.Add(this, EditPuck);
    }

    protected override void OnShow()
    {
        SetPlayerData();
        // The listener lasts only while the panel is shown, which is why OnShow adds it anew and
        // also fills the page itself: saves made in the meantime went unheard.
        Hub.dataManager.OnProfileSaved.AddWhileShown(this, SetPlayerData);
    }

    protected override void OnBackKey() => SlideTo(State.MainMenuScreen);

    void OnEditClicked() => SlideTo(State.GuestLoginScreen);

    static void OnShareClicked() => ButtonHandler.Instance?.OnClickFacebook();

    void EditStriker() => EquipmentScreen(EquipmentTab.STRIKER);

    void EditPuck() => EquipmentScreen(EquipmentTab.PUCK);

    void EquipmentScreen(EquipmentTab tab)
    {
        // A tap that arrives when this is no longer the current panel opens nothing.
        if (IsCurrent) PanelEquipment.Open(tab);
    }

    void SetPlayerData()
    {
        var data = Hub.dataManager;
        page.card.SetPlayerData();
        coins.Show(Constant.ViewFormatPrize(Profile.coins), Palette.Coins);
        diamonds.Show(Constant.ViewFormatPrize(Profile.diamonds), Palette.Ivory);
        // These two totals come from the data manager's counters, whereas the results by mode are
        // read straight from the profile's fields.
        online.Show(data.GetOnlineWinCounter(), data.GetOnlineLoseCounter());
        computer.Show(data.GetComputerWinCounter(), data.GetComputerLoseCounter());
        page.striker.Show(Profile.striker);
        page.puck.Show(Profile.puck);
        NewStatsData(Profile);
    }

    void NewStatsData(APIPlayerProfileData profile)
    {
        // The first group of each mode is black and white, which has no count of draws; the second
        // is free style, which has one. A profile with OMPFSW 5, OMPFSL 3 and OMPFSD 1 passes 5,
        // 3, 1.
        page.oneVsOne.Show(new(profile.OMPBWW, profile.OMPBWL), new(profile.OMPFSW, profile.OMPFSL, profile.OMPFSD));
        page.teamUp.Show(new(profile.OMP2BWW, profile.OMP2BWL), new(profile.OMP2FSW, profile.OMP2FSL, profile.OMP2FSD));
        page.vsComputer.Show(new(profile.COMBWW, profile.COMBWL), new(profile.COMFSW, profile.COMFSL, profile.COMFSD));
    }

    /// <summary>A number above its name, or victories and defeats.</summary>
    sealed class Figure : Well
    {
        /// <summary>
        /// All three labels exist in each figure; which Show is called decides whether it reads as
        /// one value or as a pair such as 12:7.
        /// </summary>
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
            // A single value has the row to itself, so it may take 210 instead of the 96 that each
            // part of a pair gets.
            first.SnugTo = 210;
            between.Active = false;
            second.Active = false;
        }

        /// <summary>
        /// Relies on the colon and the second label still being active. The other overload turns
        /// them off and this one doesn't turn them on, so a figure has to keep to one overload, as
        /// the four above do.
        /// </summary>
        public void Show(int victories, int defeats)
        {
            first.Text = $"{victories}";
            first.Color = Palette.Mint;
            second.Text = $"{defeats}";
        }

        static Label Number(string name) => new(name) { Style = Letter.Rank, SnugTo = 96, Place = Place.At(0, 0, 0, 52) };
    }
}
