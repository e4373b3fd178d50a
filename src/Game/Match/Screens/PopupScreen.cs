namespace Strivane.Game;

/// <summary>A screen of a match that is one popup over the dimmed table. The match goes on behind it.</summary>
public abstract class PopupScreen : Node
{
    const float Time = 0.3f;

    readonly Dim dim;
    readonly Node window;

    protected PopupScreen(MatchScene scene, Screens screen, Popup popup, float veil = 0.74f) : base($"{screen}")
    {
        Scene = scene;
        Popup = popup;
        Active = false;
        Add(dim = new Dim(veil));
        Add(window = new Node("Window") { Active = false }).Add(popup).Close?.Clicked.Add(this, OnBackKey);
    }

    protected MatchScene Scene { get; }
    protected Popup Popup { get; }

    /// <summary>Seconds before anything of it is seen: what is over sooner isn't worth a popup.</summary>
    protected float Patience { get; init; }

    /// <summary>Also the cross on the ribbon.</summary>
    protected virtual void OnBackKey() => GoBack();

    protected void GoBack() => Scene.pScreenController.GoBack();

    protected override void OnShow()
    {
        Scene.pScreenController.onBackKey.AddWhileShown(this, OnBackKey);
        dim.FadeTo(0, 0);
        window.Active = false;
        Run(Appear());
    }

    IEnumerable<Wait> Appear()
    {
        if (Patience > 0) yield return Wait.Seconds(Patience);
        dim.FadeTo(1, 0.2f);
        window.Active = true;
        window.PopIn(Time);
    }
}
