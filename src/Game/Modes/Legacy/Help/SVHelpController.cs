/*
 * Runs a three-step lesson whose progress is held in stepCounter. OnWake builds the physics world,
 * the table and the pieces, and OnStart adds the dial of pucks and starts the first step. From
 * there events drive it: a turn of the dial that the arrow accepts leads to Slide, BeginShooting
 * to Shoot, and OnCoinPocketed to Done, where the play button is offered. The world itself is
 * stepped from OnFrame.
 */
using System.Numerics;
using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

/// <summary>The older lesson, on rigid bodies: turn the pucks, slide the striker, pocket one puck. Then it leads to the menu.</summary>
public sealed class SVHelpController : Node
{
    public const string SceneName = "Help";
    /// <summary>
    /// The steps run in this order, and OnCoinPocketed relies on the numbers being consecutive.
    /// </summary>
    public const int Turn = 0, Slide = 1, Shoot = 2, Done = 3;

    const float Coin_Diameter = 0.5145482f;

    /// <summary>The formation: which pucks lie how many diameters out, and at which angles.</summary>
    static readonly (string Type, float Diameters, int[] Angles)[] arrCoingroup =
    [
        ("W", 1, [15, 135, 255]),
        ("W", 2, [15, 75, 135, 195, 255, 315]),
        ("B", 1, [75, 195, 315]),
        ("B", MathF.Sqrt(3), [45, 105, 165, 225, 285, 345]),
        ("Q", 0, [0]),
    ];

    /// <summary>
    /// The puck to be pocketed starts here; it belongs to the table, not to the dial's formation.
    /// </summary>
    public readonly Vector3 coinInitialPos = BoardFrame.At(4.5f, 3.07f);
    public int stepCounter;

    readonly BoardArrowRedDot boardArrowRedDot = new();
    LessonDial coinGroup = null!;

    public SVHelpController() : base(nameof(SVHelpController)) => Add(new Background());

    /// <summary>
    /// Null while no lesson is in the running app.
    /// </summary>
    public static SVHelpController? Instance => App.Current.Find<SVHelpController>();

    public RigidWorld World { get; private set; } = null!;
    public RigidTable Table { get; private set; } = null!;
    public HelpCoin helpCoin { get; private set; } = null!;
    public HelpStriker helpStriker { get; private set; } = null!;
    public HelpControllerUI helpControllerUI { get; private set; } = null!;

    /// <summary>It moves no picture, but counts in the length of a pull.</summary>
    public float CameraHeight => 10 / App.Ratio;

    public Vector2 ToScreen(Vector3 point) => Table.Board.ToCanvas(Table.Board.ToView(point.Flat()));

    public void ActivateHandAnimation()
    {
        // Timers may call this after the step has passed, so the check keeps the hand from coming
        // back.
        if (stepCounter != Turn) return;
        helpControllerUI.HandAnimation.Play(part => Table.Board.ToCanvas(LessonDial.KnobAt(part * LessonDial.Quarter)));
    }

    /// <summary>The striker stands at the end of its baseline.</summary>
    public void BeginShooting()
    {
        stepCounter = Shoot;
        helpStriker.Offer(Lesson.Shoot);
    }

    public void OnCoinPocketed()
    {
        // Takes Shoot to Done (2 + 1 = 3). The step isn't checked here, so the caller must report
        // the puck once, and only while shooting.
        stepCounter++;
        helpCoin.Destroy();
        helpStriker.CancelAllCoinVelocity();
        helpControllerUI.ShowPlayNow();
    }

    public static void OnClickBack() => GameManager.Instance.toastMsg.ShowToast(Constant.strBackKeyBlock);

    public static void LoadScene() => GameUtility.Instance.LoadScene();

    protected override void OnWake()
    {
        GameUtility.currentSceneState = GameUtility.GetActiveScene();
        LoadReferences();
        Sound_handler.Instance.Stop_IntroSound();
    }

    protected override void OnStart()
    {
        GameUtility.Instance.LoadSceneAsync("IntroScene");
        GameProperties.HelpCount++;
        SetInitialCoins();
        helpControllerUI.Say(Lesson.Turn);
        ActivateHandAnimation();
    }

    protected override void OnFrame(float time) => World.Advance(time);

    protected override void OnDestroy()
    {
        // The sound node is looked up afresh and may be gone by now, for instance when the whole
        // app closes.
        if (GameProperties.IsMusicOn) App.Find<Sound_handler>()?.Play_IntroSound();
    }

    void LoadReferences()
    {
        var physics = ChallengeLevelPhysics.Parse(SVResourceHandler.Instance.GetTextAsset(ChallengeLevelPhysics.AssetName)!);
        var puck = new GameResourcesData { type = "W", x = coinInitialPos.X, z = coinInitialPos.Z, isActive = 1 };
        // World and Table come first, since the table needs the world and the nodes below are
        // handed this controller.
        World = new(physics.physicsContainer[0]);
        Table = new(World, new() { coinFormationInfo = [puck] }, new(), TableLayout.One);
        Add(helpCoin = new(this));
        Add(helpStriker = new(this));
        for (var net = 0; net < World.Nets.Count; net++) Add(new HelpNetController(this, net));
        Add(Table);
        Add(helpControllerUI = new(this));
        Add(new EscHandeler()).OnClickBackOnline.Add(this, OnClickBack);
    }

    void SetInitialCoins()
    {
        // The rings form a tight hexagonal pack: whites at 15 and 75 degrees lie two diameters
        // out, so the black between them at 45 lies 2 * cos 30 = 1.732 diameters out, the root of
        // three.
        var pucks = from ring in arrCoingroup
                    from angle in ring.Angles
                    let at = BoardFrame.Forward(90 - angle) * ring.Diameters * Coin_Diameter
                    select new GameResourcesData { type = ring.Type, x = at.X, z = at.Z };
        coinGroup = Table.Board.Add(new LessonDial(Table.Board, pucks));
        coinGroup.Taken.Add(this, helpControllerUI.HandAnimation.Rest);
        coinGroup.Turned.Add(this, BoardArrowMovement);
        coinGroup.LetGo.Add(this, () =>
        {
            boardArrowRedDot.TurnTo(0);
            // The hand waits until the dial has had its time to go back.
            After(LessonDial.BackTime, ActivateHandAnimation);
        });
    }

    void BoardArrowMovement(int coinGroupAngle)
    {
        // The arrow is turned only during the first step, and its true result is what ends that
        // step. Later turns of the dial change nothing.
        if (stepCounter != Turn || !boardArrowRedDot.TurnTo(coinGroupAngle)) return;
        stepCounter = Slide;
        coinGroup.Leave();
        helpCoin.Active = true;
        helpControllerUI.Say(Lesson.Slide);
        helpControllerUI.strikerSlider.Active = true;
    }
}
