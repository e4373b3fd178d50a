/*
 * Reads the table of physics records at the start and, half a second later, copies its first
 * record onto the striker, the pucks and the materials of the level's world.
 * ReloadPhysicsProperties repeats the copying, so a changed first record acts only after that
 * call. The table is held in storedPhysics, which others can read and edit in place.
 */
using Strivane.Carrom.Legacy;
using static Strivane.Carrom.Legacy.CombineMode;

namespace Strivane.Game.Modes.Legacy;

/// <summary>Gives the bodies of an older trick shot their physics, always by the table's first record.</summary>
public sealed class ChallengeLevelPhysic() : Node(nameof(ChallengeLevelPhysic))
{
    public ChallengeLevelPhysics storedPhysics = new();

    static GameManager Hub => GameManager.Instance;

    /// <param name="argLevel">Chooses no record.</param>
    public void LoadChallengePhysics(int argLevel)
    {
        // An empty table ends the call here, before anything is looked up, and the bodies keep the
        // physics they have.
        if (storedPhysics.physicsContainer is not [var record, ..]) return;
        var level = ChallengesGameController.GetInstance()!;
        var striker = SVStrikerController.Instance.svStriker;
        striker.Body.Take(record.striker);
        striker.maxPower = record.strikerForce;
        foreach (var puck in level._CoinGroup.Pucks) puck.Body.Take(record.coin);
        // The striker's and the pucks' records are used twice: above for the bodies, here for the
        // world's materials.
        level.World.matStriker.Take(record.striker);
        level.World.matCoin.Take(record.coin);
        level.World.matBoard.Take(record.innerBoard);
        level.World.matOuterBoard.Take(record.outerBoard);
    }

    public void ReloadPhysicsProperties() => LoadChallengePhysics(Hub.currentLevelNumber);

    /// <summary>Fills a record with values that can't be mistaken for the table's. Nothing is stored.</summary>
    public void SaveChallengePhysics(int argLevel)
    {
        var record = storedPhysics.physicsContainer.ElementAtOrDefault(argLevel);
        if (record == null) return;
        record.strikerForce = 2000;
        // Only the two pieces get mass and drag; the loop after this one gives surface values to
        // all four.
        foreach (var piece in (TokenPhysics[])[record.striker, record.coin])
        {
            piece.mass = 102;
            piece.drag = 1.2f;
            piece.angularDrag = 1.3f;
        }
        foreach (var kind in (TokenPhysics[])[record.striker, record.coin, record.innerBoard, record.outerBoard])
        {
            kind.Take(new()
            {
                dynamicFriction = 1.2f,
                staticFriction = 1.3f,
                bounciness = 1,
                frictionCombine = Maximum,
                bounceCombine = Maximum,
            });
        }
    }

    protected override void OnStart()
    {
        LoadReferences();
        Run(WaitLoadChallengePhysics(0.5f));
    }

    void LoadReferences()
    {
        var text = SVResourceHandler.Instance.GetTextAsset(ChallengeLevelPhysics.AssetName);
        // Without the asset the table stays the new one made with this node.
        if (text != null) storedPhysics = ChallengeLevelPhysics.Parse(text);
    }

    IEnumerable<Wait> WaitLoadChallengePhysics(float waitTime)
    {
        yield return Wait.Seconds(waitTime);
        ReloadPhysicsProperties();
    }
}
