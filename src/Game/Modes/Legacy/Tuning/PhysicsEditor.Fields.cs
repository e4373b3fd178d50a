/*
 * Ties every field of the tuning panel to a setting of its own. BindFields pairs the fields with
 * their handlers by position, and each handler passes its key to Store, which writes the value as
 * soon as the field changes. The running match is not touched here: SetData and SetData1 read the
 * same keys back later. The keys must therefore agree with those that Key builds, where group
 * index 2 gives "DynamicFriction3".
 */
using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

// Every edit is stored at once. A key ends in the number of its group: striker, pucks, surface, cushions.
public sealed partial class PhysicsEditor
{
    /// <summary>
    /// An emptied power field counts as 2000, where every other number counts as 0.
    /// </summary>
    public void OnClickipPower(InputField field) => Store("Power", field, whenEmpty: 2000);
    public void OnClickipMass1(InputField field) => Store("Mass1", field);
    public void OnClickipMass2(InputField field) => Store("Mass2", field);
    public void OnClickipDrag1(InputField field) => Store("Drag1", field);
    public void OnClickipDrag2(InputField field) => Store("Drag2", field);
    public void OnClickipAngularDrag1(InputField field) => Store("AngularDrag1", field);
    public void OnClickipAngularDrag2(InputField field) => Store("AngularDrag2", field);
    public void OnClickipDynamicFriction1(InputField field) => Store("DynamicFriction1", field);
    public void OnClickipDynamicFriction2(InputField field) => Store("DynamicFriction2", field);
    public void OnClickipDynamicFriction3(InputField field) => Store("DynamicFriction3", field);
    public void OnClickipDynamicFriction4(InputField field) => Store("DynamicFriction4", field);
    public void OnClickipBounciness1(InputField field) => Store("Bounciness1", field);
    public void OnClickipBounciness2(InputField field) => Store("Bounciness2", field);
    public void OnClickipBounciness3(InputField field) => Store("Bounciness3", field);
    public void OnClickipBounciness4(InputField field) => Store("Bounciness4", field);

    public void OnClickdpFriction1(DropDown choice) => Store("dpFriction1", choice);
    public void OnClickdpFriction2(DropDown choice) => Store("dpFriction2", choice);
    public void OnClickdpFriction3(DropDown choice) => Store("dpFriction3", choice);
    public void OnClickdpFriction4(DropDown choice) => Store("dpFriction4", choice);
    public void OnClickdpBounce1(DropDown choice) => Store("dpBounce1", choice);
    public void OnClickdpBounce2(DropDown choice) => Store("dpBounce2", choice);
    public void OnClickdpBounce3(DropDown choice) => Store("dpBounce3", choice);
    public void OnClickdpBounce4(DropDown choice) => Store("dpBounce4", choice);

    void BindFields()
    {
        Bind([power], OnClickipPower);
        // Groups yields striker, pucks, surface and cushions, in that order, so the handlers must
        // stand in the same order. The last two groups have no mass, which is why there are only
        // two handlers.
        Bind(Groups.Select(static group => group.Mass), OnClickipMass1, OnClickipMass2);
        Bind(Groups.Select(static group => group.Drag), OnClickipDrag1, OnClickipDrag2);
        Bind(Groups.Select(static group => group.AngularDrag), OnClickipAngularDrag1, OnClickipAngularDrag2);
        Bind(Groups.Select(static group => group.DynamicFriction),
            OnClickipDynamicFriction1, OnClickipDynamicFriction2, OnClickipDynamicFriction3, OnClickipDynamicFriction4);
        Bind(Groups.Select(static group => group.Bounciness),
            OnClickipBounciness1, OnClickipBounciness2, OnClickipBounciness3, OnClickipBounciness4);
        Bind(Groups.Select(static group => group.FrictionCombine),
            OnClickdpFriction1, OnClickdpFriction2, OnClickdpFriction3, OnClickdpFriction4);
        Bind(Groups.Select(static group => group.BounceCombine),
            OnClickdpBounce1, OnClickdpBounce2, OnClickdpBounce3, OnClickdpBounce4);
    }

    void Bind(IEnumerable<InputField?> fields, params Action<InputField>[] handlers)
    {
        // Zip stops at the shorter list. For mass and the drags that is after the second handler,
        // so the null fields of the surface and the cushions are never reached, and the "!" holds.
        foreach (var (field, handler) in fields.Zip(handlers)) field!.Field.Changed.Add(this, _ => handler(field));
    }

    void Bind(IEnumerable<DropDown> choices, params Action<DropDown>[] handlers)
    {
        foreach (var (choice, handler) in choices.Zip(handlers)) choice.Chosen.Add(this, _ => handler(choice));
    }

    void Store(string key, InputField field, float whenEmpty = 0)
    {
        // Text that is no finite number, such as a lone "-" while typing, gives null, and the
        // value stored before it stays.
        var value = field.Text == "" ? whenEmpty : Read(field);
        if (value != null) App.Settings.Set(key, value.Value);
    }

    /// <summary>
    /// Stores the name and not the number: choice 2 is written as "Minimum", which StoredMode looks
    /// up by name.
    /// </summary>
    void Store(string key, DropDown choice) => App.Settings.Set(key, $"{(CombineMode)choice.Selected}");
}
