using System.Numerics;

namespace Strivane.Game;

/// <summary>A decoration that flies to its target, growing smaller, and is gone.</summary>
public sealed class AnimationCurves(string name, Picture picture, Vector2 endValue) : Image(name)
{
    const float Smallest = 0.15f;

    protected override void OnStart()
    {
        Picture = picture;
        var _time = 0.8f + 0.2f * App.Random.NextSingle();
        ScaleTo(Smallest, _time, Ease.Linear);
        MoveTo(endValue.X, endValue.Y, _time, Ease.InOutExpo, delay: 0.3f * App.Random.NextSingle()).Then(Destroy);
    }
}
