#if DEBUG
using System.Globalization;
using Material.Icons;
using static Strivane.Carrom.CarromItemTag;

namespace Strivane.Game;

/// <summary>
/// For developers: sets up a situation on a board of this device. It only moves pucks; they fall, and count, with the next shot.
/// </summary>
public sealed class CheatsForGameplay : Node, ITakesBack
{
    const float Corner = 0.5f, CornerSpeed = 4, RowStep = 0.55f;
    const int RowLength = 13;

    static readonly Dictionary<CheatOptionTierOne, CarromItemTag[]> kinds = new()
    {
        [CheatOptionTierOne.PocketAnyCoin] = [W, B, Q],
        [CheatOptionTierOne.PocketWhiteCoin] = [W],
        [CheatOptionTierOne.PocketBlackCoin] = [B],
        [CheatOptionTierOne.PocketQueen] = [Q],
    };

    /// <summary>A little before each pocket, and on the way into it.</summary>
    static readonly CornerValues[] fourCornerData =
        [.. Formations.Pockets.Select(static pocket =>
            new CornerValues(pocket - pocket.normalized * (2 * Corner), pocket.normalized * CornerSpeed))];

    static readonly Vec2[] sideOneStrikerRowPos =
        [.. Enumerable.Range(-RowLength / 2, RowLength).Select(static i => new Vec2(i * RowStep, BoardMeasures.BaselineDistance))];

    readonly Engine engine;
    readonly DropDown tierOneCheatOptions;
    readonly SelectionPanel pocketPanelRef, placeCoinPanelRef;
    CheatOptionTierOne cheatType;
    CheatOptionTierTwo subSelectionPlaceType;
    int currentCoinPlaceIndex;

    public CheatsForGameplay(BoardView board) : base("mainCheatPanel")
    {
        engine = board.Engine;
        Active = false;
        board.Aim.Locks.While(this);
        Add(new Dim());
        var popup = Add(new Popup("Popup", "Cheats", Popup.Question));
        tierOneCheatOptions = new DropDown("tierOneCheatOptions", Enum.GetNames<CheatOptionTierOne>()) { Place = Place.TopWide(0, 108) };
        popup.Body.Add(tierOneCheatOptions);
        popup.Body.Add(new ButtonRow(
            Shortcut("btnAny", MaterialIconKind.CircleMultiple, OnPocketAnyCoin),
            Shortcut("btnWhite", MaterialIconKind.Circle, OnPocketWhiteOption),
            Shortcut("btnBlack", MaterialIconKind.CircleOutline, OnPocketBlackOption),
            Shortcut("btnQueen", MaterialIconKind.Crown, OnQueenPocketOption),
            Shortcut("btnPosition", MaterialIconKind.DotsHorizontal, OnCheatPositionCoinOption)));
        var placings = new DropDown("cheatTierTwoOptions", Enum.GetNames<CheatOptionTierTwo>()) { Place = Place.TopWide(0, 108) };
        popup.Body.Add(pocketPanelRef = new SelectionPanel("PocketCoin", "They roll in with the next shot.", fourCornerData.Length));
        popup.Body.Add(placeCoinPanelRef = new SelectionPanel("PlaceCoin", "They are lined up.", RowLength, placings));
        tierOneCheatOptions.Chosen.Add(this, OnDropDownChangeMain);
        placings.Chosen.Add(this, OnDropDownChangePlaceCoin);
        pocketPanelRef.applyButton.Clicked.Add(this, () => OnPocketCoinApply(kinds[cheatType]));
        placeCoinPanelRef.applyButton.Clicked.Add(this, OnPlaceCoinApply);
        popup.Close!.Clicked.Add(this, OnClickBack);
    }

    public enum CheatOptionTierOne { None, PocketAnyCoin, PocketWhiteCoin, PocketBlackCoin, PocketQueen, PositionCoin }

    public enum CheatOptionTierTwo { None, InOpponentStrkerLine }

    public void ShowMainCheatPanel(bool isEnabel) => Active = isEnabel;

    public void OnClickBack() => ShowMainCheatPanel(false);

