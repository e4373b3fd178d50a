/*
 * Fills the screen with the background and the logo, and asks for "IntroScene" as soon as it
 * starts, keeping no state of its own.
 */
namespace Strivane.Game;

/// <summary>The courtyard in which the game starts.</summary>
public sealed class LoaderScene : Node
{
    public LoaderScene() : base(GameScenes.First)
    {
        Place = Place.Fill();
        Add(new Image("Background") { Place = Place.Fill(), Picture = "background", Fit = Fit.Cover });
        Add(new Image("Logo") { Place = Place.Top(0, -590, 860, 200), Picture = "logo" });
    }

    protected override void OnStart() => App.Scenes.Load("IntroScene");
}
