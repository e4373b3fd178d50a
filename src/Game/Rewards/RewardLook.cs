using Material.Icons;
using SkiaSharp;

namespace Strivane.Game;

/// <summary>What the screens of the free rewards have in common.</summary>
static class RewardLook
{
    static readonly int[] coinHeaps = [150, 250, 1000], cashHeaps = [2, 5, 8];

    /// <summary>A heap that grows with the amount.</summary>
    public static Picture Heap(int amount, bool isCash) =>
        $"{(isCash ? "cash" : "coins")}-{1 + (isCash ? cashHeaps : coinHeaps).Count(least => amount >= least)}";

    public static SKColor ColorOf(bool isCash) => isCash ? Palette.InUseText : Palette.Coins;
    /// <summary>Hours, minutes and seconds, as in 01:02:03.</summary>
    public static string Clock(long milliseconds)
    {
        var seconds = Math.Max(0, milliseconds) / 1000;
        return $"{seconds / 3600:00}:{seconds / 60 % 60:00}:{seconds % 60:00}";
    }

    public static SecondaryButton DoubleButton(string name) => new(name, "_Double") { Sign = MaterialIconKind.Video };

    extension(Node node)
    {
        /// <summary>A centred line over the whole width, with its middle so far below the top.</summary>
        public Label Line(string name, string text, TextStyle style, SKColor color, float y) =>
            node.Add(new Label(name, text) { Style = style.Centered, Color = color, Place = Place.TopWide(-y, 1.3f * style.Size, 16) });

        /// <summary>A picture in lamp light, with its middle so far below the top.</summary>
        public Image Lit(Picture? picture, float size, float y, float x = 0)
        {
            node.Add(new Box("Light") { Fill = Palette.LampGlow, Place = Place.Top(x, -y, 1.5f * size, Math.Min(1.5f * size, 2 * y)) });
            return node.Add(new Image("Picture") { Picture = picture, Place = Place.Top(x, -y, size, size) });
        }

        /// <summary>Flies from another node's middle to that of its parent, wherever both stand by then.</summary>
        public Tween FlyFrom(Node start, float seconds, Func<float, float> ease) => node.Fly(start, 1, 0, seconds, ease);

        /// <summary>The same from its parent's middle to that of another node.</summary>
        public Tween FlyTo(Node end, float seconds, Func<float, float> ease) => node.Fly(end, 0, 1, seconds, ease);

        Tween Fly(Node other, float from, float to, float seconds, Func<float, float> ease)
        {
            Stand(from);
            return node.Count(from, to, seconds, Stand, ease);

            void Stand(float share)
            {
                var way = node.Parent!.ToLocal(other.CanvasMiddle);
                node.X = share * way.X;
                node.Y = share * way.Y;
            }
        }

        /// <summary>Jumps into sight.</summary>
        public Tween Pop(float delay = 0)
        {
            node.Scale = 0;
            return node.ScaleTo(1, 0.35f, Ease.OutBack, delay);
        }
    }

    /// <summary>The festive ground on which a reward is shown.</summary>
    public static Surface Stage(Place place) => new("Stage", Palette.Festive) { Radius = 40, EdgeLight = Palette.BrassEdge, Place = place };
}
