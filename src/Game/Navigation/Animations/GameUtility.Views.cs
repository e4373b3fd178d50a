using System.Numerics;
using SkiaSharp;

namespace Strivane.Game;

// Where things are on the screen, and how they pop in and out. The world is the board, and its view the camera.
public partial class GameUtility
{
    const float PopBeyond = 150, PopShade = 0.6f, PopLongShare = 0.8f;

    /// <summary>Where a point of the board lies, counted from the middle of a canvas.</summary>
    public static Vector2 WorldToCanvas(Node canvas, Vec2 worldPosition, BoardView? camera = null) =>
        (Viewport(worldPosition, camera) - new Vector2(0.5f)) * new Vector2(canvas.Width, canvas.Height);

    /// <summary>Where a point of the board lies, counted from the lower left corner of the window.</summary>
    public static Vector2 WorldToCanvasAnchoredPosition(Vec2 worldPosition) => OnScreen(worldPosition, null);

    /// <summary>Where a point of the board lies in shares of the window, divided by the scale of a canvas.</summary>
    public static Vector2 GetAnchoredPositionFromWorldPosition(Node canvas, Vec2 worldPosition, BoardView? camera = null) =>
        Viewport(worldPosition, camera) / canvas.Scale;

    /// <summary>The position in its own parent at which <paramref name="to"/> lies over the middle of <paramref name="from"/>.</summary>
    public static Vector2 SwitchToRectTransform(Node from, Node to) =>
        new Vector2(to.X, to.Y) + to.Parent!.ToLocal(from.CanvasMiddle) - to.Parent.ToLocal(to.CanvasMiddle);

    /// <summary>Whether any of a node's box lies inside the window.</summary>
    public static bool IsVisibleFromCamera(Node node)
    {
        var corners = node.GetWorldCorners();
        var left = corners.Min(static at => at.X);
        var top = corners.Min(static at => at.Y);
        var right = corners.Max(static at => at.X);
        var bottom = corners.Max(static at => at.Y);
        return new SKRect(left, top, right, bottom).IntersectsWith(SKRect.Create(node.App.Width, node.App.Height));
    }

    public static void CrossFadeAlphaImage(Node image, float alpha) => image.Alpha = alpha;

    /// <summary>Shows the picture at an address, fetched anew; when it doesn't come, the image stays as it is.</summary>
    public void LoadImageFromUrl(string url, Image image) => Downloader.StreamIcon(url, image);

    /// <summary>Slides a node a little beyond its place and back, while what lies behind it darkens.</summary>
    public void PopInAnimation(Node node, Vector2 argPos, float argTime, Node argBGImage, bool isTopDown, Action<bool>? argCallback)
    {
        argBGImage.FadeTo(PopShade, argTime);
        Pop(node, argPos + Beyond(isTopDown), PopLongShare * argTime, argPos, argTime, argCallback);
    }

    /// <summary>Slides a node away after a short run-up, while what lies behind it clears.</summary>
    public void PopOutAnimation(Node node, Vector2 argPos, float argTime, Node argBGImage, bool isTopDown, Action<bool>? argCallback)
    {
        argBGImage.FadeTo(0, argTime);
        Pop(node, new Vector2(node.X, node.Y) - Beyond(isTopDown), (1 - PopLongShare) * argTime, argPos, argTime, argCallback);
    }

    static Vector2 Beyond(bool isTopDown) => isTopDown ? new(0, -PopBeyond) : new(PopBeyond, 0);

    static void Pop(Node node, Vector2 turn, float turnsAfter, Vector2 end, float seconds, Action<bool>? done) =>
        node.MoveTo(turn.X, turn.Y, turnsAfter, Ease.Linear)
            .Then(() => node.MoveTo(end.X, end.Y, seconds - turnsAfter, Ease.Linear).Then(() => done?.Invoke(true)));

    static Vector2 Viewport(Vec2 world, BoardView? camera) => OnScreen(world, camera) / new Vector2(App.Current.Width, App.Current.Height);

    static Vector2 OnScreen(Vec2 world, BoardView? camera)
    {
        camera ??= App.Current.Get<BoardView>();
        return camera.ToCanvas(camera.ToView(world));
    }
}
