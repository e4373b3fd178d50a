using Material.Icons;

namespace Strivane.Game.Modes.Legacy;

/// <summary>The way from a quit panel to a tuning panel, which is built at the first tap.</summary>
public sealed class PhysicsButton : PushButton
{
    readonly Func<PhysicsPanel> make;
    PhysicsPanel? panel;

    public PhysicsButton(Func<PhysicsPanel> make) : base("btnOpenEditor", "_Physics", Palette.Quiet)
    {
        this.make = make;
        Sign = MaterialIconKind.Tune;
        Clicked.Add(this, Open);
    }

    /// <summary>
    /// The quit panel's advert, which would lie over the fields. Null if the panel shows none: then none may be put up, since the panel
    /// would never take it away again.
    /// </summary>
    AdvertRoom? Advert => FindUp<Popup>()?.FindDown<AdvertRoom>() is { Active: true } room ? room : null;

    protected override void OnHide() => panel?.Active = false;

    void Open()
    {
        if (panel == null)
        {
            panel = make();
            panel.Closed.Add(this, () => Advert?.Fill());
        }
        Advert?.Clear();
        panel.OnClickEditPhysics();
    }
}
