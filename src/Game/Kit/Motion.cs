namespace Strivane.Game;

/// <summary>How things come and go. Each call leaves the node where it stood.</summary>
public static class Motion
{
    const float Content = 0.05f, Rise = 24, Slide = 60;

    extension(Node node)
    {
        /// <summary>A popup comes up.</summary>
        public Tween PopIn()
        {
            node.Alpha = 0;
            node.FadeTo(1, 0.15f);
            return node.ScaleTo(0.7f, 1, 0.3f, Ease.OutBack);
        }

        /// <summary>A popup goes; it is to be hidden or destroyed then.</summary>
        public Tween PopOut()
        {
            node.FadeTo(0, 0.3f, Ease.InQuad);
            return node.ScaleTo(0.7f, 0.3f, Ease.InBack);
        }

        /// <summary>The children come in one after another, rising a little.</summary>
        public void RiseIn()
        {
            var delay = 0f;
            foreach (var child in node.Children)
            {
                var (x, y) = (child.X, child.Y);
                (child.Alpha, child.Y) = (0, y - Rise);
                child.FadeTo(1, 0.2f, delay: delay);
                child.MoveTo(x, y, 0.25f, delay: delay);
                delay += Content;
            }
        }

        /// <summary>A screen comes in from the right, or back from the left.</summary>
        public Tween SlideIn(bool back = false)
        {
            var (x, y) = (node.X, node.Y);
            (node.Alpha, node.X) = (0, x + (back ? -Slide : Slide));
            node.FadeTo(1, 0.25f);
            return node.MoveTo(x, y, 0.25f);
        }

        /// <summary>The main button of a screen that rests calls for attention every few seconds.</summary>
        public void Breathe() => node.Every(4, () => node.ScaleTo(1.03f, 0.3f, Ease.InOutSine).Then(() => node.ScaleTo(1, 0.3f, Ease.InOutSine)));
    }
}
