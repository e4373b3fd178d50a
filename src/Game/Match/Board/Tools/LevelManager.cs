/*
 * Runs a sandbox engine on a board without match rules. The constructor lays the pieces, then adds
 * the board, one slider per seat and the tool buttons; OnFrame drives the engine, whose events
 * carry the turns. A wait for a turn begins it for currentTurn and activates the aim, a shot
 * deactivates the aim, and the end of the physics loop chooses the seat for the next wait.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>For developers: a board without rules, on which two seats shoot in turn, with its physics at hand.</summary>
public sealed class LevelManager : Node
{
    const string TAG = "LevelManager";

    readonly Engine engine;
    readonly BoardView board;
    /// <summary>
    /// Seat handed to BeginTurn at the next wait: 0 at first, then changed only when a physics loop
    /// completes.
    /// </summary>
    int currentTurn;

    public LevelManager() : base("Level")
    {
        engine = Engine.Load(new() { scene = SceneState.SANDBOX, coinFormationInfo = LastLayout });
        engine.Lay(engine.settings.coinFormationInfo);
        Add(new Background());
        Add(board = new BoardView(engine));
        Add(new PuckSetup(engine));
        for (var seat = 0; seat < engine.numberOfPlayers; seat++)
            Add(board.Placement.GetSlider(seat)).Place = Place.At(0, seat == 0 ? -636 : 636, 702, 72);
        var recorder = new RecordCoinFormation(engine);
        var physics = Tool(0, MaterialIconKind.Cog);
        var rings = Tool(1, MaterialIconKind.CircleOutline);
        var hexagon = Tool(2, MaterialIconKind.HexagonOutline);
        var record = Tool(3, MaterialIconKind.ContentSave);
        Panel = Add(new PhysicsConfigSettingUI(board));
        physics.Clicked.Add(this, Panel.ShowSettingPanel);
        rings.Clicked.Add(this, recorder.ApplyFormation2);
        hexagon.Clicked.Add(this, recorder.ApplyFormation1);
        record.Clicked.Add(this, () => recorder.Record(App.Folder));
    }

    public PhysicsConfigSettingUI Panel { get; }

    /// <summary>The board of the last online match of this run; without one, that of a break.</summary>
    static IReadOnlyList<GameResourcesData> LastLayout =>
        App.Current.Find<MySocketManager>()?.joinGame.data.gameData is { Count: > 0 } pieces ? pieces : Formations.NinePuck;

    protected override void OnWake()
    {
        engine.logContact = App.Log.Info;
        engine.eventData.onWaitingForTurn += OnWaitingForTurn;
        engine.eventData.onStrikerTriggered += OnStrikerTriggered;
        engine.eventData.onPhysicsLoopCompleted += OnPhysicsLoopCompleted;
        engine.eventData.onPocketed += OnPocketed;
    }

    protected override void OnFrame(float time) => engine.Update(time);

    protected override void OnDestroy() => engine.OnDisable();

    void OnWaitingForTurn()
    {
        engine.turnHandler.currentStriker.isShown = true;
        engine.BeginTurn(currentTurn);
        board.Aim.Activate();
    }

    void OnStrikerTriggered(Striker striker) => board.Aim.Deactivate();

    void OnPhysicsLoopCompleted()
    {
        DebugPlus.Log(TAG, "onPhysicsLoopCompleted");
        // Goes by the seat the engine holds, not by the field: 0 gives 1, any other gives 0.
        // Pocketing has no say in it, so the seat changes after every shot.
        currentTurn = engine.turnHandler.currentTurn == 0 ? 1 : 0;
    }

    void OnPocketed(Pocket pocket, Entity body) => DebugPlus.Log(TAG, $"Something is pocketed:{body.id}");

    /// <summary>
    /// Places count from the left in steps of 104, so place 3 lies at -478 + 312 = -166; buttons 84
    /// wide leave gaps of 20.
    /// </summary>
    IconButton Tool(int place, MaterialIconKind icon) =>
        Add(new IconButton("btn" + icon, icon) { Place = Place.At(-478 + 104 * place, -760, 84, 84) });
}
