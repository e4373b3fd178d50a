/*
 * Runs an older match in the test stage and plays it as a person would. The constructor writes the
 * choices into GameManager before it loads the scene, and Begun then ends the formation. From
 * there a test lays pucks and shoots by itself, or hands over to PlayOut. That loop draws shots
 * from Candidates, rates them with Worth on a separate board, and plays the best by touches or by
 * keys until the match has a result.
 */
using System.Numerics;
using Strivane.Carrom;
using Strivane.Carrom.Legacy;
using Strivane.Game.Modes.Legacy;

namespace Strivane.Game.Tests;

/// <summary>An older match on one device, and a hand that plays it by touches.</summary>
sealed class OlderTable(
    string scene,
    string gameType,
    string toss = Constant.strHead,
    Action<App>? prepare = null,
    float width = 1080,
    float height = 1920) : TestStage(app =>
{
    GameServices.StartPastSignIn(app);
    GameManager.Instance._CodeBase = CodeBase.Legacy;
    GameManager.Instance.gameType = gameType;
    GameManager.Instance.String_Toss = toss;
    GameManager.Instance.gameMode = scene == "GameScene" ? GameMode.VsCom : GameMode.Local;
    GameProperties.LocalPlayer1Name = "Ann";
    GameProperties.LocalPlayer2Name = "Anna";
    /// <summary>
    /// Runs last before the load, so a caller can override what is set above and the scene starts
    /// with it.
    /// </summary>
    prepare?.Invoke(app);
    app.Scenes.Load(scene);
}, width, height)
{
    public GameController Match => App.Get<GameController>();
    public SVStriker Striker => Match.StrikerController.svStriker;
    public Vector2 StrikerOnScreen => App.Do(() => Match.ToScreen(Striker.position));
    public bool IsReady => App.Do(() => Striker.IsWaiting && Match.AllowsTouches);

    /// <summary>Ends the turning of the formation.</summary>
    public OlderTable Begun()
    {
        Click("btnReady");
        Until(() => IsReady);
        return this;
    }

    /// <summary>Leaves only these pucks on the board; the players have earned the others that are named, and the rest is gone.</summary>
    public LegacyCoin[] Lay(string first, string second, params (char Type, float X, float Z)[] pucks) => App.Do(() =>
    {
        // The pucks are all taken off first and then drawn from one shrinking list, so none is
        // both earned and laid. Asking for more of a type than are left makes First throw.
        var rules = Match.Rules;
        var left = Match.Rules.listTotalCoins.ToList();
        foreach (var puck in left) rules.DeactivateCoin(puck._CoinId);
        rules.listPlayer1Coins.AddRange(first.Select(Take));
        rules.listPlayer2Coins.AddRange(second.Select(Take));
        var laid = pucks.Select(puck => Take(puck.Type)).ToArray();
        foreach (var (puck, at) in laid.Zip(pucks)) Match.PlaceCoinOnBoard(puck, BoardFrame.At(at.X, at.Z));
        return laid;

        LegacyCoin Take(char type)
        {
            var puck = left.First(puck => puck._CoinType == $"{type}");
            left.Remove(puck);
            return puck;
        }
    });

    public void Slide(float x)
    {
        var slider = (PlacementSlider)See("SVStrikerSlider/Slider");
        // Value 0 lies in the middle of the slider, and Most lies half its width away, less the
        // inset.
        Vector2 At(float value) => slider.ToCanvas(new(value / slider.Most * (slider.Width / 2 - slider.Inset), 0));
        Drag(At(slider.Value), At(x), 3);
        Step();
    }

    public void Pull(float yaw, float pull)
    {
        var ahead = BoardFrame.Forward(yaw);
        Drag(StrikerOnScreen, StrikerOnScreen - new Vector2(ahead.X, ahead.Z) * pull, 3);
    }

    /// <summary>Shoots, and waits for the verdict.</summary>
    public void Shoot(float yaw, float pull)
    {
        // Read before the pull, because the wait below looks for a count above this one.
        var shots = Match._TurnCounterPermatch;
        Pull(yaw, pull);
        Until(() => Match._TurnCounterPermatch > shots, failure: "The shot wasn't judged");
    }

    /// <summary>The same with full power, and without a finger.</summary>
    void ShootByKeys(float x, float yaw)
    {
        var shots = Match._TurnCounterPermatch;
        for (var steps = 0; steps < 100 && Math.Abs(x - Striker.position.X) > 0.09f; steps++)
            Press(x > Striker.position.X ? Key.Right : Key.Left);
        Press(Key.Up);
        // The remainder gives the shorter way round with its sign: from 350 to 10 it is 20, not
        // -340.
        var turn = MathF.IEEERemainder(yaw - Striker.yaw, 360);
        var isAbove = Striker.position.Z > 0;
        // The keys swap sides with the striker's side of the board: a positive turn takes Left
        // where Z is above 0 and Right elsewhere. One press counts as one degree, which the next
        // line checks.
        Press(turn > 0 == isAbove ? Key.Left : Key.Right, times: (int)MathF.Round(Math.Abs(turn)));
        Assert.InRange(MathF.IEEERemainder(yaw - Striker.yaw, 360), -1, 1);
        Press(Key.Up, times: 10);
        Press(Key.Enter);
        Until(() => Match._TurnCounterPermatch > shots, failure: "The shot wasn't judged");
    }

    /// <summary>Plays every turn of a person with the best of some shots that were tried on a bare board.</summary>
    public void PlayOut(bool byKeys = false)
    {
        var random = new RandomSource(3);
        for (var shots = 0; ; shots++)
        {
            Until(() => IsReady || Match.Result != null, seconds: 600);
            if (Match.Result != null) return;
            Assert.True(shots < 250, "The match doesn't end.");
            // Rating is costly, so 16 shuffled candidates are simulated. If there are none, MaxBy
            // throws, as the pair is a value type.
            var (x, yaw) = Candidates().OrderBy(_ => random.Next()).Take(16).MaxBy(Worth);
            if (byKeys) ShootByKeys(x, yaw);
            else
            {
                Slide(x);
                Shoot(yaw, 280);
            }
        }
    }

    // Aims at the point 0.6 behind a puck on its line to a net, from five places of the striker.
    // The limit of -0.2 drops shots that would have to turn by more than about 101 degrees.
    IEnumerable<(float X, float Yaw)> Candidates() =>
        from puck in Match.Rules.listTotalCoins
        where puck._IsCoinActive == 1 && WorthOf(puck.tag) > 0
        from net in Match.World.Nets
        from x in new[] { -3f, -1.5f, 0, 1.5f, 3 }
        let ahead = Vector3.Normalize(net.position - puck.position)
        let way = puck.position - 0.6f * ahead - (Striker.position with { X = x })
        where Vector3.Dot(Vector3.Normalize(way), ahead) > -0.2f
        select (x, BoardFrame.YawOf(way));

    // Copies the pucks to a board of its own, so the running match stays as it is, and adds up
    // what falls within 40 steps.
    int Worth((float X, float Yaw) shot)
    {
        var pucks = Match.Rules.listTotalCoins.Select(puck => new GameResourcesData
        {
            type = puck._CoinType,
            id = puck._CoinId,
            x = puck.position.X,
            z = puck.position.Z,
            isActive = puck._IsCoinActive,
        });
        var board = new BareBoard(Match.mStoredPhysics.physicsContainer[0], pucks);
        board.Shoot(Striker.position with { X = shot.X }, shot.Yaw, 1000);
        for (var step = 0; step < 40; step++) board.World.Step();
        return board.Pocketed.Sum(piece => WorthOf(piece.tag));
    }

    // Losing the striker outweighs two good pucks: 1 + 1 - 3 = -1. In black and white the sign
    // depends on whose turn it is.
    int WorthOf(string tag)
    {
        if (tag == Tags.Striker) return -3;
        if (!Match.IsBlackAndWhite) return 1;
        return Match.Rules.IsBWCoinIsValid(Match._PlayerTurn, new PlainPuck(0, tag)) > 0 ? 1 : -1;
    }
}
