using Material.Icons;
using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

/// <summary>What surrounds the board of every older match: two seats, the way out, and the result.</summary>
public abstract class MatchCanvas : Node
{
    /// <summary>What goes when the result comes.</summary>
    protected readonly List<Node> toDisableArray = [];

    /// <param name="controller">The match.</param>
    /// <param name="quitButton">The name of the button that leads out.</param>
    /// <param name="cost">What leaving costs.</param>
    protected MatchCanvas(GameController controller, string quitButton, string cost) : base("Canvas")
    {
        Controller = controller;
        Parts.Put(btnBack = new IconButton(quitButton, MaterialIconKind.Cog), Parts.Layout.Settings[0]);
        btnBack.Clicked.Add(this, static () => ButtonHandler.Instance?.OnClickHome());
        Add(gameMsg = new GameMsg());
        Add(panelQuit = new PanelQuit(controller, cost) { Layer = 1 });
        // The empty wells stay under the slider, and stand for it while it is away.
        foreach (var edge in Enumerable.Range(0, Parts.Layout.Sliders.Length))
        {
            toDisableArray.Add(controller.Table.Board.Placement.SliderAt((Edge)edge));
            toDisableArray[^1].Name = $"DummySlider{edge + 1}";
        }
        toDisableArray.Add(controller.StrikerController.svStrikerSlider);
    }

    public IconButton btnBack { get; }
    public PanelQuit panelQuit { get; }
    public GameMsg gameMsg { get; }
    public GameOver gameOverRoot { get; protected init; } = null!;
    public CoinPotAnimator coinPotAnimator => Controller.coinPotAnimator;

    protected GameController Controller { get; }
    protected MatchTable Parts => Controller.Table.Parts;

    public void DisableGameUI()
    {
        foreach (var part in toDisableArray) part.Active = false;
    }

    public void DeActivatebackButton() => btnBack.Active = false;

    /// <summary>A display for black and white, which counts one colour and the queen.</summary>
    /// <param name="i">0 for the white side, 1 for the black one.</param>
    public CoinDisplay SetCoinPosForBW(int i)
    {
        var kind = i == 0 ? CarromItemTag.W : CarromItemTag.B;
        var seat = ColourOf(0) == i ? 0 : 1;
        var display = new CoinDisplay(Controller.Table.Board.Look, Controller.Settings, seat);
        SetPuckColor(display.GetImage(kind), isPlayer: seat == 0);
        return display;
    }

    /// <summary>Gives a picture the puck that a side plays with in black and white.</summary>
    public void SetPuckColor(Image argImage, bool isPlayer)
    {
        if (!Controller.IsBlackAndWhite) return;
        var kind = Controller.Settings.GetPlayerCoinTypeOnIndex(isPlayer ? 0 : 1);
        argImage.Picture = Controller.PuckPicture(kind, isPlayer);
    }

    protected SeatSpot SpotOf(int seat) => Parts.Layout.Seats[seat];

    protected CoinDisplay NewDisplay(int seat) =>
        Controller.IsBlackAndWhite ? SetCoinPosForBW(ColourOf(seat)) : new(Controller.Table.Board.Look, Controller.Settings, seat);

    /// <summary>Puts the two players on the table, and lets pucks be counted there and fly there.</summary>
    protected void Seat(IReadOnlyList<PlayerPanel> seats)
    {
        foreach (var seat in seats) toDisableArray.Add(Parts.Put(seat));
        Controller.mCoinDisplayHandler = Add(new CoinDisplayHandler(seats[0].Coins!, seats[1].Coins!));
        coinPotAnimator.P1Profile = PlayerProfileHUD.Of(seats[0].Coins!);
        coinPotAnimator.P2Profile = PlayerProfileHUD.Of(seats[1].Coins!);
    }

    /// <summary>Tells a person at turn what the queen asks of him, after the last shot and with the pucks that are left.</summary>
    protected void ShowTask(PlayerPanel player, int seat, GameOutcomes last)
    {
        var left = Controller.Rules.listTotalCoins.FindAll(static puck => puck._IsCoinActive == 1);
        var own = Controller.Settings.GetPlayerCoinTypeOnIndex(seat);
        var plain = left.Count(puck => puck.tag != Tags.Queen && (!Controller.IsBlackAndWhite || puck.Kind == own));
        var task = QueenTask.None;
        if (last == GameOutcomes.QUEEN) task = QueenTask.Cover;
        else if (plain == 1 && left.Exists(static puck => puck.tag == Tags.Queen))
            task = Controller.IsBlackAndWhite ? QueenTask.TakeOrLose : QueenTask.Take;
        player.ShowTask(task, Controller.Table.Board.Look.Queen);
    }

    int ColourOf(int seat) => Controller.Settings.GetPlayerCoinTypeOnIndex(seat) == CarromItemTag.W ? 0 : 1;
}
