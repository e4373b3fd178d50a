using System.Numerics;

namespace Strivane.Game;

/// <summary>The movements that several screens share. Plainer ones are the node's own tweens.</summary>
public static class AnimationManager
{
    /// <summary>
    /// Flies a node from one point of the canvas to another, and destroys it there. Without a time, the whole height takes a second.
    /// </summary>
    public static void MoveObjectFromSourceToDest(Node? piece, Vector2 from, Vector2 to, Action? callback = null, float inTime = 0)
    {
        if (piece is not { Alive: true }) return;
        piece.Active = true;
        piece.CanvasPosition = to;
        var (x, y) = (piece.X, piece.Y);
        piece.CanvasPosition = from;
        piece.MoveTo(x, y, inTime > 0 ? inTime : Vector2.Distance(from, to) / piece.App.Height).Then(() =>
        {
            piece.Destroy();
            callback?.Invoke();
        });
    }

    /// <summary>Shows a node and moves it between two places in its parent.</summary>
    public static void UIMoveObjectDontDestroy(Node? node, Vector2 from, Vector2 to, Action? callback, float inTime)
    {
        if (node is not { Alive: true }) return;
        node.Active = true;
        node.X = from.X;
        node.Y = from.Y;
        node.MoveTo(to.X, to.Y, inTime, Ease.InOutQuad).Then(() => callback?.Invoke());
    }

    /// <summary>Rolls a text to its new value, upwards or in reverse.</summary>
    public static void AnimateTextAndUpdate(Label text, string finalValue, Action? callback, float duration, bool isReverse = false) =>
        RollingText.Begin(text, finalValue, callback, duration, isReverse);

    /// <summary>Zooms a panel: growing it overshoots, shrinking it takes a run-up.</summary>
    public static void ZoomPanel(Node panel, float fromScale, float toScale, float inTime, Action? callback = null) =>
        panel.ScaleTo(fromScale, toScale, inTime, toScale > fromScale ? Ease.OutBack : Ease.InBack).Then(() => callback?.Invoke());

    /// <summary>Brings a board from nearer or further to the size that it has. A camera's size is half the height that it sees.</summary>
    public static void PanInOutCamera(Node camera, float toTosize, float fromSize, float duration)
    {
        var atRest = camera.Scale * toTosize;
        camera.Scale = atRest / fromSize;
        camera.Count(fromSize, toTosize, duration, size => camera.Scale = atRest / size);
    }

    /// <summary>Turns the view to another side of a board, the shortest way.</summary>
    public static void RotateCam(BoardView camera, float finalRotateY, float duration)
    {
        var turning = camera.Turning;
        var way = MathF.IEEERemainder(finalRotateY - camera.Engine.cameraManager.angleY - turning.Goal, 360);
        turning.Play(turning.Goal + way, duration);
    }

    /// <summary>Slides a node in by a distance, or out by the same.</summary>
    public static void SlideAnimationUI(Node node, Vector2 slideValue, bool isSlideIn, float duration) =>
        SlideAnimationUI(node, new Vector2(node.X, node.Y) + (isSlideIn ? slideValue : -slideValue), duration);

    /// <summary>Slides a node to a place in its parent.</summary>
    public static void SlideAnimationUI(Node node, Vector2 finalPos, float duration, Action? callback = null) =>
        node.MoveTo(finalPos.X, finalPos.Y, duration).Then(() => callback?.Invoke());
}
