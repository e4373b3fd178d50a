namespace Strivane.Game;

/// <summary>The list of Facebook friends. It tells its cells when it has all but stopped, so that they load their pictures then.</summary>
public class PVPFbFriendsScrollview(Node content) : ScrollView("Viewport", content: content)
{
    const float Slow = 50;

    bool _CanLoadImage;
    float LastMagnitude;

    public Signal fbLoadCellImage { get; } = new();

    public void OnEndDrag() => _CanLoadImage = false;

    protected override bool OnLetGo()
    {
        OnEndDrag();
        return false;
    }

    protected override void OnFrame(float time)
    {
        base.OnFrame(time);
        var speed = Math.Abs(Speed);
        if (!_CanLoadImage && speed < LastMagnitude && speed <= Slow)
        {
            _CanLoadImage = true;
            fbLoadCellImage.Raise();
        }
        LastMagnitude = speed;
    }
}
