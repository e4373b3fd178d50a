namespace Strivane.Game;

/// <summary>The scene in which the game starts. It leads on before it is seen: the window shows the courtyard's ground meanwhile.</summary>
public sealed class LoaderScene() : Node(GameScenes.First)
{
    protected override void OnStart() => App.Scenes.Load("IntroScene");
}
