namespace Strivane.Game;

/// <summary>Explains the power-ups of a match, and how they are used. The match goes on behind it, and its end closes it.</summary>
public abstract class PowerUpInfoScreen : Node
{
    readonly MatchScene scene;
    readonly Node window;

    protected PowerUpInfoScreen(MatchScene scene, Screens name, PowerUpRules rules) : base(name.ToString())
    {
        this.scene = scene;
        Active = false;
        Add(new Dim());
        var popup = Add(window = new Node("Window")).Add(new Popup("ImageBG", "_Power-ups"));
        popup.Body.Add(Pages = new(new("Object_HowToUse", "_How to use"), new("Object_Powerups", "_Power-ups", rules.Kinds)));
        popup.Close!.Clicked.Add(this, OnClickBack);
    }

    protected PowerUpPages Pages { get; }

    protected virtual void OnClickBack() => scene.pScreenController.GoBack();

    protected override void OnShow()
    {
        scene.pScreenController.onBackKey.AddWhileShown(this, OnClickBack);
        window.PopIn(0.3f);
    }

    protected override void OnFrame(float time)
    {
        if (scene.IsDecided) OnClickBack();
    }
}
