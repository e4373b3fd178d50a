using System.Numerics;
using SkiaSharp;

namespace Strivane.Game;

/// <summary>Where a node stands in the tree, and on the canvas.</summary>
public static class NodeExtensions
{
    static readonly Vector2[] corners = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];

    extension(Node node)
    {
        /// <summary>The node's path below the nearest of its ancestors that has a name; without such a one, the whole path.</summary>
        public string GetPathUpto(string rootName) =>
            node.Parent is { Parent: not null } above && above.Name != rootName ? $"{above.GetPathUpto(rootName)}/{node.Name}" : node.Name;

        public Vector2[] GetWorldCorners() =>
            [.. corners.Select(corner => node.ToCanvas((corner - node.Place.Pivot) * new Vector2(node.Width, node.Height)))];

        /// <summary>Whether one of the node's corners lies inside an area of the canvas.</summary>
        public bool IsUIVisible(SKRect area) => node.GetWorldCorners().Any(corner => area.Contains(corner.X, corner.Y));
    }
}
