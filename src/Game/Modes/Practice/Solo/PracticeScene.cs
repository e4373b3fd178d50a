namespace Strivane.Game.Modes.Practice;

/// <summary>The root of a mode for one player alone: its match, its events, and how the board makes way for the result.</summary>
public abstract class PracticeScene(string name) : MatchScene(name)
{
    /// <summary>Seconds in which the board comes nearer as the scene opens.</summary>
    public const float panCameraTime = 0.6f;

    // In world units. Half the height that is seen is about 11.
    const float panCamValue = 0.4f, Seen = 11;

    public SoloMatch Match { get; private set; } = null!;
    public PracticeHud PracticeHud => (PracticeHud)Hud!;
    public abstract PracticeEvents pInGameEvents { get; }

    /// <summary>Turns begun in this scene, including the present one.</summary>
    public int totalStrikeCount { get; set; }

    protected static GameManager Hub => GameManager.Instance;

    /// <summary>
    /// For the loading state: lays the pucks on a board with the player's own striker, and opens the mode's table round it.
    /// </summary>
    public void Lay(IReadOnlyList<GameResourcesData> pucks, Func<BoardView, PracticeHud> hud, BoardLook? look = null)
    {
        Match = new(new() { scene = GameUtility.GetActiveScene(), coinFormationInfo = pucks });
        var board = new BoardView(Match, (look ?? new()) with { Strikers = [GetStrikerMaterial(Hub.localUserStrikerID)] });
        Open(Match, hud(board));
        board.ScaleTo(1 - panCamValue / Seen, 1, panCameraTime, Ease.OutCubic);
    }

    /// <summary>The picture of a striker.</summary>
    public static string GetStrikerMaterial(int striker) => Hub.dataManager.GetStrikerTexture(striker);

    /// <summary>
    /// Under the result the table stays in sight, but without striker and slider, and it takes no touches. With false it is given back.
    /// </summary>
    public virtual void MoveBoardUpDown(bool isUp)
    {
        Match.Engine.turnHandler.currentStriker.isShown = false;
        Board.Placement.SliderAt(Edge.Bottom).Active = !isUp;
        PracticeHud.TakesTouches = !isUp;
    }

    /// <summary>Leaves without an advert.</summary>
    public virtual void OnQuitScreenYes()
    {
        EndPractice();
        DelaySceneSwitch();
    }

    /// <summary>Plays the scene anew. That takes a frame, so no loading screen comes between.</summary>
    public void Reload()
    {
        // Otherwise the menu's preloading, if it is due in this very frame, would replace this load.
        LoadAsyncScene();
        Hub.StopInGameNotification();
        LoadingScreenManager.HideBannerOnScreenTransation();
        App.Scenes.Load(App.Scenes.Active);
    }

    protected void EndPractice()
    {
        LeaveMatch();
        pInGameEvents.RemoveAllListners();
    }

    protected override void OnWake()
    {
        base.OnWake();
        InGameNotification.isInvetred = false;
        Hub.nextLevel = false;
        Hub._bLastGameStatus = false;
    }

    protected override void OnStart()
    {
        base.OnStart();
        LoadingScreenManager.DisableFakeLoading();
    }
}
