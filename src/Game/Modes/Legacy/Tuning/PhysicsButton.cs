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

    // The advert would lie over the fields. A quit panel that shows none would never take one away again.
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
