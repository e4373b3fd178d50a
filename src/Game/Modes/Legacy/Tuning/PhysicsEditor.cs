/*
 * Tunes the older matches through the app's settings, which stand between the fields and the
 * match. An edit goes to the settings at once, SetEditorValues fills the fields from them, and
 * SetData or SetData1 copies them to the striker, the pucks and the world's materials. Reset
 * changes only the settings and the fields, so it acts on the match when applied. Groups,
 * Materials, resetValues and the numbers in the keys all follow one order: striker, pucks,
 * surface, cushions.
 */
using Strivane.Carrom.Legacy;
using static Strivane.Carrom.Legacy.CombineMode;

namespace Strivane.Game.Modes.Legacy;

/// <summary>
/// The tuning panel of the older matches on one device. Its values are stored, and act on the running match when applied.
/// </summary>
public sealed partial class PhysicsEditor : PhysicsPanel
{
    const float ResetPower = 1000, ResetMass = 0.5f;

    /// <summary>By group. Every bounce is reset to the larger of the two that meet.</summary>
    static readonly (float Friction, float Bounciness, CombineMode FrictionCombine)[] resetValues =
        [(0.1f, 0.5f, Minimum), (0.1f, 0.5f, Minimum), (0.3f, 0.4f, Average), (0.3f, 0.3f, Maximum)];

    public PhysicsEditor() : base(nameof(PhysicsEditor), hasStaticFriction: false)
    {
        BindFields();
        btnSetData.Clicked.Add(this, SetData);
        btnSetData.Clicked.Add(this, OnClickBackEditPhysics);
        // ResetData writes to the store alone, so the fields have to be filled from it afterwards.
        btnResetData.Clicked.Add(this, ResetData);
        btnResetData.Clicked.Add(this, SetEditorValues);
    }

    public static PhysicsEditor Instance => OnDemand.Get<PhysicsEditor>();

    PhysicsGroup[] Groups => [striker, coin, innerBoard, outerBoard];

    static SVStriker Striker => SVStrikerController.Instance.svStriker;

    /// <summary>
    /// Without a controller or a world this is empty: SetEditorValues then finds no material to
    /// fall back on, and Apply changes none.
    /// </summary>
    static BodyMaterial[] Materials => GameManager.Instance.pBaseController?.World is { } world
        ? [world.matStriker, world.matCoin, world.matBoard, world.matOuterBoard]
        : [];

    /// <summary>Shows what is stored. A way of combining that was never stored is shown as it is in force.</summary>
    public void SetEditorValues()
    {
        // In a challenge scene the fields are left as they are.
        if (GameUtility.currentSceneState == SceneState.CHALLENGE) return;
        Show(power, App.Settings.GetFloat("Power"));
        foreach (var (i, group) in Groups.Index())
        {
            var material = Materials.ElementAtOrDefault(i);
            Show(group.Mass, Stored("Mass", i));
            Show(group.Drag, Stored("Drag", i));
            Show(group.AngularDrag, Stored("AngularDrag", i));
            Show(group.DynamicFriction, Stored("DynamicFriction", i));
            Show(group.Bounciness, Stored("Bounciness", i));
            // Takes the stored mode first, then the one the material has now, and Average if there
            // is no material either.
            group.FrictionCombine.Selected = (int)(StoredMode("dpFriction", i) ?? material?.frictionCombine ?? Average);
            group.BounceCombine.Selected = (int)(StoredMode("dpBounce", i) ?? material?.bounceCombine ?? Average);
        }
    }

    /// <summary>Applies what is stored to the running match; what never was counts as 0.</summary>
    public void SetData()
    {
        SetEditorValues();
        Striker.maxPower = App.Settings.GetFloat("Power");
        Apply(GameRules.Instance.listTotalCoins);
    }

    /// <summary>The same for a trick shot, whose power stays.</summary>
    public void SetData1() => Apply(ChallengesGameController.GetInstance()!._CoinGroup.Pucks);

    public void ResetData()
    {
        var store = App.Settings;
        store.Set("Power", ResetPower);
        foreach (var (i, (friction, bounciness, combine)) in resetValues.Index())
        {
            store.Set(Key("DynamicFriction", i), friction);
            store.Set(Key("Bounciness", i), bounciness);
            store.Set(Key("dpFriction", i), $"{combine}");
            store.Set(Key("dpBounce", i), $"{Maximum}");
            // The surface and the cushions have no mass field, so for them the four keys above are
            // all there is to reset.
            if (Groups[i].Mass == null) continue;
            store.Set(Key("Mass", i), ResetMass);
            store.Set(Key("Drag", i), 0f);
            store.Set(Key("AngularDrag", i), 0f);
        }
    }

    protected override void OnShow() => SetEditorValues();

    /// <summary>
    /// Groups count from 0 and keys from 1: ("Mass", 1) gives "Mass2", the mass of the pucks.
    /// </summary>
    static string Key(string name, int group) => $"{name}{group + 1}";

    float Stored(string name, int group) => App.Settings.GetFloat(Key(name, group));

    CombineMode? StoredMode(string name, int group)
    {
        var stored = App.Settings.GetString(Key(name, group));
        // The position among the names serves as the enum's value. Text that is none of the names
        // gives -1 and so null, which leaves the choice to the caller.
        var mode = Enum.GetNames<CombineMode>().IndexOf(stored);
        return mode >= 0 ? (CombineMode)mode : null;
    }

    void Apply(IEnumerable<LegacyCoin> pucks)
    {
        // The numbers are group indexes: 0 reads the striker's keys, 1 those of the pucks.
        Apply(Striker.Body, 0);
        foreach (var puck in pucks) Apply(puck.Body, 1);
        foreach (var (i, material) in Materials.Index())
        {
            material.dynamicFriction = Stored("DynamicFriction", i);
            material.bounciness = Stored("Bounciness", i);
            // A stored Multiply is passed over like a missing mode, and the material keeps the
            // mode it has.
            if (StoredMode("dpFriction", i) is { } friction and not Multiply) material.frictionCombine = friction;
            if (StoredMode("dpBounce", i) is { } bounce and not Multiply) material.bounceCombine = bounce;
        }
    }

    void Apply(RigidBody body, int group)
    {
        body.mass = Stored("Mass", group);
        body.drag = Stored("Drag", group);
        body.angularDrag = Stored("AngularDrag", group);
    }

    [Preview("older-physics")]
    static Node AfterReset()
    {
        var screen = new Node();
        screen.Add(new Background());
        var editor = screen.Add(new PhysicsEditor());
        // Comes before the panel is made active, because OnShow fills the fields from the store.
        editor.ResetData();
        editor.Active = true;
        return screen;
    }
}
