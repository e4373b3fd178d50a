namespace Strivane.Game;

/// <summary>A screen of the chests. It is made once, by <see cref="ViewManager"/>, and shown as often as it is needed.</summary>
public abstract class View : Node, ITakesBack
{
    protected View(string name) : base(name) => Active = false;

    protected static GachaService Service => GachaService.Instance;
    protected static GachaSystem System => Service.pSystem!;

    public virtual void Show() => Active = true;
    public virtual void Hide() => Active = false;

    /// <summary>The back key, while nothing lies above it.</summary>
    public virtual void EscapeKey() { }

    void ITakesBack.OnClickBack() => EscapeKey();
}
