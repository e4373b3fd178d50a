namespace Strivane.Game;

/// <summary>Lets a star turn very slowly, each in a way and at a pace of its own; on a loader all turn alike.</summary>
public sealed class RotateStars(bool b_loader = false) : Rotator("RotateStars")
{
    static readonly float[] amounts = [-1, -0.5f, 0.5f, 1];

    float rotateAmount;

    protected override float Step => b_loader ? -0.1f : rotateAmount * 0.01f;

    protected override void OnStart() => rotateAmount = amounts[App.Random.Next(amounts.Length)];
}