    public void OnDropDownChangeMain(int change)
    {
        tierOneCheatOptions.Selected = change;
        cheatType = (CheatOptionTierOne)change;
        pocketPanelRef.Active = kinds.ContainsKey(cheatType);
        placeCoinPanelRef.Active = cheatType == CheatOptionTierOne.PositionCoin;
    }

    void OnPocketAnyCoin() => OnDropDownChangeMain((int)CheatOptionTierOne.PocketAnyCoin);
    void OnPocketWhiteOption() => OnDropDownChangeMain((int)CheatOptionTierOne.PocketWhiteCoin);
    void OnPocketBlackOption() => OnDropDownChangeMain((int)CheatOptionTierOne.PocketBlackCoin);
    void OnQueenPocketOption() => OnDropDownChangeMain((int)CheatOptionTierOne.PocketQueen);
    void OnCheatPositionCoinOption() => OnDropDownChangeMain((int)CheatOptionTierOne.PositionCoin);

    IconButton Shortcut(string name, Sign sign, Action choose)
    {
        var button = new IconButton(name, sign);
        button.Clicked.Add(this, choose);
        return button;
    }

    void OnDropDownChangePlaceCoin(int change) => subSelectionPlaceType = (CheatOptionTierTwo)change;

    void OnPocketCoinApply(CarromItemTag[] coinTags)
    {
        foreach (var puck in Choose(pocketPanelRef.coinCount, coinTags)) SetEachCoinPosition(puck);
        ShowMainCheatPanel(false);
    }

    void OnPlaceCoinApply()
    {
        if (subSelectionPlaceType == CheatOptionTierTwo.None) return;
        foreach (var (puck, spot) in Choose(placeCoinPanelRef.coinCount, W, B, Q).Zip(sideOneStrikerRowPos)) puck.setXY(spot.x, spot.y);
        ShowMainCheatPanel(false);
    }

    void SetEachCoinPosition(Entity coinToPlace)
    {
        var (position, velocityVal) = fourCornerData[currentCoinPlaceIndex++ % fourCornerData.Length];
        coinToPlace.setXY(position.x, position.y);
        coinToPlace.setVXY(velocityVal.x, velocityVal.y);
    }

    IEnumerable<Entity> Choose(int count, params CarromItemTag[] tags) =>
        engine.entityManager.listEntity.Where(body => body is Coin { isActive: true } && tags.Contains(body.tag)).Take(count);

    [Preview("cheats")]
    static Node Preview()
    {
        var screen = new Node("Table");
        screen.Add(new Background());
        var panel = screen.Add(new CheatsForGameplay(screen.Add(new BoardView(Engine.Load(new())))) { Active = true });
        panel.OnCheatPositionCoinOption();
        return screen;
    }

    sealed record CornerValues(Vec2 position, Vec2 velocityVal);

    /// <summary>How many pucks an action moves, and the button that does it.</summary>
    sealed class SelectionPanel : Column
    {
        public readonly PrimaryButton applyButton = new("applyButton", "Apply") { Place = Place.TopWide(0, 108) };

        readonly Label rangeCount = new("rangeCount", "0")
        {
            Style = Letter.Title.Centered,
            Color = Palette.Ivory,
            Place = Place.TopWide(0, 48),
        };

        public SelectionPanel(string name, string description, int most, Node? choice = null) : base(name)
        {
            Gap = 20;
            Place = Place.TopWide(0, 0);
            Active = false;
            if (choice != null) Add(choice);
            Add(new Label("descriptionText", description)
            {
                Style = Letter.Caption.Centered,
                Color = Palette.Muted,
                Place = Place.TopWide(0, 40),
            });
            Add(rangeCount);
            var slider = Add(new ValueSlider("rangeCountSlider") { Place = Place.TopWide(0, 64) });
            slider.Changed.Add(this, share => UpdateSliderText(share * most));
            Add(applyButton);
        }

        public int coinCount { get; private set; }

        void UpdateSliderText(float value)
        {
            coinCount = (int)MathF.Round(value);
            rangeCount.Text = coinCount.ToString(CultureInfo.InvariantCulture);
        }
    }
}
#endif
