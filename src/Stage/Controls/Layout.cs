using System.Numerics;

namespace Strivane.Stage;

/// <summary>How containers place and size nodes.</summary>
public static class Layout
{
    extension(Node node)
    {
        /// <summary>
        /// Moves the node to a left and upper edge in its parent; a direction in which it spans the parent stays as it is.
        /// </summary>
        public void Put(float left, float top)
        {
            var place = node.Place;
            if (place.AnchorMin.X == place.AnchorMax.X)
                place = place with
                {
                    X = left + place.Pivot.X * place.Width,
                    AnchorMin = place.AnchorMin with { X = 0 },
                    AnchorMax = place.AnchorMax with { X = 0 },
                };
            if (place.AnchorMin.Y == place.AnchorMax.Y)
                place = place with
                {
                    Y = -top - (1 - place.Pivot.Y) * place.Height,
                    AnchorMin = place.AnchorMin with { Y = 1 },
                    AnchorMax = place.AnchorMax with { Y = 1 },
                };
            node.Place = place;
        }

        /// <summary>Changes the size, and keeps the edge that is nearest to the anchor where it is.</summary>
        public void Grow(float width, float height)
        {
            var place = node.Place;
            var more = new Vector2(width - node.Width, height - node.Height);
            if (more.Length() < 0.01f) return;      // rounding: two containers would go on correcting each other
            var shift = (place.Pivot - place.AnchorMin) * more;
            node.Place = place with
            {
                Width = place.Width + more.X,
                Height = place.Height + more.Y,
                X = place.AnchorMin.X == place.AnchorMax.X ? place.X + shift.X : place.X,
                Y = place.AnchorMin.Y == place.AnchorMax.Y ? place.Y + shift.Y : place.Y,
            };
        }
    }
}
