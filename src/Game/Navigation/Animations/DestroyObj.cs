namespace Strivane.Game;

/// <summary>Destroys the node that it is added to, once that has been shown for so many seconds.</summary>
public sealed class DestroyObj(float timer = 0.5f) : Node("DestroyObj")
{
    protected override void OnFrame(float time)
    {
        timer -= time;
        if (timer <= 0) Parent!.Destroy();
    }
}
