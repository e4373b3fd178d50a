namespace Strivane.Game;

/// <summary>A count behind a small window: a greater one slides in from below, a smaller one from above.</summary>
public sealed class SlidingNumber : Node
{
    const float Time = 0.25f;

    Label shown = new("Number", "0"), other = new("Other");
    Tween? sliding;

    public SlidingNumber(string name) : base(name)
    {
        Clips = true;
        Add(shown).Style = Add(other).Style = Letter.PlayerName.Centered;
        Colour(shown);
        other.Active = false;
    }

    public int Value
    {
        get;
        set
        {
            if (field == value) return;
            var way = value > field ? Height : -Height;
            field = value;
            (shown, other) = (other, shown);
            shown.Name = "Number";
            other.Name = "Other";
            shown.Text = $"{value}";
            Colour(shown);
            shown.Active = other.Active = true;
            // A number that was still on its way gives up its place to the newest one.
            sliding?.Stop();
            Slide(0);
            sliding = Count(0, 1, Time, Slide).Then(() => other.Active = false);

            void Slide(float at)
            {
                shown.Y = way * (at - 1);
                other.Y = way * at;
            }
        }
    }

    void Colour(Label label) => label.Color = Value == 0 ? Palette.Hint : Palette.Ivory;
}
