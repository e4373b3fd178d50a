using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

/// <summary>
/// The tuning panel of the older trick shots. It edits the level's record in the loader's table, which lasts as long as the scene.
/// </summary>
public sealed class PhysicsEditorChallenges : PhysicsPanel
{
    readonly ChallengeLevelPhysic challengeLevelPhysic;
    ChallengeLevelPhysics? tempedPhysics;
    int levelIndex;

    public PhysicsEditorChallenges(ChallengeLevelPhysic loader) : base(nameof(PhysicsEditorChallenges), hasStaticFriction: true)
    {
        challengeLevelPhysic = loader;
        btnSetData.Clicked.Add(this, OnClickSetPhysicsData);
        btnResetData.Clicked.Add(this, OnClickReset);
    }

    /// <summary>Null if the table has none for the level.</summary>
    PhysicsContainer? Record => tempedPhysics?.physicsContainer.ElementAtOrDefault(levelIndex);

    public override void OnClickEditPhysics()
    {
        base.OnClickEditPhysics();
        LoadDefaultData();
    }

    /// <summary>Shows the level's record. A level without one shows the first, by which it is played, and nothing can be applied.</summary>
    public void LoadDefaultData()
    {
        tempedPhysics = challengeLevelPhysic.storedPhysics;
        levelIndex = GameManager.Instance.currentLevelNumber;
        btnSetData.Interactable = Record != null;
        var record = Record ?? tempedPhysics.physicsContainer.FirstOrDefault();
        if (record == null) return;
        power.Text = $"{record.strikerForce}";
        foreach (var (group, physics) in Pairs(record))
        {
            Show(group.Mass, physics.mass);
            Show(group.Drag, physics.drag);
            Show(group.AngularDrag, physics.angularDrag);
            Show(group.DynamicFriction, physics.dynamicFriction);
            Show(group.StaticFriction, physics.staticFriction);
            Show(group.Bounciness, physics.bounciness);
            group.FrictionCombine.Selected = (int)physics.frictionCombine;
            group.BounceCombine.Selected = (int)physics.bounceCombine;
        }
    }

    /// <summary>Stops at the first field that holds no number: what came before it is written, and nothing is applied.</summary>
    public void OnClickSetPhysicsData()
    {
        var record = Record;
        if (record == null || !Accept(power, int.TryParse(power.Text, out var force))) return;
        record.strikerForce = force;
        if (!Pairs(record).All(static pair => Write(pair.Group, pair.Physics))) return;
        challengeLevelPhysic.ReloadPhysicsProperties();
        OnClickBackEditPhysics();
    }

    public void OnClickReset() => LoadDefaultData();

    (PhysicsGroup Group, TokenPhysics Physics)[] Pairs(PhysicsContainer record) =>
        [(striker, record.striker), (coin, record.coin), (innerBoard, record.innerBoard), (outerBoard, record.outerBoard)];

    static bool Write(PhysicsGroup group, TokenPhysics physics)
    {
        var isWhole = Write(group.Mass, ref physics.mass)
            && Write(group.Drag, ref physics.drag)
            && Write(group.AngularDrag, ref physics.angularDrag)
            && Write(group.DynamicFriction, ref physics.dynamicFriction)
            && Write(group.StaticFriction, ref physics.staticFriction)
            && Write(group.Bounciness, ref physics.bounciness);
        if (!isWhole) return false;
        physics.frictionCombine = (CombineMode)group.FrictionCombine.Selected;
        physics.bounceCombine = (CombineMode)group.BounceCombine.Selected;
        return true;
    }

    static bool Write(InputField? field, ref float value)
    {
        if (field == null) return true;
        value = Read(field) ?? value;
        return Accept(field, Read(field) != null);
    }

    // The cells have no room for a reason: the red frame says it.
    static bool Accept(InputField field, bool isNumber)
    {
        field.Error = isNumber ? "" : " ";
        return isNumber;
    }
}
